#pragma once

#include "data/avatar.h"
#include "dialog_item.h"
#include "practice_levels.h"

#include <QPointer>

class PracticeGame;

/**
 * The practice levels: the player chooses a family, and plays a short level with each of its members.
 *
 * Who comes back finds the family that was chosen last, until all its levels are played. What happens in which order is the
 * table in practice_levels.cpp; the next level is stored for each family as soon as one has been played, the steps in it
 * aren't.
 */
class NewTutorialStateManager : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(View view MEMBER m_view NOTIFY changed)
    Q_PROPERTY(DialogItem* mainDialog READ mainDialog CONSTANT)
    Q_PROPERTY(bool loading MEMBER m_loading NOTIFY changed) ///< one view gives way to another
    // the way in
    Q_PROPERTY(QVariantList leaders MEMBER m_leaders NOTIFY peopleChanged) ///< one of each family, as `UserAvatarData`
    Q_PROPERTY(QString introduction MEMBER m_introduction NOTIFY changed) ///< what it has come to: "Intro" to "Intro03"
    Q_PROPERTY(bool groupsShown MEMBER m_groupsShown NOTIFY changed)
    // the family
    Q_PROPERTY(QString currentTutorialLable MEMBER m_currentTutorialLable NOTIFY changed) ///< the key of its name, too
    Q_PROPERTY(QVariantList mainCharacters MEMBER m_mainCharacters NOTIFY peopleChanged) ///< its first speaks for all
    Q_PROPERTY(int counter MEMBER m_counter NOTIFY pageChanged) ///< who is in sight
    Q_PROPERTY(double glide MEMBER m_glide NOTIFY pageChanged) ///< a place between two of them, or -1
    Q_PROPERTY(int progress MEMBER m_progress NOTIFY pageChanged) ///< so many levels are behind the player
    Q_PROPERTY(bool canSwipe MEMBER m_canSwipe NOTIFY changed)
    Q_PROPERTY(bool canPlay MEMBER m_canPlay NOTIFY changed)
    Q_PROPERTY(bool pointsAtPlay MEMBER m_pointsAtPlay NOTIFY changed)

public:
    enum View { None, IntroductionView, LevelsView, GameplayView };
    Q_ENUM(View)

    explicit NewTutorialStateManager(Game& game);
    static NewTutorialStateManager* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<NewTutorialStateManager>(engine);
    }

    MainTutorialStates tutorialStates() const { return m_tutorialStates; }
    int tutorialStep() const { return m_tutorialStep; }
    DialogItem* mainDialog() const { return m_mainDialog; }

    /** Its scene is there: what the device remembers says how it begins. */
    Q_INVOKABLE void open();
    Q_INVOKABLE void changeTutorialState(MainTutorialStates state);
    /** The content has brought them; each is the text of an avatar. */
    Q_INVOKABLE void createLeaders(const QStringList& people);
    Q_INVOKABLE void initMainCharacters(const QStringList& people);

    Q_INVOKABLE void onClickIntroAnimator(const QString& name);
    Q_INVOKABLE bool hasTaught(int family) const; ///< all its levels
    Q_INVOKABLE void onClickGroup(int number);
    /** From the board to the family, from there to the others, and then out of here. */
    Q_INVOKABLE void onClickBack();
    Q_INVOKABLE void onClickSkip();
    Q_INVOKABLE void mainPlayOnClick();

signals:
    void changed();
    void peopleChanged();
    void pageChanged();

private:
    using Arrived = void (NewTutorialStateManager::*)(const QStringList& people);
    Routine getTutorialDependencies(QString label, Arrived arrived);
    Routine askForSkip();
    Routine tutorialGroupShow();

    void leave();
    void introduce();
    void increaseTutorialStep();
    void processStates();
    void say(const PracticeStep& step);
    Routine autoScroll(double delay, int page);
    Routine showCase();
    Routine letPlay(double pointDelay);
    Routine delayBeforeLoading(View view);
    Routine delayBeforeBackToStates(int level);

    void startGame();
    void onRolled(int count);
    void onPlayed();
    void pointAtNext();
    void pointAtRule(double delay);
    void pointAt(const QStringList& names, double delay);
    Routine showHands(QStringList names, double delay);
    void stopPointing();

    MainTutorialStates m_tutorialStates = MainTutorialStates::Introduction;
    int m_tutorialStep = 1;
    View m_view = None;
    DialogItem* const m_mainDialog;
    QPointer<PracticeGame> m_game;
    const PracticeLevel* m_level = nullptr; ///< the one being played: its state is already the next one's

    QVariantList m_leaders, m_mainCharacters;
    QString m_introduction, m_currentTutorialLable;
    int m_counter = 0, m_progress = 0;
    double m_glide = -1;
    bool m_loading = false, m_groupsShown = false, m_canSwipe = false, m_canPlay = false, m_pointsAtPlay = false;
    Routine m_arriving, m_asking, m_showingGroups, m_scrolling, m_pointing, m_changingView;
};
