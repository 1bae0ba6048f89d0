/*
 * Describes the delivery addresses that are kept for a player, and declares the call that adds
 * their commands. The fields are written under the names given here, both to the record and in
 * replies.
 */
#pragma once

#include "wire/fields.h"

class Server;

struct KeptAddress {
    int id = 0;
    QString receiver, address, postalCode, phone;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("receiver_name", receiver);
        field("address", address);
        field("postal_code", postalCode);
        field("phone", phone);
    }
};

/** Where a player's parcels may go. */
struct AddressBook {
    static constexpr auto key = "addresses";

    std::vector<KeptAddress> addresses;
    /* Not lowered by a removal, so a new address does not get the id of a removed one. */
    int lastId = 0;

    KeptAddress* find(int id);

    template <class Fields> void fields(Fields& field)
    {
        field("addresses", addresses);
        field("last_id", lastId);
    }
};

void addAddressCommands(Server& server);
