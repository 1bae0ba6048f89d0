#include "free_solo_game.h"

#include "ads/ads.h"
#include "match/base_user_game.h"
#include "match/free_games.h"
#include "match/match_result.h"

void playAgainstTarget(BaseUserGame& match, TournamentType type)
{
    const int target = match.playerSheet->board().scoreThreshold.value_or(0);
    match.traits.isFree = true;
    match.traits.namesRules = true;
    match.opponent.diceCover = -1;
    match.traits.standIn = { PlayerCard::freeGame(match.game(), type, target ? "prize_score" : ""), target };
}

Routine showFreeGameEnd(BaseUserGame& match, FreeGameEnd end)
{
    Game& game = match.game();
    auto& ads = game.the<Ads>();
    if (end.showAd && ads.requestInterstitialAds(Ads::EndFreeGame))
        co_await ended(ads.showInterstitialAds(Ads::EndFreeGame));

    const GameType type = match.gameData.gameType;
    const int target = match.playerSheet->board().scoreThreshold.value_or(0);
    MatchResult::End result {
        .result = end.giveUp          ? MatchResult::GiveUp
            : end.finalScore < target ? MatchResult::Lose
                                      : MatchResult::Win,
        .score = end.finalScore,
        .opponentScore = target,
        .rewards = end.rewards,
    };
    result.standIn
        = PlayerCard::freeGame(game, type == GameType::Physical ? TournamentType::Physical : TournamentType::DeckGrid);
    if (result.result != MatchResult::Win) result.rematch = [&game, type] { game.the<FreeGames>().play(type); };
    MatchResult::show(game, result);
}
