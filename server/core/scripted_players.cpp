#include "scripted_players.h"

#include "server.h"

#include <algorithm>

static std::vector<ScriptedPlayer> castPlayers()
{
    std::vector<ScriptedPlayer> players {
        { 51, "Mira", R"({"F":0,"E":4,"M":1,"H":6,"A":0})", 1, 40, 0 },
        { 52, "Kian", R"({"F":3,"E":3,"M":0,"H":2,"A":0})", 2, 130, 0.2 },
        { 53, "Deniz", R"({"F":4,"E":0,"M":2,"H":4,"A":0})", 3, 420, 0.4 },
        { 54, "Salma", R"({"F":2,"E":1,"M":0,"H":3,"A":0})", 1, 800, 0.6 },
        { 55, "Oscar", R"({"F":1,"E":0,"M":0,"H":12,"A":3})", 4, 1900, 0.8 },
        { 56, "Parisa", R"({"F":1,"E":5,"M":0,"H":8,"A":2})", 3, 4200, 1 },
    };

    // The crowd, from beginners to masters. Its ids leave room for the people who follow the first six in a file.
    const QStringList names
        = QStringLiteral("Ada Emre نیلوفر Jonas ليلى Zeynep Theo آرش Nora يوسف Çağla Felix شیرین Ines "
                         "Burak مريم Hugo بهرام Elif Clara طارق Mateo مهسا Kerem Freya نور Luca کاوه "
                         "Selin Iris سامي Anton رویا Özge Maya كريم Ravi سهراب Mert Lena هدى Noah ترانه Aylin")
              .split(' ');
    const QStringList men
        = QStringLiteral("Emre Jonas Theo آرش يوسف Felix Burak Hugo بهرام طارق Mateo Kerem Luca کاوه سامي Anton كريم Ravi "
                         "سهراب Mert Noah")
              .split(' ');
    // What of the avatar's parts suits whom: a beard goes with no headscarf.
    constexpr int hair[][7] { { 1, 3, 5, 6, 8, 9, 13 }, { 0, 2, 4, 7, 10, 11, 12 } };
    constexpr int accessories[][5] { { 8, 1, 2, 6, 7 }, { 3, 1, 4, 2, 7 } };
    for (int i = 0; i < names.size(); ++i) {
        const bool isMan = men.contains(names[i]);
        const QString avatar = QStringLiteral(R"({"F":%1,"E":%2,"M":%3,"H":%4,"A":%5})")
                                   .arg(i % 7)
                                   .arg(i / 2 % 7)
                                   .arg(i / 3 % 7)
                                   .arg(hair[isMan][i * 3 % 7])
                                   .arg(i % 3 ? 0 : accessories[isMan][i / 3 % 5]);
        players.push_back({ 1001 + i, names[i], avatar, 1 + i % 4, 60 + 9 * i * i, i / (names.size() - 1.0) });
    }
    return players;
}

const std::vector<ScriptedPlayer>& ScriptedPlayer::all()
{
    static const std::vector<ScriptedPlayer> players = castPlayers();
    return players;
}

const ScriptedPlayer* ScriptedPlayer::find(int id)
{
    const auto found = std::ranges::find(all(), id, &ScriptedPlayer::id);
    return found == all().end() ? nullptr : &*found;
}

const ScriptedPlayer& ScriptedPlayer::any(QRandomGenerator& random)
{
    return all()[random.bounded(quint32(all().size()))];
}

std::vector<int> ScriptedPlayer::nearest(int exp)
{
    std::vector<ScriptedPlayer> players = all();
    std::ranges::stable_sort(players, {}, [&](const ScriptedPlayer& player) { return std::abs(player.exp - exp); });
    std::vector<int> ids;
    std::ranges::transform(players, std::back_inserter(ids), &ScriptedPlayer::id);
    return ids;
}

void ScriptedPlayer::enrol(Server& server)
{
    for (const ScriptedPlayer& player : all()) {
        const qint64 created = server.now() - (10 + player.exp / 40) * 86'400'000LL; // it took them time to get there
        const QSqlQuery made = server.store().run(
            "INSERT INTO accounts (id, name, avatar, dice_cover, created) VALUES (?, ?, ?, ?, ?) ON CONFLICT DO NOTHING",
            { player.id, player.name, player.avatar, player.diceCover, created });
        if (made.numRowsAffected() == 1) server.record(player.id).change("exp", player.exp);
    }
}
