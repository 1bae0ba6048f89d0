#pragma once

#include "engine/component.h"

class Preferences;

/**
 * The red counts on the menu's tabs. Whatever has news for the player adds to them here and needs to know no screen.
 *
 * A tab that the player is looking at has no news, and every menu begins without any. Players who are new to the game
 * see counts once the preference "new_user" is there.
 */
class MenuIndicatorsManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(MenuIndicators)
    QML_SINGLETON
    Q_PROPERTY(QList<int> counts READ counts NOTIFY changed) ///< by IndicatorType

public:
    enum IndicatorType { None, Rewards, Events, Clan, Shop, Social };
    Q_ENUM(IndicatorType)

    explicit MenuIndicatorsManager(Game& game);
    static MenuIndicatorsManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuIndicatorsManager>(engine); }

    const QList<int>& counts() const { return m_counts; }

    /** Adds to a count, or replaces it. */
    void addIndicateValue(IndicatorType type, int count, bool replace = false);
    void hideIndicator(IndicatorType type);

    /** A menu opens: no counts yet. */
    void reset();
    /** The player looks at this tab. */
    void select(IndicatorType type);

signals:
    void changed();

private:
    void set(IndicatorType type, int count);

    const Preferences& m_preferences;
    QList<int> m_counts = QList<int>(Social + 1);
    IndicatorType m_selected = None;
};
