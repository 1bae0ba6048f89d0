#pragma once

#include "physical_game_manager.h"
#include "rules/modified_sheet.h"
#include "solo/solo_game.h"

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
    struct Own : SoloRecord {
        ToldSheet sheet;
        int ladderId = 0;

        template <class Fields> void fields(Fields& field)
        {
            SoloRecord::fields(field);
            sheet.fields(field);
            field("physical_tournament_id", ladderId);
        }
    } own;
    std::optional<LadderGoal> goal;
    bool isFree = false;
    bool isFake = false; ///< a new user's first game

    template <class Fields> void fields(Fields& field)
    {
        field(required("game"), own);
        field("next_goal", goal);
        field("is_free", isFree);
        field("is_fake", isFake);
    }
};

/** A game of the prize ladder, on a sheet with modifiers. */
class UserPhysicalGame : public SoloGame {
    Q_OBJECT

public:
    UserPhysicalGame(Game& game, const PhysicalGameData& ladder, const LadderStart& start);

    void playRound(int ruleIndex, const RuleScore& score) override { play(ruleIndex, score.sent); }

protected:
    void refresh() override;
    Routine surrender() override;

private:
    std::optional<SoloRival> rivalOf(const std::optional<LadderGoal>& goal);
    Routine play(int ruleIndex, int score);

    const std::shared_ptr<ModifiedSheet> m_sheet;
    std::shared_ptr<ModifiedSheet> m_rivalSheet;
};
