/*
 * Keeps the terms of the piggy bank and the player's contents, and derives the state from both,
 * the player's level and the network time. Terms have to be set before contents, because
 * setServiceData() drops the contents and setUserData() clamps new ones to the terms. Both end in
 * updateState(), which restarts the countdown and tells of the change; ended() follows when the
 * countdown is over.
 */
#include "piggy_service.h"

#include "content/content_bundle_manager.h"
#include "data/network_time.h"
#include "data/server_variables.h"
#include "data/unix_time.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"

static constexpr char fullAlertKey[] = "piggy_full_alert_time";

static void bookRelease(Game& game, const ServerObjectMap&, const ServerObjectMap&)
{
    // No data counts as bought, and that ends the last chance.
    game.the<PiggyService>().setUserData({});
    DialogMessage::show(game, { .message = "Release_Piggy_Success" });
}

static const Command<> releasePiggy {
    {
        .handler = "PiggyHandler",
        .name = "ReleasePiggy",
        .test = ErrorTest::SuccessFlag,
        .otherwise = Unexpected::Tell,
        .sendsUserId = true,
        .wait = Wait::Indicator,
        .pays = true,
    },
    bookRelease,
};

PiggyService::PiggyService(Game& game)
    : Component(game)
{
    connect(&m_timer, &CountdownTimer::timerEnd, this, &PiggyService::awaitTheEnd);
    connect(&the<UserData>(), &UserData::levelChanged, this, &PiggyService::updateState);
}

void PiggyService::setServiceData(const std::optional<PiggyOffer>& offer)
{
    if (offer) m_skin.clear();
    // A finish time of 0 lies in the past for any present clock, so such an offer is never active.
    m_offer = offer.value_or(PiggyOffer { .finishTime = 0 });
    m_piggy.reset(); // it may be another player's
    updateState();
}

void PiggyService::setUserData(const std::optional<UserPiggyData>& piggy)
{
    m_piggy = piggy.value_or(UserPiggyData { .bought = true });
    // With a base of 20 and a capacity of 100, 5 gems become 20 and 130 become 100.
    m_piggy->gems = std::max(m_offer.baseValue, std::min(m_piggy->gems, m_offer.capacity));
    updateState();
}

void PiggyService::takeGems()
{
    const bool isLimited = m_offer.finishTime.has_value();
    // Comes before setUserData(), since it resets the contents.
    if (isLimited) setServiceData({});
    setUserData(UserPiggyData { .bought = isLimited });
}

Outcome<Answer<>> PiggyService::emptyPiggy()
{
    return ask(game(), releasePiggy, ServerObjectMap().put("piggy_id", m_offer.id));
}

void PiggyService::updateState()
{
    m_timer.stop();
    // An offer that is already over starts no countdown, so ended() isn't emitted for it here.
    if (m_offer.finishTime && isActive()) awaitTheEnd();
    emit changed();
}

void PiggyService::awaitTheEnd()
{
    // If the timer fires while time is left, it starts again with the rest: 90000 ms give 90
    // seconds.
    if (now() < *m_offer.finishTime) // the server's clock may be set meanwhile
        return m_timer.startCountDown(double(*m_offer.finishTime - now()) / 1000);
    emit changed();
    emit ended();
}

Routine PiggyService::loadSkin()
{
    if (!m_skin.isEmpty() || !(isActive() || mustShowLastChance())) co_return;
    const auto skin = co_await the<ContentBundleManager>().loadItem("piggy_asset_" + m_offer.identifier);
    if (!skin) co_return;
    m_skin = skin->json().toVariantMap();
    for (const auto& [name, file] : skin->files.asKeyValueRange())
        m_skin[name] = file;
    emit changed();
}

// ---- answers

qint64 PiggyService::now() const
{
    return the<NetworkTime>().now().toMSecsSinceEpoch();
}

QDateTime PiggyService::finishTime() const
{
    return m_offer.finishTime ? fromUnixTime(*m_offer.finishTime) : QDateTime();
}

bool PiggyService::isInActiveInterval() const
{
    return m_offer.finishTime && m_offer.startTime <= now() && now() < *m_offer.finishTime;
}

bool PiggyService::isActive() const
{
    return the<UserData>().level() >= m_offer.requiredLevel && (!m_offer.finishTime || isInActiveInterval());
}

bool PiggyService::isOnOffer() const
{
    return m_piggy && isActive() && !isSold();
}

PiggyService::PiggyState PiggyService::state() const
{
    if (isActive()) return isFull() ? Filled : Normal;
    // While a limited offer runs, only the level can keep it inactive; a full piggy is then at
    // Rest and gets no last chance.
    return isFull() && !isInActiveInterval() ? Filled_And_Rest : Rest;
}

bool PiggyService::mustShowLastChance() const
{
    return state() == Filled_And_Rest && !m_piggy->bought;
}

bool PiggyService::mustShowFullAlert() const
{
    // The setting is in seconds: 86400 become 86400000 ms. The qint64 factor keeps a long interval
    // from overflowing an int.
    const qint64 interval = the<ServerVariables>().getValue("piggy_full_alert_interval", 86400) * qint64(1000);
    return state() == Filled && !m_piggy->bought
        && now() - the<Preferences>().get<QString>(fullAlertKey).toLongLong() > interval;
}

void PiggyService::updateFullAlertTime()
{
    the<Preferences>().set(fullAlertKey, QString::number(now()));
}
