#pragma once

#include "data/reward_data.h"
#include "engine/component.h"
#include "wire/fields.h"

/** A pack of tournament tickets that gems buy. */
struct TournamentTicketModel {
    int id = -1;
    QString assetId; ///< its picture, and the key of its name
    int priority = 0;
    ServerObjectMap costs, earns; ///< one reward each; the sign of its amount means nothing

    int price() const;
    int amount() const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("asset_id", assetId);
        field("priority", priority);
        field(required("costs"), costs);
        field(required("earns"), earns);
    }
};

/** The packs, in the server's order. The `Database` keeps them. */
struct TournamentTicketManager {
    std::vector<TournamentTicketModel> tournamentTickets;

    std::optional<TournamentTicketModel> searchTicketsWithId(int id) const;

    template <class Fields> void fields(Fields& field) { field(required("exchange_items"), goodOnes(tournamentTickets)); }
};

/** Exchanges gems for a pack, once the player is sure. To show the packs: `Shop::goTo(ShopItemType::Tournament_Ticket)`. */
class TournamentTicketController : public Component {
    Q_OBJECT

public:
    using Component::Component;

    void cardClicked(int id);

private:
    Routine exchange(TournamentTicketModel pack);

    Routine m_exchanging;
};
