#pragma once

#include "base_user_game.h"
#include "board.h"
#include "match_player.h"
#include "opponent_controller.h"
#include "player_controller.h"

#include <QUrl>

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
    Q_PROPERTY(QString notice MEMBER m_notice NOTIFY stateChanged) ///< a text's key: whose turn it is or will be
    Q_PROPERTY(MatchPlayer* me READ me CONSTANT)
    Q_PROPERTY(MatchPlayer* opponent READ opponent CONSTANT)
    Q_PROPERTY(Board* board READ board CONSTANT)
    Q_PROPERTY(PlayerController* turn READ turn CONSTANT)
    Q_PROPERTY(OpponentController* lastMove READ lastMove CONSTANT)
    Q_PROPERTY(QUrl boardView READ boardView NOTIFY gameChanged) ///< see `MatchTraits`
    Q_PROPERTY(QUrl footerView READ footerView NOTIFY gameChanged)
    Q_PROPERTY(QUrl overlayView READ overlayView NOTIFY gameChanged)
    Q_PROPERTY(bool namesRules READ namesRules NOTIFY gameChanged)
    Q_PROPERTY(bool teaches READ teaches NOTIFY gameChanged)
    Q_PROPERTY(bool quits READ quits NOTIFY gameChanged)
    Q_PROPERTY(BoosterCard booster READ booster NOTIFY gameChanged)
    Q_PROPERTY(bool canLeave READ canLeave NOTIFY wayOutChanged)
    Q_PROPERTY(bool backLocked READ backLocked NOTIFY wayOutChanged) ///< the way out is in sight, but closed
    Q_PROPERTY(bool canQuit READ canQuit NOTIFY gameChanged)

public:
    enum State {
        Preparing, ///< behind the curtain
        Opening, ///< the two players face each other before a new match; `opponent.searching` tells if there is none yet
        MyTurn,
        OpponentTurn,
        Finished, ///< or expired: the result is about to be shown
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
    const MatchTraits& traits() const;
    QUrl boardView() const;
    QUrl footerView() const;
    QUrl overlayView() const;
    bool namesRules() const { return traits().namesRules; }
    bool teaches() const { return traits().teaches; }
    bool quits() const { return traits().quits; }
    BoosterCard booster() const { return traits().booster; }

    /** Puts a match on the screen: the one that was entered, or the one that is there as the server knows it now. */
    void show(std::shared_ptr<BaseUserGame> game);
    /** The match on the screen, if it is of that kind. */
    template <class Kind> Kind* showing() const { return qobject_cast<Kind*>(m_game.get()); }

    // The onboarding keeps a new user in the first matches. Where no roll is taken any more, nothing does: who was away
    // for days may sit at a match that the server has ended.

    void setBackLocked(bool locked);
    bool backLocked() const { return m_backLocked && !m_stuck; }
    bool canLeave() const;
    bool canQuit() const; ///< give up
    /** The back button and the back key. The match waits on the server as it is. */
    Q_INVOKABLE void back();
    /** The opponent's picture was tapped. */
    Q_INVOKABLE void onClickedAvatar();
    /** The player has seen whom they face. */
    Q_INVOKABLE void onClickedOpening() { m_greeting.stop(); }

signals:
    void stateChanged();
    void gameChanged();
    void wayOutChanged();

private:
    void leave();
    Routine open(std::shared_ptr<BaseUserGame> game);
    void init(std::shared_ptr<BaseUserGame> game);
    void showPlayer();
    void goOn(const Routine& next);
    Routine beginTurn();
    Routine endTurn(State state, double delay);
    Routine announceTurn(State state);
    Routine finish(double delay, std::function<void()> showResult);
    void setState(State state, bool pausing = false);
    void markTurn();
    void setStuck(bool stuck);

    MatchPlayer* const m_me;
    MatchPlayer* const m_opponent;
    Board* const m_board;
    PlayerController* const m_turn;
    OpponentController* const m_lastMove;
    State m_state = Preparing;
    bool m_pausing = false; ///< before the turn that `m_state` tells
    QString m_notice;
    bool m_backLocked = false;
    bool m_stuck = false; ///< the last roll was refused, and not for want of gems
    std::shared_ptr<BaseUserGame> m_game; ///< null while there is no match
    Routine m_opening, m_greeting, m_next;
};
