#pragma once

#include "analytics_types.h"
#include "avatar.h"
#include "engine/game.h"

#include "user_profile_data.h"
#include "wire/flag.h"

class Database;
class NumericUserResource;
class UserResourceManager;

/** The player as the server knows them: a login's "user_data". */
struct UserRecord {
    int id = -1;
    QString name;
    QString avatarParts;
    bool chat = false;
    bool challenge = false;
    int diceCover = -1;
    QString email;
    bool hasGoldenAvatar = false;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("name"), name);
        field("avatar_parts", avatarParts);
        flag(field, "chat", chat);
        flag(field, "challenge", challenge);
        field("dice_cover", diceCover);
        field("email", email);
        field("has_golden_avatar", hasGoldenAvatar);
    }
};

/**
 * The player: who they are, how they look, their level, what they allow.
 *
 * What the player owns is in the `UserResourceManager`, friends are in `SocialConnections`, accepted terms in
 * `Agreements`. Nothing here tells the server: whoever changes something after the server's reply, does it here.
 */
class UserData : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(int userID READ userID NOTIFY changed)
    Q_PROPERTY(UserAvatarData avatar READ playerAvatar NOTIFY changed)
    Q_PROPERTY(int diceCover READ diceCover NOTIFY changed)
    Q_PROPERTY(bool hasGoldenAvatar READ hasGoldenAvatar NOTIFY changed)
    Q_PROPERTY(bool chatEnabled READ chatEnabled NOTIFY changed)
    Q_PROPERTY(bool challengeEnabled READ challengeEnabled NOTIFY changed)
    Q_PROPERTY(QString email READ email NOTIFY changed)
    Q_PROPERTY(int level READ level NOTIFY levelChanged)

public:
    explicit UserData(Game& game);
    static UserData* create(QQmlEngine* engine, QJSEngine*) { return singleFor<UserData>(engine); }

    /** A login. A test group that isn't known is none. */
    void init(const UserRecord& user, const QString& testGroup);

    int userID() const { return m_user.id; } ///< -1 before the login
    bool isMe(int userId) const { return userId == m_user.id; }
    UserProfileData profile() const; ///< as other players see it

    const QString& playerName() const { return m_user.name; }
    void setPlayerName(const QString& name);
    UserAvatarData playerAvatar() const { return UserAvatarData(m_user.avatarParts); }
    void setAvatar(const QString& text);
    int diceCover() const { return m_user.diceCover; }
    void setDiceCover(int id);
    bool hasGoldenAvatar() const { return m_user.hasGoldenAvatar; } ///< the player has the premium battle pass
    void enableGoldenAvatar();
    void setClanLogo(std::optional<int> logo); ///< none: the player has no clan

    bool chatEnabled() const { return m_user.chat; }
    bool toggleChatEnabled(); ///< gives the new state
    bool challengeEnabled() const { return m_user.challenge; }
    bool toggleChallengeEnabled();
    const QString& email() const { return m_user.email; }
    void setEmail(const QString& email);
    void forgetTestGroup() { m_testGroup = TestGroup::None; } ///< until the next login
    TestGroup testGroup() const { return m_testGroup; }

    /** What the player has, for what the game reckons itself. Less than nothing is an error, but it is kept. */
    int gem() const;
    void setGem(int amount);
    int ticket() const;
    void setTicket(int amount);

    int xpTotal() const;
    int level() const;

    bool isMasterUnlocked(int diceMaster) const;
    void unlockDiceMaster(int diceMaster);

    /** Lets the player into the studio's web pages. It is a secret. */
    QString accessToken() const;
    void setAccessToken(const QString& token);

signals:
    void replaced(); ///< by a login of another player; `initialized` follows
    void initialized(); ///< after each login
    void changed();
    /** After each change of experience, and when a login brings other levels: it may be the same as before. */
    void levelChanged(int level);
    void masterUnlocked(int diceMaster);

private:
    Game& m_game;
    const Database& m_database;
    UserResourceManager& m_resources;
    UserRecord m_user;
    std::optional<int> m_clanLogo;
    TestGroup m_testGroup = TestGroup::None;
};
