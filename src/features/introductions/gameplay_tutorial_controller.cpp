#include "gameplay_tutorial_controller.h"

#include "data/main_tutorial_manager.h"
#include "data/server_variables.h"
#include "data/tutorial_controller.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "tutorial_selection.h"
#include "tutorials/tutorial_dialog.h"

static const QString selectionShown = "tutorial_dialog_shown";
static const QString menuHinted = "tutorial_menu_hint";
static const QString timerExplained = "realtime_timer_info";
static const QString extraRollExplained = "gameplay_extra_roll_info";
static const QString resetExplained = "gameplay_restart_round_info";
static const QString rulesExplained = "tutorial_rules_info";
static const QString firstTurnOver = "gameplay_helper_effect";

static constexpr int explainedRule = 9;
static constexpr double lookAround = 2.5; // seconds, before a first board is explained; until then no tap is answered
static constexpr double showTime = 4; // for all categories, before one is pointed at

GameplayTutorialController::GameplayTutorialController(Game& game)
    : Component(game)
{
    const auto& match = the<Match>();
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        m_hint.stop();
        m_begun = m_rulesHinted = false;
    });
    connect(&match, &Match::gameChanged, this, &GameplayTutorialController::matchChanged);
    connect(&match, &Match::gameChanged, this, [this] {
        m_staying.stop();
        m_staying = stayInMatch();
    });
    connect(&match, &Match::stateChanged, this, [this, &match] {
        const bool plays = match.state() == Match::MyTurn || match.state() == Match::OpponentTurn;
        if (plays && !match.traits().teaches && !std::exchange(m_begun, true)) begin();
    });
    connect(match.turn(), &PlayerController::changed, this, &GameplayTutorialController::explainHelp);
    connect(match.turn(), &PlayerController::changed, this, &GameplayTutorialController::explainRules);
}

bool GameplayTutorialController::isFirst(const QString& key)
{
    if (the<Preferences>().has(key)) return false;
    the<Preferences>().set(key, 1);
    return true;
}

void GameplayTutorialController::begin()
{
    if (the<Match>().traits().hurries) {
        if (isFirst(timerExplained)) m_hint = showTimerHint();
    } else if (isDueAtOnce()) {
        m_rulesHinted = true;
        m_hint = hintRules(lookAround);
    } else {
        m_hint = selectByItself();
    }
}

Routine GameplayTutorialController::showTimerHint()
{
    {
        const InputBlock block = the<InputBlocker>().block(this, "the clock is explained");
        co_await seconds(2);
    }
    // The player's clock has to run, and to be seen: both players are shown before, and the rival's move in its place.
    co_await until([this, &match = the<Match>()] {
        return match.state() == Match::MyTurn && match.lastMove()->stage() == OpponentController::Hidden
            && !the<DialogManager>().isShowing();
    });
    the<TutorialDialog>().startDialog({ .text = "new_tutorial_43",
        .mood = TutorialStep::Normal,
        .button = "new_tutorial_db_ok",
        .light = "match > my time",
        .veil = 0.4,
        .hurries = true });
}

/** Whoever is led through the menu plays a first turn in each match to which that leads, and hears what is told there. */
Routine GameplayTutorialController::stayInMatch()
{
    using States = MainTutorialManager::NewMainTutorialStates;
    auto& match = the<Match>();
    const auto mustStay = [this, &match] {
        if (!match.showing<BaseUserGame>() || match.state() > Match::MyTurn) return false;
        return the<MainTutorialManager>().currentTutorialState() == States::FindMatch || isDueAtOnce();
    };
    match.setBackLocked(mustStay());
    co_await until([&] { return !mustStay(); });
    match.setBackLocked(false);
}

// ---- the way to the tutorials

bool GameplayTutorialController::offersTutorial() const
{
    return !the<MainTutorialManager>().isRunning() && !the<Match>().traits().hurries;
}

