#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "link/credentials.h"
#include "studio/platform_address.h"
#include "studio/typed_numbers.h"
#include "studio/velmora_id_handler.h"
#include "studio/velmora_platform_handler.h"
#include "studio/velmora_platform_manager.h"
#include "studio/web_view_panel.h"
#include "support/online_stage.h"

#include <QSignalSpy>
#include <QTest>

class StudioTest : public QObject {
    Q_OBJECT

    static WebViewPanel& openPanel(Stage& stage)
    {
        stage.game.the<VelmoraPlatformManager>().openProfilePage();
        stage.pass(1);
        return *stage.game.the<DialogManager>().opened<WebViewPanel>();
    }

private slots:
    void typedNumbersAreChecked_data()
    {
        QTest::addColumn<QString>("typed");
        QTest::addColumn<bool>("isMobile");
        QTest::addColumn<bool>("isNationalId");
        const std::tuple<const char*, bool, bool> rows[]
            = { { "09123456789", true, false }, { "۰۹۱۲۳۴۵۶۷۸۹", true, false }, { "08123456789", false, false },
                  { "+9123456789", false, false }, { "091234567890", false, false }, { "1234567891", false, true },
                  { "١٢٣٤٥٦٧٨٩١", false, true }, { "1234567890", false, false }, { "7777777777", false, true },
                  { "0123456789", false, true }, { "123456789", false, false }, { "12345678x1", false, false } };
        for (const auto& [typed, isMobile, isNationalId] : rows)
            QTest::newRow(typed) << QString(typed) << isMobile << isNationalId;
    }
    void typedNumbersAreChecked()
    {
        QFETCH(QString, typed);
        QTEST(isMobileNumber(plainDigits(typed)), "isMobile");
        QTEST(isValidNationalId(plainDigits(typed)), "isNationalId");
    }

    void theChosenAddressFollowsTheList()
    {
        Stage stage;
        auto& store = stage.game.the<UserVelmoraIdManager>();
        const auto stored = [&] { return stage.game.the<Preferences>().get<int>("velmora_id_selected_address_index", -1); };
        const auto at = [](int id) { return VelmoraAddressData { id, "", "", "", "" }; };
        store.setAddresses({ at(7), at(3), at(9) });
        QCOMPARE(stored(), 7);
        store.selectAddress(9);
        store.initialize({}, {});
        store.setAddresses({ at(7), at(3), at(9) });
        store.keepAddress(at(12));
        QCOMPARE(store.currentAddressData()->id, 9);
        store.removeAddress(9);
        QCOMPARE(stored(), 3);
        for (int id : { 3, 7, 12 })
            store.removeAddress(id);
        QVERIFY(!store.currentAddressData() && stored() == 0);
    }

    void aPageIsToldEverythingEncoded()
    {
        const Notch notch = Notch::of({ 0, 0, 1080, 2400 }, { 0, 60, 1080, 2280 });
        const QByteArray address = createWebUrl("https://a.example", "shop", "a&b=c#d", notch, BuildSettings()).toEncoded();
        QVERIFY(
            address.startsWith("https://a.example/shop?sdkType=qt&linkedToken=a%26b%3Dc%23d&redirect=shop&top=2&bot=2&"));
    }

    void onlyThePlatformIsHeard()
    {
        WebViewPanel panel;
        panel.page = QUrl("https://a.example/profile");
        QSignalSpy heard(&panel, &WebViewPanel::messageReceived);
        const auto isHeard = [&] {
            heard.clear();
            return !panel.mayNavigateTo(QUrl("brisundal:logout")) && !heard.isEmpty();
        };
        QVERIFY(isHeard() && !panel.mayNavigateTo(QUrl("file:///etc/passwd")));
        QVERIFY(panel.mayEmbed(QUrl("https://a.example/form")) && !panel.mayEmbed(QUrl("brisundal:logout")));
        for (const char* foreign : { "http://a.example/", "https://a.example:444/", "https://a.example.evil.example/" }) {
            QVERIFY(panel.mayNavigateTo(QUrl(foreign)) && !isHeard() && panel.mayEmbed(QUrl(foreign)));
            panel.onLoaded(panel.page); // late news of the page before
            QVERIFY(!isHeard());
            panel.mayNavigateTo(panel.page); // the foreign page lives on until this one is there
            QVERIFY(!isHeard() && !panel.mayEmbed(QUrl(foreign)));
            panel.onLoaded(panel.page);
            QVERIFY(isHeard());
        }
    }

    void aLoginIsToldOnceThePageHasGoneAndItsFailureIsShown()
    {
        OnlineStage stage;
        stage.signIn();
        auto& platform = stage.game.the<VelmoraPlatformManager>();
        stage.game.the<VelmoraPlatformHandler>().getUserVelmoraPlatformData(true);
        QVERIFY(stage.passUntil([&] { return platform.isInitialized(); }));
        const QString password = stage.game.the<Credentials>().password();
        QSignalSpy logins(&platform, &VelmoraPlatformManager::newLoginReceived);

        WebViewPanel& panel = openPanel(stage);
        panel.mayNavigateTo(QUrl("brisundal:login"));
        QVERIFY(panel.isOpen() && platform.isLinkedToAccount());
        panel.mayNavigateTo(QUrl("brisundal:login:forged"));
        platform.openShopPage();
        QVERIFY(logins.isEmpty() && stage.game.the<Preferences>().has("link_account_event_logged"));

        auto& dialogs = stage.game.the<DialogManager>();
        QVERIFY(stage.passUntil([&] { return dialogs.opened<DialogMessage>(); }));
        QCOMPARE(logins, QList<QVariantList> { { "forged" } });
        QCOMPARE(dialogs.opened<DialogMessage>()->message, "unknown_error");
        QVERIFY(!dialogs.opened<WebViewPanel>() && !platform.isLinkedToAccount());
        QCOMPARE(stage.game.the<Credentials>().password(), password);

        dialogs.closeAll();
        openPanel(stage).mayNavigateTo(QUrl("brisundal:logout"));
        stage.pass(1);
        QVERIFY(stage.game.the<Credentials>().password().isEmpty() && !platform.isInitialized());
    }

    void theServerChecksTokensAndProofs()
    {
        OnlineStage stage;
        stage.signIn();
        auto& platform = stage.game.the<VelmoraPlatformManager>();
        platform.initialize("forged", false, false);
        const auto balance = platform.getCoinBalance();
        stage.server->makeVeteran(stage.server->store().createAccount("another phone")->id);
        const auto switched = stage.game.the<VelmoraIdHandler>().changeAccount(true, "09120000001");
        QVERIFY(stage.passUntil([&] { return !balance.open() && !switched.open(); }));
        QVERIFY(!balance.value()->has_value());
        QCOMPARE(switched.value()->reply.get<QString>("error"), "not verified");
    }
};

QTEST_MAIN(StudioTest)
#include "studio_test.moc"
