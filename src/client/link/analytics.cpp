#include "analytics.h"

#include "data/build_settings.h"
#include "data/main_tutorial_manager.h"
#include "engine/game.h"
#include "engine/preferences.h"
#include "wire/names.h"

#include <QLoggingCategory>

Q_LOGGING_CATEGORY(analytics, "brisundal.analytics")

void AnalyticsService::design(const QString& event, std::optional<double> value)
{
    qCInfo(analytics).noquote() << "design" << event << (value ? QString::number(*value, 'f', 3) : QString());
}

void AnalyticsService::error(Severity severity, const QString& text)
{
    qCInfo(analytics).noquote() << "error" << nameOf(severity) << text;
}

void AnalyticsService::resource(
    Flow flow, const QString& currency, int amount, const QString& itemType, const QString& itemId)
{
    qCInfo(analytics).noquote() << nameOf(flow) << currency << amount << itemType << itemId;
}

void AnalyticsService::rewardedVideo(AdAction action, const QString& network, const QString& placement)
{
    qCInfo(analytics).noquote() << "rewarded video" << nameOf(action) << network << placement;
}

void AnalyticsService::progression(ProgressStatus status, const QString& first, const QString& second)
{
    qCInfo(analytics).noquote() << "progression" << nameOf(status) << first << second;
}

void AnalyticsService::dimension(int number, const QString& value)
{
    qCInfo(analytics).noquote() << "dimension" << number << value;
}

Analytics::Analytics(Game& game)
    : m_game(game)
    , m_service(game.the<AnalyticsService>())
{
    m_service.dimension(2, game.the<BuildSettings>().storeName());
}

void Analytics::desingEvent(const QString& event, std::optional<double> value)
{
    m_service.design(event, value);
}

void Analytics::errorEvent(Severity severity, const QString& text)
{
    m_service.error(severity, text);
}

void Analytics::sourceEvent(Currency currency, int amount, ResourceSource source, const QString& itemId)
{
    m_service.resource(AnalyticsService::Flow::source, nameOf(currency), amount, nameOf(source), itemId);
}

void Analytics::sinkEvent(Currency currency, int amount, ResourceSource source, const QString& itemId)
{
    m_service.resource(AnalyticsService::Flow::sink, nameOf(currency), amount, nameOf(source), itemId);
}

static Currency currencyOf(RewardType reward)
{
    switch (reward) {
    case RewardType::gem:
        return Currency::gem;
    case RewardType::exp:
        return Currency::exp;
    case RewardType::dice_token:
        return Currency::token;
    case RewardType::PrizeRoadTicket:
        return Currency::prizeRoadTicket;
    case RewardType::chest:
        return Currency::chest;
    case RewardType::DiceWorldTicket:
        return Currency::diceWorldTicket;
    case RewardType::RealtimeTicket:
        return Currency::goldenNightTicket;
    case RewardType::VelmoraCoin:
        return Currency::VelmoraCoin;
    case RewardType::snakeAndLadderToken:
        return Currency::snakeLadderToken;
    default:
        return Currency::none;
    }
}

void Analytics::prepareSourceEvent(RewardType reward, int amount, ResourceSource source, const QString& sourceId)
{
    const Currency currency = currencyOf(reward);
    if (currency != Currency::none) sourceEvent(currency, amount, source, sourceId);
}

void Analytics::adsEvent(int state, const QString& network, const QString& placement)
{
    const bool known = state >= 1 && state <= 3;
    m_service.rewardedVideo(AnalyticsService::AdAction(known ? state : 0), network, placement);
}

void Analytics::levelUp(int level)
{
    progressEvent(ProgressStatus::start, QStringLiteral("Level_%1").arg(level));
    desingEvent(QStringLiteral("LevelUP:Level%1").arg(level));
}

void Analytics::tutorial8Compeleted(const QString& state)
{
    const auto& tutorial = m_game.the<MainTutorialManager>();
    auto& preferences = m_game.the<Preferences>();
    const QString prefix = !tutorial.inGameTutorial() ? "T8_main_"
        : tutorial.isNewTutorialActive()              ? "T8_stepByStep_onboarding_"
                                                      : "T8_after_main_stepByStep_onboarding_";
    QString name = prefix + state;
    if (preferences.has(name)) return;
    if (!tutorial.inGameTutorial() && preferences.get("skip_tutorial", 0) == 1) name += "_skip";
    progressEvent(ProgressStatus::complete, name);
    preferences.set(name, 1);
}

void Analytics::progressEvent(ProgressStatus status, const QString& first, const QString& second)
{
    m_service.progression(status, first, second);
}

void Analytics::changeLevelDimension(int level)
{
    m_service.dimension(1, QStringLiteral("Level%1").arg(level));
}

void Analytics::changeABTestDimension(TestGroup group)
{
    m_service.dimension(3, nameOf(group));
}

std::optional<ResourceSource> Analytics::getSourceFromGameIdentifier(const QString& identifier)
{
    static const std::pair<const char*, ResourceSource> sources[] = {
        { "Clan", ResourceSource::Clan }, // clan tournaments are played in the other kinds of game
        { "PrizeLadder", ResourceSource::PrizeLadder },
        { "PrizeWindow", ResourceSource::Solitaire },
        { "HotDuel", ResourceSource::Realtime },
        { "Normal", ResourceSource::Booster },
        { "SnakeAndLadder", ResourceSource::LiveEvents },
    };
    for (const auto& [part, source] : sources)
        if (identifier.contains(QLatin1String(part))) return source;
    return {};
}
