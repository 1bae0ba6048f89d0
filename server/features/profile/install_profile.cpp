#include "install_profile.h"

#include "rules/scoring.h"
#include "server/core/events.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"

namespace {

struct PlayedGames {
    static constexpr auto key = "statistics";
    static constexpr int hands = 6; ///< from three of a kind to five of a kind

    int games = 0, left = 0, score = 0;
    qint64 since = 0; ///< the end of the first game
    std::vector<qint32> tried = std::vector<qint32>(hands), made = std::vector<qint32>(hands);
    int ladderGames = 0, windowGames = 0;
    int leagues = 0, ladders = 0, windows = 0; ///< the tournaments taken part in

    template <class Fields> void fields(Fields& field)
    {
        field("games", games);
        field("left", left);
        field("score", score);
        field("since", since);
        field("tried", tried);
        field("made", made);
        field("ladder_games", ladderGames);
        field("window_games", windowGames);
        field("leagues", leagues);
        field("ladders", ladders);
        field("windows", windows);
    }
};

}

/** A scripted player has played long before anybody meets it: its experience tells how much, and its care how well. */
static PlayedGames gamesBefore(const ScriptedPlayer& player, qint64 now)
{
    constexpr int expOfAGame = 15, gamesADay = 3;
    PlayedGames played;
    played.games = player.exp / expOfAGame + 1;
    played.left = played.games / (8 + int(30 * player.care));
    played.score = played.games * int(150 + 70 * player.care);
    played.since = now - played.games / gamesADay * 86'400'000LL;
    played.tried.assign(PlayedGames::hands, played.games);
    const double odds[PlayedGames::hands] { 0.9, 0.35, 0.6, 0.85, 0.45, 0.2 }; // of those who take care
    for (size_t hand = 0; hand < played.made.size(); ++hand)
        played.made[hand] = int(played.games * odds[hand] * (0.5 + player.care / 2));
    played.ladderGames = played.games / 4;
    played.windowGames = played.games / 6;
    played.leagues = played.games / 20;
    played.ladders = played.ladderGames / 5;
    played.windows = played.windowGames / 5;
    return played;
}

static PlayedGames gamesOf(const PlayerRecord& player)
{
    const auto played = player.load<PlayedGames>();
    const ScriptedPlayer* scripted = played.since ? nullptr : ScriptedPlayer::find(player.id());
    return scripted ? gamesBefore(*scripted, player.server().now()) : played;
}

static void countTurn(PlayerRecord player, const TurnPlayed& turn)
{
    const int hand = turn.rule - int(Rules::ThreeOfAKind);
    if (turn.kind != GameKind::Online || hand < 0 || hand >= PlayedGames::hands) return;
    auto played = gamesOf(player);
    ++played.tried.at(size_t(hand));
    played.made.at(size_t(hand)) += turn.score > 0;
    player.save(played);
}

static void countGame(PlayerRecord player, GameKind kind, int score, bool left)
{
    auto played = gamesOf(player);
    played.ladderGames += kind == GameKind::Ladder;
    played.windowGames += kind == GameKind::DeckGrid;
    if (kind == GameKind::Online) {
        if (played.games++ == 0) played.since = player.server().now();
        played.left += left;
        played.score += score;
    }
    player.save(played);
}

static void countTournament(PlayerRecord player, GameKind kind)
{
    auto played = gamesOf(player);
    played.leagues += kind == GameKind::Online;
    played.ladders += kind == GameKind::Ladder;
    played.windows += kind == GameKind::DeckGrid;
    player.save(played);
}

static ServerObjectMap stats(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const PlayedGames played = gamesOf(server.record(request.get<qint32>("user_id"))); // anybody's
    const int days = int((server.now() - played.since) / 86'400'000) + 1;

    ServerObjectMap rules;
    for (size_t hand = 0;
        const char* name : { "three", "four", "full_house", "small_straight", "large_straight", "quorvo" }) {
        rules.put(name, 100 * played.made.at(hand) / std::max(1, played.tried.at(hand)));
        ++hand;
    }
    const auto tournament
        = [](int joined, int games) { return ServerObjectMap().put("tournaments", joined).put("games_played", games); };
    return ServerObjectMap()
        .put("rules", rules)
        .put("online_games",
            ServerObjectMap()
                .put("left_games", played.left)
                .put("total_score", played.score)
                .put("total_games", played.games)
                .put("total_tournaments", played.leagues)
                .put("game_average", played.games / days))
        .put("prize_ladder", tournament(played.ladders, played.ladderGames))
        .put("prize_window", tournament(played.windows, played.windowGames));
}

void installProfile(Server& server)
{
    server.handler("Statistics").on("Stats", stats);
    server.on<TournamentJoined>([&server](TournamentJoined& it) { countTournament(server.record(it.player), it.kind); });
    server.on<TurnPlayed>([&server](TurnPlayed& turn) { countTurn(server.record(turn.player), turn); });
    server.on<GameFinished>([&server](GameFinished& game) {
        if (ScriptedPlayer::find(game.player)) return;
        countGame(server.record(game.player), game.kind, game.score, !game.playedOut && game.result == "lose");
        if (ScriptedPlayer::find(game.opponent))
            countGame(server.record(game.opponent), game.kind, game.opponentScore, false);
    });
}
