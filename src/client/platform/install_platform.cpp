#include "install_platform.h"

#include "attribution_tracker.h"
#include "notification_handler.h"

void installPlatform(Game& game)
{
    game.the<PushService>().askPermission();
    game.the<AttributionTracker>();
    game.the<NotificationHandler>();
}
