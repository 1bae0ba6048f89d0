#include "online_game.h"

#include "server/core/configuration.h"
#include "server/core/server_sheet.h"

GameTerms GameTerms::of(NormalGameType type)
{
    static const auto kinds = readEach<NormalGameData>(configuration(), "games");
    static const auto allStakes = readEach<Stakes>(configuration(), "game_data");
    GameTerms terms;
    for (const NormalGameData& kind : kinds)
        if (kind.type == type) static_cast<NormalGameData&>(terms) = kind;
    for (const Stakes& stakes : allStakes)
        if (stakes.id == terms.gameDataId) terms.stakes = stakes;
    return terms;
}

OnlineGame::OnlineGame(NormalGameType type, int first, int second, qint64 now)
    : type(type)
    , lastPlayed(now)
{
    const std::vector<int> scores = ScoreSheet(GameTerms::of(type).gameBoard).stored();
    this->first = { first, scores, {} };
    this->second = { second, scores, {} };
}

GameTurn OnlineGame::turnOf(int player) const
{
    return isItMyTurn(side(player).scores, opponentOf(player).scores, first.player == player);
}

bool OnlineGame::isOnTurn(int player) const
{
    const GameTurn turn = turnOf(player);
    return turn == GameTurn::Started || turn == GameTurn::Mine;
}

bool OnlineGame::isExpired(qint64 now) const
{
    const qint64 passed = (now - lastPlayed) / 1000;
    return !isFinished() && passed > GameTerms::of(type).expiration;
}

QString OnlineGame::resultOf(int player) const
{
    int lead = isOnTurn(player) ? -1 : 1; // whoever lets the time run out has lost
    if (isFinished()) {
        lead = sheet(player).total() - sheet(opponentOf(player).player).total();
    } else if (type == NormalGameType::Challenge) {
        const bool isAccepted = std::ranges::any_of(second.scores, [](int score) { return score >= 0; });
        if (!isAccepted) lead = 0;
    }
    return lead > 0 ? "win" : lead < 0 ? "lose" : "draw";
}

void OnlineGame::play(int player, int ruleIndex, qint64 now)
{
    Side& side = this->side(player);
    ScoreSheet sheet = this->sheet(player);
    sheet.play(ruleIndex, sheet.score(ruleIndex, side.round.dice).stored);
    side.scores = sheet.stored();
    lastRoll = QString::number(ruleIndex) + ';' + side.round.diceString();
    lastPlayer = player;
    lastPlayed = now;
    side.round = side.round.next();
}

ServerObjectMap OnlineGame::recordFor(int player) const
{
    ServerObjectMap record;
    record.put("id", id)
        .put("normal_game_id", int(type))
        .put("user1", first.player)
        .put("user2", second.player)
        .put("score1", scoresText(first.scores))
        .put("score2", scoresText(second.scores))
        .put("last_played", lastPlayed)
        .put("leaderboard_booster_id_1", first.boosterId)
        .put("leaderboard_booster_id_2", second.boosterId)
        .put("round", write(side(player).round));
    if (!lastRoll.isEmpty() && lastPlayer != player) record.put("last_roll", lastRoll); // it shows the opponent's
    return record;
}
