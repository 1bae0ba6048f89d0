#pragma once

#include <QDateTime>
#include <QObject>

/** What a kind of game asks for one in a tournament. It tells that with `TournamentGames::addPrice`. */
struct EntrancePrice {
    int tickets = -1; ///< -1: none of the tournaments' tickets
    int freePeriod = 0; ///< seconds between two free games; 0: none is free, but among clans all are
    bool takesAnyGoldenTicket = false; ///< else each tournament says whether it does
};

/**
 * What the next game in a tournament costs this player now. `TournamentGames::entranceOf` makes it of the kind's price, the
 * last free game and the golden ticket, and whatever shows, reports or takes the price asks only that.
 *
 * Who starts the game takes the tickets that are `due`: `TournamentGames::playGame` when the player taps; the league, too,
 * but it gives them back if no game comes of it; and a duel when its rival is found. To go on with a game costs nothing.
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
    QDateTime nextFree {}; ///< only while the player has to pay and needn't for ever
    bool takesGoldenTicket = false; ///< an `EntranceButton` itself follows whether the player has one
    bool goldenTicketPays = false; ///< the player has

    int due() const { return free || goldenTicketPays ? 0 : std::max(0, tickets); }
    bool operator==(const Entrance&) const = default;
};
