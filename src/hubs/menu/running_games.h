#pragma once

#include "engine/component.h"
#include "kit/player_card.h"

#include <QSet>

struct UserNormalGame;

/** One of the player's running games, as the home page shows it. */
struct UserGameItem {
    Q_GADGET
    Q_PROPERTY(PlayerCard opponent MEMBER opponent CONSTANT)
    Q_PROPERTY(QString kind MEMBER kind CONSTANT)
    Q_PROPERTY(QString state MEMBER state CONSTANT)
    Q_PROPERTY(qint64 timePassed MEMBER timePassed CONSTANT)
    Q_PROPERTY(bool canOpen MEMBER canOpen CONSTANT)

public:
    PlayerCard opponent {};
    QString kind {}; ///< key of its name; empty for the usual one
    QString state {}; ///< key of what there is to do: "continue", "view", "waiting"
    qint64 timePassed = 0; ///< seconds since the last move
    bool canOpen = false;
    QString address {}; ///< of the place that opens it
    bool isInvitation = false; ///< a challenge that the player hasn't accepted yet
    int id = -1;
};

/**
 * The player's running games on the home page: first those that wait for the player, last those that wait for others.
 *
 * It opens a game through the `RouteManager`, at "Match/Resume/KIND/ID". A kind that has no place there yet is shown but
 * can't be opened.
 */
class RunningGames : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList rows READ rows NOTIFY changed) ///< of UserGameItem

public:
    using Component::Component;

    QVariantList rows() const;
    const std::vector<UserGameItem>& items() const { return m_items; }

    Q_INVOKABLE void open(int index);
    /** Asks the server for the list again. `refreshed` comes in any case. */
    Q_INVOKABLE void refresh();

signals:
    void changed();
    void refreshed();

protected:
    void start() override;

private:
    void fillGamesList();
    UserGameItem itemOf(const UserNormalGame& online);
    PlayerCard opponentOf(const UserNormalGame& online);
    UserGameItem item(const PlayerCard& opponent, const char* kind, int id, qint64 timePassed) const;
    Routine askFirst(UserGameItem challenge);

    std::vector<UserGameItem> m_items;
    QSet<int> m_awaited; ///< the opponents whose profiles are on their way
};
