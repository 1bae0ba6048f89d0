/*
 * Leads the player through the practice levels: the choice of a family, the pages with its people,
 * and the board of a level. The state names the level, and the step, counted from 1, picks what
 * processStates() says, scrolls to and points at; taps, rolls and played turns move it on. Play
 * leads through delayBeforeLoading() to startGame(), and the last turn of a board saves the next
 * state and leads back to the pages. The waits are routines held in members, so that leave() can
 * stop them.
 */
#include "new_tutorial_state_manager.h"

#include "content/content_bundle_manager.h"
#include "data/localization.h"
#include "engine/clock.h"
#include "engine/input_blocker.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/command.h"
#include "link/service.h"
#include "match/match.h"
#include "practice_game.h"
#include "rewards/dialog_show_reward.h"
#include "tutorial_manager.h"
#include "tutorials/tutorial_dialog.h"
#include "wire/names.h"

#include <QEasingCurve>
#include <cmath>

static const QString tutorialGroupLable = "tutorial_group_lable";
static const QString tutorialVersionLable = "tutorial_version_lable";
static const QString stateKey = "_state"; // behind the label of a family: the player has a place in each
static const QString taughtKey = "_taught"; // likewise, once all its levels have been played
static const QString groupPrefix = "tutorial_";
static const QString leadersLabel = "tutorial_leaders";

static constexpr int maxRetryCount = 3;
static constexpr double showCaseTime = 6; // seconds
static constexpr double loadingTime = 0.5; // before the next view shows, and again until it can be used
static constexpr double timeAfterLevel = 2.4; // until the reward: the dice have arrived, and their score has been seen

namespace {

struct LevelReward {
    int gems = 0;

    template <class Fields> void fields(Fields& field) { field(required("reward"), gems); }
    std::vector<ResourceChange> changes(Game& game) const { return toChanges(game, { { RewardType::gem, gems } }); }
};

}

static void bookGems(Game& game, const LevelReward& reward, const ServerObjectMap&)
{
    game.the<UserResourceManager>().applyResourceList(reward.changes(game));
}

/** A server gives gems for each level of each family once; one that knows no such command gives none. */
static const Command<LevelReward> finishPracticeLevel {
    { .handler = "PlayerData", .name = "FinishPracticeLevel", .otherwise = Unexpected::Tell, .pays = true }, bookGems
};

NewTutorialStateManager::NewTutorialStateManager(Game& game)
    : Component(game)
    , m_mainDialog(new DialogItem(game, this))
{
    // The tap after the last line is what moves a talking step on; a step without an action of its
    // own waits for it.
    connect(m_mainDialog, &DialogItem::ended, this, &NewTutorialStateManager::increaseTutorialStep);
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        if (the<Loading>().scene().isEmpty()) leave();
    });
    // The family's own key has been removed by then, so this relies on m_currentTutorialLable,
    // which leave() doesn't clear, to store the state under the right family.
    connect(&the<TutorialManager>(), &TutorialManager::finished, this,
        [this] { changeTutorialState(MainTutorialStates::SelfGame); }); // the family can teach once more
}

// Stops what would otherwise wake from its wait and change a view that has been left. The routine
// behind the hands, m_pointing, is stopped by stopPointing().
void NewTutorialStateManager::leave()
{
    for (Routine* routine : { &m_arriving, &m_asking, &m_showingGroups, &m_scrolling, &m_changingView })
        routine->stop();
    if (m_game) m_game->disconnect(this); // its dice may still be in the air
    stopPointing();
    m_mainDialog->hideDialog();
    m_view = None;
}

void NewTutorialStateManager::open()
{
    leave();
    // The preferences hold the state but not the step, so a level left halfway begins again with
    // its first step.
    m_tutorialStep = 1;
    m_introduction.clear();
    m_leaders.clear();
    m_mainCharacters.clear();
    m_counter = m_progress = 0;
    m_glide = -1;
    m_loading = m_groupsShown = m_canSwipe = m_canPlay = m_pointsAtPlay = false;
    auto& preferences = the<Preferences>();
    // Without a chosen family the player gets the introduction, and the choice there loads this
    // scene again.
    if (!preferences.has(tutorialGroupLable)) return introduce();
    m_view = LevelsView;
    // A saved version other than the one in the localization sends the player to the first family,
    // "tutorial_1". A missing version counts as "1".
    if (preferences.get<QString>(tutorialVersionLable, "1") != the<LocalizationManager>().getValue("tutorial_version"))
        preferences.set(tutorialGroupLable, groupPrefix + '1');
    m_currentTutorialLable = preferences.get<QString>(tutorialGroupLable);
    // A state that is missing or has an unknown name starts the family from SelfGame.
    m_tutorialStates = fromName<MainTutorialStates>(preferences.get<QString>(m_currentTutorialLable + stateKey))
                           .value_or(MainTutorialStates::SelfGame);
    m_arriving = getTutorialDependencies(m_currentTutorialLable, &NewTutorialStateManager::initMainCharacters);
}

