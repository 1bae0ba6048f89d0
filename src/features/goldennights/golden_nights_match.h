#pragma once

#include "golden_nights_item.h"
#include "kit/player_card.h"

/**
 * The search for an opponent at a table, and after their game the offers to play again.
 *
 * It sends nothing and charges nothing: the server has no command that seats two players at these tables, so a search
 * runs out after a minute. Whatever comes to seat them tells this dialog with the functions under "what the table says".
 */
class GoldenNightsMatch : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(State state MEMBER m_state NOTIFY changed)
    Q_PROPERTY(int secondsLeft MEMBER m_secondsLeft NOTIFY changed) ///< of the search, or of the wait for an answer
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed) ///< for a rematch to be settled
    Q_PROPERTY(int entrance READ entrance CONSTANT)
    Q_PROPERTY(QString picture READ picture CONSTANT) ///< of the table
    Q_PROPERTY(PlayerCard opponent READ opponent NOTIFY changed)

public:
    enum State { None, BeforeFindingMatch, FindingMatch, CancelingFindMatch, MatchStarted, MatchFinished, WaitForRematch };
    Q_ENUM(State)

    GoldenNightsMatch();
    /** The player can pay, in one way or the other. */
    static void enter(Game& game, const GoldenNightsItem& item);

    State state() const { return m_state; }
    int entrance() const { return m_item.table.entrance; }
    QString picture() const { return m_item.picture; }
    PlayerCard opponent() const;

    // ---- what the table says

    void changeState(State state);
    void onOpponentFound(const UserProfileData& opponent);
    Routine onFindMatchCancelled(QString cause);
    Routine onOpponentSendRematchRequest();
    Routine onMatchDestroyed();

    // ---- what the player does

    void dismiss() override; ///< gives up the search, if there is one
    Q_INVOKABLE void onClickedAvatar();
    Q_INVOKABLE void onClickRealtimeRematch() { playAgain(false); } ///< against whoever comes
    Q_INVOKABLE void onClickRealtimeRevenge() { playAgain(true); } ///< against the same opponent

signals:
    void changed();

private:
    void showFindMatch();
    Routine findMatch();
    Routine countDown();
    Routine playAgain(bool isRevenge);
    void sendRematchRequest();
    void setWaiting(bool waiting);

    GoldenNightsItem m_item;
    std::optional<UserProfileData> m_opponent;
    State m_state = None;
    int m_secondsLeft = 0;
    bool m_waiting = false;
    bool m_matchDestroyed = false;
    Routine m_search, m_counting;
};
