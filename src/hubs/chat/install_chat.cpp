#include "install_chat.h"

#include "conversations.h"
#include "data/user_data.h"
#include "kit/loading.h"
#include "link/home_data.h"
#include "platform/notification_handler.h"
#include "social_badge.h"
#include "wire/json.h"

#include <QGuiApplication>

static bool takeChatPush(Conversations& conversations, const QString& d)
{
    const std::optional<ServerValue> json = fromJsonText(d.toUtf8());
    const auto* push = json ? std::get_if<ServerObjectMap>(&*json) : nullptr;
    if (!push) return false;
    const auto message = ChatMessage::createFrom(push->get<ServerObjectMap>("chat_data"));
    if (!message) return false;
    conversations.chatMessageRecieved(push->get<qint32>("chat_id"), *message);
    return conversations.reading == -1;
}

void installChat(Game& game)
{
    auto& conversations = game.the<Conversations>();
    game.the<NotificationHandler>().on(
        "Chat", [&conversations](const QString& d) { return takeChatPush(conversations, d); });

    // What was written while the player was away has come as no push
    const auto catchUp = [&game, &conversations] {
        if (game.the<UserData>().userID() >= 0 && game.the<Loading>().sceneName() != "Loading")
            conversations.getChatConversations();
    };
    QObject::connect(&game.the<UserData>(), &UserData::initialized, &conversations, &Conversations::forget);
    QObject::connect(&game.the<Loading>(), &Loading::sceneChanged, &conversations, [&game, catchUp] {
        if (game.the<Loading>().sceneName() == "Menu") catchUp();
    });
    if (auto* application = qobject_cast<QGuiApplication*>(qApp))
        QObject::connect(
            application, &QGuiApplication::applicationStateChanged, &conversations, [catchUp](Qt::ApplicationState state) {
                if (state == Qt::ApplicationActive) catchUp();
            });
    QObject::connect(
        &game.the<HomeData>(), &HomeData::received, &conversations, [&game] { game.the<SocialBadge>().show(); });
}
