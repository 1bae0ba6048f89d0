/*
 * Holds the state of the menu: the open tab, the slide between pages, the hint at a tab and the
 * offers for the buttons. `scrollTo` is the centre: it changes the tab, starts the slide, moves
 * the badge, shows a first-visit hint and reports to analytics. `reset` brings all but the pages,
 * offers and background back to the start. Views follow through the signals.
 */
#include "menu_ui_manager.h"

#include "data/server_variables.h"
#include "engine/motion.h"
#include "engine/preferences.h"
#include "engine/registry.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "kit/view_url.h"
#include "link/analytics.h"
#include "wire/names.h"

#include <QCoreApplication>
#include <array>

static constexpr double scrollDuration = 0.35;

/** What explains a tab at the player's first visit; the others explain themselves. */
static QString hintOf(MenuUIManager::MenuTab tab)
{
    switch (tab) {
    case MenuUIManager::Rewards:
        return "rewards_info";
    case MenuUIManager::Events:
        return "tournaments_info";
    case MenuUIManager::Clan:
        return "clan_menu_bubble_info";
    default:
        return {};
    }
}

MenuIndicatorsManager::IndicatorType MenuUIManager::badgeOf(MenuTab tab)
{
    using Badges = MenuIndicatorsManager;
    // In the order of `MenuTab`, which is the index: Home is 2 and has no badge, Shop is 4. A new
    // tab needs its entry at the same place.
    static constexpr std::array badges { Badges::Rewards, Badges::Events, Badges::None, Badges::Clan, Badges::Shop };
    return badges.at(tab);
}

MenuUIManager::MenuUIManager(Game& game)
    : Component(game)
{
    setPage(Home, "Menu/HomePage");
}

void MenuUIManager::setPage(MenuTab tab, const QString& view)
{
    registerOnce(m_pages, tab, viewUrl(view), "page of the menu");
}

QList<QUrl> MenuUIManager::pages() const
{
    // One place for each tab, five in all, as Shop is the last with 4. A tab without a page keeps
    // an empty address.
    QList<QUrl> pages(Shop + 1);
    for (const auto& [tab, view] : m_pages)
        pages[tab] = view;
    return pages;
}

void MenuUIManager::reset()
{
    // The slide stops first, or it would go on changing `m_slide`. Stopped midway it doesn't reach
    // its own release, hence the next line.
    m_sliding.stop();
    m_block.release();
    m_currentTab = m_lastTab = m_hintTab = Home;
    m_slide = 1;
    setOptionsOpen(false);
    the<MenuIndicatorsManager>().reset();
    emit tabChanged();
    emit hintChanged();
}

void MenuUIManager::scrollTo(MenuTab tab)
{
    if (tab == m_currentTab) return;
    the<AudioManager>().play("Click");
    setOptionsOpen(false);
    // The order matters: `m_lastTab` gets the old tab while the new one takes its place.
    m_lastTab = std::exchange(m_currentTab, tab);
    // A slide still under way ends here, so that two don't write `m_slide` at once.
    m_sliding.stop();
    m_sliding = slidePages();
    emit tabChanged();

    the<MenuIndicatorsManager>().select(badgeOf(tab));
    footerHint(tab);
    if (tab == Clan) the<Analytics>().desingEvent("Clan:Buttons:Clan");
    if (tab == Shop) the<Analytics>().desingEvent("Shop:Opened:Menu");
    menuItemsAnalytics("BottomButtons:" + nameOf(tab) + "Button");
}

Routine MenuUIManager::slidePages()
{
    const auto show = [this](double slide) {
        m_slide = slide;
        emit slideChanged();
    };
    // Input is held back for as long as the pages move, and let go after the tween.
    m_block = the<InputBlocker>().block(this, "the pages slide");
    co_await Motion::tween(*this, 0.0, 1.0, show, scrollDuration, Motion::CubicOut);
    m_block.release();
}

// ---- the hint

void MenuUIManager::footerHint(MenuTab tab)
{
    // The former tab's hint goes even if the new tab has none.
    hideHint();
    // The tab's number is part of the stored key: Clan gives "footer_info3". Reordering `MenuTab`
    // would mix up which hints a player has seen.
    const QString seen = "footer_info" + QString::number(tab);
    auto& preferences = the<Preferences>();
    // A tab whose page isn't there yet isn't marked as seen, so its hint can still come later.
    if (hintOf(tab).isEmpty() || !m_pages.contains(tab) || preferences.has(seen)) return;
    preferences.set(seen, 1);
    m_hintTab = tab;
    the<AudioManager>().play("SwishIn");
    emit hintChanged();
}

QString MenuUIManager::hint() const
{
    return hintOf(m_hintTab);
}

void MenuUIManager::hideHint()
{
    // Home stands for no hint, so a second call plays no sound and emits nothing.
    if (std::exchange(m_hintTab, Home) == Home) return;
    the<AudioManager>().play("SwishOut");
    emit hintChanged();
}

// ---- the buttons

void MenuUIManager::offer(MenuButton button, int rank, const QString& address)
{
    registerOnce(m_offers[button], rank, address, "rank for a button of the menu");
}

void MenuUIManager::press(MenuButton button)
{
    // Needed before the lookup below, where `[]` would add an empty map for an unknown button and
    // `rbegin` would have nothing to point at.
    if (!isOffered(button)) return;
    if (button == Play) menuItemsAnalytics("OnlineButton");
    if (button == Avatar) menuItemsAnalytics("AvatarButton");
    // Ranks are sorted upwards, so the last is the highest: of 1 and 5, the address of 5 opens.
    the<RouteManager>().open(m_offers[button].rbegin()->second);
}

void MenuUIManager::setOptionsOpen(bool open)
{
    if (std::exchange(m_optionsOpen, open) != open) emit optionsOpenChanged();
}

// ---- leaving, and the first interaction

void MenuUIManager::back()
{
    if (!the<DialogManager>().isBusy()) askToLeave();
}

Routine MenuUIManager::askToLeave()
{
    const MessageContent question { .message = "sure_exit", .buttons = { "yes", "no" }, .title = "exit" };
    // The answer is compared with 0, the place of "yes" in the list above; the two must change
    // together.
    if (co_await DialogMessage::show(game(), question)->answer() == 0) QCoreApplication::quit();
}

void MenuUIManager::menuItemsAnalytics(const QString& itemName)
{
    auto& preferences = the<Preferences>();
    const bool newOnboarding = the<ServerVariables>().getValue("tutorial_new_onboarding", 0) == 1;
    // Goes on just for a player marked "new_user" by `MenuArrival`, with the new onboarding on and
    // nothing reported so far.
    if (!newOnboarding || !preferences.has("new_user") || preferences.has("menu_item_analytics")) return;
    // Stored for good, so whichever item comes first is the one told, even across starts of the
    // game.
    preferences.set("menu_item_analytics", 1);
    the<Analytics>().desingEvent("Onboarding:FirstIntraction:Home:" + itemName);
}
