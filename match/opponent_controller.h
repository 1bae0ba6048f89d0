#pragma once

#include "engine/component.h"

/**
 * Replays the opponent's last move, so that the player sees what has happened: a panel tells it, five dice come to rest
 * on it, then they fly into the opponent's cell, which gets its score.
 */
class OpponentController : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Match.lastMove")
    Q_PROPERTY(Stage stage READ stage NOTIFY stageChanged)
    Q_PROPERTY(QString text READ text NOTIFY stageChanged) ///< "Mira scored 25"
    Q_PROPERTY(QList<int> dice READ dice NOTIFY stageChanged) ///< five faces
    Q_PROPERTY(int ruleIndex READ ruleIndex NOTIFY stageChanged) ///< where they go

public:
    enum Stage {
        Hidden,
        Showing, ///< for 2 seconds: the panel is open, the dice come in and rest on it
        Flying, ///< for a second: the panel closes, the dice fly to the cell
    };
    Q_ENUM(Stage)

    using Component::Component;

    Stage stage() const { return m_stage; }
    const QString& text() const { return m_text; }
    const QList<int>& dice() const { return m_dice; }
    int ruleIndex() const { return m_ruleIndex; }

signals:
    void stageChanged();

private:
    Stage m_stage = Hidden;
    QString m_text;
    QList<int> m_dice;
    int m_ruleIndex = -1;
};
