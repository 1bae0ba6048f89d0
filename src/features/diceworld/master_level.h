#pragma once

#include "data/dice_world_season.h"
#include "levels/level_game.h"

/** A level against a dice master. The answer to each play brings the master's, which is replayed before the next turn. */
class MasterLevel : public LevelGame {
    Q_OBJECT

public:
    static constexpr char endMatchKey[] = "EndMatch"; ///< a preference: the map is entered from a match

    MasterLevel(Game& game, const LevelMode& mode, const UserAIGame& record, const GameBoard& board);
    static std::shared_ptr<LevelGame> newFrom(Game& game, const LevelMode& mode, const ServerObjectMap& map);

    void init() override;

protected:
    void onRoundPlayedRecieved(const LevelRoundPlayed& played) override;
    QString onEnd() override;

private:
    class MasterSheet;

    std::optional<OpponentMove> moveIn(const QString& text) const;
    Routine showMove(OpponentMove move);
    Routine replay(OpponentMove move, std::vector<int> scattered);

    std::shared_ptr<MasterSheet> m_masterSheet;
    std::optional<OpponentMove> m_lastMove; ///< of a level that is resumed
};
