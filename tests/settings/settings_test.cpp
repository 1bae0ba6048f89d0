#include "support/online_stage.h"

#include "data/localization.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "data/user_settings.h"
#include "engine/device.h"
#include "engine/preferences.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "link/credentials.h"
#include "link/home_data.h"
#include "link/reply_steps.h"
#include "rewards/dialog_show_reward.h"
#include "settings/change_language_dialog.h"
#include "settings/dialog_email.h"
#include "settings/dialog_options.h"
#include "settings/install_settings.h"
#include "settings/social_links.h"
#include "support/message.h"
#include "wire/names.h"

#include <QDesktopServices>
#include <QSignalSpy>
#include <QTest>

namespace {

/** A player who is in the menu. */
class SettingsStage : public OnlineStage {
public:
    SettingsStage()
    {
        installSettings(game);
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        signIn();
    }
    template <class Dialog> Dialog& open() { return *game.the<DialogManager>().spawn<Dialog>(); }
};

/** What the server writes where others send a mail. */
QString sentCode;

void readMail(QtMsgType, const QMessageLogContext&, const QString& text)
{
    if (text.contains("The code for")) sentCode = text.section(' ', -1);
}

}

class SettingsTest : public QObject {
    Q_OBJECT

private slots:
    void theServersSettingsAreRead();
    void switchesSurviveARestart();
    void anotherLanguageStartsTheGameAgain();
    void anAddressIsConnectedAndOpensTheAccount();
    void tooManyWrongCodesEndIt();
    void aVisitEarnsGemsOnce();
    void loggingOutForgetsThePlayer();

    void opened(const QUrl& link) { m_opened = link; }

private:
    QUrl m_opened;
};

void SettingsTest::theServersSettingsAreRead()
{
    Stage stage;
    installSettings(stage.game);
    const auto& settings = stage.game.the<UserSettingsManager>();
    auto& home = stage.game.the<HomeSteps>();
    home.apply(message("{'user_settings': [{'type': 'LevelUp', 'key': 'collected', 'value': '4'}, {'type': 'A', 'key': 'x', "
                       "'value': ''}, {'key': 'broken'}, {'type': 'LevelUp', 'key': 'collected', 'value': '5'}]}"));
    QCOMPARE(settings.getInt("LevelUp", "collected", 1), 5);
    QCOMPARE(settings.getInt("A", "x", 7), 7);
    QCOMPARE(settings.getBool("A", "x", false), true);
    home.apply({});
    QCOMPARE(settings.getInt("LevelUp", "collected", 1), 1);
}

void SettingsTest::switchesSurviveARestart()
{
    SettingsStage stage;
    auto& options = stage.open<DialogOptions>();
    options.onClickAudio();
    for (int taps = 0; taps < 3; ++taps) // faster than the server answers
        options.onClickChallengeStatus();
    const bool chat = stage.game.the<UserData>().chatEnabled();
    QSignalSpy received(&stage.game.the<HomeData>(), &HomeData::received);
    stage.game.the<HomeData>().request(); // the server has dealt with all that came before
    QVERIFY(stage.passUntil([&] { return !received.isEmpty(); }));

    stage.game.the<Preferences>().waitUntilSaved();
    Game next({ stage.folder.path(), true });
    stage.signIn(next);
    QVERIFY(next.the<AudioManager>().isAudioMute() && next.the<AudioManager>().isMusicMute());
    QVERIFY(!next.the<UserData>().challengeEnabled());
    QCOMPARE(next.the<UserData>().chatEnabled(), chat);
}

void SettingsTest::anotherLanguageStartsTheGameAgain()
{
    SettingsStage stage;
    auto& loading = stage.game.the<Loading>();
    loading.loadScene("Menu");
    stage.pass(1);
    loading.fadeOut();
    stage.pass(1);
    stage.game.the<RouteManager>().open("Settings/Options");

    auto& same = stage.open<ChangeLanguageDialog>();
    QCOMPARE(same.languages().size(), std::ssize(enumNames<Language>()) - 1); // the local one was never offered
    QCOMPARE(same.selected(), int(Language::English));
    same.onClickApply();
    stage.pass(1);
    QCOMPARE(loading.sceneName(), "Menu");

    auto& other = stage.open<ChangeLanguageDialog>();
    other.select(int(Language::Turkish));
    other.onClickApply();
    stage.pass(1);
    QCOMPARE(loading.sceneName(), "Loading");
    QCOMPARE(stage.game.the<Preferences>().get<int>("Lang"), int(Language::Turkish));
    loading.fadeOut();
    stage.pass(1);
    QVERIFY(!stage.game.the<DialogManager>().opened<DialogOptions>());
    loading.loadScene("Menu");
    stage.pass(1);
    loading.fadeOut();
    stage.pass(1);
    QVERIFY(stage.game.the<DialogManager>().opened<DialogOptions>()); // where the player was
}

