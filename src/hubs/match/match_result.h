#pragma once

#include "kit/base_dialog.h"
#include "kit/player_card.h"

#include "data/resource_holdings.h"
#include "match_traits.h"

/**
 * How a match has ended: both scores count up, the winner is marked, and a tap later there are the rewards and the ways on.
 *
 * Its view is Match/ResultView. Closing it leads to where the match was entered. It only shows the rewards: the command
 * that brought them has booked them.
 */
class MatchResult : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(Stage stage READ stage NOTIFY stageChanged)
    Q_PROPERTY(PlayerCard me READ me CONSTANT)
    Q_PROPERTY(PlayerCard opponent READ opponent CONSTANT)
    Q_PROPERTY(int score READ score NOTIFY scoresChanged)
    Q_PROPERTY(int opponentScore READ opponentScore NOTIFY scoresChanged)
    Q_PROPERTY(Result result READ result CONSTANT)
    Q_PROPERTY(Side expired READ expired CONSTANT) ///< whose time ran out; that side's score is a penalty: 0 or below
    Q_PROPERTY(BoosterCard booster READ booster CONSTANT)
    Q_PROPERTY(QVariantList rewards READ rewards NOTIFY rewardsChanged) ///< of RewardCard; chests have a view of their own
    Q_PROPERTY(QString consolation READ consolation CONSTANT) ///< a text's key
    Q_PROPERTY(QString button READ button CONSTANT) ///< key of the main button: "rematch", "collect" or "home"
    Q_PROPERTY(QString wayBack READ wayBack CONSTANT) ///< key of the other one: "home", or "back" to a map
    Q_PROPERTY(bool leavingCosts READ leavingCosts CONSTANT) ///< see `MatchTraits`
    Q_PROPERTY(QString currency READ currency CONSTANT) ///< the picture of what that costs, if anything
    Q_PROPERTY(int price READ price CONSTANT)

public:
    enum Stage {
        Scores, ///< they count up
        Winner, ///< the winner is marked
        Booster, ///< it multiplies the score, unless the match is lost; only where there is one
        Rewards, ///< with the main button and the one that closes
    };
    Q_ENUM(Stage)
    enum Result { Win, Lose, Draw, GiveUp };
    Q_ENUM(Result)
    enum Side { Nobody, Me, Opponent };
    Q_ENUM(Side)

    /** Beside the rewards, for views of up to 270 x 310 that have a property `result`: 10 chests. */
    static constexpr char extrasSlot[] = "Result/Extras";

    /** What there is to tell. */
    struct End {
        Result result = Draw;
        int score = 0;
        int opponentScore = 0;
        UserProfileData opponent {};
        std::vector<ResourceChange> rewards {};
        Side expired = Nobody;
        std::function<void()> rematch {}; ///< what the main button does, where it offers more than to leave
        QString rematchCurrency {};
        int rematchPrice = 0;
        BoosterCard booster {};
        std::optional<MatchOrigin> origin {}; ///< of a chest that is opened here; none: that isn't told
        std::optional<PlayerCard> standIn {}; ///< in the opponent's place
    };
    End end;

    /** Another view is a ResultView with more on it. */
    explicit MatchResult(const QString& view = "Match/ResultView");

    static void show(Game& game, const End& end);
    static Result resultOf(const QString& word); ///< the server's: "win", "lose", "draw" or "giveup"

    Stage stage() const { return m_stage; }
    PlayerCard me() const;
    PlayerCard opponent() const;
    int score() const { return m_score; }
    int opponentScore() const { return m_opponentScore; }
    Result result() const { return end.result; }
    Side expired() const { return end.expired; }
    BoosterCard booster() const { return end.booster; }
    QVariantList rewards() const;
    QString consolation() const;
    QString button() const;
    QString wayBack() const;
    bool leavingCosts() const;
    QString currency() const { return end.rematchCurrency; }
    int price() const { return end.rematchPrice; }

    /** A chest that was won has been opened, and what it held is booked: it joins the rewards that are shown. */
    Routine addChestContents(std::vector<ResourceChange> contents);

    Q_INVOKABLE void onClickContinue(); ///< a tap anywhere: on to the rewards
    Q_INVOKABLE void onClickedAvatar(); ///< the opponent's
    Q_INVOKABLE void onClickCollect(); ///< the main button

signals:
    void stageChanged();
    void scoresChanged();
    void chestContentsFly(const QStringList& pictures); ///< to their cells, which count them half a second later
    void rewardsChanged();

protected:
    void start() override;
    /** To their counters, once it is closed. */
    virtual std::vector<ResourceChange> flyingRewards() const { return end.rewards; }

private:
    Routine present();
    Routine countUp();
    void setScores(double part);
    void markWinner();
    Routine showBooster();
    void setStage(Stage stage);
    void leave();

    Stage m_stage = Scores;
    int m_score = 0;
    int m_opponentScore = 0;
    std::vector<ResourceChange> m_chestContents;
    Routine m_presentation;
};
