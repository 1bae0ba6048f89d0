#include "clan_steps.h"
#include "clans/clan_browse.h"
#include "clans/clan_chat.h"
#include "clans/clan_create.h"
#include "clans/clan_manager.h"
#include "clans/clan_popup.h"
#include "clans/clan_requests.h"
#include "clans/clan_top_members_dialog.h"
#include "clans/install_clans.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "studio/velmora_platform_manager.h"
#include "support/message.h"
#include "support/online_stage.h"

#include <QSignalSpy>
#include <QTest>

struct ClanStage : OnlineStage {
    ClanStage()
    {
        installClans(game);
        signIn();
        game.the<VelmoraPlatformManager>().setIsLinkedToAccount(true);
    }

    void joinAClan()
    {
        admitToClan(server->record(game.the<UserData>().userID()), 1);
        QVERIFY(passUntil([this] { return game.the<ClanManager>().clanData().has_value(); }));
    }
    template <class T> T& settled(T& screen)
    {
        passUntil([&] { return !screen.property("waiting").toBool(); }, 60000);
        return screen;
    }
    template <class T> T& open() { return settled(game.add(std::make_unique<T>())); }
    /** What the message box says, which is closed then. */
    QString told()
    {
        const auto* box = game.the<DialogManager>().opened<DialogMessage>();
        const QString text = box ? box->message : QString();
        game.the<DialogManager>().closeAll();
        return text;
    }
};

static ServerObjectMap entry(int id, const QString& type, const QString& content)
{
    return message("{'clan_user_type': 'member', 'created': 1, 'user_data': {'user_id': 77, 'name': 'Ada'}}")
        .put("id", id)
        .put("message_type", type)
        .put("content", content);
}

static QString saidIn(const ClanChat& chat)
{
    QStringList texts;
    for (const ChatLine& line : chat.lines()->all())
        texts << line.content.text + (line.mark == ChatLine::Mark::pending ? "…" : "");
    return texts.join(' ');
}

class ClanScreensTest : public QObject {
    Q_OBJECT

private slots:
    void theChatSkipsWhatIsBadKnowsItsEchoAndForgetsAFormerClan()
    {
        ClanStage stage;
        ServerObjectArray history;
        history.add(entry(1, "message", "one")).add(entry(2, "poem", "?")).add(entry(3, "sticker", "7"));
        history.add(entry(4, "announcement", "wedding")).add(entry(5, "message", "two"));
        std::optional<int> uid;
        stage.server->add(Handler("ClanRequestHandler")
                .on("CLAN_ChatHistory",
                    [&](Player&, const ServerObjectMap&) { return ServerObjectMap().put("chat_history", history); })
                .on("CLAN_SendChatMessage", [&](Player&, const ServerObjectMap& request) {
                    uid = request.get<ServerObjectMap>("message").get<qint32>("uid");
                    return ServerObjectMap();
                }));
        auto& clans = stage.game.the<ClanManager>();
        clans.setClanData(read<ClanData>(message("{'id': 1, 'name': 'Owls', 'logo': 2, 'score': 5}")));
        auto& chat = stage.open<ClanChat>();
        chat.setDraft(" darn ");
        chat.sendDraft();
        QVERIFY(stage.passUntil([&] { return uid.has_value(); }, 60000));
        QCOMPARE(saidIn(chat), "one two darn…");

        chat.clanChatMessageReceived({ .id = 900, .uid = *uid, .content = "d**n" });
        QCOMPARE(saidIn(chat), "one two d**n");
        chat.clanChatMessageReceived({ .id = 900, .content = "oh" });
        chat.clanChatMessageReceived(*read<ClanChatMessage>(entry(901, "message", "three").put("uid", -5)));
        QCOMPARE(saidIn(chat), "one two oh three");
        QSignalSpy spoke(chat.lines(), &ChatLines::spoke);
        const auto player = ServerObjectMap().put("user_id", stage.game.the<UserData>().userID());
        chat.clanChatMessageReceived(*read<ClanChatMessage>(entry(902, "announcement", "promote").put("user_data", player)));
        QCOMPARE(spoke.count(), 0); // the view would leave the older lines that are being read

        history = ServerObjectArray().add(entry(1, "message", "new"));
        clans.updateClanData(read<ClanData>(message("{'id': 2, 'name': 'Cats', 'logo': 2, 'score': 5}")));
        QCOMPARE(saidIn(stage.settled(chat)), "new");
    }

