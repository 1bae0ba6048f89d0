#include "game_store.h"

#include "server/core/server_log.h"
#include "server/core/store.h"
#include "wire/json.h"

#include <QJsonDocument>
#include <QVariant>

static QString toText(const OnlineGame& game)
{
    return QJsonDocument(toJson(write(game))).toJson(QJsonDocument::Compact);
}

static std::vector<OnlineGame> readGames(QSqlQuery rows)
{
    std::vector<OnlineGame> games;
    while (rows.next()) {
        const ServerObjectMap record = fromJson(QJsonDocument::fromJson(rows.value(1).toByteArray()).object());
        if (const auto game = read<OnlineGame>(record)) {
            games.push_back(*game);
            games.back().id = rows.value(0).toInt();
        } else {
            qCWarning(serverLog) << "Can't read game" << rows.value(0).toInt() << record.error();
        }
    }
    return games;
}

GameStore::GameStore(Store& store)
    : m_store(store)
{
}

void GameStore::add(OnlineGame& game)
{
    game.id = m_store
                  .run("INSERT INTO online_games (user1, user2, game) VALUES (?, ?, ?)",
                      { game.first.player, game.second.player, toText(game) })
                  .lastInsertId()
                  .toInt();
}

void GameStore::save(const OnlineGame& game)
{
    m_store.run("UPDATE online_games SET user1 = ?, user2 = ?, game = ? WHERE id = ?",
        { game.first.player, game.second.player, toText(game), game.id });
}

void GameStore::remove(const OnlineGame& game)
{
    m_store.run("DELETE FROM online_games WHERE id = ?", { game.id });
}

std::optional<OnlineGame> GameStore::find(int id) const
{
    const auto found = readGames(m_store.run("SELECT id, game FROM online_games WHERE id = ?", { id }));
    return found.empty() ? std::nullopt : std::optional(found.front());
}

std::vector<OnlineGame> GameStore::all() const
{
    return readGames(m_store.run("SELECT id, game FROM online_games"));
}

std::vector<OnlineGame> GameStore::of(int player) const
{
    return readGames(m_store.run("SELECT id, game FROM online_games WHERE ? IN (user1, user2) ORDER BY id", { player }));
}
