#pragma once

#include "engine/component.h"

#include "data/game_data.h"
#include "data/user_profile_data.h"
#include "match_traits.h"
#include "rules/round.h"
#include "rules/sheet.h"
#include "turn_limits.h"

/** A turn of the opponent's, to be replayed. */
struct OpponentMove {
    int ruleIndex = -1;
    QString dice; ///< "33516"; none when the time was up
    int stored = 0;
    bool extraQuorvo = false;
    /** Of a kind that reckons the opponent's sheet itself: it takes the place of the shown one when the dice arrive. */
    std::shared_ptr<Sheet> sheetAfter {};
};

/**
 * One running match. Whatever its kind, the screen knows it only as this. A new kind, as in `features/online`:
 *
 * 1. enters the scene with its start request: `GameStateManager::enter`;
 * 2. makes one of these from the answer, fills it in, and hands it to `Match::show`;
 * 3. turns what the player does into its requests (those for dice that the server rolls are in `ServerRolledGame`);
 * 4. says by its signals how the match goes on. The screen decides none of that, and the kind waits for no animation.
 */
class BaseUserGame : public Component {
    Q_OBJECT

public:
    int id = -1;
    GameData gameData; ///< what it is played for, and what help costs
    MatchTraits traits;
    UserProfileData opponent; ///< its id is -1 as long as there is none
    /** The screen writes a move into its sheet when it shows it: the opponent's lacks one that is still to be replayed. */
    std::shared_ptr<Sheet> playerSheet, opponentSheet;
    int opponentLastRule = -1; ///< the cell that is marked
    std::vector<int> currencyRuleIndexes; ///< the cells that carry the currency of the battle pass
    bool opens = false; ///< both players face each other first
    Round currentRound; ///< the player's turn as it stands
    TurnLimits limits; ///< of that

    /** Under which the device remembers things about this match: "game_Normal_id_42". */
    QString uniqueGameLabel() const;

    /** The match is on the screen and its opening is over: now it says whose turn it is. */
    virtual void init() = 0;
    // Dice are held by a mask with one bit for each. The kind takes the price, in gems
    virtual void rollDice(int heldDice) = 0;
    virtual void extraRollDice(int heldDice, int price) = 0;
    virtual void resetRound(int price) = 0;
    virtual void playRound(int ruleIndex, const RuleScore& score) = 0; ///< it is in `playerSheet` already
    /** False while a roll that is drawn ahead hasn't come: until then nothing can be rolled or played. */
    virtual bool isNextRollReady() const { return true; }
    /** The player wants to leave. True when the kind has dealt with that, and the match stays on the screen. */
    virtual bool holdsBack() { return false; }

signals:
    void nextRollChanged();
    void limitsChanged();
    void roundReceived(); ///< `currentRound` is that after the roll or the reset
    void roundRefused(bool notEnoughGem); ///< no roll or reset has taken place, and `currentRound` still holds

    void turnBegan(); ///< the player's, as soon as the dice of the last play have arrived
    void turnPassed(double delay); ///< to the opponent; it shows after so many seconds
    void turnAnnounced(bool isPlayers); ///< one of these two follows, after a pause in which nobody is on turn
    void opponentMoved(const OpponentMove& move);
    void opponentChanged(); ///< `opponent` and `opponentSheet` are somebody else's now
    void playerOverruled(); ///< the table is cleared at once, and `playerSheet` shows as it is now
    void closed(); ///< nobody has a turn any more, and the end is being asked for
    /** After so many seconds, in which the last moves are seen and no tap counts, the kind shows its result. */
    void ended(double delay, const std::function<void()>& showResult);

protected:
    using Component::Component;
};
