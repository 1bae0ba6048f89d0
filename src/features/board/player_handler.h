#pragma once

#include "data/resource_holdings.h"
#include "engine/component.h"
#include "engine/routine.h"
#include "snake_records.h"

class SnakeLadderGameplayManager;

/** The players on the shown board: where their pieces stand, what they have taken, how they rank; and the player's moves. */
class PlayerHandler : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the scene's")
    /** By slot: `shown`, `cell`, `mine`, and which `spot` it has among those `sharing` the cell. */
    Q_PROPERTY(QVariantList pieces MEMBER m_pieces NOTIFY piecesChanged)
    Q_PROPERTY(Gait gait MEMBER m_gait NOTIFY piecesChanged) ///< of the pieces that have just changed their cells
    Q_PROPERTY(QList<int> owners MEMBER m_owners NOTIFY ownersChanged) ///< by cell: the slot that has taken it, or -1
    /** By slot: `userId` (0 for a free one), `card`, `score`, `board`, `eligible`, `mine`, and its `place` from 0. */
    Q_PROPERTY(QVariantList standings MEMBER m_standings NOTIFY standingsChanged)

public:
    enum Gait { Placed, Hopping, Sliding };
    Q_ENUM(Gait)
    enum DiceStateEnum { NoGuide = -1, Usable, Used, Useless };
    Q_ENUM(DiceStateEnum)

    explicit PlayerHandler(SnakeLadderGameplayManager& scene);

    /** Plays both dice, from their landing until the piece rests, on the next board if they have finished this one. */
    Routine onRoll(Snakes::Rolls rolls);
    bool isLocalUserGameFinished() const;

signals:
    void piecesChanged();
    void ownersChanged();
    void standingsChanged();
    void playerDiceState(int die, PlayerHandler::DiceStateEnum state);
    void stepped(int cell); ///< the piece leaves it
    void gained(int cell); ///< what it carries is the player's now: a prize, or points more or fewer

protected:
    void start() override;

private:
    Snakes::UserSnakeAndLadder& self() const;
    void report(const Snakes::Rolls& rolls) const;
    Routine walk(Snakes::RollResponse roll);
    void collect(const Snakes::UserCell& earned, ResourceGrant prize);
    Routine finishBoard();
    void moveTo(int cell, Gait gait);
    void showAll(Gait gait);
    void showPieces(Gait gait);
    void showOwners();
    void showStandings();

    SnakeLadderGameplayManager& m_scene;
    QVariantList m_pieces, m_standings;
    QList<int> m_owners;
    Gait m_gait = Placed;
    bool m_walking = false; ///< the player's piece shares no cell meanwhile
    std::vector<int> m_ahead; ///< the ids of cells that are earned, but not reached yet
};
