#pragma once

#include "server_reward.h"

class Player;
class Server;

/** What the server keeps of one player. Whoever gives, takes or looks up something does it here. */
class PlayerRecord {
public:
    explicit PlayerRecord(const Player& player);
    PlayerRecord(Server& server, int account);

    Server& server() const { return m_server; }
    int id() const { return m_account; }
    /** How the player looks to others; empty when there is no such account. */
    ServerObjectMap profile() const;
    int level() const;
    bool isHere() const; ///< as scripted players always are
    qint64 lastHere() const; ///< in Unix milliseconds

    // ---- giving and taking, by the titles of the resource catalogue. Other features hear of both.

    /** Of any kind, and by the rules with which the game books it. */
    void grant(const ServerReward& reward);
    void grantAll(const ServerRewards& rewards);
    /** False, and nothing happens, when there isn't enough. */
    [[nodiscard]] bool charge(const QString& resource, int amount);

    // ---- holdings

    int amount(const QString& resource) const;
    /** When a timely resource or the window of a mixed one ends, in Unix milliseconds; 0 when there never was one. */
    qint64 expiry(const QString& resource) const;
    bool has(const QString& resource, int collectable) const { return collection(resource).contains(collectable); }
    std::map<int, int> collection(const QString& resource) const; ///< how many of each id
    /** Gives, or takes when it is below zero, and nobody hears of it. False, and nothing happens, when there isn't enough.
     */
    bool change(const QString& resource, int by);
    ServerObjectArray holdings() const; ///< as replies bring them: "user_resources"

    // ---- settings: small things to remember, which the game gets to see

    /** Gives it back as replies bring it. */
    ServerObjectMap set(const QString& type, const QString& key, const QString& value);
    std::optional<QString> setting(const QString& type, const QString& key) const;
    ServerObjectArray settings() const; ///< as replies bring them: "user_settings"

    // ---- a feature's own record: a struct with `fields` and `static constexpr auto key = "piggy"`. It needs no table, and
    // a field that is added later has its default. `name` tells several of one kind apart, such as one for each tournament.
    // One that can't be read is put aside and begins anew, unless `static constexpr bool isPaidFor = true` says that players
    // buy what is in it: then it stays, requests that need it fail, and the player is told why.

    template <class T> T load(const QString& name = {}) const
    {
        const ServerObjectMap kept = loadMap(T::key, name);
        const std::optional<T> record = kept.isEmpty() ? T {} : read<T>(kept);
        if (!kept.ok()) unreadable(T::key, name, kept.error(), requires { requires T::isPaidFor; });
        return record.value_or(T {});
    }
    /** For a reply that must do without, and fails for nobody: nothing when there is none that can be read. */
    template <class T> std::optional<T> find(const QString& name = {}) const
    {
        const ServerObjectMap kept = loadMap(T::key, name);
        return kept.isEmpty() ? std::nullopt : read<T>(kept);
    }
    template <class T> void save(const T& record, const QString& name = {}) { saveMap(T::key, name, write(record)); }
    template <class T> void forget(const QString& name = {}) { saveMap(T::key, name, {}); }
    /** Everybody who has one, as for a ranking. */
    template <class T> static std::map<int, T> ofAll(Server& server, const QString& name = {})
    {
        std::map<int, T> records;
        for (int account : accountsWith(server, T::key, name))
            if (auto record = PlayerRecord(server, account).find<T>(name)) records.emplace(account, std::move(*record));
        return records;
    }

    // ---- pushes: for a player who has a session, once the request or job has been kept

    void push(const QString& cmd, const ServerObjectMap& params) const;
    /** A notification: `data` tells the game what it is about, `body` is the key of a text, with what belongs into it. */
    void notify(
        const QString& type, const ServerObjectMap& data, const QString& body, const QStringList& details = {}) const;

private:
    /** Writes one row of the holdings. */
    void hold(const ServerResource& resource, int collectable, int amount, qint64 expiry = 0);

    ServerObjectMap loadMap(const QString& key, const QString& name) const;
    void saveMap(const QString& key, const QString& name, const ServerObjectMap& record);
    void unreadable(const QString& key, const QString& name, const QString& why, bool isPaidFor) const;
    static std::vector<int> accountsWith(Server& server, const QString& key, const QString& name);

    Server& m_server;
    const int m_account;
};
