#pragma once

#include <QtGlobal>

/** Where all chance in a test begins, so that it runs the same way each time. `BRISUNDAL_SEED=12 ./test` tries another. */
inline quint32 testSeed()
{
    bool isGiven = false;
    const int seed = qEnvironmentVariableIntValue("BRISUNDAL_SEED", &isGiven);
    return isGiven ? seed : 1;
}
