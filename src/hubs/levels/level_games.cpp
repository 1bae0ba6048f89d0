#include "level_games.h"

#include "data/local_notifications.h"
#include "data/resource_holdings.h"
#include "engine/registry.h"
#include "link/analytics.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "tournaments/tournament_games.h"

namespace {

struct LevelStart {
    enum Ticket { Free = 1, PaidTicket, PaidGem };

    TournamentType type = TournamentType::None;
    ServerObjectMap record;
    int level = 0;
    int ticket = 0;
    bool newGame = true; ///< a rematch always is

    template <class Fields> void fields(Fields& field)
    {
        field(required("tournamentID"), type);
        field(required("game"), record);
        field("ticket", ticket);
        field("newGame", newGame);
        level = read<int>(record, "level").value_or(0);
    }
};

}

template <bool isRematch> static void bookLevelEntrance(Game& game, const LevelStart& start, const ServerObjectMap&)
{
    const LevelMode mode = LevelMode::of(game, start.type);
    game.the<LocalNotificationManager>().cancelTournamentLocalNotification(mode.type); // of a level before this one
    if (!start.newGame) return mode.report(game, "Countinue");

    const QString how = isRematch ? "Rematch:" : "Start:", again = isRematch ? "_Rematch" : "";
    const QString item = "Level_" + QString::number(start.level);
    mode.report(game, "Levels:Start:" + QString::number(start.level));
    if (start.ticket == LevelStart::Free) {
        mode.report(game, how + "Free");
    } else if (start.ticket == LevelStart::PaidTicket) {
        mode.report(game, how + "PaidTicket");
        mode.tickets->tryAddAmount(-1);
        game.the<Analytics>().sinkEvent(mode.currency, 1, mode.source, item + again);
    } else if (start.ticket == LevelStart::PaidGem) {
        mode.report(game, how + "PaidGem");
        game.the<UserResourceManager>().gem->tryAddAmount(-mode.terms.ticketPrice);
        game.the<Analytics>().sinkEvent(Currency::gem, mode.terms.ticketPrice, mode.source, item + "_Ticket" + again);
    }
}

static CommandTerms levelStartTerms(const QString& name, const QString& errorPrefix)
{
    return {
        .handler = "Tournament",
        .name = name,
        .errorPrefix = errorPrefix,
        .expected = { "not enough gem" },
        .sendsUserId = true,
        .pays = true,
    };
}

static const Command<LevelStart> playTournamentLevel {
    levelStartTerms("PlayTournamentLevel", "play_tournament_error:"),
    bookLevelEntrance<false>,
};
static const Command<LevelStart> rematchTournamentLevel {
    levelStartTerms("RematchTournamentLevel", "rematch_tournament_error:"),
    bookLevelEntrance<true>,
};

void LevelGames::addKind(GameType type, Kind kind)
{
    if (!m_kinds.emplace(type, std::move(kind)).second) registeredTwice("kind of level", nameOf(type));
    // Levels have tickets of their own, of which the next comes by itself
    the<TournamentGames>().addPrice(
        type, [](const TournamentData& it) { return EntrancePrice { .freePeriod = it.freeEntranceTime }; });
}

void LevelGames::playTournament(TournamentType type, bool rematch, const QString& backScene)
{
    m_backScene = backScene;
    the<GameStateManager>().enter([this, type, rematch] { return requestTournamentGame(type, rematch); });
}

void LevelGames::refresh(TournamentType type)
{
    the<GameStateManager>().refresh([this, type] { return requestTournamentGame(type, false); });
}

Routine LevelGames::requestTournamentGame(TournamentType type, bool rematch)
{
    const LevelMode mode = LevelMode::of(game(), type);
    const auto start = co_await ask(game(), rematch ? rematchTournamentLevel : playTournamentLevel, mode.keys());
    if (start.restarts) co_return;
    const auto kind = m_kinds.find(mode.gameData.gameType);
    const auto level = start && kind != m_kinds.end() ? kind->second(mode, start->record) : nullptr;
    if (!level) {
        the<GameStateManager>().leaveWith(start.refused() ? "no_gem" : "unexpected_error_occured", false, m_backScene);
        co_return;
    }
    level->opens = start->newGame;
    level->traits.backScene = m_backScene;
    the<Match>().show(level);
}

UserGameItem LevelGames::cardOf(const UserThresholdGame& level, const PlayerCard& opponent)
{
    const auto open = [this, type = TournamentType(level.tournamentId)] { playTournament(type, false, "Menu"); };
    return { .id = level.id, .opponent = opponent, .lastMove = level.lastPlayed, .open = open };
}

bool LevelGames::checkGems(const LevelMode& mode)
{
    const bool enough = the<UserResourceManager>().gem->covers(mode.terms.ticketPrice);
    if (!enough) the<GameStateManager>().offerGems();
    return enough;
}
