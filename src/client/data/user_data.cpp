#include "user_data.h"

#include "database.h"
#include "engine/secrets.h"
#include "levels.h"
#include "resource_holdings.h"

static const char accessTokenKey[] = "user_access_token";

UserData::UserData(Game& game)
    : m_game(game)
    , m_database(game.the<Database>())
    , m_resources(game.the<UserResourceManager>())
{
    const auto tellLevel = [this] { emit levelChanged(level()); };
    connect(m_resources.exp, &NumericUserResource::amountChanged, this, tellLevel);
    game.the<Database>().subscribe<Levels>(this, tellLevel);
}

void UserData::init(const UserRecord& user, const QString& testGroup)
{
    const bool isAnother = m_user.id != user.id;
    m_user = user;
    m_testGroup = fromName<TestGroup>(testGroup).value_or(TestGroup::None);
    if (isAnother) emit replaced();
    emit changed();
    emit initialized();
}

UserProfileData UserData::profile() const
{
    return { m_user.id, m_user.name, xpTotal(), m_clanLogo, m_user.avatarParts, m_user.diceCover, m_user.hasGoldenAvatar };
}

void UserData::setPlayerName(const QString& name)
{
    m_user.name = name;
    emit changed();
}

void UserData::setAvatar(const QString& text)
{
    m_user.avatarParts = text;
    emit changed();
}

void UserData::setDiceCover(int id)
{
    m_user.diceCover = id;
    emit changed();
}

void UserData::enableGoldenAvatar()
{
    m_user.hasGoldenAvatar = true;
    emit changed();
}

void UserData::setClanLogo(std::optional<int> logo)
{
    m_clanLogo = logo;
    emit changed();
}

bool UserData::toggleChatEnabled()
{
    m_user.chat = !m_user.chat;
    emit changed();
    return m_user.chat;
}

bool UserData::toggleChallengeEnabled()
{
    m_user.challenge = !m_user.challenge;
    emit changed();
    return m_user.challenge;
}

void UserData::setEmail(const QString& email)
{
    m_user.email = email;
    emit changed();
}

static void set(NumericUserResource& holder, int amount, const char* name)
{
    holder.changeResource(amount);
    if (amount < 0) qCritical("Negative value for %s!", name);
}

int UserData::gem() const
{
    return m_resources.gem->amount();
}

void UserData::setGem(int amount)
{
    set(*m_resources.gem, amount, "gem");
}

int UserData::ticket() const
{
    return m_resources.ticket->amount();
}

void UserData::setTicket(int amount)
{
    set(*m_resources.ticket, amount, "ticket");
}

int UserData::xpTotal() const
{
    return m_resources.exp->amount();
}

int UserData::level() const
{
    return m_database.get<Levels>().getLevel(xpTotal());
}

bool UserData::isMasterUnlocked(int diceMaster) const
{
    return m_resources.diceMaster->hasCollectable(diceMaster);
}

void UserData::unlockDiceMaster(int diceMaster)
{
    m_resources.diceMaster->addCollectable(diceMaster);
    emit masterUnlocked(diceMaster);
}

QString UserData::accessToken() const
{
    return m_game.the<Secrets>().get(accessTokenKey);
}

void UserData::setAccessToken(const QString& token)
{
    m_game.the<Secrets>().set(accessTokenKey, token);
}
