#pragma once

#include "engine/component.h"

#include <QVariantMap>
#include <deque>

#include "data/resource.h"

/**
 * Flies what the player has just got to the counters on the screen: one kind after the other, when no dialog is open.
 *
 * Each flight ends, also one that nobody counts or that is cut short by a new scene; then the next one has its turn. A
 * counter takes off what is still `underway`, so that it rises with each icon that lands. What is underway may be spent
 * already:
 *
 *     amount: Math.max(Math.min(0, held), held - RewardFlights.underway.gem)
 */
class MenuCurrencyAnimation : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(RewardFlights)
    QML_SINGLETON
    Q_PROPERTY(QVariantMap underway READ underway NOTIFY underwayChanged) ///< amounts by the names of their resources

public:
    explicit MenuCurrencyAnimation(Game& game);
    static MenuCurrencyAnimation* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuCurrencyAnimation>(engine); }

    /** The rewards are the player's: let them fly. */
    void invokeRewardClaimed(std::vector<ResourceChange> rewards);

    QVariantMap underway() const;
    /** Something is in the air, or will be as soon as no dialog is open. */
    bool isFlying() const;

signals:
    void underwayChanged();
    void landed(const QString& resource); ///< all of a flight
    void allAnimationsDone();

private:
    struct Flight {
        QString resource;
        QString picture;
        int amount;
        int underway; ///< what hasn't landed of it
    };
    Routine flyAll();

    std::deque<Flight> m_flights; ///< the first one is in the air, or about to be
    Routine m_flying;
};
