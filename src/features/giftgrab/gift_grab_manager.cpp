/*
 * Runs a round as a chain of routines, with m_state deciding which clicks count. load reads the
 * round from the server and either resumes it or shows the start; pick asks for a box, and reveal
 * lays out the answer and turns to the next level, while an empty box leads to Lost and from there
 * to revive or askToLeave. Both ways to the end, the last box and leaving, go through closeRound,
 * which fills m_takenHome, and then finish, which shows it. A failed request goes to recover,
 * which loads again.
 */
#include "gift_grab_manager.h"

#include "data/local_notifications.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "data/resource_holdings.h"
#include "data/reward_json.h"
#include "data/server_clock.h"
#include "engine/clock.h"
#include "engine/random.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "link/service.h"
#include "pages/info_dialog.h"
#include "purchases/shop.h"
#include "rewards/reward_card.h"

static constexpr int boxCount = 4;

namespace {

/** The reply to a revive, and to leaving. */
struct GiftGrabStep {
    int type = 0, level = 0, cost = 0;
    bool lose = false;

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field(required("level"), level);
        field("cost", cost);
        field("lose", lose);
    }
};

}

// A revive on level 3 of a golden round is reported as "GiftGrab1:3:Revive", with its cost as the
// value.
static void reportStep(Game& game, int type, int level, const QString& what, std::optional<double> value = {})
{
    game.the<Analytics>().desingEvent(QStringLiteral("GiftGrab%1:%2:%3").arg(type).arg(level).arg(what), value);
}

static const Command<GiftGrabSetup> getSettings {
    { .handler = "GiftGrabData",
        .name = "GG_GetSettings",
        .test = ErrorTest::SuccessFlag,
        .errorPrefix = "gg_get_settings_error:",
        .sendsUserId = true },
};
static const Command<GiftGrabPick> openGiftBox {
    { .handler = "GiftGrabData",
        .name = "GG_OpenGiftBox",
        .test = ErrorTest::SuccessFlag,
        .errorPrefix = "gg_open_gift_box_error:",
        .sendsUserId = true,
        .wait = Wait::Block,
        .pays = true },
};
static const Command<GiftGrabStep> reviveRound {
    { .handler = "GiftGrabData",
        .name = "GG_Revive",
        .test = ErrorTest::NoneOrAbsent,
        .otherwise = Unexpected::Tell,
        .sendsUserId = true,
        .wait = Wait::Indicator },
    [](Game& game, const GiftGrabStep& step, const ServerObjectMap&) {
        reportStep(game, step.type, step.level, "Revive", step.cost);
    },
};
static const Command<GiftGrabStep> leaveRound {
    { .handler = "GiftGrabData",
        .name = "GG_Leave",
        .test = ErrorTest::NoneOrAbsent,
        .otherwise = Unexpected::Tell,
        .sendsUserId = true,
        .wait = Wait::Indicator,
        .pays = true },
    [](Game& game, const GiftGrabStep& step, const ServerObjectMap&) {
        reportStep(game, step.type, step.level, step.lose ? "Lose" : "LeaveWithRewards");
    },
};

// ---- what shows

void GiftGrabManager::setState(State state)
{
    m_state = state;
    emit changed();
}

void GiftGrabManager::setType(int type)
{
    // This comes first, as levels() chooses its table by m_gold.
    m_gold = type == GiftGrabStatus::gold;
    const std::vector<qint32>& jackpots = levels().jackpots;
    // Counts the jackpots that follow each other without a gap from the first one: 1, 2, 3, 10
    // gives 3, and 5, 10 gives 1. An empty list gives 1 as well.
    size_t leading = 1;
    while (leading < jackpots.size() && jackpots[leading] == jackpots[leading - 1] + 1)
        ++leading;
    QVariantList specials;
    for (const GiftGrabLevels::Special& special : levels().specials)
        if (const auto prize = RewardData::newFrom(special.prize, special.count))
            specials << QVariantMap { { "card", QVariant::fromValue(RewardCard::of(game(), *prize)) },
                { "level", special.level } };
    m_table = { { "count", levels().count }, { "jackpots", QVariantList(jackpots.begin(), jackpots.end()) },
        { "leadingJackpots", int(leading) }, { "specials", specials } };
    emit tableChanged();
}

void GiftGrabManager::closeBoxes()
{
    m_boxes = QVariantList(boxCount, QVariantMap { { "open", false }, { "chosen", false } });
    emit changed();
}

