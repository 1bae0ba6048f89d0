#pragma once

#include "link/request_handler.h"
#include "realtime_records.h"
#include "rules/round_data.h"

/** All that is said between the game and the server about live duels. It keeps nothing, and shows nothing. */
class RealtimeGameRequestHandler : public RequestHandler {
    Q_OBJECT

public:
    using Reply = Outcome<Answer<>>;

    explicit RealtimeGameRequestHandler(Game& game);

    Reply matchMake(int tableId, bool isFreePlay, std::optional<int> rivalId = {}); ///< for revenge only that one
    Reply cancelMatchMake();
    Reply roll(int heldDice);
    Reply extraRoll(int heldDice, int gems); ///< it only pays: a `roll` follows
    Reply restartRound(int gems);
    Reply playRound(int ruleIndex);
    Reply giveUp();
    Outcome<Answer<RealtimeGameResult>> isGameFinished();
    void sendMessage(int messageId, int groupId);
    void sendStickerMessage(int stickerId, int stickerIdx);

signals:
    void opponentSendRematchRequest(); ///< the last one: "MatchMake" says yes, "CancelMatchMake" no
    void matchDestroyed(); ///< the last rival can't be asked any more, or has said no
    void userGameReceive(const RealtimeMatchFound& found);
    void nextRoundDataReceive(const QString& nextRoll); ///< the dice that are drawn ahead
    /** A signal, so that it is heard in its order with the rival's turns. With `needFix` the play came too late. */
    void playRoundReceive(const RealtimePlayRoundResponse& turn, bool needFix);
    void rivalRoundPlayedReceive(const RealtimePlayRoundResponse& turn);
    void rivalGaveUp();
    /** A signal, as the result may come to a question that nobody waits for any more. */
    void gameFinishedReceive(const RealtimeGameResult& result);
    void newMessageReceive(int messageId, int groupId); ///< 0: the server doesn't pass the group on
    void newStickerMessageReceive(int stickerId, int stickerIdx);

private:
    Reply send(const QString& name, const ServerObjectMap& keys = {}, int gems = 0);
};
