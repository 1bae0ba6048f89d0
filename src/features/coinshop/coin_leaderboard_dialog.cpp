#include "coin_leaderboard_dialog.h"

#include "data/localization.h"
#include "data/user_data.h"
#include "kit/dialog_manager.h"
#include "kit/player_card.h"
#include "studio/velmora_coins.h"
#include "velmora_coin_handler.h"

CoinLeaderboardDialog::CoinLeaderboardDialog()
    : BaseDialog("Coinshop/CoinRankingView")
{
}

void CoinLeaderboardDialog::show(Game& game)
{
    if (auto* dialog = game.the<DialogManager>().spawnOnce<CoinLeaderboardDialog>()) dialog->request();
}

void CoinLeaderboardDialog::start()
{
    m_list = new RankingList(game(), this);
}

Routine CoinLeaderboardDialog::request()
{
    m_failed = false;
    emit changed();
    co_await seconds(0.5); // the page comes in first
    const Answer<> answer = co_await the<VelmoraCoinHandler>().getCoinLeaderboard();
    if (answer) fill(readEach<VelmoraLeaderboardUser>(*answer, "users"));
    m_failed = !answer;
    emit changed();
}

void CoinLeaderboardDialog::fill(const std::vector<VelmoraLeaderboardUser>& users)
{
    const auto& player = the<UserData>();
    QVariantList rows;
    int ownRank = 0;
    const auto add = [&](const UserProfileData& profile, qint64 coins, bool unranked) {
        const int rank = int(rows.size()) + 1;
        if (player.isMe(profile.id)) ownRank = rank;
        rows << QVariantMap { { "rank", rank }, { "unranked", unranked }, { "userId", profile.id },
            { "mine", rank == ownRank }, { "card", QVariant::fromValue(PlayerCard::of(game(), profile)) },
            { "score", the<LocalizationManager>().number(coins) }, { "prizes", QVariantList() } };
    };
    for (const VelmoraLeaderboardUser& user : users)
        add(user.profile, user.amount, false);
    if (ownRank == 0) add(player.profile(), the<VelmoraCoins>().holder->amount(), true);
    m_list->show(rows, ownRank);
}
