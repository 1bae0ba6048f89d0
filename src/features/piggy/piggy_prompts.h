#pragma once

#include "engine/component.h"

/** Opens the piggy's dialog unasked: for its last chance, once in each menu, and now and then while it is full. */
class PiggyPrompts : public Component {
    Q_OBJECT

public:
    explicit PiggyPrompts(Game& game);

    Routine greet();

private:
    bool m_lastChanceShown = false;
};
