#include "support/walk.h"

WALK(theGoldenTicketRunsOut)
{
    walk.start({ .veteran = true });
    walk.tap("goldenTicket");
    walk.see("timeLeft");
    walk.picture("countdown");
    walk.skipHours(3);
    walk.gone("goldenTicketDialog");
    walk.gone("goldenTicket");
}
