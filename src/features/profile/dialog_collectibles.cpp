#include "dialog_collectibles.h"

#include "data/resource_holders.h"
#include "kit/dialog_manager.h"
#include "link/command.h"
#include "rewards/album_row.h"

namespace {

/** The reply to each of the three has only its own list. */
struct OthersCollection {
    int otherUserId = -1;
    std::vector<UserResourceDTO> dices;
    std::vector<DiceMasterClass> masters;
    std::vector<AlbumClass> albums;

    template <class Fields> void fields(Fields& field)
    {
        field(required("other_user_id"), otherUserId);
        field("dices", goodOnes(dices));
        field("master_list", goodOnes(masters));
        field("album_list", goodOnes(albums));
    }
};

}

static Command<OthersCollection> commandFor(DialogCollectibles::Kind kind)
{
    const char* names[] = { "GetUserDiceCollection", "GetUserMasterCollection", "GetUserAlbumCollection" };
    return { { .handler = "Statistics", .name = names[kind], .test = ErrorTest::NoTest, .sendsUserId = true } };
}

DialogCollectibles::DialogCollectibles()
    : BaseDialog("Profile/CollectiblesView")
{
}

void DialogCollectibles::show(Game& game, int userId, Kind kind)
{
    game.the<DialogManager>().spawn<DialogCollectibles>(DialogShowOption::OnTop, [=](DialogCollectibles& dialog) {
        dialog.m_kind = kind;
        dialog.load(userId);
    });
}

Routine DialogCollectibles::load(int userId)
{
    m_waiting = true;
    const auto answer = co_await ask(game(), commandFor(m_kind), ServerObjectMap().put("other_user_id", userId));
    m_waiting = false;
    m_failed = !answer || answer->otherUserId != userId;
    if (m_failed) co_return emit changed();

    if (m_kind == Covers) m_items << QVariantMap { { "id", 1 } }; // everybody has it, so no list names it
    for (const UserResourceDTO& cover : answer->dices)
        if (cover.collectableId.value_or(1) != 1) m_items << QVariantMap { { "id", *cover.collectableId } };
    for (const DiceMasterClass& master : answer->masters)
        m_items << QVariantMap { { "id", master.id }, { "albumId", master.albumId } };
    for (const AlbumClass& album : answer->albums)
        m_items << albumRow(album);
    emit changed();
}
