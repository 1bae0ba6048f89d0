#include "prize_road_manager.h"

#include "data/database.h"
#include "data/prize_road.h"
#include "data/resource_manager.h"
#include "engine/input_blocker.h"
#include "engine/motion.h"
#include "kit/audio_manager.h"
#include "rewards/reward_card.h"

static constexpr double roadMoveDelay = 1; // seconds
static constexpr double roadMoveTime = 0.5;

PrizeRoadManager::PrizeRoadManager(QObject* parent)
    : LevelMap(TournamentType::PrizeRoad, parent)
{
}

void PrizeRoadManager::init(const userTournamentDataClass& status, const ServerObjectMap& reply)
{
    const PrizeRoad& road = the<Database>().get<PrizeRoad>();
    const int count = int(road.levels.size()), level = std::clamp(status.level, 0, count);
    m_position = level;
    m_highest = m_gained = std::clamp(status.highestLevel, 0, count);
    emit moved();
    emit gainedChanged();
    layOut();
    emit looksAt(m_position);

    if (m_gained == count) setEndedButton();
    if (status.direction > 0 && level < count)
        advance(level + 1, prizeOf(level + 1, reply));
    else if (status.direction < 0)
        moveTo(road.getLastCheckpointPrizeRoad(level));
    else if (m_gained == 0 && !hasGame())
        introduce();
}

void PrizeRoadManager::layOut()
{
    const auto& database = the<Database>();
    const auto& levels = database.get<PrizeRoad>().levels;
    int seasonStart = 0;
    for (const PrizeRoadLevelData& level : levels) {
        const auto reward = database.get<ResourceManager>().newChange(level.rewards);
        m_steps << QVariantMap { { "level", level.level }, { "score", level.score }, { "checkpoint", level.isCheckPoint },
            { "season", m_seasons.size() },
            { "reward", QVariant::fromValue(reward ? RewardCard::of(game(), *reward) : RewardCard()) } };
        if (level.isCheckPoint || &level == &levels.back())
            m_seasons << QVariantMap { { "from", std::exchange(seasonStart, int(m_steps.size())) },
                { "to", m_steps.size() } };
    }
    emit laidOut();
}

RewardContent PrizeRoadManager::prizeOf(int level, const ServerObjectMap& reply) const
{
    const auto& database = the<Database>();
    RewardContent prize { .rewards = {}, .source = ResourceSource::PrizeRoad, .sourceId = QString::number(level) };
    if (const auto reward
        = database.get<ResourceManager>().newChange(database.get<PrizeRoad>().getPrizeRoadItem(level)->rewards))
        prize.rewards = { *reward };
    prize.grant = the<UserResourceManager>().grant(prize.rewards);

    const auto told = read<ServerObjectMap>(read<ServerObjectMap>(reply, "levelPrize").value_or(ServerObjectMap()), "prize");
    if (told && read<QString>(*told, "prizeType") == nameOf(RewardType::DiceMaster))
        prize.master = read<NewDiceMaster>(*told, "master");
    return prize;
}

// ---- what happens by itself

void PrizeRoadManager::steer(bool steering)
{
    m_steering = steering;
    emit steeringChanged();
}

/** A newcomer sees all that there is to win, from the end back to the start. */
Routine PrizeRoadManager::introduce()
{
    const auto look = [this](double place) { emit looksAt(place); };
    steer(true);
    co_await Motion::tween(*this, double(m_steps.size()), 0.0, look, int(m_steps.size() / 5), Motion::CubicInOut, 0.5);
    steer(false);
}

Routine PrizeRoadManager::moveTo(int level)
{
    const auto drive = [this](double place) {
        m_position = place;
        m_highest = std::max(m_highest, place);
        emit moved();
        emit looksAt(place);
    };
    steer(true);
    co_await Motion::tween(*this, m_position, double(level), drive, roadMoveTime, Motion::QuadInOut, roadMoveDelay);
    steer(false);
}

Routine PrizeRoadManager::advance(int level, RewardContent prize)
{
    const InputBlock block = the<InputBlocker>().block(this, "the player moves on");
    lockScreen(true);
    moveTo(level);
    co_await seconds(roadMoveDelay);
    if (level > m_gained) {
        the<AudioManager>().play("RoundPlayed");
        co_await seconds(1.5);
        m_gained = level;
        emit gainedChanged();
        co_await seconds(1);
        DialogShowReward::show(game(), prize);
        if (level == m_steps.size()) setEndedButton();
    }
    lockScreen(false);
}
