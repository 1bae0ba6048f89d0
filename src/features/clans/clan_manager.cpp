/*
 * Keeps the player's clan and tells the rest of the game when it changes. Answers and pushes from
 * the server all end in setClanData(), which compares the old clan with the new one and emits the
 * signals. Clans of others aren't kept: they are fetched and shown in a popup. Pages use it for
 * their rows, and for choosing between guest, member and too low a level.
 */
#include "clan_manager.h"

#include "clan_popup.h"
#include "clan_tournament_manager.h"
#include "data/localization.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "kit/toast.h"
#include "link/service.h"
#include "studio/velmora_platform_manager.h"

namespace {

struct UserClanReply {
    std::optional<ClanData> clan;

    template <class Fields> void fields(Fields& field) { field("user_clan_data", clan); }
};

}

static const Command<UserClanReply> userClanCommand {
    clanQuestion("CLAN_GetUserClan"),
    [](Game& game, const UserClanReply& reply, const ServerObjectMap&) { game.the<ClanManager>().setClanData(reply.clan); },
};
static const Command<> clanScoreCommand {
    clanQuestion("CLAN_GetClanScore"),
    [](Game& game, const ServerObjectMap& reply, const ServerObjectMap& request) {
        auto& clans = game.the<ClanManager>();
        // The player may have changed clans since the question was sent, and the score of the old
        // one must not be booked on the new.
        if (clans.isOwn(request.get<qint32>("clan_id"))) clans.setScore(read<int>(reply, "score").value_or(0));
    },
};
static const Command<ToldClan> clanInfoCommand {
    clanQuestion("CLAN_GetData", Wait::Indicator),
    [](Game& game, const ToldClan& reply, const ServerObjectMap&) {
        if (reply.clan)
            ClanPopup::showClan(game, *reply.clan, false);
        else
            DialogMessage::show(game, { .message = "clan_is_gone" });
    },
};

ClanManager::ClanManager(Game& game)
    : Component(game)
{
    the<Service>().on(this, "CLAN_UpdateClanData", [this](const ServerObjectMap& push) { takeClanUpdate(push); });
    // panel() depends on the player's level as well as on the clan.
    connect(&the<UserData>(), &UserData::levelChanged, this, &ClanManager::changed);
}

void ClanManager::takeClanUpdate(const ServerObjectMap& push)
{
    const auto told = read<ToldClan>(push);
    if (!told) return;
    // A copy, because the update replaces m_clan and the toast needs the old name.
    const auto before = m_clan;
    updateClanData(told->clan);
    // A push without a clan means that the player is out. While leaving is set, that is the
    // player's own doing and needs no toast.
    if (before && !m_clan && !leaving) // maybe in the middle of a match
        the<Toast>().showText(the<LocalizationManager>().of("clan_kicked", { before->name }));
}

int ClanManager::maxUserCount() const
{
    return the<ServerVariables>().getValue("clan_max_user_count", 50);
}

int ClanManager::minimumRequiredLevel() const
{
    return the<ServerVariables>().getValue("clan_required_level", 5);
}

ClanManager::Panel ClanManager::panel() const
{
    // The level comes first, so a member below it gets LowLevel too: at the default of 5, level 4
    // is too low.
    if (the<UserData>().level() < minimumRequiredLevel()) return LowLevel;
    return m_clan ? Member : Guest;
}

QVariantMap ClanManager::rowOf(const ClanData& clan) const
{
    return {
        { "id", clan.id },
        { "name", clan.name },
        { "logo", clan.logo },
        { "description", clan.description },
        { "type", nameOf(clan.clanType) },
        { "requiredLevel", clan.requiredLevel },
        { "memberCount", clan.memberCount },
        { "maxUserCount", maxUserCount() },
        { "score", clan.score },
        { "mine", isOwn(clan.id) },
    };
}

// Books the clan, or none. The new one is in place before any signal goes out, since listeners
// such as ClanChat read clanData() at once.
void ClanManager::setClanData(const std::optional<ClanData>& clan)
{
    const auto before = std::exchange(m_clan, clan);
    auto& tournament = the<ClanTournamentManager>();
    the<UserData>().setClanLogo(clan ? std::optional(clan->logo) : std::nullopt);
    // From clan 7 to clan 7 is no change of clan; from 7 to 8, from 7 to none and from none to 7
    // are.
    const bool isAnother = before ? !isOwn(before->id) : clan.has_value();
    if (clan && clan->score <= 0 && tournament.showScoreLabel()) { // a push comes without it
        // Until the score has been fetched, the same clan goes on showing its last one instead of
        // dropping to 0.
        if (before && !isAnother) m_clan->score = before->score;
        ask(game(), clanScoreCommand, ServerObjectMap().put("clan_id", clan->id));
    }
    // The ranks belonged to the clan before; with no clan before there is nothing to clear.
    if (isAnother && before) tournament.clearPreviousRanks();
    if (isAnother) emit clanChanged();
    emit changed();
}

void ClanManager::updateClanData(const std::optional<ClanData>& clan)
{
    setClanData(clan);
    // Sent even if the clan is the same, as its members may have changed; ClanChat then counts
    // anew who is online.
    emit clanDataUpdated();
}

void ClanManager::setScore(int score)
{
    if (m_clan) m_clan->score = score;
    emit changed();
}

Routine ClanManager::requestState()
{
    m_waiting = true;
    emit changed();
    // Goes out before the question, so the chat needn't wait for the answer. If the answer brings
    // another clan, clanChanged() makes the chat start over.
    emit pageShown();
    tellClanLoss(game(), co_await ask(game(), userClanCommand));
    m_waiting = false;
    emit changed();
}

bool ClanManager::checkLinkedToAccount()
{
    // On false the linking page has been opened, and the caller should drop what it was about to
    // do.
    if (the<VelmoraPlatformManager>().isLinkedToAccount()) return true;
    the<RouteManager>().open("Studio/Link");
    return false;
}

void ClanManager::showOwnClan()
{
    if (m_clan) ClanPopup::showClan(game(), *m_clan, true);
}

void ClanManager::getClanInfo(int clanId)
{
    ask(game(), clanInfoCommand, ServerObjectMap().put("clan_id", clanId));
}
