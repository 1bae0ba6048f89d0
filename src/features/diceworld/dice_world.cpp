/*
 * Drives the dice world's map from the status that the server sends. init lays out the seasons,
 * finds the player's by the levels passed and hands over to arrive, which plays the introduction
 * and the step after a win. A win that ends a season leaves a closed gift; the player's click
 * opens it, and changeSeason follows. The screen lock taken in arrive stays on while a gift waits,
 * and changeSeason lifts it when another season begins.
 */
#include "dice_world.h"

#include "data/database.h"
#include "data/dice_world_album.h"
#include "data/main_tutorial_manager.h"
#include "data/resource_manager.h"
#include "engine/after.h"
#include "engine/input_blocker.h"
#include "engine/motion.h"
#include "engine/preferences.h"
#include "kit/audio_manager.h"
#include "kit/route_manager.h"
#include "master_level.h"
#include "rewards/reward_card.h"

static constexpr char introducedKey[] = "dice_world_introduced";
static constexpr double introTime = 6; // seconds
static constexpr double markerTime = 0.5;
static constexpr double speechTime = 5;
static constexpr double angryTime = 0.7;
static constexpr double giftOpeningTime = 0.8;

static QVariant cardOfPrize(Game& game, const ServerObjectMap& rewards)
{
    // Rewards that give no change become an empty QVariant, which the map takes as no prize.
    const auto reward = game.the<Database>().get<ResourceManager>().newChange(rewards);
    return reward ? QVariant::fromValue(RewardCard::of(game, *reward)) : QVariant();
}

DiceWorld::DiceWorld(QObject* parent)
    : LevelMap(TournamentType::DiceWorld, parent)
{
}

const DiceWorldSeason& DiceWorld::world() const
{
    return the<Database>().get<DiceWorldSeason>();
}

int DiceWorld::levelCount() const
{
    // The last level of the last season laid out so far. layOut relies on this while the list
    // grows.
    return m_seasons.empty() ? 0 : world().stages[size_t(seasonCount() - 1)].level;
}

// ---- what the server has told

void DiceWorld::init(const userTournamentDataClass& status, const ServerObjectMap& reply)
{
    keepAlbum(reply);
    // Has to come before the clamp and the search below, which both count the laid-out seasons.
    layOut();
    m_passed = std::clamp(status.level, 0, levelCount());
    // With seasons that end at levels 5 and 12, 4 passed levels give season 0, 5 give season 1,
    // and 12 give 2, the number of seasons.
    while (m_season < seasonCount() && world().stages[size_t(m_season)].level <= m_passed)
        ++m_season;
    // After the last season its page stays in view; a map without seasons gives 0.
    m_shown = std::max(0, std::min(m_season, seasonCount() - 1));
    emit moved();
    emit changed();
    emit laidOut();

    if (m_season == seasonCount()) return setEndedButton();
    // The status still counts the levels before the win. If a season ends at level 5, a win told
    // with level 4 is the one that earns the gift.
    if (status.direction > 0 && world().stages[size_t(m_season)].level == m_passed + 1) prepareGift(reply);
    arrive(status.direction > 0);
}

/** A season that has no levels, or more than there are, ends the map. */
void DiceWorld::layOut()
{
    const auto& looks = the<DiceWorldMasters>().looks;
    for (const DiceWorldStageClass& stage : world().stages) {
        // Each season starts after the one before: if that ended at level 5, this one's first is
        // 6.
        const int first = levelCount() + 1;
        if (stage.level < first || stage.level > int(world().levels.size())) return;
        QStringList labels;
        for (int level = first; level <= stage.level; ++level)
            labels << world().getDiceWorldLevel(level)->label;
        QVariantMap season { { "master", stage.diceMasterId }, { "firstLevel", first }, { "lastLevel", stage.level },
            { "labels", labels }, { "markPrefix", "dice_world_special_level_" },
            { "gift", cardOfPrize(game(), stage.rewards) } };
        // A master whose look hasn't been loaded gets a page without the two pictures.
        if (const auto look = looks.find(stage.diceMasterId); look != looks.end())
            for (const char* picture : { "figure", "home" })
                season[picture] = look->second.files.value(picture);
        m_seasons << season;
    }
}

void DiceWorld::keepAlbum(const ServerObjectMap& reply)
{
    auto& album = the<DiceWorldAlbum>().album;
    // Assigned even when the reply has no album, so that an old one doesn't stay.
    album = read<AlbumClass>(reply, "diceWorldAlbum");
    if (!album) return;
    album->source = "DiceWorld";
    album->masters = readEach<DiceMasterClass>(reply, "diceWorldMasters");
    m_albumId = album->id;
}

void DiceWorld::prepareGift(const ServerObjectMap& reply)
{
    const DiceWorldStageClass& stage = world().stages[size_t(m_season)];
    const auto& resources = the<Database>().get<ResourceManager>();
    RewardContent gift {
        .rewards = {}, .source = ResourceSource::DiceWorld, .sourceId = "Stage_" + QString::number(m_season)
    };
    // A reward that can't be made is left out, and the gift holds the rest.
    for (const auto& reward : { resources.newChange(stage.rewards), resources.newChange("diceMaster", stage.diceMasterId) })
        if (reward) gift.rewards.push_back(*reward);
    // Comes after the loop, as it works on the filled list.
    gift.grant = the<UserResourceManager>().grant(gift.rewards);
    if (const auto prize = read<ServerObjectMap>(reply, "stagePrize")) gift.master = read<NewDiceMaster>(*prize, "master");
    m_giftContent = gift;
}

// ---- what happens by itself

