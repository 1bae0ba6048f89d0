#include "content/install_content.h"
#include "data/build_settings.h"
#include "engine/secrets.h"
#include "kit/dialog_message.h"
#include "link/credentials.h"
#include "link/home_data.h"
#include "menu/install_menu.h"
#include "menu/menu_arrival.h"
#include "start/dialog_login.h"
#include "start/dialog_version_check.h"
#include "start/install_start.h"
#include "support/online_stage.h"
#include "support/source_folder.h"

#include <QTest>

/** A game on its way into the menu, with everything real but the window, and somebody who plays it. */
class ChaosStage : public OnlineStage {
public:
    ChaosStage()
        : OnlineStage(inSource("assets/content"), Start::Installed)
        , m_loading(game.the<Loading>())
        , m_dialogs(game.the<DialogManager>())
        , m_input(game.the<InputBlocker>())
    {
        installContent(game);
        installMenu(game);
        installStart(game);
        const QString route = "http://127.0.0.1:" + QString::number(server->settings().httpPort);
        game.the<BuildSettings>().setRouteEndpoints({ route });
        QObject::connect(&m_loading, &Loading::sceneChanged, &game, [this] { changeMenu(); });
        QObject::connect(&game.the<HomeData>(), &HomeData::received, &game, [this] { m_upToDate = true; });
    }

    void start() { m_loading.loadScene("Loading"); }

    /** Until the player can do something; false when that doesn't come. */
    bool waits()
    {
        pass(1);
        return passUntil([this] { return canPlay() && (m_menu || m_dialogs.isShowing()); }, 30000);
    }

    /** What the player reads; empty in the menu. */
    QString message() const
    {
        if (const auto* box = m_dialogs.opened<DialogMessage>()) return box->message;
        if (const auto* check = m_dialogs.opened<DialogVersionCheck>()) return check->message;
        return m_dialogs.isShowing() ? "login" : "";
    }

    /** Presses the button that leads on; false when there is none. */
    bool goOn()
    {
        if (auto* box = m_dialogs.opened<DialogMessage>(); box && !box->buttons.isEmpty()) {
            box->press(box->buttons.size() - 1);
            return true;
        }
        auto* check = m_dialogs.opened<DialogVersionCheck>();
        for (const int choice : { StartChoice::Retry, StartChoice::NewAccount }) {
            if (!check || !check->choices.contains(choice)) continue;
            check->press(choice);
            return true;
        }
        auto* login = m_dialogs.opened<DialogLogin>();
        if (!login) return false;
        login->onClickCreateNewUser();
        m_dialogs.opened<DialogMessage>()->press(1); // sure
        if (!passUntil([this] { return !m_dialogs.opened<DialogLogin>(); })) return false;
        game.the<MainTutorialManager>().changeState(MainTutorialManager::NewMainTutorialStates::EndOfTutorial);
        return true;
    }

    /** Through all that is asked, into a menu that has everything. */
    bool reachesTheMenu()
    {
        for (int answers = 0; answers < 5 && waits(); ++answers) {
            if (message().isEmpty()) return passUntil([this] { return m_upToDate; }, 30000);
            if (!goOn()) return false;
        }
        return false;
    }

private:
    bool canPlay() const { return !m_loading.isFaded() && !m_input.blocked(); }

    /** Does what the menu's scene would. */
    void changeMenu()
    {
        if (m_menu) m_menu->deleteLater();
        m_menu = nullptr;
        m_upToDate = false;
        if (!m_loading.scene().isEmpty() && m_loading.sceneName() == "Menu")
            m_menu = &game.add(std::make_unique<MenuArrival>());
    }

    Loading& m_loading;
    const DialogManager& m_dialogs;
    const InputBlocker& m_input;
    MenuArrival* m_menu = nullptr;
    bool m_upToDate = false;
};

