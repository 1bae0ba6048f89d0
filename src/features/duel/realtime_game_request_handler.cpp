#include "realtime_game_request_handler.h"

#include "data/resource_holdings.h"

#include <QLoggingCategory>

Q_LOGGING_CATEGORY(duelLog, "brisundal.duel", QtWarningMsg)

/** No refusal starts the game again, and nothing makes the player wait: the rival's clock wouldn't. */
static CommandTerms duelTerms(const QString& name)
{
    return {
        .handler = "RealtimeGame",
        .name = name,
        .underHandler = true,
        .test = ErrorTest::Rejected,
        .otherwise = Unexpected::Tell,
        .repeats = true,
    };
}

static bool logIfRejected(const ServerObjectMap& message)
{
    const QString key = message.has("reject") ? "reject" : "error";
    if (message.has(key)) qCWarning(duelLog).noquote() << message.record().get<QString>(key);
    return message.has(key);
}

static Routine logRefusal(Component&, RealtimeGameRequestHandler::Reply reply)
{
    const Answer<> answer = co_await reply;
    if (answer.refused()) logIfRejected(answer.reply);
}

static ServerObjectMap locksOf(int heldDice)
{
    std::vector<qint32> locks;
    for (int die = 0; die < Round::diceCount; ++die)
        if (heldDice & 1 << die) locks.push_back(die);
    return ServerObjectMap().put("locks", locks);
}

RealtimeGameRequestHandler::RealtimeGameRequestHandler(Game& game)
    : RequestHandler(game, "RealtimeGame")
{
    on("RematchRequest", [this](const ServerObjectMap&) { emit opponentSendRematchRequest(); });
    on("MatchDestroyed", [this](const ServerObjectMap&) { emit matchDestroyed(); });
    on("UserGame", [this](const ServerObjectMap& push) {
        if (const auto found = read<RealtimeMatchFound>(push)) emit userGameReceive(*found);
    });
    on("NextRoundData", [this](const ServerObjectMap& push) {
        const auto nextRoll = read<QString>(push.get<ServerObjectMap>("roundData"), "next_roll");
        if (nextRoll && !RoundData::parseRollString(*nextRoll).empty()) emit nextRoundDataReceive(*nextRoll);
    });
    on("RivalRoundPlayed", [this](const ServerObjectMap& push) {
        if (const auto turn = read<RealtimePlayRoundResponse>(push)) emit rivalRoundPlayedReceive(*turn);
    });
    on("RivalGaveUp", [this](const ServerObjectMap&) { emit rivalGaveUp(); });
    on("NewMessage", [this](const ServerObjectMap& push) {
        const int id = push.get<qint32>("messageId"), group = push.has("groupId") ? push.get<qint32>("groupId") : 0;
        if (!logIfRejected(push) && push.ok()) emit newMessageReceive(id, group);
    });
    on("NewStickerMessage", [this](const ServerObjectMap& push) {
        const int id = push.get<qint32>("stickerId"), index = push.get<qint32>("stickerIdx");
        if (!logIfRejected(push) && push.ok()) emit newStickerMessageReceive(id, index);
    });
}

RealtimeGameRequestHandler::Reply RealtimeGameRequestHandler::send(
    const QString& name, const ServerObjectMap& keys, int gems)
{
    const Reply reply = ask(game(), Command<> { duelTerms(name) }, keys, { the<UserResourceManager>().gem, gems });
    logRefusal(*this, reply);
    return reply;
}

RealtimeGameRequestHandler::Reply RealtimeGameRequestHandler::matchMake(
    int tableId, bool isFreePlay, std::optional<int> rivalId)
{
    auto keys = ServerObjectMap().put("isFreePlay", isFreePlay).put("tableId", tableId);
    if (rivalId) keys.put("rivalId", *rivalId);
    return send("MatchMake", keys);
}

RealtimeGameRequestHandler::Reply RealtimeGameRequestHandler::cancelMatchMake()
{
    return send("CancelMatchMake");
}

RealtimeGameRequestHandler::Reply RealtimeGameRequestHandler::roll(int heldDice)
{
    return send("Roll", locksOf(heldDice));
}

RealtimeGameRequestHandler::Reply RealtimeGameRequestHandler::extraRoll(int heldDice, int gems)
{
    return send("ExtraRoll", locksOf(heldDice), gems);
}

RealtimeGameRequestHandler::Reply RealtimeGameRequestHandler::restartRound(int gems)
{
    return send("RestartRound", {}, gems);
}

RealtimeGameRequestHandler::Reply RealtimeGameRequestHandler::playRound(int ruleIndex)
{
    const auto tell = [](Game& game, const ServerObjectMap& reply, const ServerObjectMap&) {
        if (const auto turn = read<RealtimePlayRoundResponse>(reply))
            emit game.the<RealtimeGameRequestHandler>().playRoundReceive(*turn, reply.has("need_fix"));
    };
    const Reply reply
        = ask(game(), Command<> { duelTerms("PlayRound"), tell }, ServerObjectMap().put("ruleIndex", ruleIndex));
    logRefusal(*this, reply);
    return reply;
}

RealtimeGameRequestHandler::Reply RealtimeGameRequestHandler::giveUp()
{
    return send("GiveUp");
}

Outcome<Answer<RealtimeGameResult>> RealtimeGameRequestHandler::isGameFinished()
{
    const auto tell = [](Game& game, const RealtimeGameResult& result, const ServerObjectMap&) {
        qCInfo(duelLog) << "show ad on realtime game result:" << result.showAd;
        emit game.the<RealtimeGameRequestHandler>().gameFinishedReceive(result);
    };
    return ask(game(), Command<RealtimeGameResult> { duelTerms("GameFinished"), tell });
}

void RealtimeGameRequestHandler::sendMessage(int messageId, int groupId)
{
    send("SendMessage", ServerObjectMap().put("messageId", messageId).put("groupId", groupId));
}

void RealtimeGameRequestHandler::sendStickerMessage(int stickerId, int stickerIdx)
{
    send("SendStickerMessage", ServerObjectMap().put("stickerId", stickerId).put("stickerIdx", stickerIdx));
}
