#pragma once

#include "kit/base_dialog.h"

#include <QVariantList>

/** Tells the target of a board, and what reaching it wins. */
class ScoreThresholdInfoDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int totalScore MEMBER totalScore CONSTANT)
    Q_PROPERTY(QVariantList rewards MEMBER rewards CONSTANT) ///< of RewardCard

public:
    ScoreThresholdInfoDialog()
        : BaseDialog("Solo/ScoreThresholdInfoView")
    {
    }

    int totalScore = 0;
    QVariantList rewards;
};

/** Asks whether the player really gives up, and shows how near the target is. */
class SurrenderDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int scoreThreshold MEMBER scoreThreshold CONSTANT) ///< 0: there is no target
    Q_PROPERTY(int userScore MEMBER userScore CONSTANT)
    Q_PROPERTY(bool freeGame MEMBER isFreeGame CONSTANT)
    Q_PROPERTY(QVariantList rewards MEMBER rewards CONSTANT) ///< of RewardCard

public:
    SurrenderDialog()
        : BaseDialog("Solo/SurrenderView")
    {
    }

    int scoreThreshold = 0;
    int userScore = 0;
    bool isFreeGame = false;
    QVariantList rewards;

    Q_INVOKABLE void onSurrender()
    {
        close();
        emit surrendered();
    }

signals:
    void surrendered();
};
