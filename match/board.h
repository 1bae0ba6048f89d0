#pragma once

#include "rule_controller.h"

#include <QQmlListProperty>

/**
 * The score sheet of a match: a `RuleController` for each category, in the order of the board.
 *
 * The first `leftSectionCount` of them are the upper section, which may earn a bonus. It shows scores and tells of taps;
 * the choice belongs to the turn.
 */
class Board : public QObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QQmlListProperty<RuleController> rules READ rulesProperty NOTIFY boardChanged)
    Q_PROPERTY(int leftSectionCount READ leftSectionCount NOTIFY boardChanged)
    Q_PROPERTY(bool bonusActive READ isBonusActive NOTIFY boardChanged)
    Q_PROPERTY(int bonusThreshold READ bonusThreshold NOTIFY boardChanged) ///< see `MatchPlayer::leftSectionScore`
    Q_PROPERTY(int bonusScore READ bonusScore NOTIFY boardChanged)
    Q_PROPERTY(int selectedRule READ selectedRule NOTIFY selectionChanged) ///< its index, or -1

public:
    using QObject::QObject;

    QQmlListProperty<RuleController> rulesProperty() { return { this, &m_rules }; }
    int leftSectionCount() const { return m_leftSectionCount; }
    bool isBonusActive() const { return m_bonusActive; }
    int bonusThreshold() const { return m_bonusThreshold; }
    int bonusScore() const { return m_bonusScore; }
    int selectedRule() const { return m_selectedRule; }

signals:
    void boardChanged();
    void selectionChanged();
    void ruleClicked(int ruleIndex);

private:
    QList<RuleController*> m_rules;
    int m_leftSectionCount = 0;
    bool m_bonusActive = false;
    int m_bonusThreshold = 0;
    int m_bonusScore = 0;
    int m_selectedRule = -1;
};
