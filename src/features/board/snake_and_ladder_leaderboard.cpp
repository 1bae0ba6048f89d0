/*
 * Turns a final ranking into display rows, and leads the player from there to the prize.
 * initialize() pairs each place with its prizes and notes in m_canEarnReward whether the local
 * player has won something. getRewards() relies on that note: it scrolls the menu to the rewards,
 * or reloads the menu once if the reward isn't known there yet. The flag in SnakeAndLadderManager
 * carries the open prize beyond this dialog.
 */
#include "snake_and_ladder_leaderboard.h"

#include "board_dialogs.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/loading.h"
#include "kit/player_card.h"
#include "kit/route_manager.h"
#include "menu/menu_ui_manager.h"
#include "rewards/user_reward_manager.h"
#include "snake_and_ladder_manager.h"

SnakeAndLadderLeaderboard::SnakeAndLadderLeaderboard()
    : StudioDialog("Board/BoardRankingView")
{
}

// `ranking` must come sorted, the best first, since a row's position is its place. Rows are
// appended, so a dialog is filled once.
void SnakeAndLadderLeaderboard::initialize(int tournamentId, const std::vector<Snakes::GameUser>& ranking)
{
    m_tournamentId = tournamentId;
    const QVariantList prizes = boardPrizesUpTo(game(), tournamentId, int(ranking.size()));
    for (int place = 0; const auto& [user, profile] : ranking) {
        qCInfo(boardLog, "Index:%d -User Id:%d -Rank index:%d -Last Score:%lld", place, user.userId, place,
            user.lastScoreUpdate);
        const QVariantList won = user.canEarnReward ? prizes[place].toList() : QVariantList();
        const bool mine = the<UserData>().isMe(user.userId);
        m_canEarnReward |= mine && !won.isEmpty();
        // Prizes count from 0 and ranks from 1: the first row takes prizes[0], then shows rank 1.
        // A row that can't earn uses up a place too.
        ++place;
        m_rows << QVariantMap {
            { "userId", user.userId },
            { "card", QVariant::fromValue(PlayerCard::of(game(), profile)) },
            { "rank", user.canEarnReward ? place : 0 },
            { "score", user.canEarnReward ? the<LocalizationManager>().number(user.score) : "-" },
            { "prizes", won },
            { "mine", mine },
        };
    }
    the<SnakeAndLadderManager>().hasLocalPlayerReward = m_canEarnReward;
}

void SnakeAndLadderLeaderboard::getRewards()
{
    if (m_canEarnReward) {
        auto& preferences = the<Preferences>();
        const QString mark = "get-reward-" + QString::number(m_tournamentId); // the menu was reloaded for it once
        // The mark is tested first: after one reload the player is taken to the rewards even if
        // this one is still not found, so the menu can't reload over and over.
        if (preferences.has(mark) || the<UserRewardManager>().getTournamentReward(m_tournamentId)) {
            the<SnakeAndLadderManager>().hasLocalPlayerReward = false;
            preferences.remove(mark);
            the<MenuUIManager>().scrollTo(MenuUIManager::Rewards);
        } else {
            preferences.set(mark, mark);
            the<SnakeAndLadderManager>().lastPlayerTournament.reset();
            the<Loading>().loadScene("Menu");
            emit reloads();
        }
    }
    close();
}

void SnakeAndLadderLeaderboard::onClickAvatar(int userId)
{
    the<RouteManager>().open("Profile/" + QString::number(userId));
}
