/*
 * Holds the player's phone, account and addresses, and remembers the chosen address in the
 * preferences. `initialize` resets it at login; later replies update single parts. The current
 * address, if set, is a key of `m_addresses`, so whatever removes entries must also move or clear
 * the choice. Phone and account changes emit `changed`, address changes `addressesChanged`.
 */
#include "user_velmora_id_manager.h"

#include "data/server_variables.h"
#include "engine/preferences.h"

static constexpr char selectedAddressKey[] = "velmora_id_selected_address_index"; // it holds an id, whatever it is called

void UserVelmoraIdManager::initialize(const QString& phone, const std::optional<VelmoraUserAccount>& account)
{
    m_account = account;
    m_addresses.clear();
    m_currentAddress.reset();
    doubtAddresses();
    // Comes last, as its `changed` announces the new account too.
    setPhone(phone);
}

void UserVelmoraIdManager::setPhone(const QString& phone)
{
    m_phone = phone;
    emit changed();
}

void UserVelmoraIdManager::setAccount(const VelmoraUserAccount& account)
{
    m_account = account;
    emit changed();
}

bool UserVelmoraIdManager::nationalIdValidationActive() const
{
    return the<ServerVariables>().getValue("national_code_validation", 0) > 0;
}

const VelmoraAddressData* UserVelmoraIdManager::currentAddressData() const
{
    // Points into the map, so it mustn't be kept once that address is removed or the list
    // replaced.
    return m_currentAddress ? &m_addresses.at(*m_currentAddress) : nullptr;
}

void UserVelmoraIdManager::selectAddress(int id)
{
    if (!m_addresses.contains(id)) return;
    m_currentAddress = id;
    the<Preferences>().set(selectedAddressKey, id);
    emit addressesChanged();
}

void UserVelmoraIdManager::doubtAddresses()
{
    m_addressInitialized = false;
    emit addressesChanged();
}

void UserVelmoraIdManager::setAddresses(const std::vector<VelmoraAddressData>& addresses)
{
    m_addresses.clear();
    m_currentAddress.reset();
    // Set for an empty list too: it means the server has answered, not that there are addresses.
    m_addressInitialized = true;
    for (const VelmoraAddressData& address : addresses)
        m_addresses[address.id] = address;
    if (addresses.empty()) return emit addressesChanged();

    const int chosen = the<Preferences>().get<int>(selectedAddressKey, -1);
    // Takes the remembered address if it still exists, else the first in the server's order. With
    // 4 remembered and 9, 2 received, 9 is chosen and stored.
    selectAddress(m_addresses.contains(chosen) ? chosen : addresses.front().id);
}

void UserVelmoraIdManager::keepAddress(const VelmoraAddressData& address)
{
    m_addresses[address.id] = address;
    // An existing choice stays; without one, this address becomes the choice. Either way
    // `selectAddress` emits the signal.
    selectAddress(m_currentAddress.value_or(address.id));
}

void UserVelmoraIdManager::removeAddress(int id)
{
    m_addresses.erase(id);
    if (m_currentAddress == id) {
        // The lowest id that is left takes over.
        if (!m_addresses.empty()) return selectAddress(m_addresses.begin()->first);
        m_currentAddress.reset();
        the<Preferences>().set(selectedAddressKey, 0);
    }
    emit addressesChanged();
}
