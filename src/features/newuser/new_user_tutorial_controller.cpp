/*
 * Leads a new user onward by two records: the step in TutorialController, which begin() sets at
 * login, and the device's own step in m_data, which outlasts a restart. homeDataReceived() starts
 * the first game once home data arrive in the menu. greet() plays what follows in the arrival:
 * leaderboard and prize, coins, journey, tournament banner. The parts move both records on as they
 * go, and greet() reads them again before each next part, so one visit can run through several.
 * Scene changes and the wish for the prize only set flags that are read later.
 */
#include "new_user_tutorial_controller.h"

#include "data/main_tutorial_manager.h"
#include "data/random_name.h"
#include "data/server_variables.h"
#include "data/tutorial_controller.h"
#include "data/user_data.h"
#include "engine/clock.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "leaderboard/base_leaderboard.h"
#include "link/account.h"
#include "link/command.h"
#include "link/home_data.h"
#include "match/game_state_manager.h"
#include "menu/arrival_steps.h"
#include "menu/journey_gates.h"
#include "menu/journey_tutorial.h"
#include "menu/menu_carousel.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/menu_currency_animation.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournament_menu.h"
#include "tutorials/tutorial_dialog.h"

using Step = NewUserTutorialStep;

// Seconds
static constexpr double pauseBeforeCoins = 0.5;
// How long the bubble stands at the journey's bar before the bar fills.
static constexpr double onJourneyFocusWaitDuration = 1.2;
// Limits the wait for a page to open after the tap on the coins, not the player's stay on it.
static constexpr double patienceWithPages = 10;

// Expects no data in the reply; getLeaderboardReward() takes the prize to show from the simulated
// leaderboard.
static const Command<> claimFakeTournamentRewards { {
    .handler = "PhysicalTournamentHandler",
    .name = "PHT_ClaimFakeTournamentRewards",
    .test = ErrorTest::ErrorPresent,
    .errorPrefix = "claim_fake_tournament_error:",
    .otherwise = Unexpected::Tell,
    .wait = Wait::Indicator,
    .pays = true,
} };

NewUserTutorialController::NewUserTutorialController(Game& game)
    : Component(game)
    , m_data(game)
{
    connect(&the<HomeData>(), &HomeData::received, this, &NewUserTutorialController::homeDataReceived);
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        // Once set, it stays through later scene changes until begin() clears it, which allows one
        // try at the first game per login.
        m_hasEntered |= the<Loading>().sceneName() == GameStateManager::sceneName;
        m_boardIsDue = true;
    });
    connect(&the<TournamentGames>(), &TournamentGames::fakePrizeWanted, this, [this] { m_wantsPrize = true; });
    connect(&the<TutorialController>(), &TutorialController::stepChanged, this, [this] {
        const bool hasEnded = the<TutorialController>().step() == ServerTutorialStep::Finished;
        // Moves on from journeyProgress only, so that a device already further along isn't set
        // back.
        if (hasEnded && m_data.getTutorialStep() == Step::journeyProgress) m_data.saveTutorialStep(Step::endFirstGame);
    });
    connect(&the<JourneyTutorial>(), &JourneyTutorial::closeJourney, this, [this] {
        m_data.saveTutorialStep(Step::completeTutorial);
        m_data.noteJourneyShown();
        the<ArrivalSteps>().runAgain(); // who found the journey alone is led on from there, too
    });
}

void NewUserTutorialController::begin()
{
    auto& tutorial = the<TutorialController>();
    // While the simulated tournament exists, the server's step holds. Without it the prize is
    // behind the player: a device still at velmoraShop is sent to the coins by way of Claimed, and
    // others go on to ShowJourney.
    const bool hasGame = the<TournamentsManager>().getTournamentControllerById(TournamentsManager::fakeTournamentId);
    const bool owesCoins = the<JourneyTutorial>().hasTurtorial() && m_data.getTutorialStep() == Step::velmoraShop;
    m_hasEntered = false;
    if (hasGame)
        tutorial.changeTutorialState(tutorial.getTutorialStateFromServer());
    else
        tutorial.changeTutorialState(owesCoins ? ServerTutorialStep::Claimed : ServerTutorialStep::ShowJourney);
}

/**
 * Only the other onboarding asks for a name, and who skips it isn't asked either. The menu still learns that a guest is
 * new, as the server answers later. If it refuses, the game starts anew, so it is asked only once.
 */
