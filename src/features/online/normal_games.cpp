#include "normal_games.h"

#include "data/database.h"
#include "data/lookup.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "data/user_game_data.h"

#include <QJsonDocument>
#include <QRegularExpression>

std::optional<NormalGameData> NormalGamesManager::get(NormalGameType type) const
{
    return findBy(games, &NormalGameData::type, type);
}

namespace {

/** A game as the server keeps it, with a first and a second user. */
struct GameRecord {
    int id = -1;
    NormalGameType type = NormalGameType::Normal;
    int user1 = -1, user2 = -1;
    QString score1, score2;
    QString lastRoll; ///< "7;33516": the category, then the dice
    qint64 lastPlayed = 0;
    QString meta;
    int booster1 = -1, booster2 = -1;
    std::optional<ServerObjectMap> round;
    std::vector<int> currencyRuleIndexes;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("normal_game_id"), type);
        field(required("user1"), user1);
        field(required("user2"), user2);
        field(required("score1"), score1);
        field(required("score2"), score2);
        field("last_roll", lastRoll);
        field(required("last_played"), lastPlayed);
        field("meta", meta);
        field("leaderboard_booster_id_1", booster1);
        field("leaderboard_booster_id_2", booster2);
        field("round", round);
        field("currency_rule_indexes", asJson(currencyRuleIndexes));
    }
};

}

std::optional<UserNormalGame> UserNormalGame::newFrom(Game& game, const ServerObjectMap& map)
{
    const auto refuse = [&](const char* why) {
        map.fail(why);
        return std::nullopt;
    };
    std::optional<GameRecord> record = read<GameRecord>(map);
    if (!record) return {};

    UserNormalGame it;
    it.id = record->id;
    it.gameType = record->type;
    it.firstUser = game.the<UserData>().isMe(record->user1);
    if (!it.firstUser) {
        std::swap(record->user1, record->user2);
        std::swap(record->score1, record->score2);
        std::swap(record->booster1, record->booster2);
    }
    it.opponentId = record->user2;
    it.currencyRuleIndexes = record->currencyRuleIndexes;
    it.playerScoreBooster = record->booster1;
    it.opponentScoreBooster = record->booster2;
    it.expiredViewer = QJsonDocument::fromJson(record->meta.toUtf8())["ExpiredViewer"].toInt(-1);

    const auto myScores = prepareScores(record->score1), opponentScores = prepareScores(record->score2);
    if (!myScores || !opponentScores || myScores->size() != opponentScores->size())
        return refuse("score1, score2: no scores");
    it.myScores = *myScores;
    it.opponentScores = *opponentScores;
    it.gameTurn = isItMyTurn(it.myScores, it.opponentScores, it.firstUser);

    if (!record->lastRoll.isEmpty()) {
        static const QRegularExpression move("^(\\d{1,3});([1-6]{5})$");
        const QRegularExpressionMatch match = move.match(record->lastRoll);
        it.lastRulePlayed = match.captured(1).toInt();
        it.lastRoll = match.captured(2);
        if (!match.hasMatch() || size_t(it.lastRulePlayed) >= it.myScores.size()) return refuse("last_roll: no move");
    }

    const auto kind = game.the<Database>().get<NormalGamesManager>().get(it.gameType);
    if (!kind) return refuse("normal_game_id: no such kind of game");
    it.lastPlayed = record->lastPlayed;
    it.timePassed = game.the<ServerClock>().secondsSince(record->lastPlayed);
    it.timeLeft = kind->expiration - it.timePassed;
    it.expired = !it.isFinished() && it.timeLeft < 0;

    if (record->round && !(it.currentRound = read<Round>(*record->round))) return refuse("round: no turn");
    return it;
}
