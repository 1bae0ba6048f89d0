/*
 * Repeats walks on a server that leaves out every key listed as optional, to show that the game
 * manages without them. takeWithout() hooks into the server's outgoing messages, strips them with
 * without(), takes the steps and then looks through the log for complaints. addWalks() registers
 * the start under a name of its own and several known walks a second time with ".least" added.
 */
#include "chat/club_status.h"
#include "menu/menu_ui_manager.h"
#include "support/log_ear.h"
#include "support/walk.h"

#include <QHash>

// The local server always sends everything. Another one may leave these keys out, by message, wherever in it they stand.
using Keys = QHash<QString, QStringList>;

// By the message's name. A key is taken out at any depth, so one that is optional in one place but
// needed in another place of the same message can't be listed.
static const Keys optionalAtTheStart {
    { "UserData",
        { "user_settings", "user_resources", "free_item_last_collected", "free_ticket_last_collected", "new_tournaments",
            "snake_and_ladder", "user_calendar_data", "calendar_rewards", "physical_games", "fake_tournament",
            "deck_grid_games", "realtimeGameTables", "free_physical_games", "free_deck_grid_games", "freeRealtimeGameTables",
            "clan_data", "has_golden_avatar", "giftGrabStatus", "reload_token", "user_token", "piggy_data", "journey",
            "features", "velmora_account", "wheel_rewards", "label", "meta", "score_threshold" } },
    { "HomeData",
        { "reload_token", "user_settings", "current_games", "battle_pass", "win_progression", "race_data",
            "user_battle_pass_rewards", "user_battle_pass", "user_journey", "userDailyMissionCurrentStatus",
            "userChatStickers", "userPiggyData", "clubStatus", "should_show_ad_banners" } },
};

static const Keys optionalInGames {
    { "NORMAL_FindMatch", { "opponent", "currency_rule_indexes", "last_roll" } },
    { "NORMAL_ResumeGame", { "opponent", "currency_rule_indexes", "last_roll" } },
    { "NORMAL_FinishGame", { "error", "battle_pass_reward", "piggy_current" } },
    { "PHT_PlayMatch", { "currency_rule_indexes" } },
    { "DECK_PlayMatch", { "currency_rule_indexes" } },
    { "PlayTournamentLevel", { "currency_rule_indexes", "last_roll" } },
    { "RoundPlayedTournament",
        { "battle_pass_reward", "piggy_current", "bubble_pop_result", "bubble_pop_result_ai", "ai_extra_quorvo" } },
    { "GetTournament", { "levelPrize", "diceWorldAlbum", "diceWorldMasters", "stagePrize" } },
    { "PlayRound", { "error", "battle_pass_reward", "piggy_current", "same_next_goal" } },
    { "UserGame", { "currency_rule_indexes" } },
    { "RivalRoundPlayed", { "bubble_pop_result" } },
    { "GameFinished", { "rewards", "piggyRewards", "battle_pass_reward" } },
    { "General", { "clan", "clan_logo", "last_login", "created" } },
    { "NORMAL_GetLeaderboard", { "error", "lb_active_booster_id" } },
    { "TOUR_GetLeaderboard", { "has_active_game" } },
    { "CollectUserReward", { "title" } },
    { "GG_GetSettings", { "userStatus", "revive_cost" } },
    { "CLAN_Create", { "error", "description" } },
    { "CLAN_Edit", { "error" } },
    { "CLAN_AcceptJoinRequest", { "error" } },
    { "CLAN_Promote", { "error" } },
    { "CLAN_Kick", { "error" } },
    { "CLAN_GetMembers", { "clan_rank" } },
    { "CLAN_ChatHistory", { "score" } },
    { "CLAN_SendChatMessage", { "error" } },
    { "CollectWinProgress", { "error", "claimedRewards" } },
};