void GiftGrabManager::setBox(int box, const char* key, const QVariant& value)
{
    // toMap() returns a copy, so the changed map has to be put back into the list.
    QVariantMap shown = m_boxes[box].toMap();
    shown[key] = value;
    m_boxes[box] = shown;
    emit changed();
}

// For a prize that isn't in the list yet this is the size of the list, which is the place where
// reveal appends it.
int GiftGrabManager::placeOf(const RewardData& prize) const
{
    return int(
        std::ranges::find(m_prizes, prize.getUniqueIdentifier(), &RewardData::getUniqueIdentifier) - m_prizes.begin());
}

void GiftGrabManager::setPrizes(std::vector<RewardData> prizes)
{
    m_prizes = std::move(prizes);
    m_prizeCards.assign(m_prizes, [this](const RewardData& prize) { return RewardCard::of(game(), prize); });
}

// The first jackpot above the current level, so the list has to ascend: with 5 and 10, level 4
// gives 5, level 5 gives 10 and level 10 gives -1. It reads m_table, which setType has to have
// filled.
int GiftGrabManager::getNextSuperLevel() const
{
    for (const QVariant& jackpot : m_table["jackpots"].toList())
        if (jackpot.toInt() > m_level) return jackpot.toInt();
    return -1;
}

int GiftGrabManager::goldPrice() const
{
    const auto item = the<Shop>().itemOf(ShopItemType::gift_grab);
    return item ? item->price : -1;
}

// ---- the way in

void GiftGrabManager::open()
{
    connect(&the<GiftGrab>(), &GiftGrab::roundClosed, this, &GiftGrabManager::closeRound);
    connect(&the<GiftGrab>(), &GiftGrab::goldBought, this, [this] {
        // In other states a purchase doesn't disturb what the scene is doing.
        if (m_state == Start) startGiftGrab(GiftGrabStatus::gold);
    });
    the<AudioManager>().playLoop("GachaponBG");
    load();
}

Routine GiftGrabManager::load()
{
    setState(Opening);
    const auto setup = co_await ask(game(), getSettings);
    if (setup.restarts) co_return;
    if (!setup) co_return the<Service>().unexpectedError("gg_get_settings_error:", "no answer");

    m_setup = *setup;
    // A reply without a cost keeps the one that is known.
    m_reviveCost = setup->reviveCost.value_or(m_reviveCost);
    the<ServerClock>().setServerClock(setup->serverTime);
    // The status has to be set before the start is shown, as prepareRound derives from it whether
    // the free round is open.
    the<GiftGrab>().setUserStatus(setup->userStatus);
    setup->userStatus && !setup->userStatus->hasEnded() ? resume(*setup->userStatus) : showStartDialog();
    if (the<Loading>().isFaded()) the<Loading>().fadeOut();
}

void GiftGrabManager::resume(const GiftGrabStatus& status)
{
    setType(status.type);
    m_level = status.level;
    m_canLeave = !status.lose;
    setPrizes(getRewardsFromJson(status.prizes));
    closeBoxes();
    // The status doesn't tell which box was opened, so a random one stands for the empty box.
    if (status.lose || status.revived) setBox(the<Random>().bounded(boxCount), "open", true);
    setState(status.lose ? Lost : Picking);
}

void GiftGrabManager::prepareRound()
{
    // While the wait for the free round lasts, the golden one is prepared instead.
    setType(the<GiftGrab>().getRemainigFreeTime() > 0 ? GiftGrabStatus::gold : GiftGrabStatus::free);
    m_level = 1;
    m_canLeave = false;
    setPrizes({});
    closeBoxes();
}

void GiftGrabManager::showStartDialog()
{
    prepareRound();
    setState(Start);
}

void GiftGrabManager::update(double)
{
    // When the wait runs out, the start changes from the golden round to the free one. That sets
    // m_gold to false, so it happens once and not on every frame.
    if (m_state == Start && m_gold && m_setup.serverTime && the<GiftGrab>().getRemainigFreeTime() == 0) showStartDialog();
}

void GiftGrabManager::onBtnStartClick()
{
    if (m_state == Start && !m_gold) startGiftGrab(GiftGrabStatus::free);
}

void GiftGrabManager::onBuyGoldClick()
{
    if (const auto item = the<Shop>().itemOf(ShopItemType::gift_grab)) the<Shop>().buyWithMoney(*item);
}

/** The server hears of a free round only with its first box. */
void GiftGrabManager::startGiftGrab(int type)
{
    // Beginning the round clears the end time of the last one, so freeAt is null until finish sets
    // a new one.
    the<GiftGrab>().beginRound(type);
    setType(type);
    if (m_gold) the<AudioManager>().play("GGGold");
    setState(Picking);
    if (!m_gold) emit renewed();
}

