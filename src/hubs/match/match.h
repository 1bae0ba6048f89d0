#pragma once

#include "board.h"
#include "match_player.h"
#include "match_result.h"
#include "normal_match_games.h"
#include "opponent_controller.h"
#include "player_controller.h"

class BaseUserGame;
enum class GameType;

/**
 * The match on the screen. Its scene binds to what is in here and reports taps; it decides nothing.
 *
 * What kind of match it is, only its `BaseUserGame` knows. All else is the same for every kind: the two players, the
 * board, the turn, the opponent's last move. These objects stay while matches come and go, so a view never finds a null.
 */
class Match : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(State state READ state NOTIFY stateChanged)
    Q_PROPERTY(MatchPlayer* me READ me CONSTANT)
    Q_PROPERTY(MatchPlayer* opponent READ opponent CONSTANT)
    Q_PROPERTY(Board* board READ board CONSTANT)
    Q_PROPERTY(PlayerController* turn READ turn CONSTANT)
    Q_PROPERTY(OpponentController* lastMove READ lastMove CONSTANT)
    Q_PROPERTY(NormalMatchGames* games READ games CONSTANT)

public:
    enum State {
        Preparing, ///< behind the curtain
        Opening, ///< the two players face each other before a new match; `opponent.searching` tells if there is none yet
        MyTurn,
        OpponentTurn,
        Finished, ///< or expired: the result is about to be shown, see `MatchResult`
    };
    Q_ENUM(State)

    explicit Match(Game& game);
    ~Match() override;
    static Match* create(QQmlEngine* engine, QJSEngine*) { return singleFor<Match>(engine); }

    State state() const { return m_state; }
    MatchPlayer* me() const { return m_me; }
    MatchPlayer* opponent() const { return m_opponent; }
    Board* board() const { return m_board; }
    PlayerController* turn() const { return m_turn; }
    OpponentController* lastMove() const { return m_lastMove; }
    NormalMatchGames* games() const { return m_games; }

    bool isShowing(GameType type, int id) const;

    /** The back button and the back key: to the menu. The match waits on the server as it is. */
    Q_INVOKABLE void back();
    /** The opponent's picture was tapped. */
    Q_INVOKABLE void onClickedAvatar();

signals:
    void stateChanged();

private:
    void sceneChanged();
    void leave();
    Routine open(std::shared_ptr<BaseUserGame> game);
    void init(std::shared_ptr<BaseUserGame> game);
    void goOn();
    void setState(State state);
    void markTurn();
    void passTurn();
    Routine finish(MatchResult::End end);

    MatchPlayer* const m_me;
    MatchPlayer* const m_opponent;
    Board* const m_board;
    PlayerController* const m_turn;
    OpponentController* const m_lastMove;
    NormalMatchGames* const m_games;
    State m_state = Preparing;
    std::shared_ptr<BaseUserGame> m_game; ///< null while there is no match
    Routine m_opening, m_waiting;
};
