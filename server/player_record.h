#pragma once

#include "wire/server_object.h"

class Player;
class Store;

/** What the server keeps of one player. Whoever gives, takes or looks up something does it here. */
class PlayerRecord {
public:
    explicit PlayerRecord(const Player& player);
    PlayerRecord(Store& store, int account);

    // ---- holdings, by the titles of the resource catalogue

    int amount(const QString& resource) const;
    /** Gives, or takes when it is below zero. False, and nothing happens, when there isn't enough. */
    bool change(const QString& resource, int by);
    bool has(const QString& resource, int collectable) const;
    void collect(const QString& resource, int collectable);
    ServerObjectArray holdings() const; ///< as replies bring them: "user_resources"

    // ---- settings: small things to remember, which the game gets to see

    void set(const QString& type, const QString& key, const QString& value);
    ServerObjectArray settings() const; ///< as replies bring them: "user_settings"

private:
    Store& m_store;
    const int m_account;
};
