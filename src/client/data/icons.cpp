#include "icons.h"

#include <QHash>

QString getIcon(const QString& name)
{
    static const QHash<QString, QString> icons {
        { "dice_token", "token_dice" },
        { "exp", "experience" },
        { "PrizeRoadTicket", "ticket_road" },
        { "DiceWorldTicket", "ticket_world" },
        { "RealtimeTicket", "ticket_duel" },
        { "tournamentTicket", "ticket" },
        { "raceToken", "token_race" },
        { "VelmoraCoin", "coin" },
        { "LeaderboardGem", "gem" },
        { "Tick", "check" },
        { "Cross", "close" },
        { "PrizeRoadAvatar", "trophy" },
        { "PhysicalTournamentAvatar", "ladder" },
        { "DeckGridTournamentAvatar", "cards" },
        { "ClanTournamentAvatar", "clan" },
        { "Ones", "ones" },
        { "Twos", "twos" },
        { "Threes", "threes" },
        { "Fours", "fours" },
        { "Fives", "fives" },
        { "Sixes", "sixes" },
        { "ThreeOfAKind", "three_of_a_kind" },
        { "FourOfAKind", "four_of_a_kind" },
        { "FullHouse", "full_house" },
        { "SmallStraight", "small_straight" },
        { "LargeStraight", "large_straight" },
        { "Quorvo", "five_of_a_kind" },
        { "Chance", "chance" },
    };
    return icons.value(name, name);
}
