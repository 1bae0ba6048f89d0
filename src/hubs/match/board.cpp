#include "board.h"

void Board::init(const GameBoard& board)
{
    if (board.rules != m_board.rules) {
        for (RuleController* rule : std::exchange(m_rules, {}))
            rule->deleteLater();
        for (int i = 0; i < int(board.rules.size()); ++i) {
            auto* rule = new RuleController(i, Rules(board.rules[size_t(i)]), this);
            connect(rule, &RuleController::clicked, this, [this, i] { emit ruleClicked(i); });
            m_rules << rule;
        }
        emit rulesChanged();
    }
    m_board = board;
    emit boardChanged();
}

void Board::setBattlePassRules(const std::vector<int>& indexes)
{
    for (RuleController* rule : m_rules) {
        rule->m_carriesCurrency = std::ranges::count(indexes, rule->ruleIndex()) > 0;
        emit rule->changed();
    }
}

void Board::showPlayer(const Sheet& sheet)
{
    for (RuleController* rule : m_rules) {
        rule->m_mine = rule->played(sheet);
        emit rule->changed();
    }
}

void Board::showOpponent(const Sheet& sheet, int lastRule)
{
    for (int ruleIndex = 0; ruleIndex < m_rules.size(); ++ruleIndex)
        showOpponentRule(sheet, ruleIndex, ruleIndex == lastRule);
}

void Board::showOpponentRule(const Sheet& sheet, int ruleIndex, bool playedLast)
{
    RuleController* rule = m_rules.at(ruleIndex);
    rule->m_theirs = rule->played(sheet);
    rule->m_opponentPlayedLast = playedLast;
    emit rule->changed();
}

void Board::offer(const Sheet& sheet, const std::vector<int>& dice, const TurnLimits& limits)
{
    select(-1);
    for (RuleController* rule : m_rules) {
        const bool isOpen = !dice.empty() && sheet.canPlay(rule->ruleIndex());
        rule->m_selectable = isOpen && limits.allows(rule->ruleIndex());
        rule->m_tellsScore = isOpen && limits.tellsScores;
        rule->m_preview = {};
        if (isOpen) {
            const RuleScore score = sheet.score(rule->ruleIndex(), dice);
            rule->m_preview = { score.shown, score.gainedExtraQuorvo };
        }
        emit rule->changed();
    }
}

void Board::select(int ruleIndex)
{
    m_selectedRule = ruleIndex;
    for (RuleController* rule : m_rules) {
        if (rule->m_selected == (rule->ruleIndex() == ruleIndex)) continue;
        rule->m_selected = !rule->m_selected;
        emit rule->changed();
    }
    emit selectionChanged();
}

void Board::close()
{
    for (RuleController* rule : m_rules) {
        rule->m_selectable = rule->m_tellsScore = false;
        emit rule->changed();
    }
}
