#pragma once

#include "rule_controller.h"
#include "turn_limits.h"

#include <QQmlListProperty>

/**
 * The score sheet of a match: a `RuleController` for each category, in the order of the board.
 *
 * The first `leftSectionCount` of them are the upper section, which may earn a bonus. It shows what it is told to, and
 * tells of taps; scores belong to the players, the choice to the turn.
 */
class Board : public QObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QQmlListProperty<RuleController> rules READ rulesProperty NOTIFY rulesChanged)
    Q_PROPERTY(int leftSectionCount READ leftSectionCount NOTIFY boardChanged)
    Q_PROPERTY(bool bonusActive READ isBonusActive NOTIFY boardChanged)
    Q_PROPERTY(int bonusThreshold READ bonusThreshold NOTIFY boardChanged) ///< see `MatchPlayer::leftSectionScore`
    Q_PROPERTY(int bonusScore READ bonusScore NOTIFY boardChanged)

public:
    using QObject::QObject;

    void init(const GameBoard& board);
    void setBattlePassRules(const std::vector<int>& indexes);
    void showPlayer(const Sheet& sheet);
    void showOpponent(const Sheet& sheet, int lastRule);
    void showOpponentRule(const Sheet& sheet, int ruleIndex, bool playedLast = false);
    /** Lets the player choose among the open categories for these dice. Without dice there is no choice. */
    void offer(const Sheet& sheet, const std::vector<int>& dice, const TurnLimits& limits = {});
    void select(int ruleIndex); ///< -1: none
    /** The choice is made: it stays to be seen until the dice have come to it. */
    void close();

    QQmlListProperty<RuleController> rulesProperty() { return { this, &m_rules }; }
    const QList<RuleController*>& rules() const { return m_rules; }
    int leftSectionCount() const { return m_board.leftSectionCount; }
    bool isBonusActive() const { return m_board.bonusActive; }
    int bonusThreshold() const { return m_board.bonusThreshold; }
    int bonusScore() const { return m_board.bonusScore; }
    int selectedRule() const { return m_selectedRule; } ///< its index, or -1

signals:
    void rulesChanged();
    void boardChanged();
    void selectionChanged();
    void ruleClicked(int ruleIndex);

private:
    GameBoard m_board;
    QList<RuleController*> m_rules;
    int m_selectedRule = -1;
};
