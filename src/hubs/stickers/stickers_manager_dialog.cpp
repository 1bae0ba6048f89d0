/*
 * Runs the sticker picker: it joins the manager's catalogue and ownership with pictures loaded per
 * pack, and fills two record lists for the view. Signals from the manager and each finished load
 * lead to `refresh`, which rebuilds both lists. A pack id of -1 stands for none, both for the
 * shown and for the offered pack. A picked sticker goes out through `m_send`; a purchase goes
 * through the manager, whose `stickerBuy` signal then shows the new pack.
 */
#include "stickers_manager_dialog.h"

#include "chat_stickers_manager.h"
#include "content/content_bundle_manager.h"
#include "data/resource_holdings.h"
#include "engine/after.h"
#include "kit/dialog_message.h"

#include <QJsonArray>

StickersManagerDialog::StickersManagerDialog()
    : BaseDialog("Stickers/StickersView")
{
}

StickersManagerDialog* StickersManagerDialog::show(
    Game& game, const Send& send, ResourceSource source, DialogShowOption option)
{
    return game.the<DialogManager>().spawnOnce<StickersManagerDialog>(option, [=](StickersManagerDialog& picker) {
        picker.m_send = send;
        picker.m_source = source;
    });
}

void StickersManagerDialog::start()
{
    const auto& stickers = the<ChatStickersManager>();
    connect(&stickers, &ChatStickersManager::changed, this, &StickersManagerDialog::refresh);
    connect(&stickers, &ChatStickersManager::stickerBuy, this, [this](const StickerGroupData& pack) { showPack(pack.id); });
    refresh();
    for (const auto& [id, pack] : stickers.stickerGroups())
        load(id);
    // `showPack` leaves -1 for a pack that isn't in the catalogue, so the loop tries the next.
    // With 7 and 3 owned and 3 and 5 in the catalogue, 7 is passed over and 3 is shown.
    for (const int pack : stickers.userStickerIds())
        if (m_shownPack == -1) showPack(pack); // one may no longer be in the catalogue
}

Routine StickersManagerDialog::load(int pack)
{
    const auto asset = co_await the<ContentBundleManager>().loadItem(QString("sticker_group_%1").arg(pack));
    // Without its asset a pack stays in the lists with the empty look from `pack`.
    if (!asset) co_return;
    const QJsonObject group = asset->json();
    QVariantList pictures;
    for (const QJsonValue& name : group["stickers"].toArray())
        pictures << asset->files.value(name.toString());
    m_looks[pack] = {
        { "name", group["GroupName"].toString() },
        { "header", asset->files.value(group["HeaderSricker"].toString()) },
        { "pictures", pictures },
    };
    refresh();
}

void StickersManagerDialog::refresh()
{
    const auto& stickers = the<ChatStickersManager>();
    std::vector<int> all, owned;
    for (const auto& [id, entry] : stickers.stickerGroups()) {
        all.push_back(id);
        if (stickers.owns(id)) owned.push_back(id);
    }
    // The lists get ids in ascending order, as the catalogue is a map, and fetch each record
    // through `pack`.
    const auto look = [this](int id) { return pack(id); };
    m_packs.assign(all, look);
    m_ownedPacks.assign(owned, look);
    emit changed();
}

QVariant StickersManagerDialog::pack(int id) const
{
    // Has the same keys as a loaded look, so the view finds them before the asset has arrived.
    static const QVariantMap onItsWay { { "name", "" }, { "header", "" }, { "pictures", QVariantList() } };
    const auto& stickers = the<ChatStickersManager>();
    const std::optional<StickerGroupData> entry = stickers.get(id);
    if (!entry) return {};
    QVariantMap pack = m_looks.contains(id) ? m_looks.at(id) : onItsWay;
    pack.insert({ { "id", id }, { "price", entry->price }, { "owned", stickers.owns(id) } });
    return pack;
}

void StickersManagerDialog::showPack(int pack)
{
    const auto& stickers = the<ChatStickersManager>();
    // An id that isn't owned, or has left the catalogue, leads back to the catalogue.
    m_shownPack = stickers.owns(pack) && stickers.get(pack) ? pack : -1;
    // The pause belongs to the pack shown before; the next one can be used at once.
    m_pause.stop();
    // Closes the buy panel, and its `changed` also announces the new shown pack.
    offer(-1);
}

void StickersManagerDialog::offer(int pack)
{
    m_offeredPack = pack;
    emit changed();
}

void StickersManagerDialog::onClickSticker(int index)
{
    // Holds back clicks while no pack is shown or its pictures haven't arrived.
    if (!m_looks.contains(m_shownPack)) return;
    if (m_pause.running()) {
        DialogMessage::show(game(), { .message = "repeat_message", .title = "attention" });
        return;
    }
    m_pause = after(*this, 1, [] { });
    m_send(m_shownPack, index);
}

Routine StickersManagerDialog::buy()
{
    const std::optional<StickerGroupData> pack = the<ChatStickersManager>().get(m_offeredPack);
    if (!pack) co_return;
    if (!the<UserResourceManager>().gem->covers(pack->price)) {
        DialogMessage::show(game(), { .message = "no_gem", .title = "sorry", .picture = "gem" });
        co_return;
    }
    // A free pack is bought without a question.
    if (pack->price > 0) {
        const auto* question
            = DialogMessage::show(game(), { .message = "sure", .buttons = { "no", "yes" }, .title = "attention" });
        // Answers count the buttons from 0, so 1 is "yes".
        if (co_await question->answer() != 1) co_return;
    }
    the<ChatStickersManager>().buy(pack->id, m_source);
}
