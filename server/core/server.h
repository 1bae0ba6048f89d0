#pragma once

#include "handler.h"
#include "player.h"
#include "player_record.h"
#include "server_options.h"
#include "shares.h"
#include "store.h"
#include "timetable.h"

#include <QDate>
#include <QRandomGenerator>
#include <memory>
#include <typeindex>

class HttpService;
class Sessions;

/**
 * A small game server for one machine: it answers the game over loopback, so that it can be played and tested.
 *
 * It knows no feature. Each has an install function, which is called before `start` and brings here what the feature has;
 * see the README. Several servers can run in one process.
 */
class Server : public QObject {
public:
    using Settings = ServerSettings;
    using Situations = ServerSituations;
    using Job = Timetable::Job;

    explicit Server(const Settings& settings);
    ~Server() override;

    /** Why it can't run; empty when it does. */
    QString start();

    Settings& settings() { return m_settings; } ///< to be changed before the start only
    const Settings& settings() const { return m_settings; }
    Situations situations;
    void dropConnections();

    // ---- what a feature brings

    /** The one handler of this name, which all features share. */
    Handler& handler(const QString& name);
    Shares userData; ///< of the reply "UserData"
    Shares homeData; ///< of the reply "HomeData"
    Shares currentGames; ///< of "current_games" in "HomeData" and "GetUserGames"
    Shares profile; ///< of "info" in "General", for the player who is looked at
    ServerOptions options;
    HttpService& http() { return *m_http; }

    /** Statements that each file gets once, in the order of these calls. One that has been released is never changed. */
    void migrate(const QString& name, const QStringList& statements);
    /** At every start, when the file is ready: the place to plan again what was planned when the server stopped. */
    void atStart(Job job) { m_atStart.push_back(std::move(job)); }
    /** What makes the prepared player ready for a feature. It is done once, also for one who is older than the feature. */
    void forVeteran(const QString& name, std::function<void(PlayerRecord&)> part);

    /** How features meet: one tells what has happened, see events.h, and all that listen hear it at once. */
    template <class Event> void on(std::function<void(Event&)> listener)
    {
        the<Listeners<Event>>().push_back(std::move(listener));
    }
    template <class Event> Event tell(Event event)
    {
        for (const auto& listener : the<Listeners<Event>>())
            listener(event);
        return event; // with what the listeners have added
    }

    // ---- what it works with

    /** The one T of this server, made at its first use: T(Server&), or T(). A failed request doesn't undo changes to it. */
    template <class T> T& the()
    {
        std::shared_ptr<void>& one = m_singles[typeid(T)];
        if constexpr (std::is_constructible_v<T, Server&>) {
            if (!one) one = std::make_shared<T>(*this);
        } else if (!one) {
            one = std::make_shared<T>();
        }
        return *static_cast<T*>(one.get());
    }

    Store& store() { return *m_store; }
    PlayerRecord record(int account) { return { *this, account }; }
    /** Keeps with `load` and `save` what belongs to no player, such as a season. */
    PlayerRecord commonRecord() { return record(0); }
    /** Who plays with this account right now, if anybody does. */
    Player* player(int id) const;
    /** Whether other people are here, who might want to join. */
    bool hasCompany(int player) const;
    /** All chance but that of secrets; a test repeats it with `seed`. */
    QRandomGenerator& random() { return m_random; }
    void makeVeteran(int account);

    // ---- time

    qint64 now() const { return m_time.now(); } ///< in Unix milliseconds
    QDate today() const; ///< it changes at this machine's midnight
    /** A job is kept whole or not at all, like a request; one that a refused request has planned never runs. */
    void at(qint64 moment, Job job);
    void after(Timetable::Duration delay, Job job) { at(now() + delay.count(), std::move(job)); }
    /** For good: the file remembers it. */
    void moveOn(Timetable::Duration by);
    Timetable& time() { return m_time; }

    /** Puts a test's handler in the place of all that answers to its name. */
    void add(const Handler& handler) { m_handlers.insert_or_assign(handler.name(), handler); }
    void respond(Player& player, const QString& handler, const ServerObjectMap& request);

private:
    template <class Event> using Listeners = std::vector<std::function<void(Event&)>>;

    Settings m_settings;
    Timetable m_time;
    QRandomGenerator m_random = QRandomGenerator::securelySeeded();
    std::unique_ptr<Store> m_store;
    std::map<QString, Handler> m_handlers;
    std::vector<Store::Migration> m_migrations;
    std::vector<Job> m_atStart;
    std::map<QString, std::function<void(PlayerRecord&)>> m_veteranParts;
    std::map<std::type_index, std::shared_ptr<void>> m_singles;
    std::unique_ptr<Sessions> m_sessions;
    std::unique_ptr<HttpService> m_http;
};