// ---- the people

/** They go by the number in their keys: "gardener_2". */
static std::optional<int> numberOf(const QString& key)
{
    bool isNumber = false;
    // Takes all that follows the first underscore: "gardener_2" gives 2, but "old_gardener_2"
    // leaves "gardener_2", which is no number.
    const int number = key.section('_', 1).toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

// Loads the people under a label and hands their avatars to the given method, in the order of
// their numbers. It tries up to four times, a second apart, and takes a partial or empty set for a
// failure.
Routine NewTutorialStateManager::getTutorialDependencies(QString label, Arrived arrived)
{
    auto& content = the<ContentBundleManager>();
    for (int retries = 0; retries <= maxRetryCount; ++retries) {
        if (retries > 0) co_await seconds(1);
        // Starts empty in each attempt. The map sorts by number, so 2 comes before 10, which an
        // order by text would reverse; of two keys with the same number the first stays.
        std::map<int, QString> people;
        bool complete = true;
        for (const QString& key : content.keys(label)) {
            const std::optional<int> number = numberOf(key);
            if (!number) {
                qWarning("%s has no number and stays out of the tutorial", qPrintable(key));
                continue;
            }
            const std::optional<ContentAsset> person = co_await content.loadItem(key);
            if (!person) {
                // One person who can't be loaded spoils the attempt, since the pages and levels
                // find people by their position.
                complete = false;
                break;
            }
            people.emplace(*number, person->data());
        }
        if (!complete || people.empty()) continue;
        QStringList avatars;
        for (const auto& [number, avatar] : people)
            avatars << avatar;
        (this->*arrived)(avatars);
        co_return;
    }
    the<Loading>().fadeOut(); // behind the curtain nobody would see it
    co_await ended(DialogMessage::show(game(), { .message = "liveop_error", .title = "attention" })->answer());
    // Reached when all attempts have failed, and not before the player has answered the message.
    the<Service>().reload();
}

static QVariantList avatars(const QStringList& people)
{
    QVariantList avatars;
    for (const QString& person : people)
        avatars << QVariant::fromValue(UserAvatarData(person));
    return avatars;
}

// ---- the way in

void NewTutorialStateManager::introduce()
{
    m_tutorialStates = MainTutorialStates::Introduction;
    m_view = IntroductionView;
    m_arriving = getTutorialDependencies(leadersLabel, &NewTutorialStateManager::createLeaders);
}

void NewTutorialStateManager::createLeaders(const QStringList& people)
{
    m_leaders = avatars(people);
    emit peopleChanged();
    onClickIntroAnimator(the<Preferences>().has(tutorialVersionLable) ? "Intro03" : "Intro"); // who has chosen before knows
    the<Loading>().fadeOut();
}

void NewTutorialStateManager::onClickIntroAnimator(const QString& name)
{
    m_introduction = name;
    emit changed();
    // This name alone brings up the groups; any other just changes the animation.
    if (name == "Intro03") m_showingGroups = tutorialGroupShow();
}

Routine NewTutorialStateManager::tutorialGroupShow()
{
    co_await seconds(0.2);
    m_groupsShown = true;
    emit changed();
}

bool NewTutorialStateManager::hasTaught(int family) const
{
    // Builds the same key that onPlayed() writes after the last level: family 2 gives
    // "tutorial_2_taught".
    return the<Preferences>().has(groupPrefix + QString::number(family) + taughtKey);
}

void NewTutorialStateManager::onClickGroup(int number)
{
    // Both values have to be stored before the scene loads, because open() reads them to decide
    // between introduction and levels.
    the<Preferences>().set(tutorialGroupLable, groupPrefix + QString::number(number));
    the<Preferences>().set(tutorialVersionLable, the<LocalizationManager>().getValue("tutorial_version"));
    the<Loading>().loadScene("NewTutorial");
}

void NewTutorialStateManager::onClickBack()
{
    // Back goes one view at a time: from the board to the levels, from there to the choice of a
    // family, and from the introduction to the question whether to skip.
    if (m_view == GameplayView) return open();
    if (m_view != LevelsView) return onClickSkip();
    leave();
    introduce();
}

void NewTutorialStateManager::onClickSkip()
{
    // While the question is open, another tap doesn't ask it twice.
    if (!m_asking.running()) m_asking = askForSkip();
}

Routine NewTutorialStateManager::askForSkip()
{
    const auto* box = DialogMessage::show(
        game(), { .message = "skip_warning", .buttons = { "yes", "no" }, .title = "sure_exit_tutorial" });
    // The answer is the index of the button: 0 is "yes", and anything else leaves the player here.
    if (co_await box->answer() != 0) co_return;
    the<Preferences>().set("tutorial_skip", QString("tutorial_skip"));
    the<Loading>().loadScene("Menu");
}

// ---- the family

void NewTutorialStateManager::initMainCharacters(const QStringList& people)
{
    m_arriving.stop();
    m_mainCharacters = avatars(people);
    m_canSwipe = m_tutorialStates != MainTutorialStates::SelfGame; // which begins with the last of them
    // With five people SelfGame starts at index 4, where the glide of showCase() begins; the other
    // states start at 0.
    m_counter = m_canSwipe ? 0 : int(people.size()) - 1;
    emit peopleChanged();
    emit pageChanged();
    emit changed();
    processStates();
    // Comes last, so that people, page and first step are set before the view is uncovered.
    the<Loading>().fadeOut();
}

Routine NewTutorialStateManager::autoScroll(double delay, int page)
{
    const InputBlock block = the<InputBlocker>().block(this, "the family turns");
    co_await seconds(delay);
    // The counter stops at the last person while the progress may go beyond: with five people,
    // page 5 gives counter 4 and progress 5.
    m_counter = std::min(page, int(m_mainCharacters.size()) - 1);
    m_progress = page;
    emit pageChanged();
}

/** From the last of the family to the first. */
Routine NewTutorialStateManager::showCase()
{
    // Lives as long as the routine, so input is blocked until the glide is over or has been
    // stopped.
    const InputBlock block = the<InputBlocker>().block(this, "the family introduces itself");
    const QEasingCurve easing(QEasingCurve::InOutCubic);
    const double startTime = clock().time();
    for (double part = 0; part < 1;) {
        part = std::min(1.0, (clock().time() - startTime) / showCaseTime);
        // With five people the glide runs from 4 down to 0; at half the time the easing gives 0.5,
        // so it stands at 2 and the counter too.
        m_glide = (1 - easing.valueForProgress(part)) * double(m_mainCharacters.size() - 1);
        m_counter = int(std::nearbyint(m_glide));
        emit pageChanged();
        co_await nextFrame();
    }
    // A negative value says that no glide is under way, as open() sets it as well.
    m_glide = -1;
    emit pageChanged();
    m_canSwipe = true;
    increaseTutorialStep();
}

Routine NewTutorialStateManager::letPlay(double pointDelay)
{
    // Play can be used at once; the delay holds back just the hand that points at it.
    m_canPlay = true;
    emit changed();
    co_await seconds(pointDelay);
    m_pointsAtPlay = true;
    emit changed();
}

void NewTutorialStateManager::mainPlayOnClick()
{
    if (!m_canPlay) return;
    // Cleared at once, so a second tap can't start another change of view.
    m_canPlay = false;
    stopPointing();
    // SetName has no practice board: it hands over to TutorialManager for the match that follows
    // the levels.
    if (m_tutorialStates != MainTutorialStates::SetName) {
        m_changingView = delayBeforeLoading(GameplayView);
        return;
    }
    the<Preferences>().remove(tutorialGroupLable); // next time another can be chosen
    the<TutorialManager>().initTutorial();
}

Routine NewTutorialStateManager::delayBeforeLoading(View view)
{
    const InputBlock block = the<InputBlocker>().block(this, "another view comes");
    m_loading = true;
    emit changed();
    co_await seconds(loadingTime);
    m_view = view;
    if (view == GameplayView) {
        // The game has to exist before processStates(), whose steps ask it for dice. The step
        // moves on because the one just done was Play: if that was step 3, the board begins with
        // step 4.
        startGame();
        ++m_tutorialStep;
    }
    processStates();
    co_await seconds(loadingTime);
    m_loading = false;
    emit changed();
}

// ---- the steps

void NewTutorialStateManager::changeTutorialState(MainTutorialStates state)
{
    m_tutorialStates = state;
    m_tutorialStep = 1;
    // Each family has a key of its own, such as "tutorial_2_state".
    the<Preferences>().set(m_currentTutorialLable + stateKey, nameOf(state));
}

void NewTutorialStateManager::increaseTutorialStep()
{
    ++m_tutorialStep;
    processStates();
}

void NewTutorialStateManager::processStates()
{
    m_canPlay = false;
    emit changed();
    const PracticeLevel* level = practiceLevel(m_tutorialStates);
    // A state without a level, or a step past the last one, does nothing more, and Play stays
    // disabled.
    if (!level || size_t(m_tutorialStep) > level->steps.size()) return;
    const PracticeStep& step = level->steps[size_t(m_tutorialStep) - 1];

    if (!step.says.isEmpty())
        say(step);
    else if (m_view == LevelsView)
        m_mainDialog->hideDialog();
    if (step.page >= 0) m_scrolling = autoScroll(step.pageDelay, step.page);
    switch (step.then) {
    case PracticeStep::Nothing:
        break;
    case PracticeStep::ShowCase:
        m_scrolling = showCase();
        break;
    case PracticeStep::Play:
        m_pointing = letPlay(step.pointDelay);
        break;
    case PracticeStep::Roll:
        pointAt({ "roll" }, step.pointDelay);
        break;
    case PracticeStep::Hold:
        if (!m_game->dueDice().isEmpty()) pointAt(m_game->dueDice(), step.pointDelay); // else they are held already
        break;
    case PracticeStep::Choose:
        if (the<Match>().board()->selectedRule() < 0) pointAtRule(step.pointDelay); // else it is chosen already
        break;
    }
}

/** The family talks beside its pictures; over the board a line is typed. */
void NewTutorialStateManager::say(const PracticeStep& step)
{
    // A key that starts with an underscore is completed with the label of the family, so each
    // family has its own words; any other key is used as it stands.
    if (!step.says.startsWith('_')) return m_mainDialog->startDialog({ step.says }, step.sayDelay, DialogItem::Typed);
    const bool isFirst = m_tutorialStates == MainTutorialStates::SelfGame;
    m_mainDialog->startDialog(
        { m_currentTutorialLable + step.says }, step.sayDelay, isFirst ? DialogItem::Whole : DialogItem::Happy);
}

// ---- the board

void NewTutorialStateManager::startGame()
{
    m_level = practiceLevel(m_tutorialStates);
    GameBoard board;
    board.rules = m_level->rules;
    auto practice = std::make_shared<PracticeGame>(game(), board, m_level->turns);
    // States count from 1 and people from 0: state 3 takes the person at index 2 and the name key
    // ending in "_name_3". An index past the end gives a default avatar.
    const int member = int(m_tutorialStates) - 1;
    PlayerCard card;
    const QString name = member > 0 ? "_name_" + QString::number(member + 1) : QString(); // at first the player is alone
    card.name = the<LocalizationManager>().getValue(m_currentTutorialLable + name);
    card.layers = m_mainCharacters.value(member).value<UserAvatarData>().layers();
    practice->traits.standIn = { card };

    m_game = practice.get();
    connect(m_game, &PracticeGame::rolling, this, [this] {
        // Each tap completes a line, takes the next or ends the talk. The end moves the step on,
        // which may start a new talk, and the loop then taps through that one too. Hands that
        // these steps put out are removed after the loop.
        while (m_mainDialog->takesTaps()) // who rolls has heard enough
            m_mainDialog->displayNextDialog();
        stopPointing();
    });
    connect(m_game, &PracticeGame::rolled, this, &NewTutorialStateManager::onRolled);
    connect(m_game, &PracticeGame::held, this, &NewTutorialStateManager::pointAtNext);
    // A refused move brings the hands back to the dice that are due, without a delay.
    connect(m_game, &PracticeGame::refused, this, [this] {
        if (const QStringList dice = m_game->dueDice(); !dice.isEmpty()) pointAt(dice, 0);
    });
    connect(m_game, &PracticeGame::chosen, this, [this] { pointAt({ "play" }, m_level->hintDelay); });
    connect(m_game, &PracticeGame::played, this, &NewTutorialStateManager::onPlayed);
    connect(m_game, &PracticeGame::leaving, this, &NewTutorialStateManager::onClickBack);
    the<Match>().show(practice);
}

void NewTutorialStateManager::onRolled(int count)
{
    const bool isLast = count == Round::maxRollCount;
    if (isLast) m_game->offerRule();
    // Rolls are reported from 1 and stored from 0. If this one has lines to say, pointing is left
    // to the step that follows the last tap.
    const PracticeRoll& roll = m_game->turn().rolls.at(size_t(count) - 1);
    if (!roll.says.isEmpty()) return m_mainDialog->startDialog(roll.says, 0, DialogItem::Typed);
    isLast ? pointAtRule(m_level->hintDelay) : pointAtNext();
}

void NewTutorialStateManager::pointAtNext()
{
    const QStringList dueDice = m_game->dueDice();
    // With no dice left to hold, the next thing to do is to roll.
    if (dueDice.isEmpty()) return pointAt({ "roll" }, m_level->hintDelay);
    pointAt(dueDice, the<TutorialDialog>().isActive() ? 0 : m_level->hintDelay); // a hand leaves the die that was held
}

void NewTutorialStateManager::pointAtRule(double delay)
{
    pointAt({ "rule" + QString::number(m_game->ruleIndex()) }, delay);
}

void NewTutorialStateManager::onPlayed()
{
    stopPointing();
    // While the level has turns left, the next step goes on over the same board.
    if (!m_game->isOver()) return increaseTutorialStep();

    // The number of the finished level is passed before the state changes below. The routine
    // returns to the levels after its waits, and by then processStates() finds the new state.
    m_changingView = delayBeforeBackToStates(int(m_tutorialStates));
    const bool isLast = m_tutorialStates == MainTutorialStates::Aunt;
    if (isLast) the<Preferences>().set(m_currentTutorialLable + taughtKey, 1);
    // Saved now and not after the reward, so that leaving during the wait doesn't cost the
    // finished level.
    changeTutorialState(isLast ? MainTutorialStates::SetName : MainTutorialStates(int(m_tutorialStates) + 1));
}

/** What the server hasn't granted by then isn't shown: the player goes on. */
Routine NewTutorialStateManager::delayBeforeBackToStates(int level)
{
    const int family = numberOf(m_currentTutorialLable).value_or(0);
    // Asked before the wait, so the answer has those 2.4 seconds to arrive without holding the
    // player up.
    const auto answer = ask(game(), finishPracticeLevel, ServerObjectMap().put("family", family).put("level", level));
    InputBlock block = the<InputBlocker>().block(this, "the level ends");
    m_mainDialog->hideDialog();
    co_await seconds(timeAfterLevel);
    // Released by hand, since the block would otherwise last through the reward dialog, which the
    // player has to close.
    block.release();
    // The grant is left empty because bookGems() is what adds the gems; the dialog shows them.
    if (const auto& reward = answer.value(); reward && *reward)
        co_await ended(DialogShowReward::show(game(),
            { .rewards = (*reward)->changes(game()),
                .source = ResourceSource::Gift,
                .sourceId = "-1",
                .logEvents = false,
                .grant = ResourceGrant {} }));
    co_await delayBeforeLoading(LevelsView);
}

// ---- the hands

void NewTutorialStateManager::pointAt(const QStringList& names, double delay)
{
    // Takes away the old hands and any that are still waiting to appear, so two hints never
    // compete.
    stopPointing();
    m_pointing = showHands(names, delay);
}

Routine NewTutorialStateManager::showHands(QStringList names, double delay)
{
    co_await seconds(delay);
    the<TutorialDialog>().startDialog({ .light = "match", .hands = names, .veil = 0, .isHint = true });
}

void NewTutorialStateManager::stopPointing()
{
    // Stopped before the dialog is hidden, so that a delayed hint can't show up afterwards.
    m_pointing.stop();
    the<TutorialDialog>().hideDialog();
    m_pointsAtPlay = false;
    emit changed();
}
