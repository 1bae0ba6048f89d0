/*
 * Sends the requests of a deck grid game and books what their replies earn. `playMatch` has terms
 * of its own, while the steps of a running game get theirs from `deckStep`. A play that finishes
 * the game and an exit both lead to `bookMatchEnd`, through the handler given to their command.
 * The commands are static locals, built at the first call and used again after that, so nothing
 * that differs between calls may go into them: it belongs in the keys or the price.
 */
#include "deck_grid_request_handler.h"

#include "data/resource_holdings.h"
#include "data/reward_conversion.h"
#include "engine/game.h"
#include "match/match_end.h"

// These terms have no command name yet; `deckStep` starts from them, then sets the name and
// replaces the error prefix.
CommandTerms DeckGridRequestHandler::diceTerms()
{
    return { .handler = "DeckGridGameHandler", .underHandler = true, .errorPrefix = "DECK_" };
}

/** A step of a running game. One that is lost is told by the game, which knows the way on. */
static CommandTerms deckStep(const QString& name, const QString& errorPrefix, Wait wait = Wait::Block)
{
    CommandTerms terms = DeckGridRequestHandler::diceTerms();
    terms.name = name;
    terms.test = ErrorTest::ErrorPresent;
    terms.errorPrefix = errorPrefix;
    terms.wait = wait;
    terms.tellsLoss = false;
    terms.pays = true;
    return terms;
}

static void bookDeckPlay(Game& game, const DeckGridRoundPlayed& played, const ServerObjectMap&)
{
    // A round in the middle of a game books nothing; the rewards count only with the reply that
    // says the game is finished.
    if (played.finished) bookMatchEnd(game, toChanges(game, played.finish.rewards), played.finish.piggy);
}

static void bookDeckExit(Game& game, const DeckGridExit& exit, const ServerObjectMap&)
{
    // Leaving ends the game in any case, so there is no `finished` to ask for.
    bookMatchEnd(game, toChanges(game, exit.finish.rewards), exit.finish.piggy);
}

static ServerObjectMap inTournament(std::optional<int> tournamentId)
{
    // Without a tournament the key is left out altogether, not sent with an empty value.
    return tournamentId ? ServerObjectMap().put("tournament_id", *tournamentId) : ServerObjectMap();
}

// Adds to the keys it is given, so a caller can put its own before or after. The rival's score
// isn't among them: both callers add it themselves.
static ServerObjectMap withPlay(ServerObjectMap keys, const DeckGridRequestHandler::Play& play)
{
    return keys.put("deck_index", play.deckIndex).put("index", play.index).put("score", play.score);
}

Outcome<Answer<DeckGridStart>> DeckGridRequestHandler::playMatch(std::optional<int> tournamentId, const Price& price)
{
    static const Command<DeckGridStart> command { {
        .handler = "DeckGridGameHandler",
        .name = "DECK_PlayMatch",
        .underHandler = true,
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .pays = true,
    } };
    // The price goes to `ask` beside the keys and isn't one of them.
    return ask(m_game, command, inTournament(tournamentId), price);
}

Outcome<Answer<DeckGridRoundPlayed>> DeckGridRequestHandler::playRound(int userGameId, const Play& play)
{
    static const Command<DeckGridRoundPlayed> command { deckStep("PlayRound", "DECK_PlayRound_error:"), bookDeckPlay };
    // The game is named by its id here, which `roundPlayed` doesn't send; that one sends the roll
    // instead. Both book their reply in the same way.
    auto keys = withPlay(ServerObjectMap().put("user_game_id", userGameId), play);
    return ask(m_game, command, keys.put("current_opp_score", play.currentOppScore));
}

Outcome<Answer<>> DeckGridRequestHandler::revive(int gems)
{
    static const Command<> command { deckStep("DECK_Revive", "DECK_Revive_error:", Wait::Indicator) };
    // There are no keys to send: the gems are given as the price, a holding with its amount.
    return ask(m_game, command, {}, { m_game.the<UserResourceManager>().gem, gems });
}

Outcome<Answer<DeckGridExit>> DeckGridRequestHandler::exitGame(bool isSurrender)
{
    // Like a revival, this waits with `Wait::Indicator`, where the other steps keep the default,
    // `Wait::Block`.
    static const Command<DeckGridExit> command { deckStep("DECK_ExitGame", "DECK_Exit_error:", Wait::Indicator),
        bookDeckExit };
    return ask(m_game, command, ServerObjectMap().put("client_surrendered", isSurrender));
}

Outcome<Answer<RoundDataSync>> DeckGridRequestHandler::syncRoundData(const RoundData& roundData)
{
    static const Command<RoundDataSync> command { deckStep("DECK_SyncRoundData", "DECK_SyncRoundData_error:") };
    // The round is wrapped into a map of its own under one key, so its fields can't clash with
    // others.
    return ask(m_game, command, ServerObjectMap().put("round_data", roundData.wrapToServerObject()));
}

Outcome<Answer<DeckGridRoundPlayed>> DeckGridRequestHandler::roundPlayed(const Play& play, const QString& roll)
{
    static const Command<DeckGridRoundPlayed> command { deckStep("DECK_RoundPlayed", "DECK_RoundPlayed_error:"),
        bookDeckPlay };
    // The play's keys start from an empty map, as there is no game id to go before them.
    return ask(m_game, command, withPlay({}, play).put("roll", roll).put("current_opp_score", play.currentOppScore));
}

Outcome<Answer<>> DeckGridRequestHandler::extraRoll(std::optional<int> tournamentId)
{
    static const Command<> command { deckStep("DECK_ExtraRoll", "DECK_ExtraRoll_error:") };
    // The answer has no record, so the caller learns only how the request went. The same holds for
    // `restartRound`.
    return ask(m_game, command, inTournament(tournamentId));
}

Outcome<Answer<>> DeckGridRequestHandler::restartRound(std::optional<int> tournamentId)
{
    static const Command<> command { deckStep("DECK_RestartRound", "DECK_RestartRound_error:") };
    return ask(m_game, command, inTournament(tournamentId));
}
