/*
 * Carries out the script of the lessons on the match screen, as one long coroutine. A scene change
 * starts it in enter and tears it down in leave; in between, run goes through the lessons, begin
 * sets up a scripted game for each, and take hands each step to the method for its kind. Where the
 * player has to act, that method first limits what the match allows, then points at it and waits
 * for the match to change. Finishing and skipping meet in end, which has another scene opened.
 * m_match also serves as the sign that the tutorial is on.
 */
#include "new_new_main_tutorial_manager.h"

#include "data/server_variables.h"
#include "engine/preferences.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "levels/level_games.h"
#include "link/analytics.h"
#include "match/free_games.h"
#include "match/match.h"
#include "match/sound_loop.h"
#include "rewards/dialog_show_reward.h"
#include "scripted_game.h"
#include "tournaments/tournament_games.h"
#include "tutorial_progress.h"
#include "wire/names.h"

static constexpr char sceneName[] = "Tutorial_New";
static constexpr double layingTime = 2.1; // seconds
static constexpr double comparingTime = 2; // of what the dice would earn
static constexpr double flightTime = 1; // of the dice that the player has played
static constexpr int signUpGems = 20; // the server books them with the account

NewNewMainTutorialManager::NewNewMainTutorialManager(Game& game)
    : Component(game)
{
    the<DialogManager>().addBusyCondition([this] { return bool(m_match); }); // nothing opens unasked
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        // The old run is torn down before a new one begins, even if the new scene is the tutorial
        // again.
        if (m_match) leave();
        if (!the<Loading>().scene().isEmpty() && the<Loading>().sceneName() == QLatin1String(sceneName)) enter();
    });
}

void NewNewMainTutorialManager::set(bool& flag, bool on)
{
    // The old value is compared with the new one, so the signal comes only when the flag turns.
    // Use it for single flags; leave writes them directly and signals once.
    if (std::exchange(flag, on) != on) emit changed();
}

bool NewNewMainTutorialManager::isReplay() const
{
    return the<MainTutorialManager>().inGameTutorial().has_value();
}

// ---- in and out

void NewNewMainTutorialManager::enter()
{
    const auto& lessons = Lesson::all();
    const auto current = std::ranges::find(lessons, the<MainTutorialManager>().currentTutorialState(), &Lesson::state);
    // A replay starts from the first lesson, and so does a stored state that belongs to no lesson.
    // Otherwise the place in the table counts: FullHouse, the third entry, gives 2.
    m_lesson = isReplay() || current == lessons.end() ? 0 : int(current - lessons.begin());
    the<AudioManager>().setBackGroundMusic();
    m_run = run();
}

/** The scene goes, whatever the reason. */
void NewNewMainTutorialManager::leave()
{
    // The coroutines go first, because they reach into the match and its dice, which are given up
    // next.
    for (Routine* routine : { &m_run, &m_asking, &m_beside })
        routine->stop();
    m_match.reset();
    m_tableLaid = m_laying = m_skippable = m_offersLanguages = false;
    emit changed();
    if (!isReplay()) return;
    if (!the<MainTutorialManager>().isNewTutorialActive()) the<Analytics>().tutorial8Compeleted("EndOfTutorial");
    the<MainTutorialManager>().endInGameTutorial();
}

void NewNewMainTutorialManager::end(bool skipped)
{
    // The call comes from run after the last lesson, or from askToSkip in the middle of one. In
    // the second case the lesson must not go on while the next scene loads.
    m_run.stop();
    the<TutorialDialog>().hideDialog();
    the<AudioManager>().stopBackGroundMusic();
    if (isReplay()) return resumeInGameTutorial(skipped);
    if (skipped) {
        // The same state that run stores after the last lesson. Without it, the lesson that was
        // broken off would stay on record and enter would take it up again.
        the<MainTutorialManager>().changeState(Lesson::State::Events);
        the<Preferences>().set("skip_tutorial", 1);
    }
    the<Loading>().loadScene(the<MainTutorialManager>().nextScene());
}

