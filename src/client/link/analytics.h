#pragma once

#include "data/analytics_types.h"
#include "data/reward_type.h"

#include <QString>
#include <optional>

class Game;

enum class Severity { undefined, debug, info, warning, error, critical };
enum class ProgressStatus { start = 1, complete = 2 };

/**
 * Where `Analytics` sends what it reports: one function for each kind of event.
 *
 * This one writes to the log, in the category "brisundal.analytics". A real service, or a test that collects events,
 * derives its own and puts it in place: `game.keep<AnalyticsService>(std::make_unique<Collector>())`.
 */
class AnalyticsService {
public:
    enum class Flow { source, sink };
    enum class AdAction { undefined, request, show, rewardReceived };

    virtual ~AnalyticsService() = default;

    virtual void design(const QString& event, std::optional<double> value);
    virtual void error(Severity severity, const QString& text);
    virtual void resource(Flow flow, const QString& currency, int amount, const QString& itemType, const QString& itemId);
    virtual void rewardedVideo(AdAction action, const QString& network, const QString& placement);
    virtual void progression(ProgressStatus status, const QString& first, const QString& second);
    virtual void dimension(int number, const QString& value);
};

/**
 * The one place through which the game reports what the player does. Features bring the names of their events; the few
 * that several share are put together here. It decides nothing and nobody waits for it.
 */
class Analytics {
public:
    explicit Analytics(Game& game);

    void desingEvent(const QString& event, std::optional<double> value = {});
    void errorEvent(Severity severity, const QString& text);

    void sourceEvent(Currency currency, int amount, ResourceSource source, const QString& itemId);
    void sinkEvent(Currency currency, int amount, ResourceSource source, const QString& itemId);
    /** A source event for the rewards that are a currency; nothing for the others. */
    void prepareSourceEvent(RewardType reward, int amount, ResourceSource source, const QString& sourceId);

    /** State 1: an ad is requested, 2: it shows, 3: its reward is granted. */
    void adsEvent(int state, const QString& network, const QString& placement);

    void levelUp(int level);
    /** A step of the tutorial for beginners is done. Each is told once on a device, unless the match in it was skipped. */
    void tutorial8Compeleted(const QString& state);
    void progressEvent(ProgressStatus status, const QString& first, const QString& second = {});

    void changeLevelDimension(int level);
    void changeABTestDimension(TestGroup group);

    /** The source that a kind of game stands for when it grants something. */
    static std::optional<ResourceSource> getSourceFromGameIdentifier(const QString& identifier);

private:
    Game& m_game;
    AnalyticsService& m_service;
};
