#include "match_player.h"

#include "engine/clock.h"
#include "sound_loop.h"

static constexpr int nobodyInParticular = -100; // who is neither searched for nor has a profile to open

void MatchPlayer::init(const UserProfileData& profile, std::shared_ptr<Sheet> sheet, const std::optional<StandIn>& standIn)
{
    m_counting.stop();
    m_profile = profile;
    if (standIn) m_profile.id = nobodyInParticular;
    m_card = standIn ? standIn->card : isSearching() ? PlayerCard::searching(game()) : PlayerCard::of(game(), profile);
    m_sheet = std::move(sheet);
    emit cardChanged();
    showScore(standIn ? standIn->score : m_sheet->total());
    showBonus();
}

void MatchPlayer::stop()
{
    m_counting.stop();
}

void MatchPlayer::play(int ruleIndex, int stored, bool extraQuorvo)
{
    m_sheet->play(ruleIndex, stored, extraQuorvo);
    follow(m_sheet);
}

void MatchPlayer::follow(std::shared_ptr<Sheet> sheet)
{
    m_sheet = std::move(sheet);
    m_counting.stop();
    m_counting = countUp();
}

/** Slowly at first; 20 points and more take a second. The sound has a note for each twentieth, so that none is cut. */
Routine MatchPlayer::countUp()
{
    co_await seconds(1);
    const int gain = m_sheet->total() - m_shownScore;
    if (gain <= 0) co_return;
    const SoundLoop sound(game(), "Score");
    const double duration = std::min(gain / 20.0, 1.0);
    double value = m_shownScore;
    for (double part = 0; part < 1;) {
        co_await nextFrame();
        part = std::min(part + clock().delta() / duration, 1.0);
        value += (m_sheet->total() - value) * part;
        showScore(qRound(value));
    }
}

void MatchPlayer::showScore(int score)
{
    m_shownScore = score;
    emit scoreChanged();
}

void MatchPlayer::showBonus()
{
    m_leftSectionScore = m_sheet->leftSectionScore();
    m_gainedBonus = m_sheet->gainedBonus();
    emit bonusChanged();
}

void MatchPlayer::setOnTurn(bool onTurn)
{
    if (m_onTurn == onTurn) return;
    m_onTurn = onTurn;
    emit onTurnChanged();
}

void MatchPlayer::setTurnedAway(bool away)
{
    if (std::exchange(m_turnedAway, away) != away) emit turned();
}