void NewUserTutorialController::nameGuest()
{
    const int player = the<UserData>().userID();
    if (the<MainTutorialManager>().isRunning() || the<UserData>().playerName() != "Guest") return;
    // The id is remembered before the request goes out. Later home data for the same player ask
    // nothing, while another account's guest gets a name, too.
    if (std::exchange(m_named, player) != player) the<Account>().setName(createRandomName(game()), Account::NamedBy::Game);
}

/** The first game, before anything is seen of the menu. */
void NewUserTutorialController::homeDataReceived()
{
    if (the<Loading>().sceneName() == "Menu") nameGuest();
    auto& tutorial = the<TutorialController>();
    if (!tutorial.isPlayingInMainGameplayTutorial() || the<Loading>().sceneName() != "Menu") return;
    tutorial.changeTutorialState(tutorial.getTutorialStateFromServer()); // the answer to the last move may have been lost
    // Asked again, because the refreshed step may already lie behind the game.
    if (!tutorial.isPlayingInMainGameplayTutorial()) return;
    if (m_hasEntered) // something is wrong there, and the player has been told: they try again at the next start
        return tutorial.changeTutorialState(ServerTutorialStep::ShowJourney);

    tutorial.changeTutorialState(ServerTutorialStep::Started);
    // Must be stored before the match starts: the handler of stepChanged goes on to endFirstGame
    // only if it finds journeyProgress.
    m_data.saveTutorialStep(Step::journeyProgress);
    the<TournamentGames>().startTournamentMatch(TournamentsManager::fakeTournamentId);
}

// ---- in the menu

Routine NewUserTutorialController::greet()
{
    const auto& tutorial = the<TutorialController>();
    // A lambda, as the parts below change the steps it looks at. hasBegun() is needed because an
    // empty store also reads as completeTutorial, and a user who never began here would be led
    // through the journey.
    const auto isJourneyDue = [&] {
        return tutorial.isFinished() && the<JourneyTutorial>().hasTurtorial() && m_data.hasBegun()
            && m_data.getTutorialStep() == Step::completeTutorial;
    };
    if (tutorial.isPlayingInMainGameplayTutorial() || (tutorial.isFinished() && !isJourneyDue())) co_return;

    // Paired with the last line of this routine. A return put in between would leave the carousel
    // stopped.
    the<MenuCarousel>().stopCarousel(true); // nothing moves behind the bubbles
    // The flag is used up only when the step is Finished, so the board opens once for each change
    // of scene. A claim inside moves the step to Claimed, and the coins follow in the same visit.
    if (tutorial.step() == ServerTutorialStep::Finished && std::exchange(m_boardIsDue, false)) co_await showLeaderboard();
    if (tutorial.step() == ServerTutorialStep::Claimed || tutorial.step() == ServerTutorialStep::ClaimVelmoraCoin) {
        // The journey's bar stays empty until the character speaks of it
        auto& journey = the<JourneyTutorial>();
        if (journey.hasTurtorial() && !m_data.journeyShown()) emit journey.makeFocusOnJourneyProgress();
        co_await showVelmoraCoin();
    }
    if (isJourneyDue() && !m_data.journeyShown() && !the<JourneyGates>().complete) co_await makeFocusOnJourneyProgress();
    // Takes back the lock that showVelmoraCoin() has set, and comes before the banner of this
    // tournament is pointed out.
    the<TournamentMenu>().unLock(NewUserTournamentType::Bronze);
    if (isJourneyDue()) co_await focusOnMenuBanner();
    the<MenuCarousel>().stopCarousel(false);
}

Routine NewUserTutorialController::showLeaderboard()
{
    // Looked up anew at each use, since the player may close the board during any wait.
    const auto board = [this] { return the<DialogManager>().opened<BaseLeaderboard>(); };
    the<TournamentGames>().openTournamentLeaderBoard(TournamentsManager::fakeTournamentId);
    // Cleared once the board is opened, so that only a wish made from here on leads to the claim.
    m_wantsPrize = false;
    co_await until([board] { return !board() || (!board()->isWaiting() && !board()->list()->isLocked()); });

    // Stored even if the board was closed meanwhile. From here on begin() knows that the coins are
    // still to come.
    m_data.saveTutorialStep(Step::velmoraShop);
    if (board()) {
        co_await ended(the<TutorialDialog>().startDialog({ .text = "new_tutorial_leaderboard",
            .button = "new_tutorial_db_lets_go_explode",
            .light = "leaderboard > own row" }));
        co_await ended(the<TutorialDialog>().startDialog({ .control = "get rewards" }));
    }
    co_await until([board] { return !board(); });
    if (m_wantsPrize) co_await getLeaderboardReward();
}

