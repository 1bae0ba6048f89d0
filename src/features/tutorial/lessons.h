#pragma once

#include "data/main_tutorial_manager.h"
#include "rules/score_sheet.h"
#include "tutorials/tutorial_dialog.h"

/** One step of a lesson; lessons.cpp has a word for each kind. */
struct TeachingStep {
    enum What { LayTable, Say, Roll, Hold, Play, Watch, OfferToSkip };

    /** What happens beside it. */
    struct More {
        QString show {}; ///< dice that tumble onto the table while the character speaks
        bool tellsScores = false; ///< each category shows what the dice would earn in it
        double after = 0; ///< seconds in which the last step is still to be seen
        QString event {}; ///< which analytics hears of, once on a device
    };

    What what;
    QString dice {}; ///< "42143"; of those to hold, the others are dots
    Rules rule {};
    TutorialStep bubble {};
    More more {};
};

/** A part of the match with given dice. A player who has left the game in it begins it anew. */
struct Lesson {
    struct Turn {
        Rules rule;
        QString dice;
    };
    using State = MainTutorialManager::NewMainTutorialStates;

    State state;
    std::vector<Turn> mine {}, theirs {}; ///< turns that have passed unseen since the lesson before
    std::vector<TeachingStep> steps;
    QString title; ///< key: what the player may call themselves after it

    /** All of them, in order. Whoever wants to change what is said or rolled in the match does it there. */
    static const std::vector<Lesson>& all();

    struct Sheets {
        ScoreSheet mine, theirs;
    };
    /** As the lesson with this number begins. All scores follow from the dice. */
    static Sheets sheetsAt(int number);
};

/** The faces of "42143"; a dot is 0. */
std::vector<int> toDice(const QString& faces);

inline int indexOf(Rules rule)
{
    return int(rule) - 1; // the board has all of them, in their order
}
