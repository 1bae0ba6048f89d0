#include "dialog_profile.h"

#include "avatar_customization.h"
#include "change_name_dialog.h"
#include "data/database.h"
#include "data/dice_collection.h"
#include "data/levels.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "data/unix_time.h"
#include "data/user_data.h"
#include "dialog_collectibles.h"
#include "kit/dialog_message.h"
#include "kit/player_card.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "link/friends.h"
#include "link/profiles.h"
#include "match/challenges.h"
#include "user_stats.h"
#include "wire/json.h"

static const Command<userStatsClass> statsCommand {
    { .handler = "Statistics", .name = "Stats", .test = ErrorTest::NoTest }
};
static const Command<CollectionStatClass> collectionCommand {
    { .handler = "Statistics", .name = "Collection", .test = ErrorTest::NoTest },
};

DialogProfile::DialogProfile()
    : BaseDialog("Profile/ProfileView")
{
}

void DialogProfile::show(Game& game, int userId, DialogShowOption option)
{
    if (userId == 0) return qWarning("Show DialogProfile with id = 0");
    game.the<DialogManager>().spawn<DialogProfile>(option, [userId](DialogProfile& dialog) {
        dialog.m_userId = userId;
        connect(&dialog.the<SocialConnections>(), &SocialConnections::changed, &dialog, &DialogProfile::changed);
        dialog.askProfile();
        dialog.askStats();
    });
}

QString DialogProfile::generatePreciseTimeSpanString(Game& game, qint64 seconds)
{
    const auto& texts = game.the<LocalizationManager>();
    const qint64 days = seconds / 86400;
    const std::pair<qint64, const char*> units[] = { { days / 365, "year" }, { days % 365 / 30, "month" },
        { days % 30, "day" }, { seconds / 3600 % 24, "hour" }, { seconds / 60 % 60, "min" }, { seconds % 60, "sec" } };
    QStringList parts;
    for (const auto& [value, unit] : units)
        if (value > 0 && parts.size() < 2) parts << texts.amount(value, unit);
    if (parts.isEmpty()) return texts.amount(0, "year");
    return parts.size() == 1 ? parts.first() : texts.around("and", parts);
}

// ---- what the server tells

void DialogProfile::countRequests(int more)
{
    m_requests += more;
    emit changed();
}

Routine DialogProfile::askProfile()
{
    countRequests(1);
    const auto answer = co_await getProfileInfo(game(), m_userId);
    if (answer.restarts) co_return;
    if (!answer) { // without it there is nothing to see
        close();
        DialogMessage::show(game(), { .message = "no_answer", .title = "sorry" });
        co_return;
    }

    const UserInfoData& player = answer->info;
    const auto& levels = the<Database>().get<Levels>();
    const int level = levels.getLevel(player.exp);
    const qint64 now = the<NetworkTime>().now().toMSecsSinceEpoch();
    m_info = { { "id", player.id }, { "mine", the<UserData>().isMe(player.id) },
        { "card", QVariant::fromValue(PlayerCard::of(game(), player)) }, { "diceCover", std::max(1, player.diceCover) },
        { "age", generatePreciseTimeSpanString(game(), (now - boundedUnixTime(player.createDate.value_or(now))) / 1000) },
        { "exp", player.exp - levels.getLevelExpAccumulative(level) }, { "levelExp", levels.getLevelExp(level) },
        { "levelReward", levels.getLevelupReward(level) } };
    if (const auto& clan = player.clan)
        m_info["clan"] = QVariantMap { { "id", clan->id }, { "name", clan->name }, { "logo", clan->logo },
            { "role", nameOf(clan->userRank) } };
    countRequests(-1);
}

Routine DialogProfile::askStats()
{
    countRequests(1);
    const auto answer = co_await ask(game(), statsCommand, ServerObjectMap().put("user_id", m_userId));
    if (answer) m_stats = toJson(write(*answer).put("rules", write(answer->ruleStat))).toVariantMap();
    countRequests(-1);
}

Routine DialogProfile::askCollection()
{
    countRequests(1);
    const auto answer = co_await ask(game(), collectionCommand, ServerObjectMap().put("user_id", m_userId));
    if (answer)
        m_collection = { { "owned", QVariantList { answer->covers(), answer->masters, answer->albums } },
            { "total", QVariantList { answer->totalCovers, answer->totalMasters, answer->totalAlbums } } };
    countRequests(-1);
}

// ---- what the player does

bool DialogProfile::isMine() const
{
    return m_info["mine"].toBool();
}

void DialogProfile::onTabSelected(Tab tab)
{
    if (tab == std::exchange(m_tab, tab)) return;
    emit changed();
    if (tab == Statistics && isMine()) the<Analytics>().desingEvent("Profile:PlayerProfile:Buttons:Stats");
    if (tab == Statistics && m_stats.isEmpty()) askStats();
    if (tab == Collection && m_collection.isEmpty()) askCollection();
}

void DialogProfile::onClickedCollectableItems(int kind)
{
    if (m_info.isEmpty()) return;
    if (isMine())
        the<RouteManager>().open("Collection/" + QString::number(kind));
    else
        DialogCollectibles::show(game(), m_userId, DialogCollectibles::Kind(kind));
}

void DialogProfile::onClickedChangeName()
{
    if (!isMine()) return;
    the<DialogManager>().spawn<ChangeNameDialog>();
    the<Analytics>().desingEvent("Profile:PlayerProfile:Buttons:EditName");
}

void DialogProfile::onClickedAvatarCustomize()
{
    onClickedAvatar();
    if (isMine()) the<Analytics>().desingEvent("Profile:PlayerProfile:Buttons:EditAvatar");
}

void DialogProfile::onClickedAvatar()
{
    if (isMine()) the<DialogManager>().spawn<AvatarCustomizationController>();
}

bool DialogProfile::isFriend() const
{
    return the<SocialConnections>().getSocialConnStatus(m_userId) == SocialConnStatus::firend;
}

void DialogProfile::onBtnFavorite()
{
    if (m_info.isEmpty() || isMine()) return;
    the<Analytics>().desingEvent("Profile:OppProfile:Buttons:AddFriends");
    toggleSocialConnection(game(), m_userId, SocialConnStatus::firend);
}

void DialogProfile::onClickedChat()
{
    if (m_info.isEmpty() || isMine()) return;
    the<Analytics>().desingEvent("Profile:OppProfile:Buttons:Chat");
    the<RouteManager>().open("Chat/" + QString::number(m_userId));
}

void DialogProfile::onChallengeBtnClicked()
{
    if (m_info.isEmpty() || isMine()) return;
    the<Challenges>().challenge(m_userId, "Profile:OppProfile:Buttons:Challenge");
}
