/*
 * Ties each type of reward to its title in the catalogue and to its picture, and finds the entry
 * from either side. The results point into a constant table, so they stay valid and nobody frees
 * them. Null means that there is no entry, which is so for single parts of an avatar and whole
 * ones.
 */
#include "reward_kind.h"

// The second value is the number of a chest and 0 for all else; a false at the end marks what is
// no holding.
static constexpr RewardKind kinds[] = {
    { RewardType::gem, 0, "gem", "gem" },
    { RewardType::exp, 0, "exp", "experience" },
    { RewardType::dice_token, 0, "diceToken", "token_dice" },
    { RewardType::ticket, 0, "ticket", "ticket" },
    { RewardType::golden_ticket, 0, "goldenTicket", "ticket_golden" },
    { RewardType::PrizeRoadTicket, 0, "prizeRoadTicket", "ticket_road" },
    { RewardType::DiceWorldTicket, 0, "diceWorldTicket", "ticket_world" },
    { RewardType::RealtimeTicket, 0, "RealtimeTicket", "ticket_duel", false },
    { RewardType::VelmoraCoin, 0, "velmoraCoin", "coin" },
    { RewardType::snakeAndLadderToken, 0, "snakeAndLadderToken", "token_snake" },
    { RewardType::raceToken, 0, "raceToken", "token_race" },
    { RewardType::BattlePassCurrency, 0, "BattlePassCurrency", "token_pass", false },
    { RewardType::winProgressionCurrency, 0, "winProgressionCurrency", "token_win", false },
    { RewardType::chest, 1, "silverChest", "chest_silver" },
    { RewardType::chest, 2, "goldChest", "chest_gold" },
    { RewardType::chest, 3, "rubyChest", "chest_ruby" },
    { RewardType::wheel, 0, "", "wheel" },
    { RewardType::DiceCover, 0, "diceCover", "" },
    { RewardType::DiceMaster, 0, "diceMaster", "" },
    { RewardType::physical, 0, "physical", "" },
};

const RewardKind* RewardKind::of(const QString& title)
{
    // The empty title of the wheel matches no name, not even an empty one.
    for (const RewardKind& kind : kinds)
        if (title == QLatin1String(kind.title) && !title.isEmpty()) return &kind;
    return nullptr;
}

const RewardKind* RewardKind::of(RewardType type, int id)
{
    for (const RewardKind& kind : kinds)
        if (kind.type == type && (!kind.chest || kind.chest == id)) return &kind;
    return nullptr;
}
