#include "referee_banner.h"

#include "data/database.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "link/command.h"
#include "referral_rewards.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/reward_card.h"

static constexpr char claimedKey[] = "invitee_reward_claimed"; ///< by the player with that id

static const Command<> addInviterCommand {
    { .handler = "InviteFriendsHandler",
        .name = "INV_AddInviter",
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .wait = Wait::Indicator },
};
static const Command<ReferralClaim> inviteeRewardCommand {
    { .handler = "InviteFriendsHandler",
        .name = "INV_ConsumeInviteeReward",
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .wait = Wait::Indicator,
        .pays = true },
};

RefereeBanner::RefereeBanner(Game& game)
    : Component(game)
{
    the<Database>().subscribe<ReferralRewards>(this, [this] { emit changed(); });
}

void RefereeBanner::setInviter(int id, bool isRewarded)
{
    m_inviterId = id;
    m_isRewarded = isRewarded;
    emit changed();
}

bool RefereeBanner::isOffered() const
{
    return (!isClaimed() || hasReferralCode()) && reward().isValid();
}

bool RefereeBanner::isClaimed() const
{
    return m_isRewarded || the<Preferences>().get<int>(claimedKey, -1) == the<UserData>().userID();
}

int RefereeBanner::levelThreshold() const
{
    return inviteeLevel(game());
}

QVariant RefereeBanner::reward() const
{
    const auto& entries = the<Database>().get<ReferralRewards>().entries;
    return entries.empty() ? QVariant() : QVariant::fromValue(RewardCard::of(game(), entries.front().reward()));
}

Routine RefereeBanner::send(QString typed)
{
    const int code = plainDigits(typed).toInt();
    const auto answer = co_await ask(game(), addInviterCommand, ServerObjectMap().put("inviter_code", code));
    if (answer.refused()) DialogMessage::show(game(), { .message = "invalid_code", .title = "attention" });
    if (!answer) co_return;
    setInviter(code);
    the<Analytics>().desingEvent("Refferal:RewardPage:EnterCode");
}

Routine RefereeBanner::claim()
{
    if (the<UserData>().level() < levelThreshold()) {
        const QString message = the<LocalizationManager>().of("referral_title_level", { levelThreshold() });
        DialogMessage::show(game(), { .message = message, .title = "sorry" });
        co_return;
    }
    const bool mayBePaid = isClaimed(); // an earlier answer was lost
    const auto answer = co_await ask(game(), inviteeRewardCommand);
    if (!answer.lost() && !answer->reward && !mayBePaid) {
        DialogMessage::show(game(), { .message = "unexpected_error_occured", .title = "attention" });
        co_return;
    }
    the<Preferences>().set(claimedKey, the<UserData>().userID());
    if (answer.lost()) co_return;
    setInviter(0);
    if (!answer->reward) co_return;
    DialogShowReward::show(game(),
        { .rewards = toChanges(game(), { answer->reward->reward() }),
            .source = ResourceSource::Reward,
            .sourceId = "Referral_Receiver",
            .before = RewardContent::Collected });
    the<Analytics>().desingEvent("Refferal:RewardPage:ClaimButton");
}