// ---- a round

void GiftGrabManager::onGiftBoxSelected(int box)
{
    // An index outside the list yields an empty map, whose "open" falls back to true, so it is
    // ignored like a box that is open already.
    if (m_state == Picking && !m_boxes.value(box).toMap().value("open", true).toBool()) pick(box);
}

Routine GiftGrabManager::pick(int box)
{
    m_canLeave = false;
    // Busy keeps a second box from being picked while the request and the showing of its answer go
    // on.
    setState(Busy);
    setBox(box, "chosen", true);
    // The request doesn't say which box was picked. The answer lists the chosen box first, and
    // reveal lays it out from there.
    const auto answer = co_await ask(game(), openGiftBox);
    if (!answer) co_return recover(answer);
    if (!answer->empty) {
        // Kept in a member so that askToLeave can stop it: the player may leave before it has
        // reached the next level.
        m_reveal = reveal(box, *answer);
        co_return;
    }

    m_reviveCost = answer->reviveCost;
    reportStep(game(), answer->type, answer->level, "Empty");
    co_await seconds(0.6);
    setBox(box, "open", true);
    the<AudioManager>().play("GGEmpty");
    co_await seconds(2);
    // The box stays open, so after a revive it can't be picked again and three are left.
    setBox(box, "chosen", false);
    setState(Lost);
}

// The answer is taken by value, as pick returns while this routine still needs it.
Routine GiftGrabManager::reveal(int box, GiftGrabPick answer)
{
    auto& sound = the<AudioManager>();
    InputBlock block; // the last prizes are the player's already, and have to be seen
    if (answer.finish) {
        block = the<InputBlocker>().block(this, "the last gift box");
        // Granted before the first wait, so the prizes don't depend on the showing being
        // completed.
        closeRound(answer);
    }

    std::optional<RewardData> won;
    const int count = std::min(int(answer.prizes.size()), boxCount);
    for (int i = 0; i < count; ++i) {
        const auto& [type, amount] = answer.prizes[size_t(i)];
        // The prizes go round from the chosen box: for box 2 they land on 2, 3, 0 and 1.
        const int place = (box + i) % boxCount;
        const auto prize = type == "empty" ? std::nullopt : RewardData::newFrom(type, amount);
        // A box that a revive has left open keeps its empty look, whatever the answer has for its
        // place.
        if (prize && !m_boxes[place].toMap()["open"].toBool())
            setBox(place, "card", QVariant::fromValue(RewardCard::of(game(), *prize)));
        // The other boxes are just for show; only the first entry is won and reported.
        if (i > 0) continue;
        won = prize;
        reportStep(game(), answer.type, answer.level, "Reward:" + type, amount);
    }

    co_await seconds(0.6);
    setBox(box, "open", true);
    sound.play("GainedTrunCard");
    co_await seconds(1.8);
    sound.play("Swoosh");
    if (won) {
        // The place is taken before the list changes, so that the prize flies to where it will be:
        // onto its own kind, whose amount then grows, or to the end of the strip.
        const size_t place = size_t(placeOf(*won));
        emit prizeFlies(box, int(place));
        co_await seconds(1);
        std::vector<RewardData> prizes = m_prizes;
        if (place < prizes.size())
            prizes[place].amount = boundedSum(prizes[place].amount, won->amount);
        else
            prizes.push_back(*won);
        setPrizes(prizes);
    }
    co_await seconds(0.3);
    for (int other = 0; other < boxCount; ++other) {
        if (other == box) continue;
        setBox(other, "open", true);
        co_await seconds(0.09);
    }
    co_await seconds(1.1);
    block.release();
    if (answer.finish) {
        finish();
        co_return;
    }

    // From here the player may leave with the prizes, though the state is still Busy until the new
    // boxes are there.
    m_canLeave = true;
    emit changed();
    ++m_level; // the ladder hears of it when it turns
    co_await seconds(0.7);
    emit changed();
    emit renewed();
    sound.play("LoadingOut");
    co_await seconds(0.4);
    sound.play("LoadingIn");
    // New boxes have to be there before Picking lets a click through, as the old ones are all
    // open.
    closeBoxes();
    setState(Picking);
}

void GiftGrabManager::onReviveClick()
{
    if (m_state == Lost) revive();
}

