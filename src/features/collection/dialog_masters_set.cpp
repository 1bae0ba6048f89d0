/*
 * Shows one album: its masters grouped by set, and what each set and the whole album earn. `show`
 * spawns the dialog and starts `load`, which fills the head from the album at once, then asks the
 * server for the sets and joins them with the album's own masters. `m_way` is settled before that
 * wait, so `onClickCollect` has its address while the sets are still on their way.
 */
#include "dialog_masters_set.h"

#include "data/database.h"
#include "data/resource_manager.h"
#include "data/user_data.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link/command.h"
#include "rewards/album_row.h"
#include "rewards/reward_card.h"

namespace {

struct MasterSets {
    std::vector<DiceMastersSetClass> setsList;

    template <class Fields> void fields(Fields& field) { field(required("setsList"), goodOnes(setsList)); }
};

}

static const Command<MasterSets> getDiceMasterSets {
    { .handler = "DiceMaster", .name = "GetDiceMasterSets", .test = ErrorTest::NoTest, .sendsUserId = true },
};

static QVariantList cardsOf(Game& game, const ServerObjectMap& rewards)
{
    QVariantList cards;
    for (const ResourceChange& reward : game.the<Database>().get<ResourceManager>().newChanges(rewards))
        cards << QVariant::fromValue(RewardCard::of(game, reward));
    return cards;
}

DialogMastersSet::DialogMastersSet()
    : BaseDialog("Collection/AlbumView")
{
}

void DialogMastersSet::show(Game& game, const AlbumClass& album, bool showCollectButton)
{
    game.the<DialogManager>().spawn<DialogMastersSet>(
        DialogShowOption::OnTop, [&](DialogMastersSet& dialog) { dialog.load(album, showCollectButton); });
}

// The album is taken by value, because its masters are still read after the wait, when the
// caller's reference may be gone.
Routine DialogMastersSet::load(AlbumClass album, bool showCollectButton)
{
    const bool isWorld = album.source == "DiceWorld";
    m_way = isWorld ? "DiceWorld" : "Menu/Shop/master_chest";
    m_head = albumRow(album);
    m_head["rewards"] = cardsOf(game(), album.rewards);
    // A DiceWorld album names its source only if `Loading` has that scene; other albums lead to
    // the shop and skip the check.
    if (showCollectButton && (!isWorld || the<Loading>().hasScene(m_way))) m_head["source"] = album.source;
    m_waiting = true;

    const auto answer = co_await ask(game(), getDiceMasterSets, ServerObjectMap().put("album_id", album.id));
    for (const DiceMastersSetClass& set : answer->setsList) {
        QVariantList masters;
        bool complete = true;
        for (const DiceMasterClass& master : album.masters) {
            if (master.setId != set.id) continue;
            const bool unlocked = the<UserData>().isMasterUnlocked(master.id);
            masters << QVariantMap { { "id", master.id }, { "unlocked", unlocked } };
            // One locked master is enough: unlocked, locked, unlocked gives true, false, false.
            complete &= unlocked;
        }
        // `mid(0, 1)` keeps the first reward at most, and an empty list stays empty.
        m_sets << QVariantMap { { "masters", masters }, { "rewards", cardsOf(game(), set.rewards).mid(0, 1) },
            { "complete", complete } };
    }
    m_waiting = false;
    emit changed();
}

void DialogMastersSet::onClickCollect()
{
    // The dialogs go first, or one that the route opens would be closed along with them.
    the<DialogManager>().closeAll();
    the<RouteManager>().open(m_way);
}
