#pragma once

#include "engine/game.h"

#include "user_profile_data.h"
#include "wire/json.h"

class Preferences;

/**
 * Other players' profiles, as they were seen last. Lists show them at once and ask the server only for the others.
 *
 * They outlive the game and stay until a newer one comes, or too many others.
 */
class ProfileCache : public QObject {
    Q_OBJECT

public:
    explicit ProfileCache(Game& game);

    template <class Profile> void cacheUser(const Profile& profile) { put(profile.id, toJson(write(profile))); }
    /** As a UserProfileData or a record that derives from it. Nothing when it isn't known, or not in that form. */
    template <class Profile> std::optional<Profile> tryGetCachedUser(int userId) const
    {
        return read<Profile>(fromJson(get(userId)));
    }

signals:
    void cached(int userId);

private:
    void put(int userId, const QJsonObject& profile);
    QJsonObject get(int userId) const;

    Preferences& m_preferences;
};
