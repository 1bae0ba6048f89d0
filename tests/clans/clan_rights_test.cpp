#include "clan_steps.h"
#include "clans/clan_members.h"
#include "server/core/levels.h"
#include "server/core/waiting_rewards.h"
#include "server/features/clans/clan_contest.h"
#include "server/features/clans/clan_talk.h"
#include "server/features/online/game_store.h"
#include "server/hubs/chat/private_chats.h"
#include "support/message.h"
#include "support/online_stage.h"

#include <QTest>

using Measure = ClanAffairs::Measure;

/** A closed clan of people, with two of each lower rank, and two strangers. */
struct ClanOfPeople : OnlineStage {
    ClanOfPeople()
    {
        for (const char* name : { "leader", "co_leader", "co_leader2", "member", "member2", "stranger", "stranger2" }) {
            PlayerRecord person = server->record(ids[name] = server->store().createAccount(name)->id);
            person.change("exp", expFor(6));
            if (QString(name).startsWith("stranger") || QString(name).endsWith("leader") || name == QString("member"))
                linkToPlatform(person);
        }
        clanId = clans().found(charter, ids["leader"]).id;
        for (const char* name : { "member", "member2", "co_leader", "co_leader2" })
            admitToClan(server->record(ids[name]), clanId);
        for (const char* name : { "co_leader", "co_leader2" })
            as("leader").take(Measure::Promote, ids[name]);
    }

    ClanRegister clans() { return ClanRegister(*server); }
    ServerClan clan() { return clans().find(clanId).value(); }
    ClanAffairs as(const QString& name) { return ClanAffairs(server->record(ids[name])); }
    /** What it would come to; all stays as it was. */
    QString trying(const std::function<ServerObjectMap()>& action)
    {
        QString error;
        server->store().transact([&] {
            error = action().get<QString>("error");
            return false;
        });
        return error;
    }

    const ClanCharter charter { "Owls", "", "close", 3, 5 };
    QMap<QString, int> ids;
    int clanId = 0;
};

static QString errorOf(const ServerObjectMap& reply)
{
    return reply.get<QString>("error");
}

class ClanRightsTest : public QObject {
    Q_OBJECT

private slots:
    void aScriptedMemberTakesAChallengeAndMoves()
    {
        ClanOfPeople people;
        const int person = people.ids["stranger"];
        admitToClan(people.server->record(person), 1);
        ClanTalk(*people.server, *people.clans().of(person)).send(person, message("{'message_type': 'challenge'}"));
        people.pass(25, 0.5);
        const auto games = GameStore(people.server->store()).of(person);
        QCOMPARE(games.size(), 1);
        QCOMPARE(games.front().nextPlayer(), person);
    }

    void lostCountersNeitherHideNorDoubleClans()
    {
        ClanOfPeople people;
        const size_t count = people.clans().all().size();
        people.server->store().run("DELETE FROM records WHERE name = 'clan counters/'");
        people.startServer();
        QCOMPARE(people.clans().all().size(), count);
    }

    void serverAndGameAgreeOnWhoMayDoWhatToWhom()
    {
        const struct {
            QString who, whom;
            QStringList may;
        } table[] = {
            { "leader", "member2", { "promote", "mute", "kick" } },
            { "leader", "co_leader2", { "demote", "mute", "kick" } },
            { "leader", "leader", {} },
            { "co_leader", "member2", { "mute", "kick" } },
            { "co_leader", "co_leader2", {} },
            { "co_leader", "leader", {} },
            { "member", "member2", {} },
            { "member", "leader", {} },
            { "stranger", "member2", {} },
            { "leader", "stranger", {} },
        };
        ClanOfPeople it;
        const auto listed = readEach<ClanProfileData>(
            ServerObjectMap().put("all", ClanContest(*it.server).told(ClanContest(*it.server).members(it.clan()))), "all");
        const auto rowOf = [&](const QString& name) {
            const auto row = std::ranges::find(listed, it.ids[name], &ClanProfileData::id);
            return row == listed.end() ? std::nullopt : std::optional(*row);
        };
        for (const auto& row : table) {
            QStringList granted;
            for (const Measure measure : { Measure::Promote, Measure::Demote, Measure::Mute, Measure::Kick })
                if (it.trying([&] { return it.as(row.who).take(measure, it.ids[row.whom]); }) == "none")
                    granted << nameOf(measure).toLower();
            QCOMPARE(granted, row.may);
            if (rowOf(row.whom)) QCOMPARE(clanActionsOn(*rowOf(row.whom), rowOf(row.who)), row.may);
        }
    }

