#include "dialog_chat.h"

#include "chat/conversations.h"
#include "data/database.h"
#include "data/feature_settings.h"
#include "data/profile_cache.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/level_needed.h"
#include "kit/route_manager.h"
#include "link/friends.h"
#include "match/challenges.h"

DialogChat::DialogChat()
    : BaseDialog("Social/ChatView")
{
}

void DialogChat::show(Game& game, const UserProfileData& partner, bool showsClanLogo)
{
    UserProfileData shown = partner;
    if (!showsClanLogo) shown.clanLogo.reset();
    open(game.the<DialogManager>(), partner.id, shown);
}

void DialogChat::show(Game& game, int partnerId)
{
    open(game.the<DialogManager>(), partnerId, game.the<ProfileCache>().tryGetCachedUser<UserProfileData>(partnerId));
}

/** If not, the player is told why. */
static bool mayChat(Game& game)
{
    const auto& settings = game.the<Database>().get<chatSettingsClass>();
    const auto& user = game.the<UserData>();
    if (user.level() < settings.levelReq)
        showLevelNeeded(game, settings.levelReq);
    else if (!user.chatEnabled())
        DialogMessage::show(game, { .message = "chat_disabled_message", .title = "attention" });
    else if (!settings.isActive)
        DialogMessage::show(game, { .message = "chat_deactive_message", .title = "attention" });
    else
        return true;
    return false;
}

Routine DialogChat::open(Component& owner, int partnerId, std::optional<UserProfileData> partner)
{
    Game& game = owner.game();
    if (game.the<UserData>().isMe(partnerId) || !mayChat(game)) co_return;
    if (!co_await agreesTo(game, Agreements::Terms::chat)) co_return;
    if (!partner) {
        const auto info = co_await getUserSocialInfo(game, partnerId);
        if (info.lost() && !info.restarts) DialogMessage::show(game, { .message = "no_answer", .title = "sorry" });
        if (!info) co_return;
        partner = info->user;
    }
    auto& dialogs = game.the<DialogManager>();
    if (auto* other = dialogs.opened<DialogChat>()) other->close();
    dialogs.spawn<DialogChat>(DialogShowOption::OnTop, [partner](DialogChat& dialog) { dialog.init(*partner); });
}

void DialogChat::init(const UserProfileData& partner)
{
    m_partnerId = partner.id;
    m_card = PlayerCard::of(game(), partner);
    m_room = &game().add(std::make_unique<PrivateChat>(partner, this));
    connect(this, &BaseDialog::closed, m_room, &PrivateChat::leave);
    connect(&the<SocialConnections>(), &SocialConnections::changed, this, &DialogChat::changed);
    connect(&the<RouteManager>(), &RouteManager::opened, this, [this](const QString& address) {
        if (address.startsWith("Match/Challenge")) close(); // also from the partner's profile
    });
}

bool DialogChat::isFriend() const
{
    return the<SocialConnections>().getSocialConnStatus(m_partnerId) == SocialConnStatus::firend;
}

bool DialogChat::isBlocked() const
{
    return the<SocialConnections>().getSocialConnStatus(m_partnerId) == SocialConnStatus::blocked;
}

void DialogChat::onClickFavorite()
{
    toggleSocialConnection(game(), m_partnerId, SocialConnStatus::firend);
}

void DialogChat::onClickBlock()
{
    toggleSocialConnection(game(), m_partnerId, SocialConnStatus::blocked);
}

void DialogChat::onClickChallenge()
{
    the<Challenges>().challenge(m_partnerId);
}

Routine DialogChat::askToDelete()
{
    const auto* question = DialogMessage::show(game(),
        { .message = "sure_delete_chat",
            .buttons = { "yes", "no" },
            .title = "chat_delete",
            .picture = "close",
            .destructive = 0 });
    if (co_await question->answer() != 0) co_return;
    the<Conversations>().deleteConversation(m_partnerId);
    close();
}