/** Back to where the replay was started. */
void NewNewMainTutorialManager::resumeInGameTutorial(bool skipped)
{
    const QString label = the<MainTutorialManager>().isNewTutorialActive() ? "Onboarding:" : "Onboarding:Main:";
    // A replay played to its end gives, for instance, Onboarding:Main:StepByStep:Complete; a
    // skipped one also names the lesson it was left in.
    the<Analytics>().desingEvent(
        label + "StepByStep:" + (skipped ? "Uncomplete:" + nameOf(lesson().state) : QString("Complete")));

    // Only end calls this, and only in a replay, so there is a value. It is copied, since the
    // scene change started below leads to leave, which ends the in-game tutorial.
    const auto [type, level] = *the<MainTutorialManager>().inGameTutorial();
    const auto tournament = the<TournamentGames>().currentTournamentId;
    const bool isSolo = type == TournamentType::Physical || type == TournamentType::DeckGrid;
    // Means something only together with isSolo: any type but Physical gives DeckGrid here. A solo
    // game goes back to its tournament if there is one, else to the free game while that is still
    // on offer.
    const GameType freeGame = type == TournamentType::Physical ? GameType::Physical : GameType::DeckGrid;
    if (type == TournamentType::None && level >= 0)
        the<RouteManager>().open("Match/Resume/Normal/" + QString::number(level));
    else if (type == TournamentType::PrizeRoad || type == TournamentType::DiceWorld)
        the<LevelGames>().goOn(type);
    else if (isSolo && tournament)
        the<TournamentGames>().startTournamentMatch(*tournament);
    else if (isSolo && std::ranges::count(the<FreeGames>().offered(), freeGame))
        the<FreeGames>().play(freeGame);
    else
        the<Loading>().loadScene("Menu"); // a live duel hasn't waited
}

void NewNewMainTutorialManager::showSkipTutorial()
{
    // The question can be called for by the screen, by the match when the player wants to leave,
    // and by the script, so one that is still open must not be asked twice.
    if (m_skippable && !m_asking.running()) m_asking = askToSkip();
}

Routine NewNewMainTutorialManager::askToSkip()
{
    const auto* question = DialogMessage::show(game(),
        { .message = "tutorial_skip_info",
            .buttons = { "tutorial_skip_no", "tutorial_skip_yes" },
            .picture = "tutor_laugh" });
    // The answer is the place of the button, so 1 is the yes. The lesson isn't stopped meanwhile,
    // but take holds back its next step as long as a dialog is showing.
    if (co_await question->answer() == 1) end(true);
}

void NewNewMainTutorialManager::onClickedChangeLanguage()
{
    the<RouteManager>().open("Settings/Language");
}

// ---- the lessons

Routine NewNewMainTutorialManager::run()
{
    auto& tutorial = the<MainTutorialManager>();
    auto& analytics = the<Analytics>();
    // A player who comes back to a later lesson has been counted as started before.
    if (m_lesson == 0) analytics.tutorial8Compeleted("Start");
    for (;;) {
        co_await begin();
        for (const TeachingStep& step : lesson().steps)
            co_await take(&step);

        if (isLastLesson()) break;
        co_await showProgress();
        analytics.tutorial8Compeleted(nameOf(lesson().state));
        // Moves on only after the progress and the analytics, which both speak of the lesson just
        // done. The state stored next is that of the coming lesson, where a player who leaves now
        // will begin. A replay leaves the stored state alone.
        ++m_lesson;
        if (!isReplay()) tutorial.changeState(lesson().state);
    }
    if (!isReplay()) tutorial.changeState(Lesson::State::Events); // the reward comes only once
    analytics.tutorial8Compeleted(nameOf(lesson().state));
    co_await showProgress();
    end(false);
}