Routine GiftGrabManager::revive()
{
    NumericUserResource* gems = the<UserResourceManager>().gem;
    if (!gems->covers(m_reviveCost)) {
        const auto* box = DialogMessage::show(
            game(), { .message = "no_gem", .buttons = { "back", "shop" }, .title = "attention", .picture = "gem" });
        // Answers are indexes of the buttons: 1 is "shop". Going there ends the routine, and the
        // state stays Lost, so the revive can be tried again.
        if (co_await box->answer() == 1) the<Shop>().goTo(ShopItemType::gem);
        co_return;
    }
    setState(Busy);
    const Price::Sink sink { Currency::gem, ResourceSource::GiftGrab, QString::number(m_gold) };
    const auto revived = co_await ask(game(), reviveRound, {}, { gems, m_reviveCost, sink });
    if (!revived) co_return recover(revived);
    // The boxes aren't closed: the level goes on with those that are left.
    setState(Picking);
}

// ---- its end

void GiftGrabManager::onBtnExitWithRewards()
{
    const int next = getNextSuperLevel();
    if (m_canLeave)
        askToLeave(next < 0 ? "sure" : the<LocalizationManager>().of("gift_grab_leave", { next - m_level }), false);
}

Routine GiftGrabManager::askToLeave(QString message, bool losesAll)
{
    const MessageContent question {
        .message = message, .buttons = { "yes", "no" }, .title = "sure", .destructive = losesAll ? 0 : -1
    };
    // 0 is "yes"; any other answer leaves the round as it was.
    if (co_await DialogMessage::show(game(), question)->answer() != 0) co_return;
    m_reveal.stop(); // it would go on to the next level
    m_canLeave = false;
    // Emptied before the request, so that what the wait below finds can only belong to this
    // leaving.
    m_takenHome.reset();
    setState(Busy);
    const auto left = co_await ask(game(), leaveRound);
    if (!left) co_return recover(left);

    const double latest = clock().realTime() + Service::patience;
    const bool lose = left->lose; // then there is nothing to take home, and perhaps nothing more comes
    // The rewards don't come with the reply but in a message of their own, which reaches
    // closeRound through roundClosed. The wait ends when they are there, when the round was lost,
    // or when the server's patience has run out.
    co_await until([&] { return m_takenHome || lose || clock().realTime() > latest; });
    if (m_takenHome || lose) {
        if (m_takenHome) m_takenHome->before = RewardContent::Collected;
        finish();
    } else {
        // Nothing came in time, so the home data is requested and the round is read again, instead
        // of showing an end without its rewards.
        the<HomeData>().request();
        load();
    }
}

/** The prizes are granted now, and counted when they have been seen. */
void GiftGrabManager::closeRound(const GiftGrabPick& end)
{
    // Called by reveal for the last box and by roundClosed after leaving. The content waits in
    // m_takenHome until finish takes it.
    m_takenHome = RewardContent { toChanges(game(), getRewardsFromJson(end.rewards)), ResourceSource::GiftGrab,
        QString::number(m_gold) };
    m_takenHome->grant = the<UserResourceManager>().grant(m_takenHome->rewards);
}

Routine GiftGrabManager::finish()
{
    auto& giftGrab = the<GiftGrab>();
    // A fresh status with an end time of now starts the wait for the next free round at once,
    // before the rewards are shown.
    GiftGrabStatus ended;
    ended.endTime = the<NetworkTime>().now().toMSecsSinceEpoch();
    giftGrab.setUserStatus(ended);
    the<LocalNotificationManager>().setLocalNotification(
        LocalNotificationType::GiftGrabNotif, giftGrab.settings().freeTimeout);
    closeBoxes();
    // The exchange empties m_takenHome, so that a round's rewards aren't shown twice. A lost round
    // may have none, and then the content is empty.
    co_await DialogShowReward::show(game(), std::exchange(m_takenHome, {}).value_or(RewardContent()));

    the<AudioManager>().play("GGGold");
    emit renewed();
    co_await seconds(0.4);
    // Sets up the next round behind the Locking state. As the wait has begun, this is normally the
    // golden one; showStartDialog prepares again after the pause, in case the free round has
    // opened meanwhile.
    prepareRound();
    setState(Locking);
    co_await seconds(1.3);
    showStartDialog();
}

void GiftGrabManager::recover(const RequestEnd& end)
{
    // With a restart under way nothing more is done here. Otherwise the round is loaded again,
    // also after a refusal, since the state would stay Busy without it.
    if (end.restarts) return;
    if (end.refused()) DialogMessage::show(game(), { .message = "gift_grab_refused", .title = "sorry" });
    load();
}

void GiftGrabManager::onClickBack()
{
    the<Loading>().loadScene("Menu");
}

void GiftGrabManager::onClickInfo()
{
    InfoDialog::show(game(), GameplayInfoType::GiftGrab);
}
