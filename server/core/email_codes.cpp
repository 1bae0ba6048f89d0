#include "email_codes.h"

#include "server.h"
#include "server_log.h"

static std::optional<int> accountOf(Store& store, const QString& email)
{
    QSqlQuery found = store.run("SELECT id FROM accounts WHERE email = ? AND email != ''", { email });
    return found.next() ? std::optional(found.value(0).toInt()) : std::nullopt;
}

void EmailCodes::send(const QString& email, qint64 now)
{
    const int number = m_codes.make(email, now + 10 * 60'000);
    qCInfo(serverLog).noquote() << "There is no mail here. The code for" << email << "is" << number;
}

QString EmailCodes::use(const QString& email, int number, qint64 now)
{
    using enum OneTimeCodes::Verdict;
    const auto verdict = m_codes.use(email, number, now);
    return verdict == Right ? "" : verdict == Wrong ? "code not match" : "code expired";
}

ServerObjectMap EmailCodes::sendToAccount(Player& player, const ServerObjectMap& request)
{
    const QString email = request.get<QString>("email").toLower();
    if (!accountOf(player.server().store(), email)) return refuse("not valid");
    send(email, player.server().now());
    return accept();
}

ServerObjectMap EmailCodes::logIn(Player& player, const ServerObjectMap& request)
{
    const QString email = request.get<QString>("email").toLower();
    const QString error = use(email, request.get<qint32>("code"), player.server().now());
    if (!error.isEmpty()) return refuse(error);
    Store& store = player.server().store();
    const std::optional<int> id = accountOf(store, email);
    if (!id) return refuse("code expired");
    const Store::Account account = store.moveAccount(*id, request.get<QString>("uniqueID"));
    return accept().put("username", account.userName).put("password", account.password);
}

ServerObjectMap EmailCodes::sendToNewAddress(Player& player, const ServerObjectMap& request)
{
    const QString email = request.get<QString>("email").toLower();
    if (email.isEmpty()) return refuse("not valid");
    if (accountOf(player.server().store(), email)) return refuse("already used");
    m_newAddresses[player.id().value()] = email;
    send(email, player.server().now());
    return accept();
}

ServerObjectMap EmailCodes::connect(Player& player, const ServerObjectMap& request)
{
    const int id = player.id().value();
    const QString email = m_newAddresses.value(id);
    const QString error = use(email, request.get<qint32>("code"), player.server().now());
    if (!error.isEmpty()) return refuse(error);
    Store& store = player.server().store();
    if (accountOf(store, email)) return refuse("already used"); // somebody was faster
    store.run("UPDATE accounts SET email = ? WHERE id = ?", { email, id });
    return accept();
}
