#include "race_event_dialog.h"

#include "current_race.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/player_card.h"
#include "kit/route_manager.h"
#include "race_event_request_handler.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/reward_card.h"

#include <ranges>

static constexpr int raceMedals = 3;

RaceEventDialog::RaceEventDialog()
    : BaseDialog("Race/RaceView")
{
}

/** What comes while it leaves is never seen, and must be left for the next time. */
void RaceEventDialog::start()
{
    connect(this, &BaseDialog::closed, this, [this, loading = load()]() mutable {
        loading.stop();
        the<CurrentRace>().disconnect(this);
    });
}

/** Without an answer, the race is shown as it was last told. */
Routine RaceEventDialog::load()
{
    const auto answer = co_await the<RaceEventRequestHandler>().getRace();
    if (answer.restarts) co_return;
    connect(&the<CurrentRace>(), &CurrentRace::changed, this, &RaceEventDialog::init);
    init();
}

void RaceEventDialog::init()
{
    const auto& current = the<CurrentRace>();
    const RaceEventData& race = current.data();
    if (!race.isPlayersOwn()) return close();

    m_loading = false;
    m_winScore = race.winScore;
    m_endTime = race.endTime();
    m_over = race.state == RaceEventState::ShouldSeePreviousEvent || current.hasEnded();
    m_prizeWaits = current.unclaimedReward().has_value();
    keyBinded = !claimsOnLeaving(); // the back key would leave without the claim
    m_prizes.clear();
    for (const ServerObjectMap& reward : race.rewards | std::views::take(raceMedals)) {
        const auto prize = current.prizeIn(reward);
        m_prizes << (prize ? QVariant::fromValue(RewardCard::of(game(), *prize)) : QVariant());
    }
    emit changed();

    std::vector<QVariantMap> airplanes;
    for (const RaceEventPlayerData& racer : race.players)
        airplanes.push_back(airplaneOf(racer, airplanes.size()));
    m_airplanes.assign(airplanes);
}

static int medalOfRacer(const RaceEventPlayerData& racer)
{
    const int rank = racer.rank.value_or(0);
    if (rank > raceMedals) qWarning("Rank is greater than medals length");
    return rank > 0 && rank <= raceMedals ? rank : 0;
}

QVariantMap RaceEventDialog::airplaneOf(const RaceEventPlayerData& racer, size_t lane)
{
    auto& preferences = the<Preferences>();
    const int from = std::max(0, preferences.get<int>(airplaneKey(lane), -1));
    preferences.set(airplaneKey(lane), racer.score);

    const auto profile = racer.profileData();
    const PlayerCard card = profile ? PlayerCard::of(game(), *profile) : PlayerCard::anonymous();
    if (card.me && racer.rank && from != racer.score && racer.score >= m_winScore) showClaimButtonOnArrival();
    return {
        { "card", QVariant::fromValue(card) },
        { "userId", profile ? profile->id : -1 },
        { "from", from },
        { "score", racer.score },
        { "medal", medalOfRacer(racer) },
    };
}

Routine RaceEventDialog::showClaimButtonOnArrival()
{
    co_await seconds(flightTime());
    if (!m_prizeWaits) co_return;
    the<AudioManager>().play("Victory");
    m_canClaim = true;
    emit changed();
}

void RaceEventDialog::update(double)
{
    if (m_loading || m_over || !the<CurrentRace>().hasEnded()) return;
    m_over = true;
    emit changed();
}

/** An arrival is paid while the others still fly. */
bool RaceEventDialog::claimsOnLeaving() const
{
    const auto& race = the<CurrentRace>();
    return race.unclaimedReward() || race.data().state == RaceEventState::ShouldSeePreviousEvent;
}

void RaceEventDialog::dismiss()
{
    if (claimsOnLeaving())
        claimReward();
    else
        close();
}

/** It closes also when the claim is lost, or there would be no way out: the icon keeps the prize. */
Routine RaceEventDialog::claimReward()
{
    const auto claim = co_await the<RaceEventRequestHandler>().claimReward();
    if (claim) {
        auto& race = the<CurrentRace>();
        if (const auto prize = race.prizeIn(claim->reward))
            DialogShowReward::show(game(), { *prize }, ResourceSource::RaceEvent, "reward");
        race.set(claim->newRaceData);
    }
    close();
}

void RaceEventDialog::showProfile(int userId)
{
    if (the<UserData>().isMe(userId))
        DialogMessage::show(game(), { .message = "own_profile", .title = "attention" });
    else if (userId != -1)
        the<RouteManager>().open("Profile/" + QString::number(userId));
}
