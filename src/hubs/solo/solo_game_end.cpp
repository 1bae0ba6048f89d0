#include "solo_game_end.h"

#include "free_solo_game.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "match/match.h"
#include "rewards/dialog_show_reward.h"
#include "tournaments/tournaments_manager.h"

void bookSoloRewards(Game& game, const ServerObjectArray& rewards, const std::optional<PiggyCurrent>& piggy)
{
    std::vector<RewardData> held = RewardData::initRewards(rewards);
    std::erase_if(held, [](const RewardData& reward) { return reward.type == RewardType::exp; }); // the menu fetches it
    game.the<UserResourceManager>().applyResourceList(toChanges(game, held));
    game.the<PiggyOutcome>().checkPiggyState(piggy);
}

static Routine stopSoloGame(BaseUserGame& match)
{
    co_await DialogMessage::show(match.game(), { .message = "tournament_time_finished", .title = "sorry" })->answer();
    match.game().the<Loading>().loadScene("Menu");
}

void stopWithTournament(BaseUserGame& match, int tournamentId)
{
    const auto follow = [&match, tournamentId, isTold = false](int id) mutable {
        if (id != tournamentId || match.game().the<Match>().state() == Match::Finished) return; // its result shows instead
        if (!std::exchange(isTold, true)) stopSoloGame(match);
    };
    QObject::connect(&match.game().the<TournamentsManager>(), &TournamentsManager::stateChanged, &match, follow);
}

void endSoloGame(BaseUserGame& match, double delay, const PhysicalTournamentResult::End& end, bool showAd)
{
    if (match.traits.isFree) {
        const FreeGameEnd freeEnd { end.finalScore, end.rewards, end.giveUp, showAd };
        emit match.ended(delay, [&match, freeEnd] { showFreeGameEnd(match, freeEnd); });
        return;
    }
    for (const RewardData& reward : end.rewards)
        match.game().the<Analytics>().prepareSourceEvent(reward.type, reward.amount, match.traits.source(), "EndGame");
    emit match.ended(delay, [&match, end] { PhysicalTournamentResult::show(match.game(), end); });
}
