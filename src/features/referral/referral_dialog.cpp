#include "referral_dialog.h"

#include "data/database.h"
#include "data/levels.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "engine/input_blocker.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/player_card.h"
#include "kit/route_manager.h"
#include "kit/support_service.h"
#include "link/analytics.h"
#include "link/command.h"
#include "pages/info_dialog.h"
#include "platform/invitation.h"
#include "referral_rewards.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/reward_card.h"

namespace {

struct ReferralData {
    int consumedCount = 0;
    std::vector<UserProfileData> invites;

    template <class Fields> void fields(Fields& field)
    {
        field(required("consumed_count"), consumedCount);
        field("invites", goodOnes(invites));
    }
};

}

static const Command<ReferralData> invitesCommand {
    { .handler = "InviteFriendsHandler", .name = "INV_GetInvites", .test = ErrorTest::NoTest },
};
static const Command<ReferralClaim> inviterRewardCommand {
    { .handler = "InviteFriendsHandler",
        .name = "INV_ConsumeInviterReward",
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .wait = Wait::Indicator,
        .pays = true },
};

ReferralDialog::ReferralDialog()
    : BaseDialog("Referral/ReferralView")
{
}

void ReferralDialog::show(Game& game, const QString& caller)
{
    auto* dialog = game.the<DialogManager>().spawnOnce<ReferralDialog>();
    if (!dialog) return;
    auto& sound = game.the<AudioManager>();
    sound.play("LoadingIn", 0, 0.5);
    connect(dialog, &BaseDialog::closed, &sound, [&sound] { sound.play("LoadingOut", 0, 0.2); });
    game.the<Analytics>().desingEvent("Refferal:RefferalHover:" + caller);
}

QVariantList ReferralDialog::thresholds() const
{
    const auto& entries = the<Database>().get<ReferralRewards>().entries;
    QVariantList thresholds;
    for (size_t i = 1; i < entries.size(); ++i)
        thresholds << QVariantMap {
            { "from", i > 1 ? entries[i - 1].count : 0 },
            { "count", entries[i].count },
            { "card", QVariant::fromValue(RewardCard::of(game(), entries[i].reward())) },
        };
    return thresholds;
}

int ReferralDialog::levelThreshold() const
{
    return inviteeLevel(game());
}

int ReferralDialog::levelOf(const UserProfileData& player) const
{
    return the<Database>().get<Levels>().getLevel(player.exp);
}

void ReferralDialog::showInvites()
{
    m_rows.assign(m_invites, [this](const UserProfileData& player) {
        return QVariantMap {
            { "id", player.id },
            { "card", QVariant::fromValue(PlayerCard::of(game(), player)) },
            { "level", levelOf(player) },
        };
    });
    emit changed();
}

Routine ReferralDialog::load()
{
    const auto answer = co_await ask(game(), invitesCommand);
    if (!answer) { // without it there is nothing to see
        close();
        if (!answer.restarts) DialogMessage::show(game(), { .message = "no_answer", .title = "sorry" });
        co_return;
    }
    m_currentCount = answer->consumedCount;
    m_invites = answer->invites;
    m_waiting = false;
    showInvites();
}

Routine ReferralDialog::claim(int userId)
{
    const auto invited = std::ranges::find(m_invites, userId, &UserProfileData::id);
    if (invited == m_invites.end()) co_return;
    if (levelOf(*invited) < levelThreshold()) {
        const QString message = the<LocalizationManager>().of("referred_title_level", { levelThreshold() });
        DialogMessage::show(game(), { .message = message, .title = "sorry" });
        co_return;
    }
    const auto answer = co_await ask(game(), inviterRewardCommand, ServerObjectMap().put("invitee", userId));
    if (answer.refused()) DialogMessage::show(game(), { .message = "unexpected_error_occured", .title = "attention" });
    if (!answer) { // the server may count otherwise than this list does
        if (!answer.restarts) load();
        co_return;
    }

    const InputBlock block = the<InputBlocker>().block(this, "counting a friend");
    the<Analytics>().desingEvent("Refferal:RefferalPage:ClaimButton");
    the<AudioManager>().play("RewardCalendarGainedReward");
    m_leaving = userId;
    ++m_currentCount;
    emit changed();

    const RewardData reward = answer->reward ? answer->reward->reward() : RewardData();
    RewardContent paid { toChanges(game(), { reward }), ResourceSource::Reward,
        QString("Referral_Sender_%1").arg(m_currentCount) };
    paid.before = RewardContent::Collected;
    paid.grant = the<UserResourceManager>().grant(paid.rewards);
    co_await seconds(1); // the count swells, its threshold fills
    std::erase_if(m_invites, [userId](const UserProfileData& player) { return player.id == userId; });
    m_leaving = 0;
    showInvites();

    if (reward.isPhysical())
        the<SupportService>().openSupportLink();
    else
        DialogShowReward::show(game(), paid);
}

void ReferralDialog::avatarClicked(int userId)
{
    if (the<UserData>().isMe(userId))
        DialogMessage::show(game(), { .message = "own_profile", .title = "attention" });
    else if (userId != 0)
        the<RouteManager>().open("Profile/" + QString::number(userId));
}

void ReferralDialog::shareClicked()
{
    the<Analytics>().desingEvent("Refferal:RefferalPage:InviteButton");
    shareInvitation(game(), "riferral_share", { QString::number(the<UserData>().userID()) });
}

void ReferralDialog::infoClicked()
{
    InfoDialog::show(game(), GameplayInfoType::ReferralDialog, { inviteeLevel(game()) });
}
