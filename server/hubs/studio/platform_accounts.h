#pragma once

#include <QString>
#include <optional>

class Server;

/** The accounts of the platform, each linked to one of the game, and the tokens that open them. Secrets are kept as hashes.
 */
class PlatformAccounts {
public:
    explicit PlatformAccounts(Server& server)
        : m_server(server)
    {
    }

    void addTables();

    /** One for a `page` says who opens that, and opens no account: browsers keep the addresses where they have been. */
    QString newToken(int player, const QString& page = "");
    std::optional<int> ownerOf(const QString& token, const QString& page = "") const;

    QString nameOf(int player) const; ///< empty for one who isn't linked
    /** False when the name is taken, or the player is linked already. */
    bool link(int player, const QString& name, const QString& password);
    std::optional<int> signIn(const QString& name, const QString& password) const;

private:
    Server& m_server;
};
