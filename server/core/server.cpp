#include "server.h"

#include "http_service.h"
#include "scripted_players.h"
#include "server_log.h"
#include "sessions.h"

#include <QDir>

Q_LOGGING_CATEGORY(serverLog, "brisundal.server")

namespace {

struct ClockRecord {
    static constexpr auto key = "clock";
    qint64 ahead = 0; ///< of the machine's, in milliseconds

    template <class Fields> void fields(Fields& field) { field("ahead", ahead); }
};

struct VeteranRecord {
    static constexpr auto key = "veteran";
    std::vector<QString> parts;

    template <class Fields> void fields(Fields& field) { field("parts", parts); }
};

}

Server::Server(const Settings& settings)
    : m_settings(settings)
    , m_time(settings.clock)
    , m_sessions(std::make_unique<Sessions>(*this))
    , m_http(std::make_unique<HttpService>(*this))
{
}

Server::~Server() = default;

QString Server::start()
{
    const QDir folder(m_settings.folder);
    if (!folder.exists() && folder.mkpath("."))
        QFile::setPermissions(folder.path(), QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
    m_store = std::make_unique<Store>(m_settings.folder + "/server.sqlite", m_time, m_migrations);
    if (!m_store->error().isEmpty()) return m_store->error();
    m_time.moveOn(Timetable::Duration(commonRecord().load<ClockRecord>().ahead));

    const bool prepared = m_store->transact([this] {
        ScriptedPlayer::enrol(*this);
        for (const Job& job : m_atStart)
            job();
        return true;
    });
    if (!prepared) return m_store->error();
    if (const QString error = m_sessions->listen(); !error.isEmpty()) return error;

    const quint16 httpPort = m_http->listen(m_settings.httpPort);
    if (!httpPort) return QStringLiteral("port %1 is taken").arg(m_settings.httpPort);
    m_settings.httpPort = httpPort;
    return {};
}

void Server::dropConnections()
{
    m_sessions->dropConnections();
}

Player* Server::player(int id) const
{
    return m_sessions->player(id);
}

bool Server::hasCompany(int player) const
{
    return m_sessions->hasCompany(player);
}

Handler& Server::handler(const QString& name)
{
    return m_handlers.try_emplace(name, name).first->second;
}

void Server::respond(Player& player, const QString& handler, const ServerObjectMap& request)
{
    const auto found = m_handlers.find(handler);
    if (found == m_handlers.end())
        qCWarning(serverLog) << "Nobody answers to" << handler;
    else
        found->second.respond(player, request);
}

void Server::migrate(const QString& name, const QStringList& statements)
{
    if (std::ranges::count(m_migrations, name, &Store::Migration::name)) broughtTwice("migration", name);
    m_migrations.push_back({ name, statements });
}

void Server::forVeteran(const QString& name, std::function<void(PlayerRecord&)> part)
{
    if (!m_veteranParts.emplace(name, std::move(part)).second) broughtTwice("veteran's part", name);
}

void Server::makeVeteran(int account)
{
    PlayerRecord player = record(account);
    auto done = player.load<VeteranRecord>();
    for (const auto& [name, part] : m_veteranParts) {
        if (std::ranges::count(done.parts, name)) continue;
        part(player);
        done.parts.push_back(name);
    }
    player.save(done);
}

QDate Server::today() const
{
    return QDateTime::fromMSecsSinceEpoch(now()).date();
}

void Server::at(qint64 moment, Job job)
{
    const Job whole = [this, job] {
        m_store->transact([&] {
            job();
            return true;
        });
    };
    if (m_store)
        m_store->whenKept([this, moment, whole] { m_time.at(moment, whole); });
    else
        qFatal("A job is planned before the server knows the time. Plan it in `atStart`.");
}

void Server::moveOn(Timetable::Duration by)
{
    commonRecord().save(ClockRecord { commonRecord().load<ClockRecord>().ahead + by.count() });
    m_store->whenKept([this, by] { m_time.moveOn(by); });
}
