#pragma once

#include "match/server_rolled_game.h"
#include "physical_tournament_result.h"

/** What a reply that opens a solo game tells of it, whatever its sheet is like. */
struct SoloRecord {
    int id = -1;
    ServerObjectMap round;
    std::vector<int> currencyRuleIndexes;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("round"), round);
        field("currency_rule_indexes", asJson(currencyRuleIndexes));
    }
};

/** Another player, and the finished sheet to beat. */
struct SoloRival {
    UserProfileData profile;
    std::shared_ptr<Sheet> sheet;
};

/**
 * A game that is played alone with the server's dice, in a tournament or free: of the prize ladder or of the deck grid.
 *
 * There is a rival to pass, and whenever that is done the server may name the next. Without one, and in free games, the
 * board's target stands in the rival's place. This owns target and rivals, the surrender, the tournament's end and the
 * result, and it never asks for a game that may have ended. A kind brings its sheet, its commands and the record of its end:
 *
 * 1. its constructor makes the sheet and says `begin`;
 * 2. after a play it says `changeRival`, and then `turnBegan` or `finish`;
 * 3. after a request that was lost it says `recover`.
 */
class SoloGame : public ServerRolledGame {
    Q_OBJECT

public:
    void init() override;

protected:
    struct Beginning {
        int gameDataId;
        std::optional<int> tournamentId; ///< none: a free game
        SoloRecord record;
        std::shared_ptr<Sheet> sheet;
        std::optional<SoloRival> rival;
    };

    using ServerRolledGame::ServerRolledGame;

    /** The kind has set what is its own of the `traits`. */
    void begin(const Beginning& beginning);
    /** Of the rival whom the server has named last; the screen shows that one a little later. */
    int goalScore() const { return m_goalScore; }
    /** As the reply to a play says: the next rival, if it names one, and whether nobody comes after the present one. */
    Routine changeRival(std::optional<SoloRival> next, bool isLast);
    virtual Routine surrender() = 0; ///< the player has said yes to that
    void finish(double delay, PhysicalTournamentResult::End end, bool showAd = false);

    std::optional<int> tournamentId() const { return m_tournamentId; }
    void recover(const RequestEnd& end) override;
    void leave(); ///< it may have ended unseen: the menu shows whether it goes on

private:
    Routine lookForGame(RequestEnd lost);
    bool isListed() const;
    Routine stopWithTournament();
    Routine showFreeEnd(PhysicalTournamentResult::End end, bool showAd);
    int target() const { return playerSheet->board().scoreThreshold.value_or(0); }

    std::optional<int> m_tournamentId;
    int m_goalScore = 0;
};