static ServerValue without(const QStringList& keys, const ServerValue& value)
{
    // Lists have no keys of their own, but the maps in them do. Their length and order stay as
    // they are.
    if (const auto* list = std::get_if<ServerObjectArray>(&value)) {
        ServerObjectArray rest;
        for (int index = 0; index < list->size(); ++index)
            rest.add(without(keys, *list->find(index)));
        return rest;
    }
    const auto* map = std::get_if<ServerObjectMap>(&value);
    // Numbers, texts and the like end the recursion.
    if (!map) return value;
    ServerObjectMap rest;
    // A key that is listed goes with all that is below it. Without "title", a map of "title" and
    // "rewards", whose entries have a title and an amount, keeps "rewards" with nothing but
    // amounts.
    for (const QString& key : map->keys())
        if (!keys.contains(key)) rest.put(key, without(keys, *map->find(key)));
    return rest;
}

/** Takes a walk on a server that sends no more than it must, all of which the game has to understand. */
static void takeWithout(const Keys& optional, Walk& walk, const std::function<void(Walk&)>& steps)
{
    // Made before the steps, as it has to hear what is logged during them.
    const LogEar log;
    // The server keeps this function and with it a reference to the table, which therefore has to
    // outlive the walk. Both tables are static.
    walk.server().situations.damage = [&optional](const QString& name, const ServerObjectMap& message) {
        // Read before anything is removed, since "error" is itself among the optional keys. "none"
        // is no refusal, so that such a message is stripped like others.
        const auto error = message.record().get<QString>("error");
        if (!error.isEmpty() && error != "none") return message; // a refusal has to say why
        // A message without an entry in the table has an empty list and goes out unchanged. A map
        // stays a map, so the get can't fail.
        return std::get<ServerObjectMap>(without(optional.value(name), message));
    };
    steps(walk);
    // The steps may succeed even though a reply was not understood; the log would still tell of
    // it.
    QCOMPARE(log.heardOf({ "Reply step", "service_exception" }), QStringList());
}

static void lookAround(Walk& walk)
{
    walk.start();
    for (const auto& [name, tab] : enumNames<MenuUIManager::MenuTab>()) {
        walk.the<MenuUIManager>().scrollTo(tab);
        // Gives each tab time to arrive and to show itself with the data it has.
        walk.pass(2);
    }
    walk.the<MenuUIManager>().scrollTo(MenuUIManager::Home);
    walk.see("newGame");
    // The "clubStatus" of HomeData was left out, and still the club has to be on.
    QVERIFY(walk.the<ClubStatus>().isOn);
}

static bool addWalks()
{
    KnownWalk::add("start.least", [](Walk& walk) { takeWithout(optionalAtTheStart, walk, lookAround); });
    // Each name is a file and a walk in it. Only the part after the slash is used for the new one,
    // as in "aFreeDuelCostsNothing.least".
    for (const char* name :
        { "online_walk/aMatchIsPlayedToItsRewards", "ladder_walk/aLadderGameClimbsPastRivalsAndUpTheRankingToAPrize",
            "deckgrid_walk/aFreeDeckGridIsResumedAndWon", "road_walk/aRoadLevelOutlivesARestartAndItsPrizeCountsOnce",
            "duel_walk/aFreeDuelCostsNothing", "giftgrab_walk/aGoldenRoundIsBoughtRevivedAndWon",
            "wintrack_walk/winsFillTheTrackAndItsGoalPaysOnce", "clans_walk/twoGamesFoundJoinChatPlayAndPart" })
        KnownWalk::add(QString(name).section('/', 1) + ".least", [name = QString(name)](Walk& walk) {
            // Looked up when the walk is taken, not when it is added: walks are added while
            // statics are initialised, in no fixed order between files, so the original may not be
            // there yet.
            const auto known = std::ranges::find_if(
                KnownWalk::all(), [&](const KnownWalk& it) { return it.file + '/' + it.name == name; });
            // A walk that was renamed is reported here by the name that is no longer found.
            walk.check(known != KnownWalk::all().end(), "No walk is called " + name);
            takeWithout(optionalInGames, walk, known->steps);
        });
    return true;
}
// The value is of no interest; initialising it is what runs addWalks() before the tests begin.
static const bool areKnown = addWalks();
