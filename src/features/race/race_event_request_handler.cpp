#include "race_event_request_handler.h"

#include "current_race.h"

// These replies know no refusal: whatever isn't a race can't be read, and so counts as lost.

static const Command<RaceEventData> getRaceCommand {
    { .handler = "Race", .name = "GetRace", .underHandler = true, .test = ErrorTest::NoTest },
    [](Game& game, const RaceEventData& race, const ServerObjectMap&) { game.the<CurrentRace>().set(race); },
};

static CommandTerms racePayment(const QString& name)
{
    return {
        .handler = "Race",
        .name = name,
        .underHandler = true,
        .test = ErrorTest::NoTest,
        .wait = Wait::Indicator,
        .pays = true,
    };
}

static const Command<RaceEventData> joinRaceCommand { racePayment("JoinRace") };
static const Command<RaceClaim> claimRaceCommand { racePayment("Claim") };

RaceEventRequestHandler::RaceEventRequestHandler(Game& game)
    : RequestHandler(game, "Race")
{
}

Outcome<Answer<RaceEventData>> RaceEventRequestHandler::getRace()
{
    return ask(game(), getRaceCommand);
}

Outcome<Answer<RaceEventData>> RaceEventRequestHandler::joinRace()
{
    return ask(game(), joinRaceCommand);
}

Outcome<Answer<RaceClaim>> RaceEventRequestHandler::claimReward()
{
    return ask(game(), claimRaceCommand);
}
