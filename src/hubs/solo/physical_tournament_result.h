#pragma once

#include "data/reward_data.h"
#include "kit/base_dialog.h"
#include "kit/player_card.h"
#include "tournaments/entrance.h"

/** How a solo game in a tournament has ended: its score beside the best, what it earned, and the way into the next one. */
class PhysicalTournamentResult : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(PlayerCard me READ me CONSTANT)
    Q_PROPERTY(QString pack MEMBER m_pack CONSTANT) ///< the key of the tournament's artwork
    Q_PROPERTY(int score MEMBER m_score NOTIFY changed) ///< it counts up
    Q_PROPERTY(int highScore READ highScore NOTIFY changed)
    Q_PROPERTY(bool decided MEMBER m_decided NOTIFY changed) ///< the counting is over
    Q_PROPERTY(bool newBest READ isNewBest CONSTANT)
    Q_PROPERTY(bool gaveUp READ gaveUp CONSTANT)
    Q_PROPERTY(bool canReplay READ canReplay CONSTANT)
    Q_PROPERTY(bool firstGame MEMBER m_isFirstGame CONSTANT) ///< of a new user, who has only one way on
    Q_PROPERTY(QVariantList rewards READ rewards CONSTANT) ///< of RewardCard; their command has booked them
    Q_PROPERTY(Entrance entrance READ entrance CONSTANT)

public:
    struct End {
        int tournamentId = -1;
        int finalScore = 0;
        int highScore = 0; ///< before this game
        std::vector<RewardData> rewards {};
        bool tournamentFinished = false;
        bool giveUp = false;
        QString restartEvent {}; ///< what analytics calls a replay, if not as in the prize ladder
    };
    End end;

    PhysicalTournamentResult();
    static void show(Game& game, const End& end);

    PlayerCard me() const;
    int highScore() const { return end.highScore <= 0 || (m_decided && isNewBest()) ? end.finalScore : end.highScore; }
    bool isNewBest() const { return !end.giveUp && end.highScore < end.finalScore; }
    bool gaveUp() const { return end.giveUp; }
    bool canReplay() const { return !end.tournamentFinished; }
    QVariantList rewards() const;
    Entrance entrance() const;

    Q_INVOKABLE void onClickReplay();

signals:
    void changed();

protected:
    void start() override;

private:
    Routine countingScore();
    void endFirstGame();

    QString m_pack;
    bool m_isFirstGame = false;
    int m_score = 0;
    bool m_decided = false;
};
