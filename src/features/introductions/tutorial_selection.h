#pragma once

#include "data/tournament_kinds.h"
#include "kit/base_dialog.h"

#include <QQuickItem>

/** Offers ways to learn the game: a match that is led step by step, a video, or lessons with a family. */
class TutorialSelection : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* menuButton READ menuButton CONSTANT) ///< which it flies out of; may be null
    Q_PROPERTY(bool offersPractice READ offersPractice CONSTANT)

public:
    /** From where the player has come, and goes back to after the match. */
    struct Origin {
        TournamentType tournamentType = TournamentType::Tutorial;
        int level = -1; ///< of a game on a map, or the id of any other match; or one of the two below
        bool automatic = false; ///< it has opened by itself
    };
    static constexpr int fromMenu = -1, fromSettings = -2;

    TutorialSelection();
    /** The outcome comes when it closes. */
    static Outcome<bool> show(Game& game, const Origin& origin);

    QQuickItem* menuButton() const;
    /** Not in a match, as the lessons don't lead back there, nor while the walk through the menu waits for a match. */
    bool offersPractice() const;

    Q_INVOKABLE void stepByStepOnClick();
    Q_INVOKABLE void practiceOnClick();
    Q_INVOKABLE void videoOnClick();
    void dismiss() override;
    /** A tap beside it: one that has opened by itself needs an answer. */
    Q_INVOKABLE void blackBGCloseButtonOnClick();

private:
    void report(const QString& event) const;
    void reportChoice(const QString& choice) const;
    void reportOpening() const;

    Origin m_origin;
    Promise<bool> m_closed;
};
