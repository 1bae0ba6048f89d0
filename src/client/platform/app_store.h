#pragma once

#include "engine/component.h"
#include "wire/fields.h"

#include <QPointer>

#include <functional>

/** Something that is priced in money. */
struct StoreProduct {
    QString type; ///< as the shop's catalogue names it
    int id = -1;
    QString sku; ///< what an app store calls it
};

/** What the server has booked for a payment. */
struct StoreReport {
    QString type;
    int id = -1;
    int amount = 0;
    QString label;
    ServerObjectArray rewards;
    ServerObjectMap details;
    bool held = false; ///< it comes late: the holdings that the server has told since count it already
    bool hasNewTournament = false; ///< the purchase has opened one to the player

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field(required("shop_id"), id);
        field("amount", amount);
        field("label", label);
        field("rewards", rewards);
        field("details", details);
        field("held", held);
        field("has_new_tournament", hasNewTournament);
    }
};

enum class StoreEnd {
    Paid, ///< its report has come, or will
    Cancelled,
    Failed,
};

/**
 * Takes money, has the server book what was bought, and reports that once.
 *
 * This one stands in: it takes no money, and only the local server believes it. A receipt is kept on the device until the
 * server has booked or refused it, and is handed in again after each home reply and now and then: neither a lost answer nor
 * a closed game loses it. Until then the same thing isn't sold again.
 */
class AppStore : public Component {
    Q_OBJECT

public:
    explicit AppStore(Game& game);

    virtual Outcome<StoreEnd> purchase(const StoreProduct& product);

    /** While this says no, open receipts wait, unless the player does too: their report would cover what goes on. */
    std::function<bool()> mayInterrupt = [] { return true; };

signals:
    void reported(const StoreReport& report);
    void refusedLate(); ///< a receipt that was handed in again: nobody waits for its `StoreEnd` any more

private:
    Routine askToPay(StoreProduct product, Promise<StoreEnd> end);
    void tellToWait();
    void tryAgainIn(double pause);
    Routine handInOpen(double pause);
    Routine handInAgain(QString receipt);

    Routine m_trying;
    QPointer<QObject> m_notice; ///< tells the player to wait
};
