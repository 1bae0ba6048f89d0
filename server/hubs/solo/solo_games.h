#pragma once

#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/tournaments/fake_tournament.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "solo_game.h"

/**
 * Puts the games that a new one is played against in order, the weakest first, and says who has played them: scripted
 * players whom the tournament's table doesn't show with less.
 */
void castRivals(auto& game, auto totalOf, Server& server)
{
    std::vector<ScriptedPlayer> players = ScriptedPlayer::all();
    if (game.isFake()) players.erase(players.begin(), players.begin() + FakeTournament::rivals);
    std::shuffle(players.begin(), players.end(), server.random());
    std::map<int, int> shown;
    if (const auto tournament = TournamentSchedule(server).find(game.tournamentId))
        for (const auto& [player, score] : TournamentField(server, *tournament).standings())
            shown[player] = score;

    std::ranges::sort(game.rivals, std::greater(), totalOf); // few may have played the best one
    for (auto& rival : game.rivals) {
        const auto canHavePlayed
            = [&](const ScriptedPlayer& it) { return !shown.contains(it.id) || shown[it.id] >= totalOf(rival); };
        auto player = std::ranges::find_if(players, canHavePlayed);
        if (player == players.end()) player = players.begin(); // there may be nobody with as much
        rival.player = player->id;
        players.erase(player);
    }
    std::ranges::reverse(game.rivals);
}

/**
 * Takes those whom the player's `total` has passed out of a game's `rivals`, but for the last, and tells of it in the reply.
 * The server reckons this for itself: what a request says of the rival's score proves nothing.
 */
void passRivals(auto& game, int total, auto totalOf, auto nextGoal, ServerObjectMap& reply)
{
    const auto isPassed = [&] { return total > totalOf(game.rivals.front()); };
    if (game.rivals.empty() || game.topped || !isPassed()) return;
    const int before = game.rivals.front().player;
    while (game.rivals.size() > 1 && isPassed())
        game.rivals.erase(game.rivals.begin());
    game.topped = isPassed();
    if (game.rivals.front().player != before) reply.put("next_goal", nextGoal());
    if (game.topped) reply.put("same_next_goal", true);
}

/**
 * A player's unfinished games of one kind: one in each tournament at most, and a free one. The last was opened last.
 *
 * The answers below find the game, hand it to an action, and keep what has become of it. A `Kind` is a `ServerSoloGame` with
 * the constants `key`, `kind` and `freeGameDataId`, and with `begin(player, server)`, which lays out its board.
 */
template <class Kind> struct SoloGames {
    static constexpr auto key = Kind::key;
    using Action = std::function<ServerObjectMap(PlayerRecord&, Kind&, const ServerObjectMap& request)>;

    int lastId = 0;
    std::vector<Kind> games;

    template <class Fields> void fields(Fields& field)
    {
        field("last_id", lastId);
        field("games", games);
    }

    /** The share of "current_games": those of tournaments under this name, the free one with "free_" before it. */
    static ServerObjectMap listUnfinished(PlayerRecord& player, const QString& name)
    {
        ServerObjectArray inTournaments, free;
        for (const Kind& game : player.load<SoloGames>().games)
            if (game.stillCounts(player.server()) && !game.isFake()) (game.isFree() ? free : inTournaments).add(game.card());
        return ServerObjectMap().put(name, inTournaments).put("free_" + name, free);
    }

    /** Goes on with the game in the request's tournament, or begins one. Without a tournament it is the free game. */
    static Handler::Answer opening(Action tell)
    {
        return [tell](Player& player, const ServerObjectMap& request) {
            PlayerRecord record(player);
            auto kept = record.load<SoloGames>();
            Kind game;
            game.gameDataId = Kind::freeGameDataId;
            if (request.has("tournament_id")) game.setTournament(request.get<qint32>("tournament_id"));
            const auto open = std::ranges::find(kept.games, game.tournamentId, &Kind::tournamentId);
            if (open != kept.games.end()) {
                game = *open;
            } else {
                if (const QString why = game.enter(record, Kind::kind, request); !why.isEmpty()) return refuse(why);
                game.id = ++kept.lastId;
                game.begin(record.id(), player.server());
            }
            std::erase_if(kept.games, [&](const Kind& it) { return it.id == game.id || !it.stillCounts(player.server()); });
            kept.games.push_back(game);
            record.save(kept);
            return tell(record, game, request).put("is_free", game.isFree());
        };
    }

    /** An action that is a member of the game. */
    static Action step(auto member)
    {
        return [member](PlayerRecord& player, Kind& game, const ServerObjectMap& request) {
            return (game.*member)(player, request);
        };
    }

    /** The same action, whose reply tells the round. */
    static Action withRound(Action action)
    {
        return [action](PlayerRecord& player, Kind& game, const ServerObjectMap& request) {
            ServerObjectMap reply = action(player, game, request);
            return reply.has("error") ? reply : reply.put("round", write(game.round));
        };
    }

    /** In the game that the request names, `withRound`. */
    static Handler::Answer inGame(Action action, const QString& idKey = "user_game_id")
    {
        return [action, idKey](Player& player, const ServerObjectMap& request) {
            return act(PlayerRecord(player), request.get<qint32>(idKey), withRound(action), request);
        };
    }

    /** For requests that name none. */
    static Handler::Answer inLastGame(Action action)
    {
        return [action](Player& player, const ServerObjectMap& request) {
            const std::vector<Kind> games = PlayerRecord(player).load<SoloGames>().games;
            return act(PlayerRecord(player), games.empty() ? -1 : games.back().id, action, request);
        };
    }

    /** "RollDice", "ExtraRollDice" and "ResetRound". */
    static Handler& addDice(Handler& handler)
    {
        handler.on("RollDice", inGame(step(&Kind::roll))).on("ExtraRollDice", inGame(step(&Kind::extraRoll)));
        return handler.on("ResetRound", inGame(step(&Kind::resetRound)));
    }

private:
    static ServerObjectMap act(PlayerRecord player, int id, const Action& action, const ServerObjectMap& request)
    {
        auto kept = player.load<SoloGames>();
        const auto game = std::ranges::find(kept.games, id, &Kind::id);
        if (game == kept.games.end()) return refuse("game_not_found");
        const ServerObjectMap reply = action(player, *game, request);
        if (game->isOver) kept.games.erase(game);
        player.save(kept);
        return reply;
    }
};
