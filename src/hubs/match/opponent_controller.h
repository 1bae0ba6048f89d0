#pragma once

#include "base_user_game.h"

class Board;
class MatchPlayer;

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
    Q_PROPERTY(QList<int> dice READ dice NOTIFY stageChanged) ///< five faces; none when the time was up
    Q_PROPERTY(int ruleIndex READ ruleIndex NOTIFY stageChanged) ///< where they go

public:
    enum Stage {
        Hidden,
        Showing, ///< for 2 seconds: the panel is open, the dice come in and rest on it
        Flying, ///< for 1.2 seconds: the panel closes, the dice fly to the cell; the first is there after 0.7
    };
    Q_ENUM(Stage)

    OpponentController(Game& game, MatchPlayer& opponent, Board& board, QObject* parent);

    /** Fills in the opponent's side of the board. */
    void init(const BaseUserGame& game);
    /** The same for a new opponent: the card in the header turns over, and the column refills row by row. */
    void change(const BaseUserGame& game);
    /** Shows a move, and writes it into the opponent's sheet. */
    void play(const OpponentMove& move);
    void stop();

    Stage stage() const { return m_stage; }
    const QString& text() const { return m_text; }
    const QList<int>& dice() const { return m_dice; }
    int ruleIndex() const { return m_ruleIndex; }

signals:
    void stageChanged();
    void arrived(); ///< the move is in the opponent's sheet

private:
    Routine replay(OpponentMove move);
    Routine turnOver(UserProfileData profile, std::shared_ptr<Sheet> sheet);
    void setStage(Stage stage);

    MatchPlayer& m_opponent;
    Board& m_board;
    Stage m_stage = Hidden;
    QString m_text;
    QList<int> m_dice;
    int m_ruleIndex = -1;
    bool m_hurries = false;
    Routine m_replay;
};
