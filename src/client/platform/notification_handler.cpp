#include "notification_handler.h"

#include "attribution_tracker.h"
#include "data/localization.h"
#include "engine/preferences.h"
#include "engine/registry.h"
#include "kit/loading.h"
#include "kit/toast.h"
#include "link/push_token.h"
#include "platform_log.h"
#include "wire/names.h"

static const QString topicKey = Preferences::keep("push_localize_topic");

NotificationHandler::NotificationHandler(Game& game)
    : Component(game)
    , m_service(the<PushService>())
{
    connect(&m_service, &PushService::tokenReceived, this, &NotificationHandler::takeToken);
    connect(&m_service, &PushService::messageReceived, this, &NotificationHandler::takeMessage);
    connect(&the<LocalizationManager>(), &LocalizationManager::languageLoaded, this,
        &NotificationHandler::subscribeToLocalizationTopic);
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        if (m_initResult == PushServiceInitResult::NotAvailable && the<Loading>().sceneName() == "Loading")
            initPushMessaging();
    });
    initPushMessaging();
}

void NotificationHandler::on(const QString& type, Listener listener)
{
    registerOnce(m_listeners, type, std::move(listener), "type of push message");
}

Routine NotificationHandler::initPushMessaging()
{
    m_initResult = PushServiceInitResult::Pending;
    const bool available = co_await m_service.checkAndFixDependencies();
    m_initResult = available ? PushServiceInitResult::Available : PushServiceInitResult::NotAvailable;
    qCInfo(platformLog, available ? "Push messages are ready" : "Push messages are not available");
    if (!available) co_return;
    m_service.subscribe("/topics/global");
    subscribeToLocalizationTopic();
}

void NotificationHandler::subscribeToLocalizationTopic()
{
    const auto before = the<Preferences>().get<QString>(topicKey);
    const QString language = nameOf(the<LocalizationManager>().getCurrentLanguage());
    if (m_initResult != PushServiceInitResult::Available || before == language) return;
    if (!before.isEmpty()) m_service.unsubscribe("/topics/" + before);
    m_service.subscribe("/topics/" + language);
    the<Preferences>().set(topicKey, language);
}

void NotificationHandler::takeToken(const QString& token)
{
    if (token == the<PushToken>().token()) return;
    the<PushToken>().setToken(token);
    the<AttributionTracker>().setPushToken(token);
}

void NotificationHandler::takeMessage(const PushMessage& message)
{
    qCInfo(platformLog).noquote() << "Received a new message from: " + message.from;
    if (!message.data.contains("type")) return;
    try {
        const auto listener = m_listeners.find(message.data["type"]);
        const bool tells = listener == m_listeners.end() || listener->second(message.data["d"]);
        if (tells && !message.body.isEmpty()) the<Toast>().showText(message.body);
    } catch (const std::exception& exception) {
        qCWarning(platformLog, "A push message is dropped: %s", exception.what());
    }
}
