#pragma once

#include <QObject>

namespace RewardTypes {
Q_NAMESPACE

/** What an older reward record grants. The names are the texts that the server sends. */
enum class RewardType {
    none = -1,
    gem = 0,
    exp = 1,
    dice_token = 2,
    Accessory = 3,
    PrizeRoadTicket = 4,
    DiceCover = 5,
    chest = 6,
    DiceWorldTicket = 7,
    DiceMaster = 8,
    wheel = 9,
    RealtimeTicket = 10,
    physical = 11,
    BattlePassCurrency = 12,
    golden_ticket = 13,
    Complete = 14,
    VelmoraCoin = 15,
    snakeAndLadderToken = 16,
    tournamentTicket = 17,
    ticket = tournamentTicket, // the server uses both names
    winProgressionCurrency = 18,
    raceToken = 19,
};
Q_ENUM_NS(RewardType)

}
using RewardTypes::RewardType;
