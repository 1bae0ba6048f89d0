/*
 * Exchanges gems for packs of tournament tickets. `cardClicked` finds the pack and checks the
 * gems, `exchange` asks the player and sends the command, and `bookExchange` takes the gems and
 * shows the tickets from the reply. Costs and earnings are read through `onlyRewardOf`, in the
 * catalogue as in the reply.
 */
#include "tournament_ticket.h"

#include "data/database.h"
#include "data/lookup.h"
#include "data/resource_holdings.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "link/command.h"
#include "shop.h"

static RewardData onlyRewardOf(const ServerObjectMap& object)
{
    // Only the first reward counts, and an empty list gives a default one. An amount of -50 and
    // one of 50 both come out as 50.
    const std::vector<RewardData> rewards = RewardData::newList(object);
    RewardData reward = rewards.empty() ? RewardData {} : rewards.front();
    reward.amount = std::abs(reward.amount);
    return reward;
}

int TournamentTicketModel::price() const
{
    return onlyRewardOf(costs).amount;
}

int TournamentTicketModel::amount() const
{
    return onlyRewardOf(earns).amount;
}

std::optional<TournamentTicketModel> TournamentTicketManager::searchTicketsWithId(int id) const
{
    return findBy(tournamentTickets, &TournamentTicketModel::id, id);
}

namespace {

struct ExchangeResponseModel {
    ServerObjectMap costs, earns;

    template <class Fields> void fields(Fields& field)
    {
        field(required("costs"), costs);
        field(required("earns"), earns);
    }
};

void bookExchange(Game& game, const ExchangeResponseModel& reply, const ServerObjectMap&)
{
    // The sign is already gone, so the minus makes this a deduction whichever way the server wrote
    // the cost.
    game.the<UserResourceManager>().gem->tryAddAmount(-onlyRewardOf(reply.costs).amount);
    DialogShowReward::show(game, toChanges(game, { onlyRewardOf(reply.earns) }), ResourceSource::Shop, "Tournament_Ticket");
}

const Command<ExchangeResponseModel> exchangeCommand {
    {
        .handler = "Shop",
        .name = "Exchange",
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .sendsUserId = true,
        .wait = Wait::Indicator,
        .pays = true,
    },
    bookExchange,
};

}

void TournamentTicketController::cardClicked(int id)
{
    const auto pack = the<Database>().get<TournamentTicketManager>().searchTicketsWithId(id);
    // A tap on an unknown pack, or during a running exchange, does nothing.
    if (!pack || m_exchanging.running()) return;
    if (!the<UserResourceManager>().gem->covers(pack->price())) return the<Shop>().offerGems();
    m_exchanging = exchange(*pack);
}

// Takes the pack by value, because the coroutine outlives the local one in `cardClicked`.
Routine TournamentTicketController::exchange(TournamentTicketModel pack)
{
    const MessageContent question {
        .message = "sure", .buttons = { "no", "yes" }, .title = "attention", .picture = "ticket"
    };
    // 1 is "yes"; with another answer nothing is sent.
    if (co_await DialogMessage::show(game(), question)->answer() != 1) co_return;

    the<Analytics>().sourceEvent(Currency::Ticket, pack.amount(), ResourceSource::Shop, pack.assetId);
    const auto answer = co_await ask(game(), exchangeCommand, ServerObjectMap().put("exchange_id", pack.id));
    if (answer.refused()) DialogMessage::show(game(), { .message = "exchange_refused", .title = "sorry" });
}
