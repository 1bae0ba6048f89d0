#pragma once

#include "kit/dialog_manager.h"
#include "link/analytics.h"

/** The small shop for those who can't leave where they are: gems, and the tickets that they buy. */
class IngameShop : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool ticketsFirst MEMBER m_ticketsFirst NOTIFY filled)

public:
    IngameShop()
        : BaseDialog("Shop/IngameShopView")
    {
    }

    static void showShop(Game& game, const QString& section)
    {
        auto& dialogs = game.the<DialogManager>();
        const IngameShop* open = dialogs.opened<IngameShop>();
        dialogs.spawn<IngameShop>(open && open->isTop() ? DialogShowOption::ReplaceCurrent : DialogShowOption::OnTop,
            [&](IngameShop& shop) { shop.m_ticketsFirst = section == "Tournament_Ticket"; });
        game.the<Analytics>().desingEvent("Shop:Opened:InGame");
    }

signals:
    void filled();

private:
    bool m_ticketsFirst = false;
};
