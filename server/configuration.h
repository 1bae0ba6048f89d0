#pragma once

#include "wire/server_object.h"

/**
 * What holds for all players: prices, levels, games … Each file in server/game has one subject, and its keys are those of
 * the login reply. A new file is all that a new subject needs.
 */
const ServerObjectMap& configuration();

/** Changes when any of it does. Games that were loaded with other content load it anew. */
qint8 configurationToken();