/** To a new user, whom the server teaches nothing else by itself. */
Routine GameplayTutorialController::selectByItself()
{
    const auto& preferences = the<Preferences>();
    if (the<TutorialController>().isPlayingInMainGameplayTutorial()) {
        if (isFirst(selectionShown)) offer(TournamentType::Physical, 1, false);
    } else if (preferences.has("new_user") && the<MainTutorialManager>().isNewTutorialActive()
        && !preferences.has(menuHinted) && isFirst(selectionShown)) {
        const InputBlock block = the<InputBlocker>().block(this, "the tutorials are offered");
        co_await seconds(1);
        select(true);
    }
}

void GameplayTutorialController::select(bool automatic)
{
    const auto* match = the<Match>().showing<BaseUserGame>();
    if (!match) return;
    const int level = match->traits.level >= 0 ? match->traits.level : match->id;
    offer(match->traits.tournament, level, automatic);
}

Routine GameplayTutorialController::offer(TournamentType type, int level, bool automatic)
{
    if (!the<Preferences>().has(menuHinted)) emit menuReacts();
    const auto closed = TutorialSelection::show(game(), { type, level, automatic });
    co_await ended(closed);
    if (!the<Loading>().isFaded() && isFirst(menuHinted)) emit menuHintDue(); // the player is still in the match
}

// ---- what help costs

void GameplayTutorialController::explainHelp()
{
    const auto& match = the<Match>();
    const PlayerController& turn = *match.turn();
    if (!turn.canRoll() || turn.rollPrice() == 0 || !match.traits().guides || match.traits().hurries) return;
    if (the<UserData>().level() >= the<ServerVariables>().getValue("roll_info_max_level", 2)) return;
    const bool resets = turn.rollOffer() == PlayerController::ResetTurn;
    if (!isFirst(resets ? resetExplained : extraRollExplained)) return;
    if (the<TutorialController>().isPlayingInMainGameplayTutorial())
        m_hint = show(resets ? "new_tutorial_42" : "new_tutorial_41");
}

Routine GameplayTutorialController::show(QString text)
{
    InputBlock block = the<InputBlocker>().block(this, "help is explained");
    co_await seconds(1);
    const auto read = the<TutorialDialog>().startDialog(
        { .text = text, .mood = TutorialStep::Normal, .button = "new_tutorial_db_ok", .light = "match > roll" });
    co_await seconds(2); // whoever just keeps tapping reads it, too
    block.release();
    co_await ended(read);
    the<Match>().turn()->pausePaying(); // nor do they buy what it has told of
}

// ---- what the categories are

/** To whoever is led to a first board. All others hear it when they can choose their first category. */
bool GameplayTutorialController::isDueAtOnce() const
{
    return the<MainTutorialManager>().currentTutorialState() == MainTutorialManager::NewMainTutorialStates::SetName
        && !the<Preferences>().has(rulesExplained);
}

void GameplayTutorialController::explainRules()
{
    const auto& match = the<Match>();
    const auto& preferences = the<Preferences>();
    if (!match.turn()->canHold() || match.board()->selectedRule() >= 0 || m_hint.running()) return;
    if (!match.traits().guides || match.traits().hurries) return;
    if (preferences.has(firstTurnOver) || preferences.has(rulesExplained)) return;
    if (!std::exchange(m_rulesHinted, true)) m_hint = hintRules(0.5);
}

Routine GameplayTutorialController::hintRules(double delay)
{
    const auto& match = the<Match>();
    {
        const InputBlock block = the<InputBlocker>().block(this, "the categories are explained"); // before one is chosen
        co_await seconds(delay);
    }
    co_await until([this, &match] { return match.state() == Match::MyTurn && !the<DialogManager>().isShowing(); });
    const auto& rules = match.board()->rules();
    if (explainedRule >= rules.size()) co_return; // a small board
    const QString text = "new_tutorial_39", row = "match > about " + rules[explainedRule]->title();
    co_await ended(
        the<TutorialDialog>().startDialog({ .text = text, .light = "sheet", .pulsing = { "about *" }, .lasts = showTime }));
    const auto end = the<TutorialDialog>().startDialog({ .text = text, .control = row });
    if (co_await end == TutorialDialog::Tapped) isFirst(rulesExplained);
}