Routine DiceWorld::arrive(bool hasWon)
{
    auto& preferences = the<Preferences>();
    // MasterLevel::onEnd leaves this key behind. It is removed below, so the master greets a
    // returning player once for each match.
    if (preferences.has(MasterLevel::endMatchKey)) after(*this, 0.5, [this] { emit masterPlays("Happy"); });
    preferences.remove(MasterLevel::endMatchKey);

    lockScreen(true);
    if (!preferences.has(introducedKey)) co_await introduce();
    if (hasWon) co_await moveOn();
    if (m_gift != NoGift) co_return; // the next season unlocks it
    lockScreen(false);
    // Waits for moveOn, as the level to explain is the one after the new m_passed.
    if (hasWon) explainLevel();
}

/** A newcomer sees all the masters, from the last back to their own. */
Routine DiceWorld::introduce()
{
    const InputBlock block = the<InputBlocker>().block(this, "the dice world is introduced");
    const auto glide = [this](double place) {
        m_glide = place;
        show(qRound(place));
        emit moved();
    };
    // With 4 seasons and a player in season 1, the place runs from 3.0 to 1.0, and the page shown
    // is the nearest one, such as 2 at 1.6.
    co_await Motion::tween(*this, seasonCount() - 1.0, double(m_season), glide, introTime, Motion::CubicInOut, 1);
    m_glide = -1;
    emit moved();
    // Set after the glide, so an introduction that was cut short is played again at the next
    // visit.
    the<Preferences>().set(introducedKey, 1);
    // Comes after the glide because show clears the hint at each change of page.
    setHint(MasterHint);
    co_await seconds(1);
    m_beckons = true;
    emit changed();
}

Routine DiceWorld::moveOn()
{
    const InputBlock block = the<InputBlocker>().block(this, "the player moves on");
    const auto move = [this](double passed) {
        m_passed = passed;
        emit moved();
    };
    // Both ends are fixed at the call, so it doesn't matter that each step writes m_passed: from 4
    // the marker stops at 5.
    co_await Motion::tween(*this, m_passed, m_passed + 1, move, markerTime, Motion::QuadInOut, 1);
    emit changed();
    if (!m_giftContent) co_return;
    the<AudioManager>().play("OpenGift");
    co_await seconds(1);
    setGift(Closed);
}

Routine DiceWorld::openGift()
{
    // Clicks while the gift is opening, or when there is none, do nothing.
    if (m_gift != Closed) co_return;
    setGift(Opening);
    the<AudioManager>().play("OpenGift02");
    {
        // The block ends with these braces, before the reward dialog that the player has to be
        // able to use.
        const InputBlock block = the<InputBlocker>().block(this, "a season's gift opens");
        co_await seconds(giftOpeningTime + 0.2);
    }
    setGift(NoGift);
    co_await DialogShowReward::show(game(), *m_giftContent);
    // Runs after the dialog is done, so the map doesn't move on behind it.
    co_await changeSeason();
}

Routine DiceWorld::changeSeason()
{
    ++m_season;
    emit changed();
    if (m_season == seasonCount()) co_return setEndedButton();

    const InputBlock block = the<InputBlocker>().block(this, "the next season begins");
    co_await seconds(0.2);
    // The page turns before the hint is set, as show would clear it.
    show(m_season);
    co_await seconds(0.5);
    setHint(MasterHint);
    lockScreen(false);
    explainLevel();
}

/** Once for each kind of special level, and once for the ordinary ones. */
void DiceWorld::explainLevel()
{
    const QString key = "special_level_info_" + world().getDiceWorldLevel(int(m_passed) + 1)->label;
    // During the tutorial the key isn't set either, so the explanation is put off and not lost.
    if (the<Preferences>().has(key) || the<MainTutorialManager>().isRunning()) return;
    the<Preferences>().set(key, 1);
    onClickInfo();
}

// ---- what the player does

void DiceWorld::show(int season)
{
    if (season == m_shown || season < 0 || season >= seasonCount()) return;
    m_shown = season;
    // Cleared directly and not through setHint, so turning a page makes no extra sound.
    m_hint = NoHint;
    emit changed();
}

int DiceWorld::prizeLevel() const
{
    // A later season shows the prize of its first level: after a season that ends at 5, that is
    // level 6. Any other page shows the player's next level.
    if (m_shown > m_season) return world().stages[size_t(m_shown - 1)].level + 1;
    return int(m_passed) + 1;
}

QVariant DiceWorld::levelPrize() const
{
    const auto level = prizeLevel() <= levelCount() ? world().getDiceWorldLevel(prizeLevel()) : std::nullopt;
    return level ? cardOfPrize(game(), level->rewards) : QVariant();
}

void DiceWorld::setHint(Hint hint)
{
    // The same hint again makes no sound and doesn't restart its timer.
    if (std::exchange(m_hint, hint) == hint) return;
    the<AudioManager>().play(hint == NoHint ? "SwishOut" : "SwishIn");
    emit changed();
    // Ends the timer of an earlier master's hint, which would otherwise close the new one too
    // soon.
    m_speaking.stop();
    if (hint == MasterHint) m_speaking = after(*this, speechTime, [this] { setHint(NoHint); });
}

void DiceWorld::setGift(Gift gift)
{
    m_gift = gift;
    emit changed();
}

void DiceWorld::onClickAlbum()
{
    the<RouteManager>().open(DiceWorldAlbum::route);
}

Routine DiceWorld::startLevel()
{
    const InputBlock block = the<InputBlocker>().block(this, "the master takes up the challenge");
    m_beckons = false;
    // The player may have leafed to another page; the angry master has to be the one of their own
    // season.
    show(m_season);
    // Tells of m_beckons too, since show returns without a signal when the page is already right.
    emit changed();
    emit masterPlays("Angry");
    co_await seconds(angryTime);
    co_await LevelMap::startLevel();
}