Routine NewUserTutorialController::getLeaderboardReward()
{
    const auto* tournament = the<TournamentsManager>().getTournamentControllerById(TournamentsManager::fakeTournamentId);
    // Copied before the claim is sent, so what is shown later doesn't depend on the tournament's
    // state after the reply.
    auto prizes = tournament->leaderboard()->rewardManager.item(1);
    const auto claimed = co_await ask(game(), claimFakeTournamentRewards);
    if (claimed.restarts) co_return;
    // Also set when the claim is refused: the player gets the message and goes on to the coins
    // instead of back to the board.
    the<TutorialController>().changeTutorialState(ServerTutorialStep::Claimed);
    if (claimed.refused())
        co_await ended(DialogMessage::show(game(), { .message = "unexpected_error_occured", .title = "sorry" })->answer());
    if (!claimed || prizes.empty()) co_return;
    // Comes after the check for an empty list, so it can only shorten and never adds a blank
    // prize.
    prizes.resize(1); // the server pays no more
    co_await ended(DialogShowReward::show(game(),
        { .rewards = toChanges(game(), prizes),
            .source = ResourceSource::Game,
            .sourceId = "FakeTournament_-1",
            .before = RewardContent::Collected }));
}

Routine NewUserTutorialController::showVelmoraCoin()
{
    auto& tutorial = the<TutorialController>();
    the<TournamentMenu>().lock(NewUserTournamentType::Bronze);
    co_await until([this] { return !the<DialogManager>().isBusy(); }); // a lost claim has something to say
    {
        // Holds only while the prize lands and for the short pause; the bubble below needs the
        // tap.
        const InputBlock block = the<InputBlocker>().block(this, "the prize flies to its counter");
        co_await until([this] { return !the<MenuCurrencyAnimation>().isFlying(); });
        co_await seconds(pauseBeforeCoins);
    }
    tutorial.changeTutorialState(ServerTutorialStep::ClaimVelmoraCoin);
    // A missing variable counts as 0. The bubble is then left out, but both steps still move on.
    if (the<ServerVariables>().getValue("velmora_shop_enable", 0) > 0) {
        const auto tapped = the<TutorialDialog>().startDialog({ .text = "new_tutorial_shop", .control = "coins" });
        co_await ended(tapped);
        if (tapped.value() == TutorialDialog::Tapped) co_await untilBack(patienceWithPages);
    }
    // Both records are needed for isJourneyDue() in greet(), which asks right after this routine.
    m_data.saveTutorialStep(Step::completeTutorial);
    tutorial.changeTutorialState(ServerTutorialStep::ShowJourney);
}

/** From whatever the tap has opened, or is about to. */
Routine NewUserTutorialController::untilBack(double patience)
{
    // With a patience of 10, a tap at second 50 waits for a dialog until second 60. If one opens,
    // the second wait lasts until the menu is free.
    const double latest = clock().time() + patience;
    co_await until([this, latest] { return the<DialogManager>().isBusy() || clock().time() > latest; });
    co_await the<ArrivalSteps>().untilFree();
}

Routine NewUserTutorialController::makeFocusOnJourneyProgress()
{
    auto& journey = the<JourneyTutorial>();
    the<TournamentMenu>().lock(NewUserTournamentType::Silver);
    emit journey.makeFocusOnJourneyProgress();
    const auto tapped = the<TutorialDialog>().startDialog({ .text = "new_tutorial_44", .control = "journeyBar" });
    // The bubble isn't awaited yet, so the bar fills while it is still up.
    co_await seconds(onJourneyFocusWaitDuration);
    emit journey.fillMenuJourneyProgress();
    co_await ended(tapped);
    if (tapped.value() == TutorialDialog::Tapped) co_await untilBack(1);
}

Routine NewUserTutorialController::focusOnMenuBanner()
{
    if (const auto cup = the<TournamentMenu>().moveToNewUserTournamentBanner(NewUserTournamentType::Bronze)) {
        const auto tapped = the<TutorialDialog>().startDialog(
            { .control = "current banner > tournamentBanner", .hands = { "current banner > enterTournament" } });
        co_await ended(tapped);
        if (tapped.value() == TutorialDialog::Tapped) the<TutorialController>().hideBackButtonInGameplay = cup;
    }
    // Reached in each case, also without a banner to move to or without a tap.
    the<JourneyTutorial>().finish();
}