Routine NewNewMainTutorialManager::begin()
{
    m_match = std::make_shared<ScriptedGame>(game(), m_lesson);
    connect(m_match.get(), &ScriptedGame::leaving, this, &NewNewMainTutorialManager::showSkipTutorial);
    the<Match>().show(m_match);
    // Until the match is on screen and the fade is over, a turn or a bubble would begin unseen.
    co_await until([this] { return m_match->isShown() && !the<Loading>().isFaded(); });
    // The first lesson opens with the character alone. Its LayTable step later does what the lines
    // below do for the other lessons, and begins the turn itself.
    if (m_lesson == 0) {
        set(m_offersLanguages, !isReplay());
        co_return;
    }
    set(m_tableLaid, true);
    set(m_skippable, true);
    m_match->beginTurn();
}

Routine NewNewMainTutorialManager::take(const TeachingStep* step)
{
    // The pause comes before the step, not after it: the 2.5 seconds in the last lesson keep the
    // bubble about the bonus away while the play before it is still to be seen.
    co_await seconds(step->more.after);
    const auto& dialogs = the<DialogManager>();
    // A step must not start beneath a dialog, such as the question whether to skip.
    co_await until([&dialogs] { return !dialogs.isShowing(); });

    switch (step->what) {
    case TeachingStep::LayTable:
        co_await layTable();
        break;
    case TeachingStep::Say:
        co_await say(step);
        break;
    case TeachingStep::Roll:
        co_await roll(step);
        break;
    case TeachingStep::Hold:
        co_await hold(step);
        break;
    case TeachingStep::Play:
        co_await play(step);
        break;
    case TeachingStep::Watch:
        co_await watch(step);
        break;
    case TeachingStep::OfferToSkip:
        set(m_skippable, true);
        // The question comes unasked only in a first run, and only if the server's variable is 1,
        // which is also the default. Otherwise the player can still ask for it from here on.
        if (!isReplay() && the<ServerVariables>().getValue("tutorial_skip", 1) == 1) showSkipTutorial();
        break;
    }

    const QString& event = step->more.event;
    if (event.isEmpty()) co_return;
    // QuorvoPlayed, for instance, is kept as tutorial_QuorvoPlayed, or with _New at the end while
    // the new tutorial is active, so each of the two reports it once. The marker keeps a repeated
    // lesson from reporting again.
    const QString marker = "tutorial_" + event + (the<MainTutorialManager>().isNewTutorialActive() ? "_New" : "");
    if (the<Preferences>().has(marker)) co_return;
    the<Preferences>().set(marker, 1);
    the<Analytics>().tutorial8Compeleted(event);
}

Routine NewNewMainTutorialManager::layTable()
{
    const SoundLoop sound(game(), "Blob02");
    set(m_tableLaid, true);
    set(m_skippable, isReplay());
    set(m_laying, true);
    m_match->beginTurn();
    // A bubble without words serves as the timer for the 2.1 seconds, so that a tap can cut it
    // short.
    co_await ended(the<TutorialDialog>().startDialog({ .veil = 0, .hurries = true, .lasts = layingTime }));
    set(m_laying, false); // also when a tap was quicker
}

Routine NewNewMainTutorialManager::say(const TeachingStep* step)
{
    // Runs beside the bubble instead of being awaited, so the player can read and tap while the
    // dice tumble.
    if (!step->more.show.isEmpty()) m_beside = tumble(step->more.show);
    co_await ended(the<TutorialDialog>().startDialog(step->bubble));
    if (step->more.show.isEmpty()) co_return;
    // The tumbling takes about 0.8 + 5 × 0.1 = 1.3 seconds, and a tap may come sooner. If it went
    // on, it would put faces back on the dice that are cleared here for the first real roll.
    m_beside.stop();
    for (Dice* die : the<Match>().turn()->dice()) {
        die->value = 0;
        die->rolling = false;
        emit die->changed();
    }
}

