#pragma once

#include "data/analytics_types.h"
#include "kit/dialog_manager.h"
#include "kit/record_list.h"

/**
 * The picker: a sheet from below with the stickers of the player's packs, and the catalogue of all packs, which sells them.
 *
 *     StickersManagerDialog::show(game, [this](int pack, int index) { … }, ResourceSource::Shop);
 *
 * It stays open after a sticker was picked. Whoever sends it closes the picker, or doesn't.
 */
class StickersManagerDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(RecordList* packs READ packs CONSTANT) ///< all, see StickersGroupPanel.qml
    Q_PROPERTY(RecordList* ownedPacks READ ownedPacks CONSTANT)
    Q_PROPERTY(QVariant shownPack READ shownPack NOTIFY changed) ///< whose stickers can be picked; none: the catalogue
    Q_PROPERTY(QVariant offeredPack READ offeredPack NOTIFY changed) ///< in the buy panel; none: that is closed

public:
    using Send = std::function<void(int pack, int index)>;

    StickersManagerDialog();

    /** The source tells analytics where a pack was bought. */
    static StickersManagerDialog* show(
        Game& game, const Send& send, ResourceSource source, DialogShowOption option = DialogShowOption::OnTop);

    RecordList* packs() { return &m_packs; }
    RecordList* ownedPacks() { return &m_ownedPacks; }
    QVariant shownPack() const { return pack(m_shownPack); }
    QVariant offeredPack() const { return pack(m_offeredPack); }

    Q_INVOKABLE void showPack(int pack);
    Q_INVOKABLE void offer(int pack);
    Q_INVOKABLE void onClickBuy() { buy(); }
    Q_INVOKABLE void onClickSticker(int index);

signals:
    void changed();

protected:
    void start() override;

private:
    Routine load(int pack);
    void refresh();
    QVariant pack(int id) const;
    Routine buy();

    Send m_send;
    ResourceSource m_source = ResourceSource::Shop;
    std::map<int, QVariantMap> m_looks; ///< of the packs that have arrived
    RecordList m_packs { this }, m_ownedPacks { this };
    int m_shownPack = -1;
    int m_offeredPack = -1;
    Routine m_pause; ///< after a sticker, no other of its pack is sent
};
