#pragma once

#include "base_user_game.h"
#include "link/command.h"

/**
 * A match whose dice the server rolls. All such kinds ask alike, each its own handler, and a reply goes to whoever asked.
 *
 * A roll or a reset that is refused changes nothing: the last dice show again, and the turn goes on. When one is lost,
 * nobody knows how the turn stands: the kind asks for the match anew.
 */
class ServerRolledGame : public BaseUserGame {
    Q_OBJECT

public:
    void rollDice(int heldDice) override;
    void extraRollDice(int heldDice, int price) override;
    void resetRound(int price) override;

protected:
    /** The terms name the handler, and what analytics puts before the name of a refused command. */
    ServerRolledGame(Game& game, CommandTerms diceTerms);

    /** Asks for this match as the server knows it, see `GameStateManager::refresh`. */
    virtual void refresh() = 0;
    /** After a request that leaves the match in doubt: tells the player why the table changes, and refreshes. */
    virtual void recover(const RequestEnd& end);
    ServerObjectMap keys() const { return ServerObjectMap().put("user_game_id", id); }

private:
    void tellWhy(const RequestEnd& end);
    Routine askForRound(QString name, ServerObjectMap keys, int gems);

    const CommandTerms m_diceTerms;
};
