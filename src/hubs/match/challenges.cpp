#include "challenges.h"

#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "match.h"

bool Challenges::challenge(int userId)
{
    const bool isPossible = the<Match>().traits().allowsChallenge;
    if (isPossible)
        the<RouteManager>().open("Match/Challenge/" + QString::number(userId));
    else
        DialogMessage::show(game(), { .message = "no_challenge_in_realtime", .title = "attention" });
    return isPossible;
}
