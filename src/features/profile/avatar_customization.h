#pragma once

#include "data/avatar_manager.h"
#include "kit/base_dialog.h"
#include "kit/record_list.h"

/** Lets the player try parts on, and wear or buy what they have chosen. */
class AvatarCustomizationController : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        int tab READ tab WRITE onTabSelected NOTIFY changed) ///< an `AvatarPart`; whole avatars follow the accessories
    Q_PROPERTY(RecordList* tiles READ tiles CONSTANT)
    Q_PROPERTY(QStringList preview READ preview NOTIFY changed)
    Q_PROPERTY(bool hasChoice READ hasChoice NOTIFY changed)
    Q_PROPERTY(int price READ price NOTIFY changed)

public:
    AvatarCustomizationController();

    int tab() const { return m_tab; }
    RecordList* tiles() { return &m_tiles; }
    QStringList preview() const { return m_preview.layers(); }
    bool hasChoice() const { return !m_selectedAvatarItems.empty() && !m_isLocked; }
    int price() const;

    Q_INVOKABLE void onTabSelected(int tab);
    Q_INVOKABLE void selectAvatar(int id);
    Q_INVOKABLE void onClickedBuyButton() { confirm(); }
    Q_INVOKABLE void onClickedCancel();
    Q_INVOKABLE void openShop();

signals:
    void changed();

protected:
    void start() override;

private:
    int priceOf(const AvatarShopData& item) const; ///< 0 for what the player has
    void refresh();
    Routine confirm();

    int m_tab = 0;
    RecordList m_tiles { this };
    UserAvatarData m_preview;
    std::map<AvatarPart, AvatarShopData> m_selectedAvatarItems;
    bool m_isLocked = false; ///< what was tapped last is for a higher level
};
