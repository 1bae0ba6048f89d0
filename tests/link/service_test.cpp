#include "data/agreements.h"
#include "data/localization.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/input_blocker.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "link/account.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "link/profiles.h"
#include "link/push_token.h"
#include "link/service.h"
#include "server/core/configuration.h"
#include "server/core/player_record.h"
#include "support/online_stage.h"

#include <QSignalSpy>
#include <QTest>

/** The errors that are reported. */
struct Errors : AnalyticsService {
    explicit Errors(QStringList& told)
        : told(told)
    {
    }
    void error(Severity, const QString& text) override { told << text; }
    QStringList& told;
};

/** A player in the game. */
struct Playing : OnlineStage {
    Playing()
    {
        game.keep<AnalyticsService>(std::make_unique<Errors>(errors));
        signIn();
        QObject::connect(&game.the<Loading>(), &Loading::sceneChanged, &game,
            [this] { reloads += game.the<Loading>().scene().path().endsWith("LoadingScene.qml"); });
    }
    Service& service() { return game.the<Service>(); }
    PlayerRecord record() { return { *server, game.the<UserData>().userID() }; }
    DialogMessage* box() { return game.the<DialogManager>().opened<DialogMessage>(); }

    /** Plays on until a signal comes. */
    template <class Sender, class Signal> bool comes(Sender& sender, Signal signal)
    {
        QSignalSpy spy(&sender, signal);
        return passUntil([&] { return !spy.isEmpty(); });
    }

    QStringList errors;
    int reloads = 0; ///< new starts from the "Loading" scene
};

class ServiceTest : public QObject {
    Q_OBJECT

private slots:
    void aFailingHandlerHarmsNothingElse();
    void nothingIsHeardOnceTheGameHasLeft();
    void aLostReplyCostsItsOwnRequestAlone();
    void aServerNeedntSayWhatItAnswers();
    void silenceIsBrokenByPings();
    void aLostConnectionStartsAgain();
    void unexpectedErrorsStartAgain();
    void homeDataBringsUpToDate();
    void names();
    void avatars();
    void theServerIsTold();
};

void ServiceTest::aFailingHandlerHarmsNothingElse()
{
    Playing playing;
    const ServerObjectMap reply = ServerObjectMap().put("count", "seven");
    playing.server->add(Handler("Throw").always([=](Player&, const ServerObjectMap&) { return reply; }));
    int counted = 0;
    using Map = ServerObjectMap;
    const CommandTerms terms { .handler = "Throw", .test = ErrorTest::NoTest, .wait = Wait::Block, .tellsLoss = false };
    ask(playing.game, Command<> { terms, [](Game&, const Map&, const Map&) { throw std::runtime_error("no dice"); } });
    playing.service().on(this, "Misread", [](const Map& push) { push.get<qint32>("count"); });
    playing.service().on(this, "Count", [&](const Map&) { ++counted; });
    QVERIFY(playing.passUntil([&] { return !playing.game.the<InputBlocker>().blocked(); }));
    for (const char* push : { "Misread", "Count" })
        playing.record().push(push, reply);
    QVERIFY(playing.passUntil([&] { return counted > 0; }));
    QCOMPARE(playing.errors.size(), 2);
    QVERIFY(playing.errors[0].startsWith("service_exception : Throw : ") && playing.errors[0].contains("no dice"));
    QVERIFY(playing.errors[1].contains("count: text instead of a whole number"));
}

static Routine leaveAfter(Component& player, Outcome<Answer<>> reply)
{
    co_await reply;
    player.the<RealtimeServerManager>().disconnectServer();
}

void ServiceTest::aLostReplyCostsItsOwnRequestAlone()
{
    Playing playing;
    QString heard;
    const QStringList silent { "Pong", "HomeData" };
    for (const int lost : { 2, 2, 1, 1, 1 }) {
        playing.server->situations.lost = silent.first(lost);
        const auto home = playing.game.the<HomeData>().request();
        QVERIFY(playing.passUntil([&] { return !home.open(); }));
        heard += *home.value() ? '+' : '-';
        playing.pass(5);
    }
    QCOMPARE(heard, "--+++");
}

