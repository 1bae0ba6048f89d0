#pragma once

#include "engine/component.h"

#include <QPointer>

class PracticeGame;

/** The lessons of a whole match. Each is one turn, but for the last: from there on the dice are free. */
enum class TutorialStates { Fives, Twos, Quorvo, LargeStraight, Sixes, FullHouse, FreeTurns };

/** What two characters show before the first lesson. */
struct LessonOpening {
    Q_GADGET
    Q_PROPERTY(QString hint MEMBER hint CONSTANT) ///< keys of texts
    Q_PROPERTY(QString button MEMBER button CONSTANT)
    Q_PROPERTY(QString rule MEMBER rule CONSTANT) ///< the picture of what was just rolled
    Q_PROPERTY(int gained MEMBER gained CONSTANT)
    Q_PROPERTY(int first MEMBER first CONSTANT) ///< the characters' scores
    Q_PROPERTY(int second MEMBER second CONSTANT)

public:
    QString hint {}, button {}, rule {};
    int gained = 0, first = 0, second = 0;
};

/**
 * A match in which the tutorials' character explains six categories, one a turn, with given dice.
 *
 * A lesson has four steps: one before each roll and one before the play. The next begins by itself when the dice have
 * landed.
 */
class TutorialManager : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool opens READ opens NOTIFY changed) ///< the two characters play
    Q_PROPERTY(LessonOpening opening READ opening NOTIFY changed)

public:
    explicit TutorialManager(Game& game);
    static TutorialManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<TutorialManager>(engine); }

    /** Goes to the match's scene, and begins there. */
    void initTutorial();
    /** Puts the lessons on the screen. */
    Q_INVOKABLE void showMatch();
    Q_INVOKABLE void onClickedButton();

    TutorialStates currentTutorialState() const { return m_currentTutorialState; }
    int tutorialStep() const { return m_tutorialStep; }
    bool opens() const { return m_opening >= 0; }
    LessonOpening opening() const;

signals:
    void changed();
    void finished(); ///< the match, by its last play

private:
    Routine begin();
    Routine end();
    void selectTutorialState(TutorialStates state);
    void changeStep(int step);
    Routine processStates();
    void helper();
    void hint(const QString& text, const QString& light = {});
    bool isHelperShown() const;
    void hideHelperCharacter();

    QPointer<PracticeGame> m_match;
    TutorialStates m_currentTutorialState = TutorialStates::Fives;
    int m_tutorialStep = 1;
    int m_opening = -1;
    Routine m_speaking, m_ending;
};
