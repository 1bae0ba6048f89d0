#include "leaderboard_screen.h"

#include "data/localization.h"
#include "data/user_data.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/player_card.h"
#include "kit/route_manager.h"
#include "link/home_data.h"
#include "rewards/reward_card.h"
#include "rewards/user_reward_manager.h"
#include "tournaments/leaderboard_reward_dialog.h"
#include "tournaments/tournament_games.h"
#include "wire/names.h"

static LeaderboardScreen::Phase screenPhaseOf(const TournamentController& tournament)
{
    if (tournament.data().state == TournamentState::Activated) return LeaderboardScreen::PreStart;
    return tournament.data().state == TournamentState::Started ? LeaderboardScreen::Running : LeaderboardScreen::Finished;
}

void LeaderboardScreen::start()
{
    auto list = std::make_unique<RankingList>();
    list->setParent(this);
    m_list = &game().add(std::move(list));
    m_title = isFake() ? "feature_newUserTournamentBronze_title" : controller()->title();
    m_pack = controller()->assetKey();
    keyBinded = !isFake();
    the<AudioManager>().play("LoadingIn", 0, 0.5);
    connect(&the<UserRewardManager>(), &UserRewardManager::changed, this, &LeaderboardScreen::changed);
    refresh();
}

void LeaderboardScreen::update(double)
{
    if (!isOpen()) return;
    const TournamentController* tournament = controller();
    if (!tournament || !tournament->isInActiveStates()) return close();
    if (screenPhaseOf(*tournament) != m_phase) return refresh();

    const Entrance now = the<TournamentGames>().entranceOf(tournamentId); // a free one may have become due
    if (std::exchange(m_entrance, now) != now) emit changed();
}

void LeaderboardScreen::refresh()
{
    const TournamentController* tournament = controller();
    if (!tournament) return;
    m_phase = screenPhaseOf(*tournament);
    m_phaseEnd = QDateTime::fromMSecsSinceEpoch(
        m_phase == PreStart ? tournament->data().startTime : tournament->data().finishTime, Qt::UTC);
    m_hasRangeReward = prizes().hasRangeReward();
    m_paysCoins = !isFake() && prizes().firstWinnerCoinReward > 0;
    m_entrance = the<TournamentGames>().entranceOf(tournamentId);
    m_waiting = true;
    emit changed();
    if (m_phase == Finished && !isFake()) the<UserRewardManager>().getUserPendingRewards();
    m_asking.stop();
    m_asking = onShowLeaderboard();
}

TournamentController* LeaderboardScreen::controller() const
{
    return the<TournamentsManager>().getTournamentControllerById(tournamentId);
}

bool LeaderboardScreen::prizeWaits() const
{
    return the<UserRewardManager>().getTournamentReward(tournamentId).has_value();
}

LeaderboardRewardManager LeaderboardScreen::prizes() const
{
    const TournamentController* tournament = controller();
    return tournament && tournament->hasLeaderboard() ? tournament->leaderboard()->rewardManager
                                                      : LeaderboardRewardManager();
}

// ---- the rows

/** What a LeaderboardItem shows. A row without a player has the id 0. */
static QVariant leaderboardItemOf(Game& game, const LeaderboardProfileData& row, const LeaderboardRewardManager& prizes)
{
    QVariantList cards;
    for (const RewardData& prize : prizes.item(row.rank))
        cards << QVariant::fromValue(RewardCard::of(game, prize));
    const PlayerCard card = row.id ? PlayerCard::of(game, row) : PlayerCard::anonymous();
    return QVariantMap {
        { "userId", row.id },
        { "rank", row.rank },
        { "card", QVariant::fromValue(card) },
        { "mine", card.me },
        { "score", row.id ? game.the<LocalizationManager>().number(row.score) : "???" },
        { "prizes", cards },
    };
}

static std::vector<LeaderboardProfileData> vacantPrizeRanks(const LeaderboardRewardManager& prizes)
{
    const int most = 1000; // the server names the last one
    std::vector<LeaderboardProfileData> rows(size_t(std::clamp(prizes.maxSingleRewardRank(), 0, most)));
    for (int rank = 0; LeaderboardProfileData & row : rows) {
        row.id = 0;
        row.rank = ++rank;
    }
    return rows;
}

/** Some may share a rank, and then the next one is left out. */
static QVariantList podiumOf(
    Game& game, const std::vector<LeaderboardProfileData>& rows, const LeaderboardRewardManager& prizes)
{
    QVariantList stages;
    for (const LeaderboardProfileData& row : rows)
        if (stages.size() < 3 && row.rank >= 1 && row.rank <= 3) stages << leaderboardItemOf(game, row, prizes);
    return stages;
}

void LeaderboardScreen::fill(std::vector<LeaderboardProfileData> rows, LeaderboardType type, bool remembers)
{
    if (rows.empty()) rows = vacantPrizeRanks(prizes());
    m_podium = m_phase == Finished ? podiumOf(game(), rows, prizes()) : QVariantList();
    RankingList::Rows shown;
    for (const LeaderboardProfileData& row : rows) {
        if (row.id == the<UserData>().userID()) {
            shown.own = int(shown.ranks.size());
            if (!isFake()) requestActiveLeaderboardBundle(game(), row.rank, type);
        }
        shown.ranks.push_back(row.rank);
    }
    if (isFake() && !rows.empty()) shown.firstRank = rows.back().rank;
    if (remembers && tournamentId > 0) shown.memoryKey = nameOf(type) + QString::number(tournamentId);
    shown.record = [&game = game(), rows = std::move(rows), prizes = prizes()](
                       int row) { return leaderboardItemOf(game, rows[size_t(row)], prizes); };
    show(std::move(shown));
}

Routine LeaderboardScreen::show(RankingList::Rows rows)
{
    co_await until([this] { return !the<Loading>().isClosed(); }); // or nobody would see how the player climbs
    emit changed(); // first: what shows around the list decides how much of it is seen
    m_list->initialize(std::move(rows));
    co_await until([this] { return the<Loading>().isOpen(); }); // or a finger on its way to the menu would start a game
    m_waiting = false;
    emit changed();
}

// ---- taps

void LeaderboardScreen::onRewardDetailClicked()
{
    LeaderboardRewardDialog::show(game(), prizes());
}

void LeaderboardScreen::onClickedPlayer(int userId)
{
    if (isFake()) return;
    if (userId == the<UserData>().userID()) {
        DialogMessage::show(game(), { .message = "own_profile", .title = "attention" });
    } else if (userId != 0 && the<RouteManager>().has("Profile")) {
        the<AudioManager>().play("Click");
        the<RouteManager>().open("Profile/" + QString::number(userId));
    }
}

/** The prize may have come since the menu was opened. */
void LeaderboardScreen::goRewards()
{
    close();
    if (the<Loading>().sceneName() == "Menu") the<HomeData>().request();
    the<RouteManager>().open("Menu/Rewards");
}
