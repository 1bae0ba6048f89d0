/*
 * Keeps the fixed cast of scripted players, finds one by id or picks one by chance, and gives them
 * accounts. The table lasts as long as the program, so pointers and references into it stay valid.
 */
#include "scripted_players.h"

#include "server/player_record.h"
#include "server/store.h"

#include <QRandomGenerator>
#include <algorithm>

static constexpr ScriptedPlayer players[] = {
    { 51, "Mira", R"({"F":0,"E":4,"M":1,"H":6,"A":0})", 1, 40, 0 },
    { 52, "Kian", R"({"F":3,"E":3,"M":0,"H":2,"A":0})", 2, 130, 0.2 },
    { 53, "Deniz", R"({"F":4,"E":0,"M":2,"H":4,"A":0})", 3, 420, 0.4 },
    { 54, "Salma", R"({"F":2,"E":1,"M":0,"H":3,"A":0})", 1, 800, 0.6 },
    { 55, "Oscar", R"({"F":1,"E":0,"M":0,"H":12,"A":3})", 4, 1900, 0.8 },
    { 56, "Parisa", R"({"F":1,"E":5,"M":0,"H":8,"A":2})", 3, 4200, 1 },
};

const ScriptedPlayer* ScriptedPlayer::find(int id)
{
    const auto* found = std::ranges::find(players, id, &ScriptedPlayer::id);
    return found == std::end(players) ? nullptr : found;
}

const ScriptedPlayer& ScriptedPlayer::any()
{
    // The bound is exclusive: six entries give an index from 0 to 5.
    return players[QRandomGenerator::global()->bounded(int(std::size(players)))];
}

void ScriptedPlayer::enrol(Store& store, qint64 now)
{
    for (const ScriptedPlayer& player : players) {
        const QSqlQuery made = store.run(
            "INSERT INTO accounts (id, name, avatar, dice_cover, created) VALUES (?, ?, ?, ?, ?) ON CONFLICT DO NOTHING",
            { player.id, player.name, player.avatar, player.diceCover, now });
        // A row is affected only when the account is new, so exp isn't added again at each start.
        if (made.numRowsAffected() == 1) PlayerRecord(store, player.id).change("exp", player.exp);
    }
}