/** Then each reply goes to the oldest request of its name, and what nobody has asked for is still a push. */
void ServiceTest::aServerNeedntSayWhatItAnswers()
{
    OnlineStage stage;
    stage.server->situations.unnumbered = true;
    QVERIFY(stage.signIn().end == SignInResult::End::SignedIn);
    stage.server->add(Handler("Echo").always([](Player& player, const ServerObjectMap& request) {
        player.send("News", {});
        return request;
    }));
    int news = 0;
    stage.game.the<Service>().on(this, "News", [&](const ServerObjectMap&) { ++news; });
    const Command<> echo { { .handler = "Echo", .test = ErrorTest::NoTest } };
    const auto first = ask(stage.game, echo, ServerObjectMap().put("number", 1));
    const auto second = ask(stage.game, echo, ServerObjectMap().put("number", 2));
    QVERIFY(stage.passUntil([&] { return !second.open(); }));
    QCOMPARE((*first.value())->get<qint32>("number"), 1);
    QCOMPARE((*second.value())->get<qint32>("number"), 2);
    QCOMPARE(news, 2);
}

void ServiceTest::nothingIsHeardOnceTheGameHasLeft()
{
    Playing playing;
    playing.server->add(Handler("Leave").always([](Player& player, const ServerObjectMap&) {
        player.send("Leave", {}, player.request());
        player.send("News", {}); // comes in the same frame
        return std::nullopt;
    }));
    int news = 0;
    playing.service().on(this, "News", [&](const ServerObjectMap&) { ++news; });
    leaveAfter(playing.service(), ask(playing.game, Command<> { { .handler = "Leave", .test = ErrorTest::NoTest } }));
    QVERIFY(playing.comes(playing.game.the<RealtimeServerManager>(), &RealtimeServerManager::closed));
    QCOMPARE(news, 0);
}

void ServiceTest::silenceIsBrokenByPings()
{
    Playing playing;
    int pings = 0;
    playing.server->add(Handler("Ping").always([&](Player& player, const ServerObjectMap&) {
        player.send("Pong", {});
        ++pings;
        return std::nullopt;
    }));
    Clock& clock = playing.game.clock();
    clock.timeScale = 100; // game time alone: the connection has a watch of its own
    for (int i = 0; i < 2; ++i) {
        playing.game.the<HomeData>().request();
        QVERIFY(playing.comes(playing.game.the<RealtimeServerManager>(), &RealtimeServerManager::extensionResponse));
        QVERIFY(playing.passUntil([&, end = clock.time() + 110] { return clock.time() > end; }));
        QCOMPARE(pings, 0);
    }
    QVERIFY(playing.passUntil([&] { return pings == 1; }));
}

void ServiceTest::aLostConnectionStartsAgain()
{
    Playing playing;
    auto& connection = playing.game.the<RealtimeServerManager>();
    playing.game.the<Account>().setAvatarParts({ 12 });
    DialogMessage::show(playing.game, { .message = "rate" });
    emit connection.connectionLost("");
    QCOMPARE(playing.box()->message, "connection_lost");
    QVERIFY(!playing.game.the<InputBlocker>().blocked());
    playing.pass(60);
    QCOMPARE(playing.reloads, 0);
    playing.box()->press(0);
    playing.pass(1);
    QCOMPARE(playing.reloads, 1);

    emit connection.connectionLost(""); // the curtain is still closed
    playing.pass(0.2);
    QCOMPARE(playing.reloads, 2);
}

void ServiceTest::unexpectedErrorsStartAgain()
{
    Playing playing;
    playing.server->situations.refused = { "HomeData" };
    playing.game.the<HomeData>().request();
    QVERIFY(playing.passUntil([&] { return playing.reloads == 1; }));
    QCOMPARE(playing.errors, QStringList("home_data_error:refused"));

    playing.game.the<HomeData>().request(); // it didn't help
    QVERIFY(playing.passUntil([&] { return playing.box(); }));
    QVERIFY(!playing.game.the<Loading>().isFaded());
    QCOMPARE(playing.reloads, 1);
    playing.box()->press(0);
    QVERIFY(playing.passUntil([&] { return playing.reloads == 2; }));
}

