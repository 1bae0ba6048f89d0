#pragma once

#include "engine/game.h"

#include "wire/fields.h"

#include <map>

/** What another player is to the player. The numbers travel. */
enum class SocialConnStatus { none, firend, blocked };

struct SocialConnection {
    int user = -1;
    SocialConnStatus status = SocialConnStatus::none;

    template <class Fields> void fields(Fields& field)
    {
        field(required("user"), user);
        field(required("status"), status);
    }
};

/** The player's friends and those whom the player has blocked. */
class SocialConnections : public QObject {
    Q_OBJECT

public:
    void init(const std::vector<SocialConnection>& connections);

    const std::map<int, SocialConnStatus>& all() const { return m_connections; } ///< by user id
    SocialConnStatus getSocialConnStatus(int userId) const;

    void onAddFriend(int userId) { set(userId, SocialConnStatus::firend); }
    void onBlockUser(int userId) { set(userId, SocialConnStatus::blocked); }
    void onRemoveSocialConnection(int userId);

signals:
    void changed();

private:
    void set(int userId, SocialConnStatus status);

    std::map<int, SocialConnStatus> m_connections;
};
