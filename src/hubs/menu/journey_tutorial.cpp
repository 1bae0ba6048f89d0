/*
 * Tells whether the new user's tour goes on, from a stored key, the level and the journey's
 * callback.
 */
#include "journey_tutorial.h"

#include "data/user_data.h"
#include "engine/preferences.h"

static constexpr char finishedKey[] = "fake_tournament_finish";

bool JourneyTutorial::hasTurtorial() const
{
    return !m_game.the<Preferences>().has(finishedKey) && m_game.the<UserData>().level() == 1 && hasJourney();
}

void JourneyTutorial::finish()
{
    // `hasTurtorial` asks whether the key exists, not for its value, so 0 marks the end as well as
    // any number.
    m_game.the<Preferences>().set(finishedKey, 0);
}