void SettingsTest::anAddressIsConnectedAndOpensTheAccount()
{
    const auto usual = qInstallMessageHandler(readMail);
    SettingsStage stage;
    const int id = stage.game.the<UserData>().userID();
    auto* dialog = &stage.open<DialogEmail>();
    const auto answer = [&] { return stage.passUntil([&] { return !dialog->isWaiting(); }); };

    dialog->onClickedRegister();
    dialog->onClickCheckEmail("hafez@example", "hafez@example");
    QCOMPARE(dialog->status(), "WrongEmail");
    dialog->onClickCheckEmail("hafez@example.com", "hafes@example.com");
    QCOMPARE(dialog->status(), "EmailFiled");
    dialog->onClickCheckEmail("hafez@example.com", "hafez@example.com");
    QVERIFY(answer());
    QCOMPARE(dialog->step(), DialogEmail::Code);
    dialog->onClickedVerificationCode("12 456");
    QCOMPARE(dialog->status(), "code6");
    stage.pass(5.1);
    QCOMPARE(dialog->status(), "");
    dialog->onClickedVerificationCode(sentCode);
    dialog->close();
    stage.pass(1); // the player doesn't wait for the answer
    QVERIFY(stage.passUntil([&] { return stage.game.the<UserData>().email() == "hafez@example.com"; }));
    QCOMPARE(stage.open<DialogEmail>().step(), DialogEmail::Connected);

    // On a new phone
    stage.game.the<Credentials>().wipe();
    stage.server->store().releaseDevice(stage.game.the<Device>().id());
    QCOMPARE(stage.signIn().end, SignInResult::End::SignedIn);
    QVERIFY(stage.game.the<UserData>().userID() != id);
    dialog = &stage.open<DialogEmail>();
    dialog->onClickLogin();
    dialog->onClickCheckLoginEmail("Hafez@example.com");
    QVERIFY(answer());
    QCOMPARE(dialog->status(), "code_sent");
    dialog->onClickCheckLoginCode(sentCode);
    QVERIFY(answer());
    QCOMPARE(dialog->status(), "logged_in");
    stage.pass(1);
    QCOMPARE(stage.game.the<Loading>().sceneName(), "Loading");
    stage.signIn();
    QCOMPARE(stage.game.the<UserData>().userID(), id);
    qInstallMessageHandler(usual);
}

void SettingsTest::tooManyWrongCodesEndIt()
{
    SettingsStage stage;
    auto& dialog = stage.open<DialogEmail>();
    stage.server->situations.refused = { "CheckLoginCode=code not match" };
    dialog.onClickLogin();
    for (int i = 0; i < 5; ++i) {
        dialog.onClickCheckLoginCode("123456");
        QVERIFY(stage.passUntil([&] { return !dialog.isWaiting(); }));
        QCOMPARE(dialog.status(), "invalid_code");
    }
    dialog.onClickCheckLoginCode("123456");
    QVERIFY(!dialog.isWaiting() && dialog.isLocked());
    QCOMPARE(dialog.status(), "code_mismatch");
}

void SettingsTest::aVisitEarnsGemsOnce()
{
    QDesktopServices::setUrlHandler("https", this, "opened");
    SettingsStage stage;
    auto& links = stage.game.the<SocialLinks>();
    QVERIFY(links.links().isEmpty()); // they are in the local language
    stage.game.the<Preferences>().set("Lang", int(Language::Local));
    stage.game.the<LocalizationManager>().loadSavedLocalization();
    QCOMPARE(links.links().first().toMap()["gems"], 10);

    const int gems = stage.game.the<UserData>().gem();
    links.open(0);
    QVERIFY(m_opened.isValid());
    const auto screen = [&] { return stage.game.the<DialogManager>().opened<DialogShowReward>(); };
    QVERIFY(stage.passUntil(screen));
    QCOMPARE(links.links().first().toMap()["gems"], 0);
    QCOMPARE(links.links().first().toMap()["note"], "again_click");
    stage.pass(1);
    screen()->onClicked();
    stage.pass(0.1);
    QCOMPARE(stage.game.the<UserData>().gem(), gems + 10);

    QSignalSpy received(&stage.game.the<HomeData>(), &HomeData::received);
    links.open(0);
    stage.game.the<HomeData>().request();
    QVERIFY(stage.passUntil([&] { return !received.isEmpty(); }));
    QVERIFY(!stage.game.the<DialogManager>().hasAny());
    QCOMPARE(stage.game.the<UserData>().gem(), gems + 10); // as the server says

    stage.server->add(Handler("PlayerData").on("FreeDice", [](auto&, auto&) {
        return message("{'error': 'none', 'meta_value': 2, 'reward': 10}"); // without its setting
    }));
    links.open(1);
    QVERIFY(stage.passUntil(screen));
    QCOMPARE(links.links().last().toMap()["gems"], 0);
    QDesktopServices::unsetUrlHandler("https");
}

void SettingsTest::loggingOutForgetsThePlayer()
{
    SettingsStage stage;
    stage.game.the<UserData>().setAccessToken("token");
    auto& options = stage.open<DialogOptions>();
    for (const int button : { 0, 1 }) {
        QVERIFY(stage.game.the<Credentials>().exist());
        stage.game.the<UserData>().setEmail(button ? "hafez@example.com" : "");
        options.logOut();
        auto* question = stage.game.the<DialogManager>().opened<DialogMessage>();
        QCOMPARE(question->message, button ? "logout_warning_connected" : "logout_warning");
        question->press(button);
        stage.pass(0.5);
    }
    QVERIFY(!stage.game.the<Credentials>().exist());
    QCOMPARE(stage.game.the<UserData>().accessToken(), "");
}

QTEST_MAIN(SettingsTest)
#include "settings_test.moc"
