#pragma once

#include <QDateTime>
#include <QObject>

class Game;
class TournamentController;

/** What a game in a tournament costs this player now. It is ready to be read; an `EntranceButton` shows it. */
struct EntranceCard {
    Q_GADGET
    Q_PROPERTY(int tickets MEMBER tickets CONSTANT)
    Q_PROPERTY(bool free MEMBER free CONSTANT)
    Q_PROPERTY(bool takesGoldenTicket MEMBER takesGoldenTicket CONSTANT)

public:
    int tickets = -1; ///< -1: there is no price to show
    bool free = false; ///< this time
    bool takesGoldenTicket = false; ///< the button itself follows whether the player has one

    static EntranceCard of(Game& game, const TournamentController& tournament);

    bool operator==(const EntranceCard&) const = default;
};
