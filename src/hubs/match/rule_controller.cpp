#include "rule_controller.h"

#include "data/icons.h"
#include "rules/rule_hint.h"
#include "wire/names.h"

RuleController::RuleController(int ruleIndex, Rules rule, QObject* parent)
    : QObject(parent)
    , m_ruleIndex(ruleIndex)
    , m_rule(rule)
{
}

QString RuleController::title() const
{
    return nameOf(m_rule).toLower() + "_title";
}

QString RuleController::info() const
{
    return nameOf(m_rule).toLower() + "_info";
}

QString RuleController::icon() const
{
    return getIcon(nameOf(m_rule));
}

QList<int> RuleController::exampleDice() const
{
    const RuleHint hint = ruleHint(m_rule);
    return { hint.dice.begin(), hint.dice.end() };
}

QList<bool> RuleController::exampleCounts() const
{
    const RuleHint hint = ruleHint(m_rule);
    return { hint.counts.begin(), hint.counts.end() };
}

void RuleController::onClickRule()
{
    if (m_selectable) emit clicked();
}

RuleController::Cell RuleController::played(const Sheet& sheet) const
{
    return { sheet.shownScore(m_ruleIndex), sheet.hasExtraQuorvo(m_ruleIndex), sheet.wasMissed(m_ruleIndex) };
}
