#include "start_up.h"

#include "content/content_bundle_data.h"
#include "content/content_bundle_manager.h"
#include "data/agreements.h"
#include "data/localization.h"
#include "data/main_tutorial_manager.h"
#include "data/user_data.h"
#include "dialog_login.h"
#include "dialog_version_check.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/open_link.h"
#include "link/analytics.h"
#include "link/realtime_server_manager.h"
#include "link/service.h"
#include "link/time_logger.h"
#include "loading_bar.h"
#include "router.h"
#include "sign_in.h"

using MileStone = LoadingBar::MileStone;
using States = RouteData::VersionData::States;
using End = SignInResult::End;

static constexpr int showTermsButton = 0, agree = 1;
static const QString announcementKey = Preferences::keep("ann_");

static bool canWriteIn(const QString& folder)
{
    const JsonFile probe(folder + "/probe.json");
    const bool written = probe.write({});
    probe.remove();
    return written;
}

StartUp::StartUp(Game& game)
    : Component(game)
    , m_bar(the<LoadingBar>())
{
    const auto& loading = the<Loading>();
    connect(&loading, &Loading::fadedChanged, this, [&loading, this] {
        if (loading.isFaded()) stop(); // another scene is on its way
    });
    connect(&loading, &Loading::sceneChanged, this, [&loading, this] {
        stop();
        if (!loading.scene().isEmpty() && loading.sceneName() == QLatin1String("Loading")) m_run = run();
    });
    connect(&the<RealtimeServerManager>(), &RealtimeServerManager::connectionLost, this, [this] {
        m_bar.remove(); // `Service` says why
        stop();
    });

    connect(&the<SignIn>(), &SignIn::accepted, this, [this](bool newUser) {
        m_bar.fillMore(MileStone::SignedIn);
        if (newUser) setNewUser(true); // and stays so over a reload
    });
    connect(&the<ContentBundleManager>(), &ContentBundleManager::progressed, this,
        [this](const ContentProgress& progress) { m_bar.fillPart(progress.fraction, progress.label, progress.sizes); });
}

Routine StartUp::run()
{
    the<RealtimeServerManager>().disconnectServer();
    the<LocalizationManager>().loadSavedLocalization();
    the<TimeLogger>().resetTime();
    the<UserData>().forgetTestGroup();
    m_bar.restart();
    setWaiting(false);
    co_await nextFrame(); // the scene has built itself
    the<Loading>().fadeOut();
    if (!canWriteIn(game().folder())) co_return stopWith(StartMessage::noStorage()); // an account would be forgotten

    // Where to go, and what the player has to know first
    Router::Answer answer = co_await the<Router>().getRouteData();
    if (answer.route && bringsLanguage(*answer.route)) {
        answer = co_await the<Router>().getRouteData();
        if (answer.route) bringsLanguage(*answer.route); // its content may be elsewhere, too
    }
    if (!answer.route) co_return stopWith(StartMessage::noConnection());
    const RouteData& route = *answer.route;
    m_bar.fillMore(MileStone::Routed);

    if (route.announcement && isNew(*route.announcement)) co_await tell(StartMessage::announcement(*route.announcement));
    if (route.maintenance) co_return stopWith(StartMessage::maintenance(game(), *route.maintenance));
    if (route.updates(States::hard_update)) co_return stopWith(StartMessage::update(game(), *route.version));
    if (route.updates(States::soft_update)) co_await tell(StartMessage::update(game(), *route.version));
    if (!route.server) co_return stopWith(StartMessage::noConnection());

    // Into the game
    const bool connected = co_await the<SignIn>().connectToServer(route.server->host, route.server->ports, !route.isLocal);
    if (!connected) co_return stopWith(StartMessage::noConnection());
    m_bar.fillMore(MileStone::Connected);
    const SignInResult player = co_await the<SignIn>().signIn();
    if (player.end != End::SignedIn) co_return explain(player);

    const ContentResult content = co_await the<ContentBundleManager>().startWork();
    if (content == ContentResult::Failed) co_return stopWith(StartMessage::incomplete());
    if (content == ContentResult::NotKept) co_return stopWith(StartMessage::noStorage());
    if (content == ContentResult::Renewed) co_return the<Service>().reload();
    m_bar.fillMore(MileStone::ContentLoaded);
    co_await m_bar.complete();
    play();
}

void StartUp::play()
{
    if (!m_entering.running()) m_entering = enter();
}

Routine StartUp::enter()
{
    if (m_newUser) the<Analytics>().desingEvent("Loading:NewUser:StartClicked");
    setNewUser(false);
    auto& agreements = the<Agreements>();
    if (!agreements.isTermsAgreed(Agreements::Terms::game)) {
        setWaiting(true); // for the button, should the question be closed with all others
        if (co_await showTerms() != agree) co_return;
        agreements.setTermsAgreed(Agreements::Terms::game);
    }
    the<Loading>().loadScene(the<MainTutorialManager>().nextScene());
}

// ---- what the player sees of it

/** True when the route names another language than before: what else it says is still in the old one. */
bool StartUp::bringsLanguage(const RouteData& route)
{
    if (!route.localization) return false;
    if (route.isTrusted) the<ContentBundleData>().setRemoteUrl(route.localization->liveopsUrl);
    return the<LocalizationManager>().setRouterLocalization(route.localization->name);
}

/** Each is shown once on a device. */
bool StartUp::isNew(const RouteData::AnnouncementData& announcement)
{
    const QString key = announcementKey + QString::number(announcement.id);
    const bool isNew = !the<Preferences>().has(key);
    the<Preferences>().set(key, 1);
    return isNew;
}

Outcome<bool> StartUp::tell(const StartMessage& message)
{
    return DialogVersionCheck::show(game(), message)->passed();
}

Outcome<int> StartUp::showTerms()
{
    auto* box = DialogMessage::show(game(),
        { .message = "game_terms_desc",
            .buttons = { "show_terms", "agree" },
            .title = "game_terms_title",
            .staysOpenOn = showTermsButton });
    connect(box, &DialogMessage::finished, this, [this](int pressed) {
        if (pressed == showTermsButton) openLink(game(), the<LocalizationManager>().getValue("game_agreement_url"));
    });
    return box->answer();
}

void StartUp::stop()
{
    m_run.stop();
    m_entering.stop();
    the<ContentBundleManager>().stopAllWorks();
}

void StartUp::stopWith(const StartMessage& message)
{
    m_bar.remove();
    tell(message);
}

void StartUp::explain(const SignInResult& result)
{
    m_bar.remove();
    switch (result.end) {
    case End::AccountExists:
        the<DialogManager>().spawn<DialogLogin>();
        break;
    case End::Refused:
        return stopWith(StartMessage::accountError(game(), result.errorCode));
    case End::Incomplete:
        return stopWith(StartMessage::incomplete());
    case End::Locked:
        return stopWith(StartMessage::locked());
    case End::ConnectionLost: // `Service` tells
    case End::SignedIn:
        break;
    }
}

void StartUp::setNewUser(bool newUser)
{
    if (newUser == m_newUser) return;
    m_newUser = newUser;
    emit newUserChanged();
}

void StartUp::setWaiting(bool waiting)
{
    if (std::exchange(m_waiting, waiting) != waiting) emit waitingChanged();
}
