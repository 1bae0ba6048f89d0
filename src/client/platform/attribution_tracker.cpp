#include "attribution_tracker.h"

#include "data/user_data.h"
#include "engine/preferences.h"
#include "link/analytics.h"
#include "link/command.h"
#include "platform_log.h"
#include "wire/json.h"

static const QString acquisitionKey = Preferences::keep("user_acq_data");

static void bookAcquisition(Game& game, const ServerObjectMap& reply, const ServerObjectMap& request)
{
    auto& preferences = game.the<Preferences>();
    const bool isLatest = preferences.get<QString>(acquisitionKey) == toJsonText(request);
    if (reply.get<bool>("success") && isLatest) preferences.remove(acquisitionKey);
    emit game.the<AttributionTracker>().answered(reply);
}

static const Command<> logAcquisition {
    { .handler = "Acquisition", .name = "ACQ_LogData", .test = ErrorTest::NoTest, .sendsUserId = true },
    bookAcquisition,
};

AttributionTracker::AttributionTracker(Game& game)
    : Component(game)
    , m_service(the<AttributionService>())
{
    connect(&m_service, &AttributionService::userIdKnown, this,
        [](const QString& id) { qCInfo(platformLog).noquote() << "Attribution id:" << id; });
    connect(&m_service, &AttributionService::attributionChanged, this, &AttributionTracker::syncUserAcquisitionData);
    connect(&the<UserData>(), &UserData::initialized, this, &AttributionTracker::send);
    m_service.begin();
}

void AttributionTracker::syncUserAcquisitionData(const Attribution& attribution)
{
    the<Preferences>().set(acquisitionKey, QString(toJsonText(write(attribution))));
    qCInfo(platformLog).noquote() << "Attribution source:" << attribution.source;
    send();
}

void AttributionTracker::send()
{
    if (the<UserData>().userID() < 0 || !the<Preferences>().has(acquisitionKey)) return;
    const auto stored = fromJsonText(the<Preferences>().get<QString>(acquisitionKey).toUtf8());
    if (const auto* data = stored ? std::get_if<ServerObjectMap>(&*stored) : nullptr)
        ask(game(), logAcquisition, *data);
    else
        the<Analytics>().errorEvent(Severity::error, "Error SyncUserAcquisitionDataIE: it can't be read");
}
