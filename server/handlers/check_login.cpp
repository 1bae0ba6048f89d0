#include "handlers.h"

#include "server/local_server.h"
#include "server/server_log.h"

#include <QDeadlineTimer>
#include <QRandomGenerator>

namespace {

/** A code that was sent to an address. */
struct Code {
    int number;
    QDeadlineTimer valid { 10 * 60 * 1000 }; // ten minutes
    int triesLeft = 5;
};
using Codes = QHash<QString, Code>;

}

static std::optional<int> accountOf(Store& store, const QString& email)
{
    QSqlQuery found = store.run("SELECT id FROM accounts WHERE email = ? AND email != ''", { email.toLower() });
    return found.next() ? std::optional(found.value(0).toInt()) : std::nullopt;
}

Handler checkLogin()
{
    const auto codes = std::make_shared<Codes>();
    return Handler("CheckLogin")
        .forAnybody()
        .on("CheckEmail",
            [codes](Player& player, const ServerObjectMap& request) {
                const QString email = request.get<QString>("email").toLower();
                if (!accountOf(player.server().store(), email)) return refuse("not valid");
                const int number = QRandomGenerator::system()->bounded(100'000, 1'000'000);
                codes->insert(email, { number });
                qCInfo(serverLog).noquote() << "There is no mail here. The code for" << email << "is" << number;
                return accept();
            })
        .on("CheckCode", [codes](Player& player, const ServerObjectMap& request) {
            const QString email = request.get<QString>("email").toLower();
            const auto code = codes->find(email);
            if (code == codes->end() || code->valid.hasExpired() || code->triesLeft == 0) return refuse("code expired");
            --code->triesLeft;
            if (code->number != request.get<qint32>("code")) return refuse("code not match");
            codes->erase(code);

            Store& store = player.server().store();
            const std::optional<int> id = accountOf(store, email);
            if (!id) return refuse("code expired");
            const Store::Account account = store.moveAccount(*id, request.get<QString>("uniqueID"));
            return accept().put("username", account.userName).put("password", account.password);
        });
}
