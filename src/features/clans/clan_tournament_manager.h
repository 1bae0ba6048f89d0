#pragma once

#include "engine/component.h"
#include "tournaments/tournament_controller.h"

#include <QVariantMap>

/** The clans' tournament: its phase and the ways into it. Its games are those of other features. */
class ClanTournamentManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(ClanTournament)
    QML_SINGLETON
    Q_PROPERTY(bool showsScore READ showScoreLabel NOTIFY changed)
    Q_PROPERTY(QVariantMap button READ button NOTIFY changed) ///< see ClanTournamentButton.qml

public:
    explicit ClanTournamentManager(Game& game);
    static ClanTournamentManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<ClanTournamentManager>(engine); }

    TournamentController* clanTournamentController() const; ///< null when there is none
    bool isActive() const { return clanTournamentController(); }
    bool showScoreLabel() const; ///< it has begun
    int topUserCount() const; ///< the best members, whose scores make the clan's
    LeaderboardRewardManager prizes() const;
    QVariantMap button() const;

    // The preferences that keep the ranks last seen; only while it is active
    QString clanRankKey() const;
    QString memberRankKey() const;
    void clearPreviousRanks();

    void onClanShow();
    void showInfo();
    void showResult();
    Q_INVOKABLE void goToResult(); ///< its button was tapped

    bool hasUnfinishedGame = false;
    /** False when none starts; the player has then been told why. */
    bool startGame();

signals:
    void changed();

private:
    bool reachedLevel() const;

    bool m_isShownOnFirstRequest = false;
};
