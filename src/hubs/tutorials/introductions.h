#pragma once

#include "tutorial_dialog.h"

#include <map>

/**
 * Short tours of screens. A screen names the occasion and knows no tour; features/introductions says which there are.
 *
 *     co_await ended(the<Introductions>().introduce("board overview")); // at once when there is nothing to say
 */
class Introductions : public Component {
public:
    using Component::Component;

    void add(const QString& occasion, std::vector<TutorialStep> steps) { m_tours[occasion].steps = std::move(steps); }
    /** Whether the player has heard it to its end. Who leaves earlier goes on there the next time. */
    Outcome<bool> introduce(const QString& occasion);

private:
    struct Tour {
        std::vector<TutorialStep> steps;
        size_t next = 0;
    };
    Routine tell(QString occasion);

    std::map<QString, Tour> m_tours;
    Promise<bool> m_told;
    Routine m_telling;
};
