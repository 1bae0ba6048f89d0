#include "attribution_service.h"

#include "data/build_settings.h"
#include "engine/preferences.h"
#include "platform_log.h"

static const QString toldKey = Preferences::keep("stand_in_attributed");

void AttributionService::begin()
{
    if (!the<BuildSettings>().playsOnThisMachine() || the<Preferences>().has(toldKey)) return;
    the<Preferences>().set(toldKey, 1);
    emit attributionChanged({ .ad = {}, .adSet = {}, .campaign = {}, .source = "local", .status = "organic" });
}

void AttributionService::logEvent(const QString& name)
{
    qCInfo(platformLog).noquote() << "Attribution event:" << name;
}
