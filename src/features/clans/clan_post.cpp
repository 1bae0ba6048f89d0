#include "clan_post.h"

#include "clan_requests.h"
#include "data/user_data.h"
#include "kit/loading.h"
#include "kit/menu_indicators_manager.h"
#include "kit/toast.h"
#include "link/analytics.h"
#include "link/service.h"
#include "match/challenges.h"

static const Command<> acceptChallengeCommand { {
    .handler = "ClanRequestHandler",
    .name = "CLAN_AcceptChallengeMessage",
    .test = ErrorTest::ErrorPresent,
    .otherwise = Unexpected::Tell,
} };

ClanPost::ClanPost(Game& game)
    : Component(game)
{
    the<Service>().on(this, "CLAN_ChatMessage", [this](const ServerObjectMap& push) {
        const auto message = read<ClanChatMessage>(push, "message");
        if (!message) return;
        emit received(*message);
        if (the<Loading>().sceneName() == "Menu")
            the<MenuIndicatorsManager>().addIndicateValue(MenuIndicatorsManager::Clan, 1);
    });
    connect(&the<Challenges>(), &Challenges::answered, this, [this](int userId, bool challengeCreated) {
        if (const auto offer = m_offers.extract(userId); offer && challengeCreated) acceptChallengeMessage(offer.mapped());
    });
}

void ClanPost::sendChallengeRequest(int userId, int messageId)
{
    if (the<UserData>().isMe(userId)) return the<Toast>().show("clan_own_challenge");
    the<Analytics>().desingEvent("Clan:ChallengeAccepted");
    if (messageId != 0) m_offers[userId] = messageId;
    if (!the<Challenges>().challenge(userId)) m_offers.erase(userId);
}

Routine ClanPost::acceptChallengeMessage(int messageId)
{
    const auto end = co_await ask(game(), acceptChallengeCommand, ServerObjectMap().put("message_id", messageId));
    tellClanRefusal(game(), end, "error");
}
