#pragma once

#include "engine/component.h"
#include "engine/input_blocker.h"

#include <QUrl>
#include <array>

/**
 * The menu's hub: which tab is open, how the pages slide, and the ways to them.
 *
 * Others come here by address: "Menu/Shop". An area that brings the page of a tab names it once, with `setPage`; until
 * then the tab tells the player that it will open later.
 */
class MenuUIManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(MenuHub)
    QML_SINGLETON
    Q_PROPERTY(MenuTab currentTab READ currentTab NOTIFY tabChanged)
    Q_PROPERTY(MenuTab lastTab READ lastTab NOTIFY tabChanged) ///< the one that leaves
    Q_PROPERTY(double slide READ slide NOTIFY slideChanged) ///< from 0 to 1 while the new page comes in
    Q_PROPERTY(QList<QUrl> pages READ pages CONSTANT) ///< by tab; empty where there is none yet
    Q_PROPERTY(MenuTab hintTab READ hintTab NOTIFY hintChanged) ///< the tab that is being explained; Home: none
    Q_PROPERTY(QString hint READ hint NOTIFY hintChanged)

public:
    enum MenuTab : int { Rewards, Events, Home, Clan, Shop };
    Q_ENUM(MenuTab)

    explicit MenuUIManager(Game& game);
    static MenuUIManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuUIManager>(engine); }

    /** The view is named like a file in the module of its folder: setPage(Shop, "Shop/ShopMenu"). */
    void setPage(MenuTab tab, const QString& view);

    /** A menu opens, on the home page. */
    void reset();
    Q_INVOKABLE void scrollTo(MenuTab tab);

    MenuTab currentTab() const { return m_currentTab; }
    MenuTab lastTab() const { return m_lastTab; }
    double slide() const { return m_slide; }
    QList<QUrl> pages() const { return QList<QUrl>(m_pages.begin(), m_pages.end()); }

    MenuTab hintTab() const { return m_hintTab; }
    QString hint() const;
    Q_INVOKABLE void hideHint();

    /** The back key, when no dialog holds it: asks whether to leave the game. */
    Q_INVOKABLE void back();
    /** Reports what a new player touches first, once. */
    Q_INVOKABLE void menuItemsAnalytics(const QString& itemName);

signals:
    void tabChanged();
    void slideChanged();
    void hintChanged();

private:
    Routine slidePages();
    Routine askToLeave();
    void footerHint(MenuTab tab);

    Routine m_sliding;
    InputBlock m_block;
    std::array<QUrl, Shop + 1> m_pages;
    MenuTab m_currentTab = Home;
    MenuTab m_lastTab = Home;
    double m_slide = 1;
    MenuTab m_hintTab = Home;
};
