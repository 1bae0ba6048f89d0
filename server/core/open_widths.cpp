#include "open_widths.h"

#include "wire/fields.h"

#include <QSet>

/** "KEY", or "MESSAGE.KEY" where other messages agree on it. */
static const QSet<QString> openWidths {
    "free_item_last_collected", "free_ticket_last_collected", "battle_pass_tier_id", "diceWorldAlbumTimer", //
    "CLUB_User_Name_Changed.user_id", "CLUB_User_Avatar_Changed.user_id", "CLUB_PremiumBattlePass_Changed.user_id", //
    "chest1", "chest2", "chest3", "base_exp", "exp_chance", "gem1_chance", "gem1_count", "gem2_chance", "gem2_count",
    "gem3_chance", "gem3_count", "token_chance", "token_count", "prize_road_ticket_chance", "prize_road_ticket_count",
    "dice_world_ticket_chance", "dice_world_ticket_count", "realtime_ticket_chance", "realtime_ticket_count", //
    "left_games", "total_games", "total_score", "total_tournaments", "game_average", "games_played", "Stats.tournaments",
    "Stats.three", "Stats.four", "Stats.full_house", "Stats.small_straight", "Stats.large_straight", "Stats.quorvo", //
};

ServerObjectMap OpenWidths::vary(const QString& message, ServerObjectMap keys)
{
    for (const QString& key : keys.keys()) {
        const bool isOpen = openWidths.contains(key) || openWidths.contains(message + '.' + key);
        const auto number = isOpen ? read<qint64>(keys.record(), key) : std::nullopt;
        keys.put(key, number ? inAnyWidth(*number) : vary(message, *keys.find(key)));
    }
    return keys;
}

ServerValue OpenWidths::vary(const QString& message, const ServerValue& value)
{
    if (const auto* map = std::get_if<ServerObjectMap>(&value)) return vary(message, *map);
    const auto* array = std::get_if<ServerObjectArray>(&value);
    if (!array) return value;
    ServerObjectArray varied;
    for (int i = 0; i < array->size(); ++i)
        varied.add(vary(message, *array->find(i)));
    return varied;
}

ServerValue OpenWidths::inAnyWidth(qint64 number)
{
    const int width = m_turns.bounded(3);
    if (width == 0 && std::in_range<qint32>(number)) return qint32(number);
    return width == 1 ? ServerValue(double(number)) : ServerValue(number);
}
