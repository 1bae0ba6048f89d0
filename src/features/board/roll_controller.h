#pragma once

#include "engine/component.h"
#include "engine/routine.h"

class SnakeLadderGameplayManager;

/** The roll button and the two dice: from the tap, over the server's answer, until the piece rests. */
class RollController : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the scene's")
    Q_PROPERTY(int cost MEMBER m_rollCost NOTIFY changed)
    Q_PROPERTY(QList<int> faces MEMBER m_faces NOTIFY changed) ///< as a `DieMotion` takes them
    Q_PROPERTY(QList<int> guides MEMBER m_guides NOTIFY changed) ///< each a `PlayerHandler::DiceStateEnum`
    Q_PROPERTY(bool busy READ isBusy NOTIFY changed)
    Q_PROPERTY(bool finished MEMBER m_finished NOTIFY changed) ///< the player has crossed the last board

public:
    explicit RollController(SnakeLadderGameplayManager& scene);

    void initialize(); ///< the match is known
    void onTournamentEnd();
    bool isBusy() const { return m_busy; }

    Q_INVOKABLE void roll();
    /** Too few for a roll: the way to more leads through the menu. */
    static void explainTokens(Game& game);

signals:
    void changed();

protected:
    void start() override;

private:
    Routine throwDice();
    void showDice(int first, int second);

    SnakeLadderGameplayManager& m_scene;
    int m_rollCost = 0;
    QList<int> m_faces { 0, 0 }, m_guides { -1, -1 };
    bool m_busy = true; ///< also while no match is known
    bool m_finished = false;
    Routine m_rolling;
};
