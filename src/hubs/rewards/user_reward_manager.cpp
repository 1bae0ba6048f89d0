#include "user_reward_manager.h"

#include "data/database.h"
#include "data/resource_manager.h"
#include "dialog_show_reward.h"
#include "link/analytics.h"
#include "link/command.h"
#include "wire/names.h"

#include <QJsonDocument>
#include <QJsonObject>

UserRewardType UserPendingRewardData::type() const
{
    for (const auto& [name, type] : enumNames<UserRewardType>())
        if (name == typeName) return type;
    return UserRewardType::None;
}

std::vector<ResourceChange> UserPendingRewardData::rewards(Game& game) const
{
    return game.the<Database>().get<ResourceManager>().newChanges(rewardObject);
}

bool UserPendingRewardData::hasPhysicalReward(Game& game) const
{
    return std::ranges::any_of(
        rewards(game), [](const ResourceChange& change) { return change.resource.category == ResourceCategory::physical; });
}

bool UserPendingRewardData::isTournamentReward(int tournamentId) const
{
    return type() == UserRewardType::TournamentReward
        && QJsonDocument::fromJson(title.toUtf8())["tournament_id"] == tournamentId;
}

namespace {

struct CollectedUserReward {
    QString type;
    QString title;
    ServerObjectMap rewards;

    template <class Fields> void fields(Fields& field)
    {
        field(required("reward_type"), type);
        field(required("new_rewards"), rewards);
        field("title", title);
    }
};

}

static void showCollectedReward(Game& game, const CollectedUserReward& collected, const ServerObjectMap& request)
{
    game.the<UserRewardManager>().removeReward(request.get<int>("reward_id")); // a list may have come in between

    RewardContent content { .rewards = game.the<Database>().get<ResourceManager>().newChanges(collected.rewards),
        .source = ResourceSource::Reward,
        .sourceId = collected.type,
        .before = RewardContent::Collected };
    const QJsonObject prize = QJsonDocument::fromJson(collected.title.toUtf8()).object();
    const auto source = Analytics::getSourceFromGameIdentifier(prize["game_identifier"].toString());
    if (source && collected.type == nameOf(UserRewardType::TournamentReward)) {
        content.source = *source;
        content.sourceId = source == ResourceSource::LiveEvents
            ? "SnLLeaderboard"
            : QString("leaderboard_rank%1_tournament%2").arg(prize["rank"].toInt()).arg(prize["tournament_id"].toInt());
    }
    DialogShowReward::show(game, content);
}

static void keepPendingRewards(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    if (reply.has("rewards_array"))
        game.the<UserRewardManager>().initialize(readEach<UserPendingRewardData>(reply, "rewards_array"));
}

static const Command<CollectedUserReward> collectUserRewardCommand {
    {
        .handler = "PlayerData",
        .name = "CollectUserReward",
        .errorPrefix = "collect_user_reward_error:",
        .sendsUserId = true,
        .wait = Wait::Indicator,
        .pays = true,
    },
    showCollectedReward,
};

static const Command<> physicalRewardCommand {
    { .handler = "PlayerData", .name = "CollectUserPhysicalReward", .sendsUserId = true, .answered = false },
};

static const Command<> pendingRewardsCommand {
    { .handler = "User", .name = "GetUserPendingRewards", .underHandler = true, .test = ErrorTest::NoTest },
    keepPendingRewards,
};

std::optional<UserPendingRewardData> UserRewardManager::getTournamentReward(int tournamentId) const
{
    for (const UserPendingRewardData& reward : m_rewards)
        if (reward.isTournamentReward(tournamentId)) return reward;
    return {};
}

void UserRewardManager::initialize(std::vector<UserPendingRewardData> rewards)
{
    m_rewards = std::move(rewards);
    emit changed();
}

void UserRewardManager::removeReward(int id)
{
    if (std::erase_if(m_rewards, [id](const UserPendingRewardData& reward) { return reward.id == id; })) emit changed();
}

void UserRewardManager::getUserPendingRewards()
{
    ask(game(), pendingRewardsCommand);
}

void UserRewardManager::collectUserReward(int id)
{
    const auto reward = std::ranges::find(m_rewards, id, &UserPendingRewardData::id);
    if (reward != m_rewards.end()) emit collected(*reward);
    removeReward(id);
    ask(game(), collectUserRewardCommand, ServerObjectMap().put("reward_id", id));
}

void UserRewardManager::collectUserPhysicalReward(int id)
{
    ask(game(), physicalRewardCommand, ServerObjectMap().put("reward_id", id));
}
