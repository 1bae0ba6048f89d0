#include "dialog_open_chest.h"

#include "ads/ads.h"
#include "chest_data.h"
#include "data/database.h"
#include "data/localization.h"
#include "kit/audio_manager.h"
#include "rewards/reward_card.h"

// Seconds; the view's motions fit into them
static constexpr double fallTime = 0.55, restTime = 0.35, strainTime = 0.7, creakTime = 0.3, burstTime = 0.45,
                        cardTime = 0.5;

static QVariant chestCardOf(Game& game, const ResourceChange& reward)
{
    RewardCard card = RewardCard::of(game, reward);
    if (reward.resource.category == ResourceCategory::diceMaster)
        card.label = game.the<LocalizationManager>().getValue("master_" + QString::number(reward.value()));
    return QVariant::fromValue(card);
}

DialogOpenChest::DialogOpenChest()
    : BaseDialog("Chests/OpenChestView")
{
    connect(this, &BaseDialog::closed, this, [this] {
        m_playing.stop();
        the<AudioManager>().stopLoop(true);
        the<AudioManager>().play("SwishOut");
        m_seen.complete(gotExtraReward());
    });
}

void DialogOpenChest::setChest(int chestId)
{
    const ChestData chest = the<Database>().get<ChestsManager>().getChest(chestId).value_or(ChestData {});
    m_title = chestId == masterChestId ? "master_chest" : chest.type;
    m_model = chestModel(chestId == masterChestId ? chestId : chest.modelId);
    connect(&the<Ads>(), &Ads::adsIsReady, this, [this](Ads::AdsType placement) {
        if (placement == Ads::ExtraTurn) offerAd(true);
    });
    m_playing = play();
}

Outcome<bool> DialogOpenChest::init(const std::vector<ResourceChange>& gained, const std::optional<ResourceChange>& extra)
{
    for (const ResourceChange& reward : gained)
        m_cards << chestCardOf(game(), reward);
    if (extra) m_cards << chestCardOf(game(), *extra);
    m_extraTurn = extra.has_value();
    m_dataReceived = true;
    emit filled();
    if (extra) offerAd(the<Ads>().requestAds(Ads::ExtraTurn));
    return m_seen.outcome();
}

Routine DialogOpenChest::play()
{
    auto& sound = the<AudioManager>();
    sound.playLoop("GachaponBG");
    sound.play("SwishIn");
    co_await seconds(fallTime);
    sound.play("ChestLands");
    co_await seconds(restTime);

    enter(Straining);
    sound.play("ChestStrains");
    co_await seconds(strainTime);
    co_await until([this] { return m_dataReceived; });

    sound.play("OpenChest");
    co_await seconds(creakTime);
    enter(Dealing);
    co_await seconds(burstTime);
    co_await deal();
}

Routine DialogOpenChest::deal()
{
    while (m_dealt < won()) {
        ++m_dealt;
        emit changed();
        the<AudioManager>().play("GainedTrunCard");
        co_await seconds(cardTime);
    }
    enter(Dealt);
}

void DialogOpenChest::hurry()
{
    if (!m_dataReceived || m_dealt >= won()) return;
    m_playing.stop();
    m_dealt = won() - 1;
    enter(Dealing);
    m_playing = deal();
}

void DialogOpenChest::enter(Phase phase)
{
    m_phase = phase;
    emit changed();
}

void DialogOpenChest::offerAd(bool isReady)
{
    m_adOffered = isReady && m_extraTurn && !gotExtraReward();
    emit changed();
}

void DialogOpenChest::watchAd()
{
    if (m_phase == Dealt && m_adOffered && !m_watching.running()) m_watching = earnExtraCard();
}

Routine DialogOpenChest::earnExtraCard()
{
    offerAd(false);
    if (co_await the<Ads>().showAds(Ads::ExtraTurn)) {
        ++m_dealt;
        the<AudioManager>().play("ShopOK");
    }
    offerAd(!gotExtraReward() && the<Ads>().requestAds(Ads::ExtraTurn));
}

void DialogOpenChest::collect()
{
    if (m_phase != Dealt || m_watching.running()) return;
    enter(HandedOver);
    m_seen.complete(gotExtraReward());
}
