#include "match_result.h"

#include "data/user_data.h"
#include "engine/after.h"
#include "engine/input_blocker.h"
#include "engine/motion.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "match.h"
#include "rewards/menu_currency_animation.h"
#include "rewards/reward_card.h"
#include "sound_loop.h"

static constexpr double countingDelay = 0.3; // seconds
static constexpr double countingTime = 0.5;
static constexpr double boosterTime = 0.7; // for it to arrive, and again to be seen

MatchResult::MatchResult(const QString& view)
    : BaseDialog(view)
{
}

void MatchResult::show(Game& game, const End& end)
{
    game.the<DialogManager>().spawn<MatchResult>(DialogShowOption::OnTop, [end](MatchResult& result) { result.end = end; });
}

MatchResult::Result MatchResult::resultOf(const QString& word)
{
    if (word == "win") return Win;
    if (word == "lose") return Lose;
    return word == "giveup" ? GiveUp : Draw;
}

void MatchResult::start()
{
    connect(&the<DialogManager>(), &DialogManager::dialogClosed, this, [this](const BaseDialog* dialog) {
        if (dialog == this) leave(); // the player wants to; a new scene takes it away without a word
    });
    m_presentation = present();
}

// ---- what there is to see

PlayerCard MatchResult::me() const
{
    return PlayerCard::of(game(), the<UserData>().profile());
}

PlayerCard MatchResult::opponent() const
{
    if (end.standIn) return *end.standIn;
    return end.opponent.id == -1 ? PlayerCard::searching(game()) : PlayerCard::of(game(), end.opponent);
}

QVariantList MatchResult::rewards() const
{
    QVariantList cards;
    std::vector<ResourceChange> changes = end.rewards;
    changes.insert(changes.end(), m_chestContents.begin(), m_chestContents.end());
    for (const ResourceChange& change : ResourceChange::mergeResources(changes))
        if (change.resource.category != ResourceCategory::chest)
            cards << QVariant::fromValue(RewardCard::of(game(), change));
    return cards;
}

Routine MatchResult::addChestContents(std::vector<ResourceChange> contents)
{
    const InputBlock block = the<InputBlocker>().block(this, "a chest's contents join the rewards");
    the<AudioManager>().play("OpenGift02");
    co_await seconds(0.5);
    QStringList pictures;
    for (const ResourceChange& content : contents)
        pictures << content.icon();
    emit chestContentsFly(pictures);
    co_await seconds(0.5);
    m_chestContents.insert(m_chestContents.end(), contents.begin(), contents.end());
    emit rewardsChanged();
}

Routine MatchResult::present()
{
    setScores(0);
    co_await seconds(countingDelay);
    co_await countUp();
    markWinner();
}

Routine MatchResult::countUp()
{
    const SoundLoop sound(game(), "Blob");
    co_await Motion::tween(*this, 0.0, 1.0, [this](double part) { setScores(part); }, countingTime);
}

void MatchResult::setScores(double part)
{
    m_score = end.expired == Me ? end.score : qRound(part * end.score);
    m_opponentScore = end.expired == Opponent ? end.opponentScore : qRound(part * end.opponentScore);
    emit scoresChanged();
}

void MatchResult::markWinner()
{
    setScores(1);
    the<AudioManager>().play(end.result == Win ? "Victory" : "OpponentVictory");
    setStage(Winner);
}

void MatchResult::setStage(Stage stage)
{
    m_stage = stage;
    emit stageChanged();
}

void MatchResult::onClickContinue()
{
    if (m_stage > Winner) return;
    m_presentation.stop();
    if (m_stage == Scores) markWinner();
    if (end.booster)
        m_presentation = showBooster();
    else
        setStage(Rewards);
}

Routine MatchResult::showBooster()
{
    setStage(Booster);
    co_await seconds(boosterTime);
    if (end.result == Win || end.result == Draw) {
        the<AudioManager>().play("BonusStar");
        const auto show = [this](int score) {
            m_score = score;
            emit scoresChanged();
        };
        co_await Motion::tween(*this, end.score, end.score * end.booster.multiplier, show, countingTime);
    }
    co_await seconds(boosterTime);
    setStage(Rewards);
}

// ---- where it leads

QString MatchResult::consolation() const
{
    return the<Match>().traits().consolation;
}

QString MatchResult::button() const
{
    if (end.expired != Nobody) return "home";
    return end.rematch ? "rematch" : "collect";
}

QString MatchResult::wayBack() const
{
    return the<Match>().traits().backScene == "Menu" ? "home" : "back";
}

bool MatchResult::leavingCosts() const
{
    return end.rematch && the<Match>().traits().leavingCosts;
}

void MatchResult::onClickedAvatar()
{
    if (end.opponent.isGameCharacter()) return; // or nobody
    the<AudioManager>().play("Click");
    the<RouteManager>().open("Profile/" + QString::number(end.opponent.id));
}

void MatchResult::onClickCollect()
{
    if (end.rematch)
        end.rematch();
    else
        close();
}

/** Back, where the rewards fly to their counters. */
void MatchResult::leave()
{
    the<Loading>().loadScene(the<Match>().traits().backScene, [&game = game(), rewards = flyingRewards()] {
        auto& flights = game.the<MenuCurrencyAnimation>();
        after(flights, 0, [&flights, rewards] { flights.invokeRewardClaimed(rewards); }); // once the scene is there
    });
}
