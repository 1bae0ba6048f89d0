#include "level_map.h"

#include "data/localization.h"
#include "data/network_time.h"
#include "data/resource_holdings.h"
#include "data/server_clock.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "level_games.h"
#include "match/game_state_manager.h"
#include "pages/info_dialog.h"

namespace {

struct LevelMapReply {
    struct Tournament {
        int timer = 0; ///< seconds until it closes

        template <class Fields> void fields(Fields& field) { field(required("timer"), timer); }
    } tournament;
    qint64 clock = 0;
    bool hasGame = false;
    ServerObjectMap userData;

    template <class Fields> void fields(Fields& field)
    {
        field(required("clock"), clock);
        field(required("tournament"), tournament);
        field(required("hasGame"), hasGame);
        field(required("userData"), userData);
    }
};

}

static const Command<LevelMapReply> getLevelMap { {
    .handler = "Tournament",
    .name = "GetTournament",
    .errorPrefix = "get_tournament_error:",
    .expected = { "no_tournament" },
    .sendsUserId = true,
    .pays = true,
} };

LevelMap::LevelMap(TournamentType type, QObject* parent)
    : Component(parent)
    , m_type(type)
{
}

Routine LevelMap::load()
{
    const LevelMode mode = LevelMode::of(game(), m_type);
    const auto answer = co_await ask(game(), getLevelMap, mode.keys());
    if (answer.restarts) co_return;
    if (answer) the<ServerClock>().setServerClock(answer->clock);
    const auto status = userTournamentDataClass::newFrom(answer->userData, m_type, mode.terms, the<ServerClock>());
    if (!status) {
        the<GameStateManager>().leaveWith(the<LocalizationManager>().refusalKey(answer.error), answer.refused());
        co_return;
    }

    m_mode = mode;
    m_hasGame = answer->hasGame;
    mode.tickets->tryAddAmount(status->ticket - mode.tickets->amount());
    connect(mode.tickets, &NumericUserResource::amountChanged, this, &LevelMap::entryChanged);
    const QDateTime now = the<NetworkTime>().now();
    m_closesAt = now.addSecs(answer->tournament.timer);
    m_freeAt = now.addSecs(status->timeToNextTicket);
    if (m_closesAt > now) at(m_closesAt, &LevelMap::m_ended);
    at(m_freeAt, &LevelMap::m_free);
    init(*status, answer.reply);
    emit entryChanged();
    mode.report(game(), "Open");
    the<Loading>().fadeOut();
}

Routine LevelMap::at(QDateTime moment, bool LevelMap::* flag)
{
    const auto hasCome = [&] { return the<NetworkTime>().now() >= moment; };
    if (!hasCome()) co_await until(hasCome);
    this->*flag = true;
    emit entryChanged();
}

void LevelMap::lockScreen(bool locked)
{
    m_locked = locked;
    emit entryChanged();
}

void LevelMap::setEndedButton()
{
    m_ended = true;
    emit entryChanged();
}

// ---- the next level

bool LevelMap::paysGems() const
{
    return m_mode && !m_hasGame && !m_free && m_mode->tickets->amount() <= 0;
}

QString LevelMap::currency() const
{
    if (!m_mode || m_hasGame || m_free) return "free";
    return paysGems() ? "gem" : m_mode->ticketPicture();
}

int LevelMap::price() const
{
    return paysGems() ? m_mode->terms.ticketPrice : 1;
}

void LevelMap::onClickPlayButton()
{
    if (!m_mode || m_ended || m_locked) return;
    if (!paysGems() || the<LevelGames>().checkGems(*m_mode)) startLevel();
}

Routine LevelMap::startLevel()
{
    the<LevelGames>().playTournament(m_type, false, nameOf(m_type));
    co_return;
}

void LevelMap::onClickBack()
{
    the<Loading>().loadScene("Menu");
}

void LevelMap::onClickInfo()
{
    InfoDialog::show(game(), fromName<GameplayInfoType>(nameOf(m_type)).value());
}

void LevelMap::openShopPopup(const QString& section)
{
    the<RouteManager>().open("Shop/InGame/" + section);
}
