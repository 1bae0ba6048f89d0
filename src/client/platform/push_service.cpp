#include "push_service.h"

#include "data/build_settings.h"
#include "data/localization.h"
#include "engine/device.h"
#include "link/service.h"
#include "platform_log.h"

#include <QCryptographicHash>

Outcome<bool> PushService::checkAndFixDependencies()
{
    Promise<bool> available;
    const Outcome<bool> outcome = available.outcome();
    begin(std::move(available));
    return outcome;
}

Routine PushService::begin(Promise<bool> available)
{
    const bool isLocal = the<BuildSettings>().playsOnThisMachine();
    available.complete(isLocal);
    if (!isLocal) co_return;

    the<Service>().on(this, "PushMessage", [this](const ServerObjectMap& push) {
        const auto given = push.get<ServerObjectArray>("body_args");
        QVariantList names;
        for (int i = 0; i < given.size(); ++i)
            names << the<LocalizationManager>().playerName(given.get<QString>(i));
        PushMessage message { "the local server", the<LocalizationManager>().of(push.get<QString>("body"), names), {} };
        for (const char* key : { "type", "d" })
            if (push.has(key)) message.data[key] = push.get<QString>(key);
        emit messageReceived(message);
    });
    co_await seconds(0.1);
    emit tokenReceived(QCryptographicHash::hash(the<Device>().id().toUtf8(), QCryptographicHash::Sha256).toHex());
}

void PushService::subscribe(const QString& topic)
{
    qCInfo(platformLog).noquote() << "Subscribed to" << topic;
}

void PushService::unsubscribe(const QString& topic)
{
    qCInfo(platformLog).noquote() << "Unsubscribed from" << topic;
}
