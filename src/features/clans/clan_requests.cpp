#include "clan_requests.h"

#include "chat/conversations.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/toast.h"
#include "link/analytics.h"

CommandTerms clanQuestion(const QString& name, Wait wait)
{
    return { .handler = "ClanRequestHandler", .name = name, .test = ErrorTest::NoTest, .wait = wait };
}

CommandTerms clanOrder(const QString& name, const QStringList& expected, Wait wait)
{
    return {
        .handler = "ClanRequestHandler", .name = name, .test = ErrorTest::NoneOrAbsent, .expected = expected, .wait = wait
    };
}

CommandTerms clanTournamentQuestion(const QString& name)
{
    return { .handler = "ClanTournament", .name = name, .underHandler = true, .test = ErrorTest::NoTest };
}

void countUnreadMessages(Game& game)
{
    game.the<Conversations>().getChatConversations(); // the server answers in order
}

void tellClanRefusal(Game& game, const RequestEnd& end, const QString& title)
{
    if (!end.refused() || end.restarts) return;
    if (end.error == "clan_required_higher_level")
        DialogMessage::showLowLevelDialog(game, read<int>(end.reply, "required_level").value_or(0));
    else
        DialogMessage::show(game, { .message = game.the<LocalizationManager>().refusalKey(end.error), .title = title });
}

void tellClanLoss(Game& game, const RequestEnd& end)
{
    if (end.lost() && !end.restarts) game.the<Toast>().show("no_answer");
}

void reportClanButton(Game& game, const QString& rest)
{
    game.the<Analytics>().desingEvent("Clan:Buttons:" + rest);
}

QString successName(const RequestEnd& end)
{
    return end ? "Successful" : "Fail";
}

QDateTime ClanCoolDown::end() const
{
    return QDateTime::fromSecsSinceEpoch(game.the<Preferences>().get<QString>(prefsKey).toLongLong() + interval, Qt::UTC);
}

qint64 ClanCoolDown::remaining() const
{
    return end().toSecsSinceEpoch() - game.the<NetworkTime>().now().toSecsSinceEpoch();
}

void ClanCoolDown::begin()
{
    game.the<Preferences>().set(prefsKey, QString::number(game.the<NetworkTime>().now().toSecsSinceEpoch()));
}