    void whoMaySpeakForTheClan()
    {
        const std::pair<QString, QStringList> table[] = {
            { "leader", { "edit", "accept", "invite", "message" } }, { "co_leader", { "accept", "invite", "message" } },
            { "member", {} }, { "stranger", {} }, // not even the request of its own
        };
        ClanOfPeople it;
        QCOMPARE(errorOf(it.as("stranger").join(it.clanId)), "none");
        QCOMPARE(errorOf(it.as("stranger").join(it.clanId)), "request_already_sent");
        const int request = it.clan().applications.at(0).id;
        for (const auto& [who, may] : table) {
            QStringList granted;
            if (it.trying([&] { return it.as(who).edit(it.charter); }) == "none") granted << "edit";
            if (it.trying([&] { return it.as(who).acceptApplication(request); }) == "none") granted << "accept";
            if (it.trying([&] { return it.as(who).invite(it.ids["stranger2"]); }) == "none") granted << "invite";
            if (it.trying([&] { return it.as(who).sendLeaderMessage("Play!"); }) == "none") granted << "message";
            QCOMPARE(granted, may);
            if (who != "stranger")
                QCOMPARE(
                    PrivateChats(it.server->record(it.ids[who])).chatWith(it.ids["stranger"]).has_value(), !may.isEmpty());
        }
    }

    void theWayInHasItsConditions()
    {
        ClanOfPeople it;
        it.as("leader").take(Measure::Kick, it.ids["member"]);
        it.as("member2").leave();
        QCOMPARE(errorOf(it.as("member").join(it.clanId)), "clan_kicked_previously");
        QCOMPARE(errorOf(it.as("member2").join(1)), "account_not_linked");
        QCOMPARE(errorOf(it.as("leader").join(1)), "user_has_clan");
        QCOMPARE(it.as("stranger").join(7).get<qint32>("required_level"), 10);

        it.as("leader").invite(it.ids["member"]);
        const int invitation = it.clan().applications.at(0).id;
        QCOMPARE(errorOf(it.as("stranger").acceptApplication(invitation)), "invalid_request");
        QCOMPARE(errorOf(it.as("leader").acceptApplication(invitation)), "invalid_request");
        for (int guest = 0; it.clan().members.size() < 50; ++guest)
            admitToClan(it.server->record(it.server->store().createAccount(QString::number(guest))->id), it.clanId);
        QCOMPARE(errorOf(it.as("member").acceptApplication(invitation)), "clan_is_full");
        it.as("co_leader").leave();
        QCOMPARE(errorOf(it.as("member").acceptApplication(invitation)), "none");
        QCOMPARE(errorOf(it.as("member").acceptApplication(invitation)), "invalid_request");
    }

    void leavingAndComingBackLiftsNoMute()
    {
        ClanOfPeople it;
        const auto comesBackMuted = [&] {
            it.as("leader").take(Measure::Mute, it.ids["member"]);
            it.as("member").leave();
            admitToClan(it.server->record(it.ids["member"]), it.clanId);
            return it.clans().seatOf(it.ids["member"]).muted;
        };
        QVERIFY(comesBackMuted());
        QVERIFY(!comesBackMuted()); // the same measure has lifted it
    }

    void aLeaderIsFollowedAndTheLastOneEndsTheClan()
    {
        ClanOfPeople it;
        QString leader = "leader";
        for (const QString heir : { "co_leader", "co_leader2", "member", "member2" }) {
            it.as(std::exchange(leader, heir)).leave();
            QCOMPARE(it.clans().seatOf(it.ids[heir]).role, ClanRole::leader);
        }
        it.as(leader).leave();
        QVERIFY(!it.clans().find(it.clanId));
    }

    void threeReportsBanFromTheChatForAWhile()
    {
        ClanOfPeople it;
        const auto talk = [&] { return ClanTalk(*it.server, it.clan()); };
        const auto say = [&] {
            return errorOf(
                talk().send(it.ids["member"], message("{'message_type': 'message', 'content': 'Boo', 'uid': -1}")));
        };
        say();
        const int entry = talk().history().maps().back().get<qint32>("id");
        talk().report(it.ids["leader"], entry);
        QCOMPARE(errorOf(talk().report(it.ids["leader"], entry)), "chat_reported_previously");
        talk().report(it.ids["co_leader"], entry);
        QCOMPARE(say(), "none");
        talk().report(it.ids["member2"], entry);
        QCOMPARE(say(), "user_clan_muted");
        it.skipHours(0.4);
        QCOMPARE(say(), "none");
    }

    void whoScoresStaysToTheEndAndWinsByBothRanks()
    {
        ClanOfPeople it;
        TournamentField field(*it.server, *ClanContest(*it.server).tournament());
        field.addScore(it.ids["member"], 9000);
        field.addScore(it.ids["leader"], 100);
        QCOMPARE(errorOf(it.as("member").leave()), "top_member_cant_leave");
        QCOMPARE(errorOf(it.as("leader").take(Measure::Kick, it.ids["member"])), "top_member_cant_leave");

        it.skipHours(10.1);
        const auto won = [&](const QString& name) {
            PlayerRecord player = it.server->record(it.ids[name]);
            const int before = player.amount("gem");
            for (const WaitingReward& prize : WaitingRewards(player).all())
                if (prize.type == "TournamentReward") WaitingRewards(player).collect(prize.id);
            return player.amount("gem") - before;
        };
        QCOMPARE(won("member"), 150);
        QCOMPARE(won("leader"), 120);
        QCOMPARE(won("co_leader"), 0);
        QCOMPARE(errorOf(it.as("member").leave()), "none");
    }
};

QTEST_MAIN(ClanRightsTest)
#include "clan_rights_test.moc"
