#pragma once

#include "kit/dialog_manager.h"
#include "link/analytics.h"

/** The small shop for those who can't leave where they are: gems, or the tickets that gems buy. */
class IngameShop : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString section MEMBER m_section NOTIFY filled) ///< a type of item; empty: gems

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
            [&](IngameShop& shop) { shop.m_section = section; });
        game.the<Analytics>().desingEvent("Shop:Opened:InGame");
    }

signals:
    void filled();

private:
    QString m_section;
};
