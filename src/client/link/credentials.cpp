#include "credentials.h"

#include "data/local_notifications.h"
#include "data/main_tutorial_manager.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "engine/secrets.h"
#include "service.h"

static const QString userNameKey = QStringLiteral("Username");
static const QString passwordKey = QStringLiteral("MDP");

Credentials::Credentials(Game& game)
    : Component(game)
    , m_preferences(the<Preferences>())
    , m_secrets(the<Secrets>())
{
}

Routine Credentials::load()
{
    co_await m_secrets.load();
    if (areLocked()) co_return;

    // Earlier versions kept them among the preferences
    takeOver(userNameKey);
    takeOver(passwordKey);
}

void Credentials::takeOver(const QString& key)
{
    const auto old = m_preferences.get<QString>(key);
    if (!old.isEmpty() && m_secrets.get(key).isEmpty()) m_secrets.set(key, old);
    m_preferences.remove(key);
}

bool Credentials::areLocked() const
{
    return m_secrets.state() != Secrets::State::Ready;
}

QString Credentials::userName() const
{
    return m_secrets.get(userNameKey);
}

QString Credentials::password() const
{
    return m_secrets.get(passwordKey);
}

bool Credentials::areIn(const ServerObjectMap& reply)
{
    return !reply.get<QString>("username").isEmpty() && !reply.get<QString>("password").isEmpty();
}

bool Credentials::store(const ServerObjectMap& reply)
{
    if (!areIn(reply)) return false;
    if (exist() && reply.get<QString>("username") != userName())
        the<UserData>().setAccessToken({}); // the former account's; the next login may name none
    m_secrets.set({ { userNameKey, reply.get<QString>("username") }, { passwordKey, reply.get<QString>("password") } });
    return true;
}

bool Credentials::switchTo(const ServerObjectMap& reply)
{
    if (!areIn(reply)) return false;
    wipe();
    store(reply);
    the<MainTutorialManager>().endTutorial(); // whoever has an account has played before
    the<Service>().reload();
    return true;
}

void Credentials::forgetPlayer()
{
    m_preferences.clear();
    the<NotificationScheduler>().cancelAll(); // their ids are forgotten, too
}

void Credentials::wipe()
{
    forgetPlayer();
    m_secrets.clear();
}

void Credentials::startAnew()
{
    wipe();
    the<Service>().reload();
}
