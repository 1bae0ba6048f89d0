#include "chests.h"

#include "data/database.h"
#include "data/reward_conversion.h"
#include "dialog_open_chest.h"
#include "engine/random.h"
#include "link/analytics.h"
#include "link/command.h"

static QString chestLabel(int chestId)
{
    return "Chest" + QString::number(chestId);
}

static CommandTerms chestTerms(const QString& name, const QString& errorPrefix, Wait wait = Wait::Indicator)
{
    return {
        .handler = "PlayerData", .name = name, .errorPrefix = errorPrefix, .sendsUserId = true, .wait = wait, .pays = true
    };
}

namespace {

struct OpenedChests {
    int chestId = -1;
    int count = 0;
    ServerObjectArray gained;

    template <class Fields> void fields(Fields& field)
    {
        field(required("chest_id"), chestId);
        field("count", count);
        field(required("gained"), gained);
    }
};

void bookOpenedChests(Game& game, const OpenedChests& chests, const ServerObjectMap&)
{
    const auto gained = toChanges(game, RewardData::initRewards(chests.gained, &game.the<Random>()));
    DialogShowReward::show(game, gained, ResourceSource::Chest, chestLabel(chests.chestId));
    for (int chest = 0; chest < std::min(chests.count, 1000); ++chest) // a damaged number would never end
        game.the<Analytics>().desingEvent("Chest:Open:" + chestLabel(chests.chestId));
}

const Command<ChestResult> openChest { chestTerms("OpenChest", "open_chest_error:", Wait::Block) };
const Command<OpenedChests> openAllChests { chestTerms("OpenAllChests", "open_all_chests:"), bookOpenedChests };
const Command<> collectChestReward { chestTerms("CollectChestReward", "collect_chest_reward_error:") };

}

NumericUserResource* Chests::holder(int chestId) const
{
    const auto& holdings = the<UserResourceManager>();
    return chestId == 1 ? holdings.silverChest
        : chestId == 2  ? holdings.goldChest
        : chestId == 3  ? holdings.rubyChest
                        : nullptr;
}

DialogOpenChest* Chests::drop(int chestId)
{
    return the<DialogManager>().spawn<DialogOpenChest>(
        DialogShowOption::OnTop, [chestId](DialogOpenChest& dialog) { dialog.setChest(chestId); });
}

Outcome<std::vector<ResourceChange>> Chests::open(int chestId)
{
    Gain gain;
    const auto outcome = gain.outcome();
    if (the<DialogManager>().opened<DialogOpenChest>())
        gain.complete({});
    else
        askToOpen(chestId, std::move(gain));
    return outcome;
}

Routine Chests::askToOpen(int chestId, Gain gain)
{
    const QPointer dialog = drop(chestId);
    NumericUserResource* chests = holder(chestId);
    const Price price = chests ? Price(chests, 1) : Price();
    const auto result = co_await ask(game(), openChest, ServerObjectMap().put("chest_id", chestId), price);
    if (result) co_return reveal(dialog, *result, false, std::move(gain));
    if (dialog) dialog->close();
    gain.complete({});
}

void Chests::openAll(int chestId)
{
    if (NumericUserResource* chests = holder(chestId))
        ask(game(), openAllChests, ServerObjectMap().put("chest_id", chestId), { chests, chests->amount() });
}

void Chests::showBought(const ChestResult& result, bool held)
{
    reveal(drop(result.chestId), result, held, {});
}

void Chests::showMaster(int chestId, const MasterChestResult& result, const std::optional<NewDiceMaster>& master)
{
    RewardContent content { toChanges(game(), { { RewardType::DiceMaster, result.newMasterId } }) };
    content.master = master;
    handOver(drop(chestId), chestId, content, {}, {});
}

void Chests::reveal(DialogOpenChest* dialog, const ChestResult& result, bool held, Gain gain)
{
    RewardContent content { toChanges(game(), RewardData::initRewards(result.gained, &the<Random>())) };
    content.grant = the<UserResourceManager>().grant(held ? std::vector<ResourceChange>() : content.rewards);

    std::optional<ResourceChange> extra;
    if (result.extraTurn >= 0 && result.extraTurn < result.missed.size()) {
        const auto card = RewardData::newFrom(result.missed.record().get<ServerObjectMap>(result.extraTurn));
        if (card) extra = toChange(*card, the<Database>());
    }
    the<Analytics>().desingEvent("Chest:Open:" + chestLabel(result.chestId));
    handOver(dialog, result.chestId, content, extra, std::move(gain));
}

/** The rewards reach the player whatever becomes of the dialog. */
Routine Chests::handOver(
    QPointer<DialogOpenChest> dialog, int chestId, RewardContent content, std::optional<ResourceChange> extra, Gain gain)
{
    const bool gotExtraReward = dialog && co_await dialog->init(content.rewards, extra);
    if (gotExtraReward) content.rewards.push_back(*extra);
    content.source = ResourceSource::Chest;
    content.sourceId = chestLabel(chestId);
    if (dialog && dialog->isDealt()) content.before = RewardContent::Collected; // else it was left early
    co_await DialogShowReward::show(game(), content);
    if (gotExtraReward) the<UserResourceManager>().applyResourceList({ *extra }); // the server grants it only now

    if (dialog) dialog->close();
    gain.complete(content.rewards);
    if (extra)
        co_await ask(
            game(), collectChestReward, ServerObjectMap().put("chest_id", chestId).put("extra_turn", gotExtraReward));
}