void ServiceTest::homeDataBringsUpToDate()
{
    Playing playing;
    playing.record().change("gem", 7);
    auto& home = playing.game.the<HomeData>();
    home.request();
    QVERIFY(playing.comes(home, &HomeData::received));
    QCOMPARE(playing.game.the<UserData>().gem(), 57);

    auto reply = accept().put("clock", playing.server->now()).put("user_resources", playing.record().holdings());
    reply.put("reload_token", int(quint8(configurationToken(playing.server->today())))); // a byte at the login
    playing.server->add(Handler("HomeData").always([&](Player&, const ServerObjectMap&) { return reply; }));
    home.request();
    QVERIFY(playing.comes(home, &HomeData::received));
    QCOMPARE(playing.reloads, 0);

    reply.put("reload_token", qint8(0));
    home.request();
    QVERIFY(playing.comes(home, &HomeData::received));
    QCOMPARE(playing.reloads, 0); // that waits until the menu opens

    auto& loading = playing.game.the<Loading>();
    loading.addScene("Menu", "Menu/MenuScene");
    const auto openMenu = [&] {
        loading.loadScene("Menu");
        playing.pass(1);
        home.request();
    };
    reply.put("user_resources", 7);
    openMenu();
    QVERIFY(playing.passUntil([&] { return playing.reloads == 1; }));
    QCOMPARE(playing.game.the<UserData>().gem(), 57);
    QVERIFY(playing.errors.isEmpty());

    reply.put("user_resources", playing.record().holdings()); // the login in between may have told no token
    loading.fadeOut();
    openMenu();
    QVERIFY(playing.comes(home, &HomeData::received));
    QCOMPARE(playing.reloads, 1);

    loading.fadeOut();
    reply.put("reload_token", qint8(1));
    loading.loadScene("Menu"); // closes the curtain over what the player has just begun
    home.request();
    QVERIFY(playing.comes(home, &HomeData::received));
    QCOMPARE(playing.reloads, 1);
}

void ServiceTest::names()
{
    Playing playing;
    auto& account = playing.game.the<Account>();
    account.setName(" Hafez  2 ");
    QVERIFY(playing.comes(account, &Account::nameChanged));
    QCOMPARE(playing.game.the<UserData>().playerName(), "Hafez 2");

    account.setName("<b>");
    QVERIFY(playing.passUntil([&] { return playing.box(); }));
    QCOMPARE(playing.box()->message, "inappropriate_name");
    QCOMPARE(playing.game.the<UserData>().playerName(), "Hafez 2");
    playing.box()->press(0);
    playing.pass(1);

    const auto profile = getProfileInfo(playing.game, playing.game.the<UserData>().userID());
    QVERIFY(playing.passUntil([&] { return !profile.open(); }));
    QCOMPARE((*profile.value())->info.name, "Hafez 2");

    auto& preferences = playing.game.the<Preferences>();
    QVERIFY(!preferences.has("automatically_set_name"));
    account.setName("Player 7", Account::NamedBy::Game);
    QVERIFY(playing.passUntil([&] { return preferences.has("automatically_set_name"); }));
}

void ServiceTest::avatars()
{
    Playing playing;
    auto& account = playing.game.the<Account>();
    auto& player = playing.game.the<UserData>();
    QList<bool> bought;
    connect(&account, &Account::avatarChanged, this, [&](bool any) { bought << any; });
    const auto wear = [&](const std::vector<int>& parts) {
        account.setAvatarParts(parts);
        QVERIFY(playing.game.the<InputBlocker>().blocked());
        QVERIFY(playing.comes(account, &Account::avatarChanged));
    };
    wear({ 12, -1, 16 }); // eyes for 10 gems, and a mouth for free
    QCOMPARE(player.gem(), 40);
    QCOMPARE(player.playerAvatar().getAvatarPartIndex(AvatarPart::Eye), 4);
    QCOMPARE(player.playerAvatar().getAvatarPartIndex(AvatarPart::Mouth), 1);
    QVERIFY(playing.game.the<UserResourceManager>().avatar->hasCollectable(12));
    wear({ 12 });
    QCOMPARE(player.gem(), 40);
    QCOMPARE(playing.record().amount("gem"), 40);
    QCOMPARE(bought, QList<bool>({ true, false }));
}

void ServiceTest::theServerIsTold()
{
    Playing playing;
    const auto settings = [&] {
        QStringList texts;
        for (const ServerObjectMap& setting : playing.record().settings().maps())
            texts << setting.get<QString>("type") + ' ' + setting.get<QString>("value");
        return texts;
    };
    playing.game.the<Agreements>().setTermsAgreed(Agreements::Terms::game);
    playing.game.the<PushToken>().setToken("token");
    playing.game.the<Account>().rate(5);
    QVERIFY(playing.passUntil([&] { return settings().contains("Rating 5"); }));
    QVERIFY(settings().contains("Agreement 1"));

    const auto known = [&](const char* column) {
        QSqlQuery account = playing.server->store().run(
            QString("SELECT %1 FROM accounts WHERE id = ?").arg(column), { playing.game.the<UserData>().userID() });
        return account.next() ? account.value(0).toString() : QString();
    };
    QCOMPARE(known("push_token"), "token");
    playing.game.the<LocalizationManager>().setLanguage(Language::Turkish);
    QVERIFY(playing.passUntil([&] { return playing.reloads == 1 && known("language") == "Turkish"; }));
}

QTEST_GUILESS_MAIN(ServiceTest)
#include "service_test.moc"