/** The player never unlocks it. */
struct LockedKeychain : Keychain {
    Outcome<QString> read(const QString&) override { return open.emplace_back().outcome(); }
    Outcome<QString> write(const QString&, const QString&) override { return open.emplace_back().outcome(); }
    std::vector<Promise<QString>> open;
};

using Fault = QStringList LocalServer::Situations::*;

/** Whatever goes wrong at whatever step of a start: the player gets into the menu, or reads why not and can go on. */
class StartChaosTest : public QObject {
    Q_OBJECT

private slots:
    void everyFaultHasAWayOn_data();
    void everyFaultHasAWayOn();
    void aKillLosesNoAccount();
};

void StartChaosTest::everyFaultHasAWayOn_data()
{
    QTest::addColumn<QString>("step");
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("message");

    struct Step {
        const char* name;
        // What the player reads when the answer …
        const char* lost; ///< never arrives
        const char* garbled; ///< makes no sense
        const char* cut; ///< breaks the connection
        const char* refused; ///< is no
    };
    static const char* const menu = "game_terms_desc"; // it goes on as if nothing had happened
    static constexpr const char* never = nullptr;
    const Step steps[] = {
        { "Route", "check_net", "check_net", "check_net", never },
        { "Connection", "check_net", "check_net", "check_net", never },
        { "SignupZone", "liveop_error", "connection_lost", menu, never },
        { "CheckDevice", "liveop_error", "liveop_error", menu, "connection_error" },
        { "QuickLogin", "liveop_error", "", "", "connection_error" },
        { "Logout", "liveop_error", never, menu, never },
        { "GameZone", "liveop_error", "connection_lost", menu, never },
        { "UserData", "liveop_error", "liveop_error", menu, "liveop_error" },
        { "Catalog", "liveop_error", "liveop_error", "liveop_error", never },
        { "Content", "liveop_error", "liveop_error", "liveop_error", never },
        { "HomeData", "", "unexpected_error_occured", "", "unexpected_error_occured" },
    };
    const auto row = [](const Step& step, const char* what, auto fault, const char* message) {
        if (message) QTest::addRow("%s %s", step.name, what) << QString(step.name) << fault << QString(message);
    };
    for (const Step& step : steps) {
        row(step, "is lost", &LocalServer::Situations::lost, step.lost);
        row(step, "makes no sense", &LocalServer::Situations::garbled, step.garbled);
        row(step, "breaks the connection", &LocalServer::Situations::cut, step.cut);
        row(step, "is refused", &LocalServer::Situations::refused, step.refused);
    }
}

void StartChaosTest::everyFaultHasAWayOn()
{
    QFETCH(QString, step);
    QFETCH(Fault, fault);
    QFETCH(QString, message);
    ChaosStage stage;
    if (step == "QuickLogin" || step == "HomeData") { // by somebody who has an account and knows the terms
        stage.start();
        QVERIFY(stage.reachesTheMenu());
    }
    stage.server->situations.*fault = { step };
    stage.start();
    QVERIFY(stage.waits());
    QCOMPARE(stage.message(), message);
    stage.server->situations = {};
    QVERIFY(stage.reachesTheMenu());
    QVERIFY(stage.game.the<RealtimeServerManager>().isConnected());
}

void StartChaosTest::aKillLosesNoAccount()
{
    for (const double secondsLater : { 0.0, 0.02, 0.1, 0.3, 0.6, 1.0 }) {
        ChaosStage stage;
        stage.game.the<Secrets>().useKeychain(std::make_unique<LockedKeychain>());
        stage.start();
        QVERIFY(stage.passUntil([&] { return stage.game.the<Credentials>().exist(); }));
        stage.pass(secondsLater);

        Game next({ stage.folder.path(), true }); // the first one never comes to an end
        QCOMPARE(stage.signIn(next).end, SignInResult::End::SignedIn);
        QCOMPARE(next.the<Credentials>().userName(), stage.game.the<Credentials>().userName());
    }
}

QTEST_GUILESS_MAIN(StartChaosTest)
#include "start_chaos_test.moc"
