#pragma once

#include <QDateTime>
#include <QObject>

/** What one kind of game costs in a tournament. It tells that with `TournamentGames::addPrice`. */
struct EntrancePrice {
    int tickets = -1; ///< -1: none of the tournaments' tickets
    int freePeriod = 0; ///< seconds between two free games; 0: none is free, but among clans all are
    bool takesAnyGoldenTicket = false; ///< else each tournament says whether it does
};

/**
 * What the next game in a tournament costs this player now, and who takes it.
 *
 * `TournamentGames::entranceOf` makes it of the price that the kind of game tells, the last free game and the golden ticket.
 * Whatever shows, reports or takes the price asks only that. The tickets that are `due` are taken
 *
 *     for a solo or an online game    by the request that opens it
 *     for a duel                      by TableChoice::pay, when a rival is found
 *
 * A free entrance is used up once its game has begun. To go on with a game costs nothing, and one that has come meanwhile
 * stays.
 */
struct Entrance {
    Q_GADGET
    Q_PROPERTY(int tickets MEMBER tickets CONSTANT)
    Q_PROPERTY(bool free MEMBER free CONSTANT)
    Q_PROPERTY(QDateTime nextFree MEMBER nextFree CONSTANT)
    Q_PROPERTY(bool takesGoldenTicket MEMBER takesGoldenTicket CONSTANT)

public:
    int tickets = -1; ///< -1: there is no price to show
    int freePeriod = 0; ///< seconds
    bool free = false; ///< this time
    QDateTime nextFree {}; ///< only while this one isn't free, and if the tournament lasts until then
    bool takesGoldenTicket = false; ///< an `EntranceButton` itself follows whether the player has one
    bool goldenTicketPays = false; ///< the player has

    int due() const { return free || goldenTicketPays ? 0 : std::max(0, tickets); }
    bool operator==(const Entrance&) const = default;
};
