#pragma once

#include "link/request_handler.h"
#include "race_event_data.h"

/**
 * The race's three commands. What `getRace` brings becomes the current race by itself. The other two bring a prize, too, and
 * leave both to whoever asks: should that one be gone by then, the home data put both right.
 */
class RaceEventRequestHandler : public RequestHandler {
    Q_OBJECT

public:
    explicit RaceEventRequestHandler(Game& game);

    Outcome<Answer<RaceEventData>> getRace();
    Outcome<Answer<RaceEventData>> joinRace();
    Outcome<Answer<RaceClaim>> claimReward();
};
