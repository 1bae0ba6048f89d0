/*
 * Shows covers, masters and albums in three tabs, each requested when it is selected and hasn't
 * come yet. `load` runs the tab's loader, which marks the tab as received, fills its lists and
 * signals the view; after a failed request the mark stays off, so selecting the tab again can ask
 * anew. Taps arrive as indices into these lists and open a pager or the album's dialog. A cover
 * chosen in the pager comes back by signal and is sent off from here.
 */
#include "dialog_collection.h"

#include "content/all_masters.h"
#include "data/lookup.h"
#include "data/network_time.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "dialog_masters_set.h"
#include "dice_covers.h"
#include "link/command.h"
#include "pages/info_dialog.h"
#include "rewards/album_row.h"

namespace {

struct OwnedCovers {
    struct MachineState {
        bool available = false;
        std::vector<qint32> affordables;

        template <class Fields> void fields(Fields& field)
        {
            field("available", available);
            // Without `available` the affordables stay empty, whatever the reply lists.
            if (available) field("affordables", affordables);
        }
    };
    std::vector<UserResourceDTO> dices;
    int total = 0;
    MachineState machines;

    template <class Fields> void fields(Fields& field)
    {
        field("dices", goodOnes(dices));
        field(required("total"), total);
        field("diceMachineState", machines);
    }
};

struct AllAlbums {
    std::optional<AlbumClass> diceWorldAlbum;
    int diceWorldAlbumTimer = -1; ///< seconds
    bool hasCompleted = false;
    std::vector<AlbumClass> generalAlbums, completedAlbums;
    std::vector<DiceMasterClass> diceWorldMasters, generalDiceMasters, completedMasters;

    template <class Fields> void fields(Fields& field)
    {
        field("diceWorldAlbum", diceWorldAlbum);
        field("diceWorldMasters", goodOnes(diceWorldMasters));
        field("diceWorldAlbumTimer", diceWorldAlbumTimer);
        field(required("generalAlbums"), goodOnes(generalAlbums));
        field("generalDiceMasters", goodOnes(generalDiceMasters));
        field("hasCompleted", hasCompleted);
        // `hasCompleted` has to be read before this point, since it decides whether the completed
        // lists are looked at; otherwise they stay empty.
        if (!hasCompleted) return;
        field("completedAlbums", goodOnes(completedAlbums));
        field("completedMasters", goodOnes(completedMasters));
    }
};

}

static CommandTerms listTerms(const char* handler, const char* name)
{
    return { .handler = handler, .name = name, .test = ErrorTest::NoTest, .sendsUserId = true };
}

static const Command<OwnedCovers> getDiceCovers { listTerms("DiceCover", "GetOwnedDiceCovers") };
static const Command<AllAlbums> getAlbums { listTerms("DiceMaster", "GetAlbums") };

DialogCollection::DialogCollection()
    : BaseDialog("Collection/CollectionView")
{
}

void DialogCollection::show(Game& game, Tab tab)
{
    game.the<DialogManager>().spawn<DialogCollection>(
        DialogShowOption::OnTop, [tab](DialogCollection& dialog) { dialog.onTabSelected(tab); });
}

// Switches the tab at once, loaded or not. `m_received` and `m_loads` have one place per tab, so a
// tab that has arrived is shown again without a new request.
void DialogCollection::onTabSelected(Tab tab)
{
    m_selectedTab = tab;
    if (!m_received[tab] && !isWaiting()) m_loads[tab] = load(tab);
    emit changed();
}

// ---- the lists

Routine DialogCollection::load(Tab tab)
{
    co_await (tab == Covers ? loadCovers() : tab == Masters ? loadMasters() : loadAlbums());
    m_loads[tab] = {};
    // Sent after a failure as well, while the loaders' own signals come only with an answer.
    emit changed();
}

Routine DialogCollection::loadCovers()
{
    const auto answer = co_await ask(game(), getDiceCovers);
    if (!answer) co_return;
    m_received[Covers] = true;
    // The default cover leads and is there even if the reply doesn't list it. An entry without an
    // id is read as the default and skipped with it: 5, none and 6, neither being the default,
    // give the default, 5 and 6.
    m_covers = { defaultCover };
    for (const UserResourceDTO& cover : answer->dices)
        if (cover.collectableId.value_or(defaultCover) != defaultCover) m_covers << *cover.collectableId;
    m_totalCovers = answer->total;
    m_affordables = QVariantList(answer->machines.affordables.begin(), answer->machines.affordables.end());
    emit coversChanged();
}

