#pragma once

#include "engine/component.h"

#include <QVariantList>

class BaseUserGame;

/** What a solo match is played against and how it is given up: its target score, news of its rival, the surrender. */
class ScoreThresholdController : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(int scoreThreshold MEMBER m_scoreThreshold NOTIFY changed) ///< 0: the board has no target
    Q_PROPERTY(bool free MEMBER m_isFree NOTIFY changed) ///< a free game: the header shows the target, and no bar does

public:
    explicit ScoreThresholdController(Game& game)
        : Component(game)
    {
    }
    static ScoreThresholdController* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<ScoreThresholdController>(engine);
    }

    void init(const BaseUserGame& match);
    bool isReachScore(int score) const { return score >= m_scoreThreshold; }
    /** Once for each kind of tournament: it comes again and again. */
    void explainTarget(int gameDataId);

    Q_INVOKABLE void showDialog();
    /** Asks whether the player really gives up. Without a target a plain question does. */
    Q_INVOKABLE void onClickQuit();

signals:
    void changed();
    void announced(const QString& key); ///< a line about the rival
    void surrendered();

private:
    void showSurrenderDialog();
    Routine askToSurrender();

    int m_scoreThreshold = 0;
    bool m_isFree = false;
    bool m_asksPlainly = false;
    QVariantList m_rewards; ///< of RewardCard
};
