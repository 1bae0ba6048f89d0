#pragma once

#include "coin_shop_records.h"
#include "kit/studio_dialog_manager.h"

/**
 * The player wants a good: leads to the order, or to what is missing for it. `refusals` is how a message that it can't be
 * had comes in.
 */
void buyGood(Game& game, const VelmoraShopItemData& good, DialogShowMode refusals);

/** A dialog about one good. */
class GoodDialog : public StudioDialog {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QVariantMap good READ card CONSTANT)

public:
    using StudioDialog::StudioDialog;

    template <class T>
    static void show(Game& game, const VelmoraShopItemData& good, DialogShowMode mode = DialogShowMode::OnTop)
    {
        game.the<StudioDialogManager>().showDialog<T>({ mode }, [good](T& dialog) { dialog.good = good; });
    }

    VelmoraShopItemData good;

private:
    QVariantMap card() const { return shownGood(good); }
};

class VelmoraShopItemDetailDialog : public GoodDialog {
    Q_OBJECT
    QML_ELEMENT

public:
    VelmoraShopItemDetailDialog();

    Q_INVOKABLE void buy() { buyGood(game(), good, DialogShowMode::ReplaceCurrent); }
};

/** The good is sold out. */
class VelmoraShopEmptyDialog : public GoodDialog {
    Q_OBJECT
    QML_ELEMENT

public:
    VelmoraShopEmptyDialog();
};

/** The order: what, for how much, and where to. */
class VelmoraShopPurchaseDialog : public GoodDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Delivery delivery READ delivery NOTIFY changed)
    Q_PROPERTY(QVariantMap address READ address NOTIFY changed)

public:
    enum Delivery { Asking, Unknown, NoAddress, Chosen };
    Q_ENUM(Delivery)

    VelmoraShopPurchaseDialog();

    Delivery delivery() const;
    QVariantMap address() const;

    /** Opens the list of addresses; or asks for them again, when they haven't come. */
    Q_INVOKABLE void chooseAddress();
    Q_INVOKABLE void purchase();

signals:
    void changed();

protected:
    void start() override;

private:
    Routine askForAddresses();
    Routine order(int addressId);

    bool m_asking = false;
    Routine m_ordering;
};