/** Just to be seen: nobody can hold or play them. */
Routine NewNewMainTutorialManager::tumble(QString dice)
{
    // The string is taken by value because it is read after the first wait.
    the<AudioManager>().play("TutorialDiceRollAnim");
    const QList<Dice*>& table = the<Match>().turn()->dice();
    for (Dice* die : table) {
        die->rolling = true;
        emit die->changed();
    }
    co_await seconds(0.8);
    // The dice come to rest one after the other. The string needs a face for each die on the
    // table.
    for (int i = 0; i < table.size(); ++i) {
        table[i]->value = dice[i].digitValue();
        table[i]->rolling = false;
        emit table[i]->changed();
        co_await seconds(0.1);
    }
}

// ---- what the player does. The match tells whether it is done: nothing depends on what the character points at

Routine NewNewMainTutorialManager::roll(const TeachingStep* step)
{
    set(m_offersLanguages, false);
    // A copy, as the script itself must stay as it is for the next time.
    TutorialStep bubble = step->bubble;
    bubble.control = "roll";
    the<TutorialDialog>().startDialog(bubble);
    // The dice have to be laid ready before the player is able to roll. The limit then leaves
    // rolling as the only move: no die to hold or release, no category.
    m_match->nextDice = step->dice;
    m_match->limit({ .dice = 0, .canRelease = false, .rule = -1 });
    // A turn has several rolls, so the wait is for one more than there were, not for a fixed
    // number.
    const int before = m_match->currentRound.rollCount;
    co_await until([this, before] { return m_match->currentRound.rollCount > before; });

    m_match->clearTurn();
    the<TutorialDialog>().hideDialog();
    co_await until([this] { return the<Match>().turn()->canHold(); }); // they have landed
}

/** A mask of the marked dice that aren't held yet. */
static int missing(const PlayerController& turn, const std::vector<int>& marked)
{
    // Bit i stands for die i. For 4..4. with nothing held the mask is 1 + 8 = 9; once the first
    // die is held it is 8, and with both held it is 0, which ends the loop in hold.
    int mask = 0;
    for (size_t i = 0; i < marked.size(); ++i)
        if (marked[i] && !turn.dice().at(int(i))->saved) mask |= 1 << i;
    return mask;
}

Routine NewNewMainTutorialManager::hold(const TeachingStep* step)
{
    const PlayerController* turn = the<Match>().turn();
    const std::vector<int> marked = toDice(step->dice);
    bool refused = false;
    // The connection hangs on this local object and goes with it, also when the coroutine is
    // stopped halfway. Tied to the manager, it could write to refused after that variable is gone.
    QObject listener;
    connect(turn, &PlayerController::refused, &listener, [&refused] { refused = true; });

    TutorialStep bubble = step->bubble;
    if (bubble.light.isEmpty()) bubble.light = "tray";
    while (const int mask = missing(*turn, marked)) {
        // Only the dice still missing can be held, and none let go, so the mask can only shrink. A
        // mask of 9 puts hands on die0 and die3.
        m_match->limit({ .canRoll = false, .dice = mask, .canRelease = false, .rule = -1 });
        for (int i = 0; i < Round::diceCount; ++i)
            if (mask & 1 << i) bubble.hands << "die" + QString::number(i);
        the<TutorialDialog>().startDialog(bubble);
        // Wakes when a die has been held, so that limit and hands are set anew for the rest, or
        // when the match has refused a move.
        co_await until([&] { return refused || missing(*turn, marked) != mask; });
        bubble.hands.clear();
        // Takes the refusal back as it reads it; otherwise the next wait would end at once.
        if (!std::exchange(refused, false)) continue;
        the<TutorialDialog>().startDialog(bubble); // the hands go and come again, to catch the eye
        co_await seconds(0.15);
    }
    the<TutorialDialog>().hideDialog();
}

