#pragma once

#include "engine/component.h"
#include "lessons.h"

class ScriptedGame;

/**
 * The first match of a new player, against an opponent who plays by the book: five lessons with given dice.
 *
 * `Lesson::all` tells what is taught; here each kind of step is carried out on the screen of every other match. It runs as
 * long as its scene "Tutorial_New" is there. Somebody who has been through it can replay it from elsewhere, see
 * `MainTutorialManager::inGameTutorialState`.
 */
class NewNewMainTutorialManager : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool tableLaid READ isTableLaid NOTIFY changed) ///< before that, there is only the character
    Q_PROPERTY(bool laying READ isLaying NOTIFY changed) ///< row by row
    Q_PROPERTY(bool skippable READ isSkippable NOTIFY changed)
    Q_PROPERTY(bool offersLanguages READ offersLanguages NOTIFY changed)

public:
    explicit NewNewMainTutorialManager(Game& game);
    static NewNewMainTutorialManager* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<NewNewMainTutorialManager>(engine);
    }

    const ScriptedGame* match() const { return m_match.get(); } ///< null outside the scene
    Lesson::State tutorialStates() const { return lesson().state; }
    bool isTableLaid() const { return m_tableLaid; }
    bool isLaying() const { return m_laying; }
    bool isSkippable() const { return m_skippable; }
    bool offersLanguages() const { return m_offersLanguages; }

    Q_INVOKABLE void showSkipTutorial();
    Q_INVOKABLE void onClickedChangeLanguage();

signals:
    void changed();

private:
    void enter();
    void leave();
    Routine run();
    Routine begin();
    Routine take(const TeachingStep* step);
    Routine layTable();
    Routine say(const TeachingStep* step);
    Routine tumble(QString dice);
    Routine roll(const TeachingStep* step);
    Routine hold(const TeachingStep* step);
    Routine play(const TeachingStep* step);
    Routine watch(const TeachingStep* step);
    Routine showProgress();
    Routine askToSkip();
    void end(bool skipped);
    void resumeInGameTutorial(bool skipped);

    const Lesson& lesson() const { return Lesson::all().at(size_t(m_lesson)); }
    bool isLastLesson() const { return m_lesson + 1 == int(Lesson::all().size()); }
    bool isReplay() const;
    void set(bool& flag, bool on);

    std::shared_ptr<ScriptedGame> m_match;
    int m_lesson = 0;
    bool m_tableLaid = false, m_laying = false, m_skippable = false, m_offersLanguages = false;
    Routine m_run, m_asking, m_beside;
};