    void aLostHistoryIsAskedForAgain()
    {
        ClanStage stage;
        stage.joinAClan();
        stage.server->situations.lost = QStringList { "CLAN_ChatHistory" };
        auto& chat = stage.game.add(std::make_unique<ClanChat>());
        stage.pass(60);
        QVERIFY(chat.isFrozen());
        stage.server->situations.lost.clear();
        QVERIFY(stage.passUntil([&] { return !chat.isFrozen(); }, 60000));
    }

    void aChallengeThatIsTakenBackCanBePostedAgain()
    {
        ClanStage stage;
        stage.joinAClan();
        stage.server->situations.refused = QStringList { "CLAN_SendChatMessage=user_clan_muted" };
        auto& chat = stage.open<ClanChat>();
        for (int times = 0; times < 2; ++times) {
            chat.sendChallengeMessage();
            stage.passUntil([&] { return stage.game.the<DialogManager>().opened<DialogMessage>(); });
            QCOMPARE(stage.told(), "clan_user_muted");
        }
    }

    void aPauseIsOverOnceItsCountdownIs()
    {
        ClanStage stage;
        ClanCoolDown pause { stage.game, "pause", 120 };
        pause.begin();
        stage.game.clock().setDevice(stage.game.clock().device().addSecs(-5)); // as a phone corrects its clock
        stage.game.clock().sleep(120);
        QVERIFY(stage.game.the<NetworkTime>().now() >= pause.end());
        QCOMPARE(pause.remaining(), 0);
    }

    void theFormTellsItsFirstFlaw()
    {
        ClanStage stage;
        stage.game.the<UserData>().setGem(5);
        auto& form = stage.open<ClanCreate>();
        const QString table[][3] = {
            { "  ", "", "clan_empty_name" },
            { QString(40, 'a') + '#', "", "clan_name_contains_tag" },
            { QString(31, 'a'), "", "clan_name_too_long" },
            { QString(30, 'a') + ' ', QString(101, 'b'), "clan_desc_too_long" },
        };
        for (const auto& [name, description, flaw] : table) {
            form.name = name;
            form.description = description;
            form.submit();
            QCOMPARE(stage.told(), flaw);
        }
        stage.game.the<UserData>().setGem(4);
        form.submit();
        QCOMPARE(stage.told(), "no_gem_shop");
    }

    void aSearchIsByPhraseOrByNumber()
    {
        ClanStage stage;
        auto& browse = stage.open<ClanBrowse>();
        const auto found = [&](const QString& text) {
            browse.searchClick(text);
            return stage.settled(browse).rows()->count();
        };
        QCOMPARE(found("owl"), 1);
        QCOMPARE(found("#۱۲"), 1);
        QCOMPARE(browse.rows()->at(0).toMap()["id"], 12);
        QCOMPARE(found("#99"), 0);
        found("#");
        QVERIFY(stage.game.the<LocalizationManager>().tryGetValue(stage.told()));
        browse.searchClick("");
        QCOMPARE(browse.rows()->count(), 12); // at once: the server isn't asked
    }

    void aBadMemberIsLeftOut()
    {
        ClanStage stage;
        const auto tell = [](const char* key) {
            return [key](Player&, const ServerObjectMap&) {
                return message(
                    QString("{'%1': [{'user_id': 70}, {'user_id': 71, 'user_rank': 'king'}, {'user_id': 72}]}").arg(key));
            };
        };
        stage.server->add(Handler("ClanRequestHandler").on("CLAN_GetMembers", tell("clan_member_array")));
        stage.server->add(Handler("ClanTournament").underItsName().on("ClanTour_GetClanTopMembers", tell("topUsersArray")));
        const ClanData clan = *read<ClanData>(message("{'id': 2, 'name': 'Owls', 'logo': 1}"));
        ClanPopup::showClan(stage.game, clan, true);
        QCOMPARE(stage.settled(*stage.game.the<DialogManager>().opened<ClanPopup>()).list()->count(), 2);
        ClanTopMembersDialog::show(stage.game, clan);
        const auto& top = stage.settled(*stage.game.the<DialogManager>().opened<ClanTopMembersDialog>());
        QCOMPARE(top.property("list").value<RankingList*>()->count(), 2);
    }

    void onlyTheTopMembersAreListedAsSuch()
    {
        ClanStage stage;
        ClanTopMembersDialog::show(stage.game, *read<ClanData>(message("{'id': 2, 'name': 'Six of them', 'logo': 1}")));
        const auto& dialog = stage.settled(*stage.game.the<DialogManager>().opened<ClanTopMembersDialog>());
        QCOMPARE(dialog.property("list").value<RankingList*>()->count(), 5);
    }
};

QTEST_MAIN(ClanScreensTest)
#include "clan_screens_test.moc"
