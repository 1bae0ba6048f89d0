#pragma once

#include "data/tournament_kinds.h"
#include "kit/dialog_manager.h"
#include "leaderboard_screen.h"
#include "pages/info_dialog.h"

/** All that differs between the leaderboards of the kinds of game. */
struct LeaderboardKind {
    LeaderboardType leaderboardType = LeaderboardType::PrizeLadder;
    TournamentType tournamentType = TournamentType::None; ///< for the reminder of the free entrance
    GameplayInfoType gameplayInfoType = GameplayInfoType::PrizeLadder;
    QString analyticsName {}; ///< "Tournament:NAME:Continue"
    bool remindsAlways = false; ///< and not only while a free entrance is due
};

/** The leaderboard of a tournament whose games are entered from it: to play, to go on, and at the end to fetch the prize. */
class BaseLeaderboard : public LeaderboardScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(BaseLeaderboard::Offer offer READ offer NOTIFY changed)

public:
    /** What stands below the list. */
    enum Offer { Nothing, NotYetStarted, Play, Continue, Processing, Prize, Over };
    Q_ENUM(Offer)

    BaseLeaderboard();

    /** Lets this be the leaderboard of a kind of game; or a `Screen` that derives from it. */
    template <class Screen = BaseLeaderboard> static void addKind(Game& game, GameType type, const LeaderboardKind& kind)
    {
        addOpening(game, type, [&game, kind](int id) {
            game.the<DialogManager>().spawnOnce<Screen>(DialogShowOption::OnTop, [id, kind](BaseLeaderboard& screen) {
                screen.tournamentId = id;
                screen.m_kind = kind;
            });
        });
    }

    Offer offer() const;

    Q_INVOKABLE virtual void onClickPlay();
    Q_INVOKABLE void onContinueClicked();
    Q_INVOKABLE virtual void onButtonGetRewards();
    void onClickInfo() override;

protected:
    Routine onShowLeaderboard() override;

private:
    static void addOpening(Game& game, GameType type, const std::function<void(int tournamentId)>& open);
    void remindOfFreeGame();
    QString getRewardLeaderboardKey() const;

    LeaderboardKind m_kind;
    bool m_isInProcessReward = false;
    bool m_hasUnfinishedGame = false;
};
