#include "offers_manager.h"

#include "data/network_time.h"
#include "data/server_variables.h"
#include "data/tutorial_controller.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "kit/menu_indicators_manager.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "match/game_state_manager.h"
#include "menu/journey_gates.h"
#include "menu/menu_carousel.h"
#include "offer_dialog.h"
#include "offer_looks.h"
#include "purchases/shop.h"
#include "tournaments/board_event.h"

/** An offer that comes again with a new start is a new one. */
static QString seenKeyOf(const shopBundleClass& offer)
{
    return QString("bundle_%1_%2").arg(offer.id).arg(offer.startTime);
}

/** The first of the most important; none of the priority 0 or less. */
static const shopBundleClass* mostImportant(const std::vector<shopBundleClass>& offers)
{
    const auto best = std::ranges::max_element(offers, {}, &shopBundleClass::priority);
    return best != offers.end() && best->priority > 0 ? &*best : nullptr;
}

OffersManager::OffersManager(Game& game)
    : Component(game)
{
    connect(&the<HomeData>(), &HomeData::received, this, &OffersManager::homeDataReceived);
    connect(&the<BoardEvent>(), &BoardEvent::changed, this, &OffersManager::changed);
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] { m_announced = 0; });
    connect(&the<Shop>(), &Shop::purchaseSuccess, this, [this](const Purchase& purchase) {
        if (purchase.type != ShopItemType::bundle) return;
        removeBoughtOffer(purchase.id);
        the<Analytics>().desingEvent(QString("Offer:%1:Buy").arg(purchase.id));
    });
    dropWhatRunsOut();
}

// ---- what there is

void OffersManager::initialize(const std::vector<shopBundleClass>& offers)
{
    m_offers.clear();
    for (const shopBundleClass& offer : offers)
        if (!getBundle(offer.id)) add(offer);
    emit changed();
}

void OffersManager::add(const shopBundleClass& offer)
{
    std::erase_if(m_offers, [&](const shopBundleClass& other) { return other.id == offer.id; });
    m_offers.insert(std::ranges::upper_bound(m_offers, offer.priority, std::greater(), &shopBundleClass::priority), offer);
}

Routine OffersManager::loadOffer(shopBundleClass offer)
{
    add(offer);
    co_await the<OfferLooks>().load(offer.prefabId);
    emit changed();
    co_await until([this] { return !the<JourneyGates>().isPending(); });
    if (the<Loading>().sceneName() == "Loading" || the<GameStateManager>().isLive() || !showOfferPopup(offer.id)) co_return;
    the<Preferences>().set(seenKeyOf(offer), 1);
    announceInShop();
    refreshMenu();
}

void OffersManager::removeBoughtOffer(int id)
{
    if (!std::erase_if(m_offers, [id](const shopBundleClass& offer) { return offer.id == id; })) return;
    emit dropped(id);
    emit changed();
    refreshMenu();
}

Routine OffersManager::dropWhatRunsOut()
{
    for (;;) {
        co_await realSeconds(1);
        for (const shopBundleClass& offer : std::vector(m_offers))
            if (timeLeft(offer) <= 0) removeBoughtOffer(offer.id);
    }
}

const shopBundleClass* OffersManager::getBundle(int id) const
{
    const auto found = std::ranges::find(m_offers, id, &shopBundleClass::id);
    return found == m_offers.end() ? nullptr : &*found;
}

qint64 OffersManager::timeLeft(const shopBundleClass& offer) const
{
    return the<NetworkTime>().now().msecsTo(offer.endTime()) / 1000;
}

bool OffersManager::shouldCreate() const
{
    return the<UserData>().level() >= the<ServerVariables>().getValue("offer_min_level", 2);
}

// ---- where it shows

void OffersManager::homeDataReceived()
{
    m_popupIsDue = true;
    emit changed();
    announceInShop();
}

/** Each offer counts once on the shop's tab, however often home data come. */
void OffersManager::announceInShop()
{
    const int count = int(showable().size());
    const int news = count - std::exchange(m_announced, count);
    if (news > 0) the<MenuIndicatorsManager>().addIndicateValue(MenuIndicatorsManager::Shop, news);
}

void OffersManager::refreshMenu()
{
    if (the<Loading>().sceneName() == "Menu") the<MenuCarousel>().refresh();
}

std::vector<shopBundleClass> OffersManager::showable() const
{
    std::vector<shopBundleClass> offers;
    for (const shopBundleClass& offer : m_offers)
        if (shouldCreate() && timeLeft(offer) > 0 && the<OfferLooks>().has(offer.prefabId)) offers.push_back(offer);
    std::ranges::sort(offers, {}, &shopBundleClass::id);
    return offers;
}

QVariantMap OffersManager::cardOf(int id) const
{
    const shopBundleClass* offer = getBundle(id);
    return the<OfferLooks>().cardOf(offer ? *offer : shopBundleClass());
}

QVariantList OffersManager::inShop() const
{
    QVariantList cards;
    for (const shopBundleClass& offer : showable())
        cards << the<OfferLooks>().cardOf(offer);
    return cards;
}

QVariant OffersManager::best() const
{
    const auto offers = showable();
    const shopBundleClass* best = mostImportant(offers);
    return best && best != starterIn(offers) ? the<OfferLooks>().cardOf(*best) : QVariant();
}

QVariant OffersManager::starterPack() const
{
    const auto offers = showable();
    const shopBundleClass* starter = starterIn(offers);
    return starter ? the<OfferLooks>().cardOf(*starter) : QVariant();
}

/** The one that has an icon of its own, until the board event needs the room. */
const shopBundleClass* OffersManager::starterIn(const std::vector<shopBundleClass>& offers) const
{
    if (the<BoardEvent>().isReached()) return nullptr;
    const auto isStarter = [this](const shopBundleClass& offer) { return offer.isStarterPack(the<ServerVariables>()); };
    const auto starter = std::ranges::find_if(offers, isStarter);
    return starter == offers.end() ? nullptr : &*starter;
}

// ---- popups

Routine OffersManager::showPopupOfferWithPriority()
{
    if (!the<TutorialController>().isFinished() || !std::exchange(m_popupIsDue, false)) co_return;
    auto unseen = showable();
    std::erase_if(unseen, [this](const shopBundleClass& offer) { return the<Preferences>().has(seenKeyOf(offer)); });
    const shopBundleClass* offer = mostImportant(unseen);
    if (offer && showOfferPopup(offer->id)) the<Preferences>().set(seenKeyOf(*offer), 1);
}

bool OffersManager::showOfferPopup(int id)
{
    const shopBundleClass* offer = getBundle(id);
    if (!offer || !shouldCreate() || !the<OfferLooks>().has(offer->prefabId)) return false;
    the<DialogManager>().spawnOnce<OfferDialog>(DialogShowOption::ShowAfterAll,
        [card = the<OfferLooks>().cardOf(*offer)](OfferDialog& popup) { popup.offer = card; });
    the<Analytics>().desingEvent(QString("Offer:%1:Show").arg(id));
    return true;
}

void OffersManager::buy(int id)
{
    if (const shopBundleClass* offer = getBundle(id)) the<Shop>().buyWithMoney(*offer);
}
