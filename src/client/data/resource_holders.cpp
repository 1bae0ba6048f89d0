/*
 * Keeps what a player holds of a resource in one of four forms: an amount, an amount with an end,
 * an end alone, or counts by id. Records and changes both end in these fields, and the signals
 * carry the value before and after. No timer runs here: an end is compared with the server's clock
 * when something is read or changed.
 */
#include "resource_holders.h"

#include "engine/game.h"
#include "network_time.h"
#include "unix_time.h"

static constexpr int mixedWindow = 48 * 3600; // seconds

static QDateTime toDate(std::optional<qint64> unixMilliseconds)
{
    return unixMilliseconds ? fromUnixTime(*unixMilliseconds) : QDateTime();
}

UserResource::UserResource(Game& game)
    : m_time(game.the<NetworkTime>())
{
}

QDateTime UserResource::now() const
{
    return m_time.now();
}

void NumericUserResource::initialize(const UserResourceDTO& record)
{
    m_amount = record.amount.value_or(0);
    emit amountChanged(0, m_amount);
}

void NumericUserResource::applyResourceChange(const ResourceChange& change)
{
    tryAddAmount(change.amount.value_or(0));
}

bool NumericUserResource::tryAddAmount(int delta)
{
    const int amount = boundedSum(m_amount, delta);
    if (amount < 0) return false;
    changeResource(amount);
    return true;
}

void NumericUserResource::changeResource(int amount)
{
    if (amount == m_amount) return;
    // The exchange is done before the signal goes out, so a listener that reads amount() gets the
    // new number.
    emit amountChanged(std::exchange(m_amount, amount), amount);
}

int MixedUserResource::amount() const
{
    // An ended holding keeps its old m_amount, so it must be read through this check: 5 left over
    // count as 0, and a cost of 1 is refused.
    return m_expireDate > now() ? m_amount : 0;
}

bool MixedUserResource::tryAddValue(int cost)
{
    const int before = amount();
    if (before < cost) return false;
    m_amount -= cost;
    emit amountChanged(before, before - cost);
    return true;
}

void MixedUserResource::initialize(const UserResourceDTO& record)
{
    m_amount = record.amount.value_or(0);
    m_expireDate = toDate(record.expireDate);
    if (m_expireDate > now()) emit amountChanged(0, m_amount);
}

void MixedUserResource::applyResourceChange(const ResourceChange& change)
{
    const bool isOpen = m_expireDate >= now(); // no date is earlier than any
    if (!isOpen) m_expireDate = now().addSecs(mixedWindow);
    // Taken from isOpen because amount() would count the leftover again once the date has moved.
    // With 3 given at hour 0 and 2 at hour 10 there are 5 until hour 48; a gift at hour 50 starts
    // from 0 and lasts until hour 98.
    const int before = isOpen ? m_amount : 0;
    m_amount = boundedSum(before, change.amount.value_or(0));
    emit amountChanged(before, m_amount);
}

void MixedUserResource::resetValues()
{
    m_amount = 0;
    m_expireDate = {};
}

bool TimelyUserResource::isActive() const
{
    return m_expireDate > now();
}

void TimelyUserResource::initialize(const UserResourceDTO& record)
{
    m_expireDate = toDate(record.expireDate);
    if (isActive()) emit expireDateChanged({}, m_expireDate);
}

void TimelyUserResource::applyResourceChange(const ResourceChange& change)
{
    if (!change.duration) return;
    const QDateTime before = isActive() ? m_expireDate : QDateTime();
    // Time left is kept: 3600 seconds given with 600 left end 4200 from now, but 3600 from now if
    // it had run out.
    m_expireDate = (before.isValid() ? before : now()).addSecs(*change.duration);
    emit expireDateChanged(before, m_expireDate);
}

void CollectableUserResource::addCollectable(int id, int count)
{
    if (isNothing(resource(), id)) return;
    int& owned = m_collectableMaps[id];
    owned = boundedSum(owned, count);
}

void CollectableUserResource::initialize(const UserResourceDTO& record)
{
    // A record tells of one id, so clearing the map here would lose those of the records before
    // it.
    if (record.collectableId) addCollectable(*record.collectableId, record.amount.value_or(1));
}

void CollectableUserResource::applyResourceChange(const ResourceChange& change)
{
    if (change.collectableId) addCollectable(*change.collectableId, change.amount.value_or(1));
}
