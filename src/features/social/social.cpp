/*
 * Feeds a tabbed dialog with two record lists, one of conversations and one of players, plus a few
 * properties that the view reads. Signals of the shared stores rebuild the lists from what those
 * stores hold, so nothing is patched in place. The players list serves both the friends and the
 * search, and `m_searching` decides which of them may fill it. A search keeps the list until
 * `endSearch` gives it back. Both rebuilds end with `changed`, which also carries a new tab to the
 * view.
 */
#include "social.h"

#include "chat/club_status.h"
#include "chat/conversations.h"
#include "data/player_name.h"
#include "data/profile_cache.h"
#include "data/unix_time.h"
#include "dialog_chat.h"
#include "kit/dialog_manager.h"
#include "link/analytics.h"
#include "link/friends.h"
#include "menu/menu_ui_manager.h"
#include "platform/invitation.h"

#include <QRegularExpression>

namespace {

struct FoundPlayers {
    std::vector<UserInfoData> list;

    template <class Fields> void fields(Fields& field) { field("list", goodOnes(list)); }
};

}

static const Command<FoundPlayers> searchByName {
    { .handler = "SocialData",
        .name = "SearchByName",
        .errorPrefix = "search_by_name_error:",
        .expected = { "not_found" },
        .sendsUserId = true },
};

Social::Social()
    : BaseDialog("Social/SocialView")
{
}

void Social::show(Game& game)
{
    game.the<DialogManager>().spawnOnce<Social>();
    game.the<MenuUIManager>().menuItemsAnalytics("SocialButton");
}

// The signals are connected before the conversations are asked for, so that no answer slips by.
// Both lists are then filled once from what is known already.
void Social::start()
{
    m_hasClub = the<ClubStatus>().isOn;
    m_tab = m_hasClub ? Club : Friends;
    connect(&the<Conversations>(), &Conversations::changed, this, &Social::updateConversations);
    connect(&the<SocialConnections>(), &SocialConnections::changed, this, &Social::generateFriendsList);
    // A profile cached while a refresh waits for its frame needs no refresh of its own, since the
    // waiting one reads the cache afterwards.
    connect(&the<ProfileCache>(), &ProfileCache::cached, this, [this] {
        if (!m_refreshing.running()) m_refreshing = refreshFriends();
    });
    the<Conversations>().getChatConversations();
    updateConversations();
    generateFriendsList();
}

// Emits nothing itself: `endSearch` clears `m_searching` first, so the rebuild always gets as far
// as the `changed` in `showPlayers`.
void Social::onTabSelected(Tab tab)
{
    m_tab = tab;
    endSearch();
}

// ---- conversations

static QString previewOf(const QString& lastMessage)
{
    // Cuts by code points, as a cut between UTF-16 units could split an emoji. A text of 25 stays
    // whole; one of 26 keeps its first 25 and gets the dots. Line breaks turn into spaces first,
    // "\r\n" into a single one.
    const std::u32string letters = QString(lastMessage).replace(QRegularExpression("\\R"), " ").toStdU32String();
    return QString::fromStdU32String(letters.substr(0, 25)) + (letters.size() > 25 ? " ..." : "");
}

void Social::updateConversations()
{
    const auto& all = the<Conversations>();
    // `chat` is a copy, so dropping its clan logo for the card leaves the stored conversation as
    // it was.
    m_conversations.assign(all.listed(), [this](ChatProfileData chat) {
        chat.clanLogo.reset();
        return QVariantMap {
            { "id", chat.id },
            { "card", QVariant::fromValue(PlayerCard::of(game(), chat)) },
            { "preview", previewOf(chat.lastMessage) },
            { "age", ageOf(game(), fromUnixTime(chat.updatedTime)) },
            { "news", chat.newMessagesCount },
        };
    });
    m_unread = all.unreadConversations();
    m_asking = all.isAsking();
    emit changed();
}

void Social::onConversationClick(int partnerId)
{
    // The id comes from the view's list and is looked up again in the present one; if it is gone,
    // nothing opens.
    for (const ChatProfileData& chat : the<Conversations>().listed())
        if (chat.id == partnerId) DialogChat::show(game(), chat, false);
}

// ---- players

void Social::showPlayers(const std::vector<UserInfoData>& players, const QString& status)
{
    m_players.assign(players, [this](const UserInfoData& player) {
        return QVariantMap {
            { "id", player.id },
            { "card", QVariant::fromValue(PlayerCard::of(game(), player)) },
            { "age", player.lastLogin ? ageOf(game(), fromUnixTime(*player.lastLogin), true) : QString() },
        };
    });
    m_status = status;
    emit changed();
}

// Friends without a cached profile still get a row, with "…" for a name, until a later rebuild
// finds their profile. During a search it returns at once, so that signals can't replace the
// results.
void Social::generateFriendsList()
{
    if (m_searching) return;
    std::vector<UserInfoData> friends;
    for (const auto& [id, status] : the<SocialConnections>().all()) {
        if (status != SocialConnStatus::firend) continue;
        const auto cached = the<ProfileCache>().tryGetCachedUser<UserInfoData>(id);
        friends.push_back(
            cached.value_or(UserInfoData { { .id = id, .name = "…", .clanLogo = {}, .avatarJson = {} }, {}, {}, {} }));
        // Asks once per friend in the life of this dialog. Otherwise a reply that reaches the
        // cache would set off a rebuild, which would ask again, and so on.
        if (m_askedFor.contains(id)) continue;
        if (!cached) qInfo("not cached");
        m_askedFor << id; // a cached profile tells when they were here at that time
        getUserSocialInfo(game(), id);
    }
    showPlayers(friends, "no_friends");
}

/** The profiles of all friends come at once: together they make one new list, not one each. */
Routine Social::refreshFriends()
{
    co_await nextFrame();
    generateFriendsList();
}

void Social::endSearch()
{
    // The search is stopped first, so that a late answer can't overwrite the friends. The flag has
    // to fall before the rebuild, which would return early otherwise.
    m_search.stop();
    m_searching = false;
    generateFriendsList();
}

void Social::onClickSearchName(const QString& name)
{
    m_search.stop();
    // Stays set after the answer has come, to keep the results on show until `endSearch`.
    m_searching = true;
    m_search = search(typedName(name));
}

Routine Social::search(QString name)
{
    // Names that can't be searched for are turned down here, without a request to the server.
    if (name.isEmpty()) co_return showPlayers({}, "search_name");
    if (name == "Guest" || name == "guest" || !isPlayerName(name)) co_return showPlayers({}, "invalid_format");

    showPlayers({}, "wait_for_search");
    the<Analytics>().desingEvent("Social:Search");
    const auto answer = co_await ask(game(), searchByName, ServerObjectMap().put("name", name));
    if (!answer.lost()) qInfo("[SearchByName] %s", answer ? "search result recieved!" : "no one found with this name");
    // Caching may wake `refreshFriends`, but `m_searching` is still set, so the results stay.
    for (const UserInfoData& player : answer->list)
        the<ProfileCache>().cacheUser(player);
    showPlayers(answer->list, answer.lost() ? "no_answer" : "not_found");
}

void Social::onShareClicked()
{
    the<Analytics>().desingEvent("Social:Invite");
    shareInvitation(game(), "share_text");
}
