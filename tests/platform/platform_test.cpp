#include "data/localization.h"
#include "data/user_data.h"
#include "engine/device.h"
#include "engine/preferences.h"
#include "kit/toast.h"
#include "link/credentials.h"
#include "link/push_token.h"
#include "platform/attribution_tracker.h"
#include "platform/install_platform.h"
#include "platform/invitation.h"
#include "platform/notification_handler.h"
#include "platform/share_sheet.h"
#include "support/online_stage.h"
#include "wire/names.h"

#include <QSignalSpy>
#include <QTest>

struct Topics : PushService {
    using PushService::PushService;
    void subscribe(const QString& topic) override { told << '+' + topic; }
    void unsubscribe(const QString& topic) override { told << '-' + topic; }
    QStringList told;
};

struct Shared : ShareSheet {
    using ShareSheet::ShareSheet;
    void share(const QString& text) override { told = text; }
    QString told;
};

class PlatformTest : public QObject {
    Q_OBJECT

private slots:
    void messagesGoToTheirFeatureAndShowAsAToast()
    {
        OnlineStage stage;
        QStringList heard;
        stage.game.the<NotificationHandler>().on("Chat", [&](const QString& d) {
            heard << d;
            return d != "seen";
        });
        const auto toasts = [&](const QHash<QString, QString>& data) {
            emit stage.game.the<PushService>().messageReceived({ "test", "Hello", data });
            const bool shown = stage.game.the<Toast>().isShown();
            stage.pass(4);
            return shown;
        };
        QVERIFY(toasts({ { "type", "Chat" }, { "d", "new" } }));
        QVERIFY(!toasts({ { "type", "Chat" }, { "d", "seen" } }));
        QVERIFY(toasts({ { "type", "Other" } }));
        QVERIFY(!toasts({ { "d", "no type" } }));
        QCOMPARE(heard, QStringList({ "new", "seen" }));
    }

    void theTopicFollowsTheLanguage()
    {
        OnlineStage stage;
        auto& topics = static_cast<Topics&>(stage.game.keep<PushService>(std::make_unique<Topics>(stage.game)));
        installPlatform(stage.game);
        stage.pass(1);
        stage.game.the<Preferences>().set("Lang", int(Language::Turkish));
        stage.game.the<LocalizationManager>().loadSavedLocalization();
        QCOMPARE(topics.told.join(' '), "+/topics/global +/topics/English -/topics/English +/topics/Turkish");
    }

    /** Others tap the link and copy the code, so not even an invisible character may touch them. */
    void anInvitationHoldsItsCodeAndLinkBare()
    {
        for (const auto& [name, language] : enumNames<Language>()) {
            Stage stage;
            const auto& sheet = static_cast<Shared&>(stage.game.keep<ShareSheet>(std::make_unique<Shared>(stage.game)));
            stage.game.the<Preferences>().set("Lang", int(language));
            stage.game.the<LocalizationManager>().loadSavedLocalization();
            shareInvitation(stage.game, "riferral_share", { "1234" });
            QVERIFY2(sheet.told.contains(" 1234 "), qPrintable(sheet.told));
            QVERIFY2(sheet.told.contains(QRegularExpression(" https://[a-z./]+/\\d$")), qPrintable(sheet.told));
        }
    }

    void withAnotherServerNothingIsAvailable()
    {
        Stage stage;
        installPlatform(stage.game);
        stage.pass(1);
        QVERIFY(
            stage.game.the<NotificationHandler>().initResult() == NotificationHandler::PushServiceInitResult::NotAvailable);
        QVERIFY(!stage.game.the<Preferences>().has("NTK") && !stage.game.the<Preferences>().has("user_acq_data"));
    }

    void tokenAndOriginAreKeptUntilTheServerHasThem()
    {
        OnlineStage stage;
        installPlatform(stage.game);
        const auto& preferences = stage.game.the<Preferences>();
        QSignalSpy answers(&stage.game.the<AttributionTracker>(), &AttributionTracker::answered);
        stage.server->situations.refused = { "ACQ_LogData" };
        stage.signIn();
        QVERIFY(stage.passUntil([&] { return answers.size() == 1 && preferences.has("NotifToken"); }));
        QVERIFY(preferences.has("user_acq_data"));

        stage.server->situations.refused.clear();
        stage.signIn();
        QVERIFY(stage.passUntil([&] { return !preferences.has("user_acq_data"); }));

        auto& push = stage.game.the<PushToken>();
        push.setToken(push.token());
        stage.game.the<Credentials>().wipe(); // the next player needs the device's token, too
        QVERIFY(stage.passUntil([&] { return preferences.has("NotifToken"); })); // this answer was about the last one
        stage.server->store().releaseDevice(stage.game.the<Device>().id());
        stage.signIn();
        const int next = stage.game.the<UserData>().userID();
        QVERIFY(stage.passUntil([&] { return preferences.get<int>("NotifToken") == next; }));
    }
};

QTEST_GUILESS_MAIN(PlatformTest)
#include "platform_test.moc"