Routine NewNewMainTutorialManager::play(const TeachingStep* step)
{
    const int ruleIndex = indexOf(step->rule);
    TurnLimits limits {
        .canRoll = false, .dice = 0, .canRelease = false, .rule = -1, .tellsScores = step->more.tellsScores
    };
    TutorialStep bubble = step->bubble;
    // Replaces a light that the script gives for this step. The whole sheet is lit when the scores
    // are to be compared, otherwise just the row of the category.
    bubble.light = limits.tellsScores ? "sheet" : "row" + QString::number(ruleIndex);
    // First the scores are shown for 2 seconds with no move open. Then the time limit is taken off
    // the bubble, as it must stay until the category is chosen.
    if (limits.tellsScores) {
        m_match->limit(limits);
        bubble.lasts = comparingTime;
        co_await ended(the<TutorialDialog>().startDialog(bubble));
        bubble.lasts = 0;
    }
    // From here on this one category is open, and nothing else.
    limits.rule = ruleIndex;
    m_match->limit(limits);
    bubble.control = "rule" + QString::number(ruleIndex);
    the<TutorialDialog>().startDialog(bubble);
    co_await until([this, ruleIndex] { return the<Match>().board()->selectedRule() == ruleIndex; });

    the<TutorialDialog>().startDialog({ .control = "play" });
    co_await until([this, step] { return m_match->hasPlayed(step->rule); });
    the<TutorialDialog>().hideDialog();
    // Gives the played dice time to fly before the next step covers the table.
    co_await seconds(flightTime);
}

Routine NewNewMainTutorialManager::watch(const TeachingStep* step)
{
    m_match->playOpponent(step->rule, step->dice);
    // Fetched after playOpponent, so that it is the move just begun. The wait needs both: the turn
    // is entered and its display has gone from the screen.
    const OpponentController* move = the<Match>().lastMove();
    co_await until([this, step, move] {
        return m_match->hasOpponentPlayed(step->rule) && move->stage() == OpponentController::Hidden;
    });
    emit m_match->closed(); // the lesson needs no more turns
    if (isLastLesson()) set(m_skippable, false); // the reward can't be skipped
}

// ---- between two lessons

Routine NewNewMainTutorialManager::showProgress()
{
    auto& dialogs = the<DialogManager>();
    co_await until([&dialogs] { return !dialogs.isShowing(); });
    // The bar leads from the title of the lesson before to that of this one: after the second
    // lesson from new_tutorial_state_02 to new_tutorial_state_03. Before the first there is no
    // lesson to ask, so its title is given here.
    const QString before = m_lesson > 0 ? Lesson::all().at(size_t(m_lesson) - 1).title : "new_tutorial_state_01";
    const QString after = isLastLesson() && isReplay() ? "new_tutorial_end_state" : lesson().title;
    // The pointer turns null if the dialog is destroyed during one of the waits below.
    const QPointer<TutorialProgress> bar
        = dialogs.spawn<TutorialProgress>(DialogShowOption::OnTop, [&](TutorialProgress& dialog) {
              dialog.lesson = m_lesson;
              dialog.before = before;
              dialog.after = after;
              dialog.replay = isReplay();
          });
    // Normally the lesson goes on once the progress is closed. Only at the end of a first run does
    // it stay open, so that the reward can appear while it is there.
    if (!isLastLesson() || isReplay()) {
        co_await until([&dialogs] { return !dialogs.opened<TutorialProgress>(); });
        co_return;
    }
    // Without the test for null, a bar that has gone early would be asked whether it has arrived.
    co_await until([bar] { return !bar || bar->hasArrived(); });
    co_await seconds(1);
    const RewardContent reward { .rewards = toChanges(game(), { { RewardType::gem, signUpGems } }),
        .source = ResourceSource::Gift,
        .sourceId = "Signup",
        .logEvents = false,
        .grant = ResourceGrant {} };
    co_await ended(DialogShowReward::show(game(), reward));
    if (bar) bar->close();
}
