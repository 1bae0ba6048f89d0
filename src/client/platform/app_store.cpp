#include "app_store.h"

#include "data/server_variables.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "link/home_data.h"
#include "link/realtime_server_manager.h"

#include <QPointer>
#include <QUuid>

namespace {

const QString receiptsKey = Preferences::keep("test_store_receipts_"); // they are paid, and their player may come back

/** The player's receipts that the server has neither booked nor refused. Each is "TYPE:ID:UUID". */
class OpenReceipts {
public:
    explicit OpenReceipts(Game& game)
        : m_preferences(game.the<Preferences>())
        , m_key(receiptsKey + QString::number(game.the<UserData>().userID()))
    {
    }

    QStringList all() const { return m_preferences.get<QString>(m_key).split(' ', Qt::SkipEmptyParts); }
    void add(const QString& receipt) { keep(all() << receipt); }
    bool remove(const QString& receipt)
    {
        QStringList receipts = all();
        const bool wasOpen = receipts.removeOne(receipt);
        keep(receipts);
        return wasOpen;
    }

private:
    void keep(const QStringList& receipts) { m_preferences.set(m_key, receipts.join(' ')); }

    Preferences& m_preferences;
    const QString m_key;
};

void bookReceipt(Game& game, const StoreReport& report, const ServerObjectMap& request)
{
    if (!OpenReceipts(game).remove(request.get<QString>("receipt"))) return;
    if (report.held) game.the<HomeData>().request(); // the last ones may be older than what is held
    emit game.the<AppStore>().reported(report);
}

/** When a first try is lost the home data are fetched, and that brings the next. The later ones are quiet. */
Outcome<Answer<StoreReport>> handIn(Game& game, const QString& receipt, bool isFirstTry)
{
    const Command<StoreReport> bookPurchase {
        {
            .handler = "TestStore",
            .name = "BookPurchase",
            .errorPrefix = "book_purchase_error:",
            .otherwise = Unexpected::Tell,
            .wait = isFirstTry ? Wait::Indicator : Wait::None,
            .tellsLoss = false,
            .pays = isFirstTry,
        },
        bookReceipt,
    };
    ServerObjectMap keys;
    keys.put("receipt", receipt).put("type", receipt.section(':', 0, 0)).put("shop_id", receipt.section(':', 1, 1).toInt());
    return ask(game, bookPurchase, keys);
}

/** Not by a server that has failed itself: it keeps nothing of the request, and may book the receipt the next time. */
bool isRefused(const RequestEnd& end)
{
    return end.refused() && end.error != "server_error";
}

}

AppStore::AppStore(Game& game)
    : Component(game)
{
    connect(&the<HomeData>(), &HomeData::received, this, [this] { tryAgainIn(0); });
    // The next login may be another player's. Its home data bring the next try
    connect(&the<RealtimeServerManager>(), &RealtimeServerManager::closed, this, [this] { m_trying.stop(); });
}

Outcome<StoreEnd> AppStore::purchase(const StoreProduct& product)
{
    Promise<StoreEnd> end;
    const Outcome<StoreEnd> outcome = end.outcome();
    if (the<ServerVariables>().getValue("test_store", 0) == 1)
        askToPay(product, std::move(end));
    else
        end.complete(StoreEnd::Failed);
    return outcome;
}

Routine AppStore::askToPay(StoreProduct product, Promise<StoreEnd> end)
{
    const QString name = QString("%1:%2:").arg(product.type).arg(product.id);
    const auto isSame = [&name](const QString& open) { return open.startsWith(name); };
    if (std::ranges::any_of(OpenReceipts(game()).all(), isSame)) { // it is paid, and the player has grown impatient
        tellToWait();
        co_return end.complete(StoreEnd::Paid);
    }

    const QPointer box = DialogMessage::show(
        game(), { .message = "test_purchase", .buttons = { "cancel", "buy" }, .title = "test_store", .picture = "shop" });
    if (co_await box->answer() != 1) co_return end.complete(StoreEnd::Cancelled);

    const QString receipt = name + QUuid::createUuid().toString(QUuid::Id128);
    co_await until([&] { return !box; }); // what tells of the purchase takes the place of what sold it, not of this
    OpenReceipts(game()).add(receipt);
    const auto answer = co_await handIn(game(), receipt, true);
    const bool refused = isRefused(answer);
    if (refused) OpenReceipts(game()).remove(receipt);
    if (!answer && !refused && !answer.restarts) tellToWait();
    end.complete(refused ? StoreEnd::Failed : StoreEnd::Paid);
}

/** Whoever were told to try again would pay twice. */
void AppStore::tellToWait()
{
    auto* box = DialogMessage::show(game(), { .message = "payment_waits", .title = "test_store", .picture = "shop" });
    m_notice = box;
    connect(this, &AppStore::reported, box, &DialogMessage::close);
    connect(this, &AppStore::refusedLate, box, &DialogMessage::close);
    tryAgainIn(5);
}

void AppStore::tryAgainIn(double pause)
{
    m_trying.stop();
    m_trying = handInOpen(pause);
}

/** Ever more rarely while the server doesn't answer, or fails. */
Routine AppStore::handInOpen(double pause)
{
    for (;; pause = 2 * pause + 5) {
        co_await seconds(pause);
        co_await until([this] { return m_notice || mayInterrupt(); });
        const QStringList receipts = OpenReceipts(game()).all();
        if (receipts.isEmpty()) co_return;
        for (const QString& receipt : receipts)
            handInAgain(receipt);
    }
}

Routine AppStore::handInAgain(QString receipt)
{
    const auto answer = co_await handIn(game(), receipt, false);
    if (isRefused(answer) && OpenReceipts(game()).remove(receipt)) emit refusedLate();
}
