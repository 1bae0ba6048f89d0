#pragma once

#include "engine/component.h"
#include "engine/input_blocker.h"
#include "kit/menu_indicators_manager.h"

#include <QUrl>
#include <map>

/**
 * The menu's hub: which tab is open, how the pages slide, and the ways to them.
 *
 * Others come here by address: "Menu/Shop". A feature that brings the page of a tab names it once, with `setPage`. For all
 * else that features bring, see menu_slots.h.
 */
class MenuUIManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(MenuHub)
    QML_SINGLETON
    Q_PROPERTY(MenuTab currentTab READ currentTab NOTIFY tabChanged)
    Q_PROPERTY(MenuTab lastTab READ lastTab NOTIFY tabChanged) ///< the one that leaves
    Q_PROPERTY(double slide READ slide NOTIFY slideChanged) ///< from 0 to 1 while the new page comes in
    Q_PROPERTY(QList<QUrl> pages READ pages CONSTANT) ///< by tab
    Q_PROPERTY(MenuTab hintTab READ hintTab NOTIFY hintChanged) ///< the tab that is being explained; Home: none
    Q_PROPERTY(QString hint READ hint NOTIFY hintChanged)
    Q_PROPERTY(bool optionsOpen READ optionsOpen WRITE setOptionsOpen NOTIFY optionsOpenChanged) ///< the rows of ☰ show
    Q_PROPERTY(QUrl background MEMBER background CONSTANT)

public:
    enum MenuTab : int { Rewards, Events, Home, Clan, Shop };
    Q_ENUM(MenuTab)
    enum MenuButton : int { Play, NewGame, Avatar };
    Q_ENUM(MenuButton)

    explicit MenuUIManager(Game& game);
    static MenuUIManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuUIManager>(engine); }

    /** The view is named like a file in the module of its folder: setPage(Shop, "Shop/ShopMenu"). */
    void setPage(MenuTab tab, const QString& view);

    /**
     * Lets a button open an address. Of several offers the highest rank wins, so a feature takes a button over without
     * touching the one that had it. Without any, the button isn't there, or takes no tap.
     */
    void offer(MenuButton button, int rank, const QString& address);
    Q_INVOKABLE bool isOffered(MenuButton button) const { return m_offers.contains(button); }
    Q_INVOKABLE void press(MenuButton button);

    QUrl background {}; ///< a downloaded picture; empty: that of all scenes

    /** A menu opens, on the home page. */
    void reset();
    Q_INVOKABLE void scrollTo(MenuTab tab);

    Q_INVOKABLE static MenuIndicatorsManager::IndicatorType badgeOf(MenuTab tab);

    MenuTab currentTab() const { return m_currentTab; }
    MenuTab lastTab() const { return m_lastTab; }
    double slide() const { return m_slide; }
    QList<QUrl> pages() const;

    MenuTab hintTab() const { return m_hintTab; }
    QString hint() const;
    Q_INVOKABLE void hideHint();

    bool optionsOpen() const { return m_optionsOpen; }
    void setOptionsOpen(bool open);

    /** The back key, when nothing lies over the menu: asks whether to leave the game. */
    Q_INVOKABLE void back();
    /** Reports what a new player touches first, once. */
    Q_INVOKABLE void menuItemsAnalytics(const QString& itemName);

signals:
    void tabChanged();
    void slideChanged();
    void hintChanged();
    void optionsOpenChanged();

private:
    Routine slidePages();
    Routine askToLeave();
    void footerHint(MenuTab tab);

    Routine m_sliding;
    InputBlock m_block;
    std::map<MenuTab, QUrl> m_pages;
    std::map<MenuButton, std::map<int, QString>> m_offers; ///< addresses by rank
    bool m_optionsOpen = false;
    MenuTab m_currentTab = Home;
    MenuTab m_lastTab = Home;
    double m_slide = 1;
    MenuTab m_hintTab = Home;
};