Routine DialogCollection::loadMasters()
{
    const auto answer = co_await ask(game(), getMasters);
    if (!answer) co_return;
    m_received[Masters] = true;
    // Appending is enough, as a received tab isn't loaded again. `unlocked` is the state at the
    // time of loading.
    for (const DiceMasterClass& master : answer->list)
        m_masters << QVariantMap { { "id", master.id }, { "albumId", master.albumId },
            { "unlocked", the<UserData>().isMasterUnlocked(master.id) } };
    emit mastersChanged();
}

/** The dice world's comes first, then those that are still to be filled, then the full ones. Each comes once. */
Routine DialogCollection::loadAlbums()
{
    const auto answer = co_await ask(game(), getAlbums);
    if (!answer) co_return;
    m_received[Albums] = true;

    // Takes album and masters by value, since it changes both. The first album with an id wins, so
    // the order of the calls decides which source a repeated one gets: dice world before general,
    // general before completed.
    const auto add = [this](AlbumClass album, std::vector<DiceMasterClass> masters, const char* source) {
        if (std::ranges::count(m_albums, album.id, &AlbumClass::id)) return;
        album.source = source;
        // General and completed masters come in one list for several albums and are narrowed to
        // this album's; the dice world's list is taken whole.
        if (album.source != "DiceWorld")
            std::erase_if(masters, [&](const auto& master) { return master.albumId != album.id; });
        album.setMasters(masters, *the<UserResourceManager>().diceMaster);
        m_albums.push_back(album);
    };
    const bool hasWorld = answer->diceWorldAlbum.has_value();
    if (hasWorld) add(*answer->diceWorldAlbum, answer->diceWorldMasters, "DiceWorld");
    for (const AlbumClass& album : answer->generalAlbums)
        add(album, answer->generalDiceMasters, "master_chest");
    // `hasWorld` counts as 0 or 1 and keeps the dice world's album out of the sorting. With W in
    // front, the general albums A full, B open, C full, D open become W, B, D, A, C. The completed
    // albums are added afterwards and so stay at the end.
    std::stable_partition(m_albums.begin() + hasWorld, m_albums.end(), std::not_fn(&AlbumClass::isCompleted));
    for (const AlbumClass& album : answer->completedAlbums)
        add(album, answer->completedMasters, "master_chest");

    // Makes one row per album in the same order, because `onClickAlbum` uses the row's index in
    // `m_albums`.
    for (const AlbumClass& album : m_albums) {
        QVariantMap row = albumRow(album);
        // The seconds left become a point in network time: 3600 gives one hour from now.
        if (album.source == "DiceWorld") row["end"] = the<NetworkTime>().now().addSecs(answer->diceWorldAlbumTimer);
        m_albumRows << row;
    }
    emit albumsChanged();
}

// ---- what they lead to

void DialogCollection::onClickInfo()
{
    using enum GameplayInfoType;
    // The array is indexed by the tab, so its order must be that of `Tab`.
    InfoDialog::show(game(), std::array { DiceCover, GameplayInfoType::Masters, Album }[m_selectedTab]);
}

void DialogCollection::onClickDiceItem(int index)
{
    the<DialogManager>().spawn<DialogDiceSelection>(DialogShowOption::OnTop, [=, this](DialogDiceSelection& pager) {
        pager.dices = m_covers;
        pager.counter = index;
        // The choice comes back by signal, so the request runs in this dialog, which moves the
        // mark.
        connect(&pager, &DialogDiceSelection::selected, this, &DialogCollection::onClickDiceSelect);
    });
}

/** The mark moves with the tap, and back if nothing comes of it. */
Routine DialogCollection::onClickDiceSelect(int diceId)
{
    m_selectedCover = diceId;
    emit coverSelected();
    co_await setDiceCover(*this, diceId);
    // Reset whatever the request brought, so `m_selectedCover` holds a choice only while it is
    // under way.
    m_selectedCover = 0;
    emit coverSelected();
}

void DialogCollection::onClickMaster(int index)
{
    the<DialogManager>().spawn<DialogMasterCollection>(DialogShowOption::OnTop, [=, this](DialogMasterCollection& pager) {
        // The pager gets the whole list and a starting place, so `index` has to count the locked
        // masters too.
        pager.masters = m_masters;
        pager.counter = index;
    });
}

void DialogCollection::onClickAlbum(int index)
{
    // An index outside the list opens nothing.
    if (const auto album = elementAt(m_albums, index)) DialogMastersSet::show(game(), *album, true);
}

DialogMasterCollection::DialogMasterCollection()
    : BaseDialog("Collection/MasterPager")
{
}
