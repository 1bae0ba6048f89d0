/*
 * Answers the requests to list, add, edit and remove a player's delivery addresses. Each one loads
 * the whole `AddressBook` from the player's record, and those that change it save it whole again.
 * What is sent passes through `addressIn` first, so an incomplete address is refused before
 * anything is saved.
 */
#include "address_book.h"

#include "server/core/server.h"

KeptAddress* AddressBook::find(int id)
{
    const auto found = std::ranges::find(addresses, id, &KeptAddress::id);
    return found == addresses.end() ? nullptr : &*found;
}

static std::optional<KeptAddress> addressIn(const ServerObjectMap& request, int id)
{
    // The request spells this key with a hyphen, while the kept address is written with
    // `receiver_name`. The two must not be made alike on one side only.
    const KeptAddress sent { id, request.get<QString>("receiver-name"), request.get<QString>("address"),
        request.get<QString>("postal_code"), request.get<QString>("phone") };
    // Only the lengths of the postal code and the phone number are checked, not their characters.
    const bool isWhole
        = !sent.receiver.isEmpty() && !sent.address.isEmpty() && sent.postalCode.size() == 10 && sent.phone.size() == 11;
    return isWhole ? std::optional(sent) : std::nullopt;
}

static ServerObjectMap getAddresses(Player& player, const ServerObjectMap&)
{
    return ServerObjectMap().put("addresses", write(PlayerRecord(player).load<AddressBook>().addresses));
}

static ServerObjectMap addAddress(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    auto book = record.load<AddressBook>();
    // The raised id exists only in this copy of the book until `save`, so a refused or repeated
    // address uses none up.
    const auto address = addressIn(request, ++book.lastId);
    if (!address) return refuse("not valid");
    // Compares everything but the id. With 5 as the last id, a repeat is tried as 6; the kept
    // address 5 is given 6 in a copy, matches, and is sent back as 5.
    const auto isSame = [&](KeptAddress kept) {
        kept.id = address->id;
        return write(kept) == write(*address);
    };
    const auto same = std::ranges::find_if(book.addresses, isSame);
    if (same != book.addresses.end()) return ServerObjectMap().put("new_address", write(*same)); // its reply was lost
    book.addresses.push_back(*address);
    record.save(book);
    return ServerObjectMap().put("new_address", write(*address));
}

static ServerObjectMap editAddress(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    auto book = record.load<AddressBook>();
    const auto address = addressIn(request, request.get<qint32>("address_id"));
    // Points into the vector of `book`, so it holds only as long as no address is added or erased.
    KeptAddress* kept = address ? book.find(address->id) : nullptr;
    if (!kept) return refuse("not valid");
    *kept = *address;
    record.save(book);
    return ServerObjectMap().put("updated_address", write(*address));
}

static ServerObjectMap removeAddress(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    auto book = record.load<AddressBook>();
    const int id = request.get<qint32>("address_id");
    // An unknown id erases nothing and gets the same reply, so a repeated request does no harm.
    std::erase_if(book.addresses, [id](const KeptAddress& address) { return address.id == id; });
    record.save(book);
    return ServerObjectMap().put("address_id", id);
}

void addAddressCommands(Server& server)
{
    server.handler("VelmoraId")
        .underItsName()
        .on("GetAddresses", getAddresses)
        .on("AddAddress", addAddress)
        .on("EditAddress", editAddress)
        .on("RemoveAddress", removeAddress);
}
