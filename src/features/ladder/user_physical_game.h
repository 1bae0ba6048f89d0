#pragma once

#include "match/server_rolled_game.h"
#include "physical_game_manager.h"
#include "rules/modified_sheet.h"
#include "solo/physical_tournament_result.h"

/** A sheet as the server tells it. */
struct ToldSheet {
    QString scores;
    RuleModifiers modifiers;

    std::shared_ptr<ModifiedSheet> on(const GameBoard& board) const;

    template <class Fields> void fields(Fields& field)
    {
        QString text;
        field(required("scores"), scores);
        field("rule_modifiers", text);
        modifiers = ruleModifierStringToList(text).value_or(RuleModifiers());
    }
};

/** The next rung: a rival, and the finished sheet to beat. */
struct LadderGoal : UserProfileData {
    ToldSheet sheet;

    template <class Fields> void fields(Fields& field)
    {
        UserProfileData::fields(field);
        sheet.fields(field);
    }
};

struct LadderStart {
    struct Own : ToldSheet {
        int id = -1, ladderId = 0;
        ServerObjectMap round;
        std::vector<int> currencyRuleIndexes;

        template <class Fields> void fields(Fields& field)
        {
            ToldSheet::fields(field);
            field(required("id"), id);
            field("physical_tournament_id", ladderId);
            field(required("round"), round);
            field("currency_rule_indexes", asJson(currencyRuleIndexes));
        }
    } own;
    LadderGoal goal;
    bool isFree = false;
    bool isFake = false; ///< a new user's first game

    int ladderId() const { return own.ladderId; }

    template <class Fields> void fields(Fields& field)
    {
        field(required("game"), own);
        field("is_free", isFree);
        field({ "next_goal", !isFree }, goal); // a free game is played against the board's target
        field("is_fake", isFake);
    }
};

/** A game of the prize ladder. It is always the player's turn; whenever the rival is passed, the server names the next. */
class UserPhysicalGame : public ServerRolledGame {
    Q_OBJECT

public:
    UserPhysicalGame(Game& game, const PhysicalGameData& ladder, const LadderStart& start);

    void init() override;
    void playRound(int ruleIndex, const RuleScore& score) override { play(ruleIndex, score.sent); }

protected:
    void refresh() override;

private:
    void setGoal(const LadderGoal& goal);
    Routine play(int ruleIndex, int score);
    Routine climb(std::optional<LadderGoal> goal, bool isLast);
    Routine quit();
    void showEnd(PhysicalTournamentResult::End end, bool showAd = false);

    const PhysicalGameData m_ladder;
    const std::shared_ptr<ModifiedSheet> m_sheet;
    int m_goalScore = 0; ///< of the rival whom the server has named last; the screen shows that one a little later
};
