#include "walkthrough.h"

#include "data/user_game_data.h"
#include "engine/input_blocker.h"
#include "kit/loading.h"
#include "link/account.h"
#include "link/analytics.h"
#include "link/realtime_server_manager.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "menu/arrival_steps.h"
#include "menu/menu_carousel.h"
#include "menu/menu_ui_manager.h"
#include "menu/running_games.h"
#include "set_name_dialog.h"
#include "tournaments/tournaments_page_controller.h"
#include "tutorials/tutorial_dialog.h"
#include "wire/names.h"

static constexpr double watchTheDice = 2; // seconds, until the way out of the match is shown

Walkthrough::Walkthrough(Game& game)
    : Component(game)
{
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] { m_inScene.stop(); });
    connect(&the<Loading>(), &Loading::curtainOpened, this, &Walkthrough::enterScene);
    connect(&the<RealtimeServerManager>(), &RealtimeServerManager::connectionLost, this,
        [this] { m_sentBy = States::EndOfTutorial; }); // nothing was refused, so the same way is shown again
    connect(&the<Account>(), &Account::nameChanged, this, [this] {
        if (state() == States::SetName) complete(States::FindMatch);
    });
    connect(the<Match>().turn(), &PlayerController::diceFly, this, [this] {
        if (state() != States::FindMatch) return;
        complete(States::PlayerGames);
        m_inScene = showBackButton();
    });
}

MainTutorialManager::NewMainTutorialStates Walkthrough::state() const
{
    return the<MainTutorialManager>().currentTutorialState();
}

void Walkthrough::moveOn(States next)
{
    m_sentBy = States::EndOfTutorial; // a next player may log in
    the<MainTutorialManager>().changeState(next);
    if (next != States::EndOfTutorial) return;
    report(next);
    the<MenuCarousel>().refresh(); // now it may have offers
}

void Walkthrough::complete(States next)
{
    report(state());
    moveOn(next);
}

void Walkthrough::report(States completed)
{
    the<Analytics>().tutorial8Compeleted(nameOf(completed));
}

Routine Walkthrough::point(TutorialStep step)
{
    co_await ended(the<TutorialDialog>().startDialog(step));
}

// ---- in the menu

Routine Walkthrough::processStates()
{
    for (;;) {
        switch (state()) {
        case States::Events:
            co_await focusEvents();
            break;
        case States::SetName:
            the<DialogManager>().spawn<SetNameDialog>(); // which closes when the player has a name
            break;
        case States::FindMatch:
        case States::PlayerGames:
            co_await until([this] { return the<UserGameData>().isKnown(); });
            co_await the<ArrivalSteps>().untilFree();
            co_await (state() == States::FindMatch ? findMatch() : playerGames());
            break;
        default:
            co_return;
        }
        co_await the<ArrivalSteps>().untilFree();
    }
}

/** To the dice world. Who comes back without having played there can't, or won't. */
Routine Walkthrough::focusEvents()
{
    if (m_sentBy != States::Events) {
        co_await point({ .text = "new_tutorial_35", .control = "events" });
        the<MenuUIManager>().hideHint(); // the character explains the page
        the<TournamentsPageController>().setRankingType(int(TournamentRankingType::SumScore));
        co_await point({ .text = "new_tutorial_38", .control = "eventsPage > DiceWorld" });
        m_sentBy = States::Events; // even if that scene can't open
        co_await the<ArrivalSteps>().untilFree();
    }
    moveOn(States::SetName);
}

/** Who is back without a turn played gets no game now, or has it already: the program may have ended in the match. */
Routine Walkthrough::findMatch()
{
    const bool hasGame = std::ranges::any_of(the<RunningGames>().cards(),
        [](const UserGameItem& game) { return game.order == GameCardOrder::Online && game.state != "view"; });
    if (m_sentBy != States::FindMatch && !hasGame) {
        the<MenuUIManager>().scrollTo(MenuUIManager::Home); // whom the events led nowhere is still there
        co_await point({ .text = "new_tutorial_32", .control = "newGame" });
        co_await point({ .control = "playGame > playOnline" });
        m_sentBy = States::FindMatch;
        co_await the<ArrivalSteps>().untilFree();
    }
    moveOn(States::PlayerGames);
}

Routine Walkthrough::playerGames()
{
    if (the<RunningGames>().cards().empty()) co_return moveOn(States::EndOfTutorial);
    co_await point({ .text = "new_tutorial_34",
        .button = "new_tutorial_db_fine_lets_go",
        .light = "games > game",
        .hands = { "games > game" } });
    complete(States::EndOfTutorial);
}

// ---- where the menu has led

void Walkthrough::enterScene()
{
    const QString& scene = the<Loading>().sceneName();
    if (scene == "DiceWorld" && state() == States::Events) m_inScene = diceWorldPlayButtonFocus();
    if (scene != GameStateManager::sceneName) return;
    if (state() == States::PlayerGames) complete(States::EndOfTutorial); // through the list of games that this is about
    if (state() == States::Events) complete(States::SetName); // the level could be played after all
}

/** A newcomer sees all masters first. */
Routine Walkthrough::diceWorldPlayButtonFocus()
{
    co_await until([this] { return !the<InputBlocker>().blocked(); });
    const auto end = the<TutorialDialog>().startDialog({ .control = "playLevel" });
    if (co_await end == TutorialDialog::Tapped) complete(States::SetName); // or there is no level to play now
}

Routine Walkthrough::showBackButton()
{
    co_await seconds(watchTheDice);
    co_await point({ .text = "new_tutorial_33", .mood = TutorialStep::Normal, .control = "match > back", .veil = 0.4 });
}
