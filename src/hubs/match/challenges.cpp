#include "challenges.h"

#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "match.h"

bool Challenges::challenge(int userId, const QString& event)
{
    if (!the<Match>().traits().allowsChallenge) {
        DialogMessage::show(game(), { .message = "no_challenge_in_realtime", .title = "attention" });
        return false;
    }
    if (!event.isEmpty()) the<Analytics>().desingEvent(event);
    the<RouteManager>().open("Match/Challenge/" + QString::number(userId));
    return true;
}
