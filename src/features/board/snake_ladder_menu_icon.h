#pragma once

#include "engine/component.h"
#include "engine/routine.h"
#include "snake_records.h"

#include <QDateTime>

class TournamentController;
struct UserPendingRewardData;

/**
 * The board event's icon in the menu. It follows one tournament: it opens its panel while it runs, its ranking when it is
 * over, and then goes on to the next. It stays away below the event's level, and during a race.
 */
class SnakeLadderMenuIcon : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool shown READ isShown NOTIFY changed)
    Q_PROPERTY(bool finished READ isFinished NOTIFY changed)
    Q_PROPERTY(QDateTime endTime READ endTime NOTIFY changed)
    Q_PROPERTY(bool receiving MEMBER m_receiving NOTIFY changed) ///< tokens fly in

public:
    using Component::Component;

    bool isShown() const { return m_shown && m_activated; }
    bool isFinished() const;
    QDateTime endTime() const;

    Q_INVOKABLE void open();

signals:
    void changed();

protected:
    void start() override;

private:
    const TournamentController* followed() const;
    void initialize();
    void follow(const TournamentController* tournament);
    void followTheNext();
    void onTournamentStateChange();
    void onRewardCollected(const UserPendingRewardData& reward);
    void activate();
    Routine fetchLeaderboard();
    Routine showLeaderboard();
    Routine flyTokens(int tokens);

    std::optional<int> m_followed;
    std::vector<Snakes::GameUser> m_ranking;
    bool m_begun = false; ///< the home data have come
    bool m_shown = false; ///< as far as the tournament goes
    bool m_activated = false; ///< as far as the player's level and the race go
    bool m_receiving = false;
    Routine m_fetching, m_showing;
};
