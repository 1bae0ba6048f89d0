#include "dialog_rate.h"

#include "data/build_settings.h"
#include "engine/clock.h"
#include "engine/device.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/open_link.h"
#include "link/account.h"

#include <cmath>

static const QString showRateKey = QStringLiteral("ShowRate");
static const QString ratedKey = QStringLiteral("Rated");
static constexpr int mostStars = 5;

DialogRate::DialogRate()
    : BaseDialog("Pages/RateView")
{
}

void DialogRate::setShowRate(Game& game)
{
    game.the<Preferences>().set(showRateKey, 1);
}

void DialogRate::showIfWanted(Game& game)
{
    if (!game.the<Preferences>().has(showRateKey)) return;
    game.the<Preferences>().remove(showRateKey);
    game.the<DialogManager>().spawnOnce<DialogRate>(DialogShowOption::ShowAfterAll);
}

int DialogRate::rated(Game& game)
{
    return game.the<Preferences>().get<int>(ratedKey);
}

/** The stars run up and down until the player takes them. */
void DialogRate::update(double)
{
    if (m_touched) return;
    const int stars = int(std::nearbyint(5 - std::abs(std::fmod(7 * clock().time(), 8) - 4)));
    if (stars != std::exchange(m_stars, stars)) emit starsChanged();
}

void DialogRate::onStarsTouched(int stars)
{
    m_touched = true;
    m_stars = std::clamp(stars, 1, mostStars);
    emit starsChanged();
}

/** Where the store takes a rating; empty where it doesn't. */
static QString ratingPageOf(StoreType store)
{
    switch (store) {
    case StoreType::GooglePlay:
        return "market://details?id=" + Device::applicationId();
    case StoreType::Myket:
        return "myket://comment?id=" + Device::applicationId();
    case StoreType::CafeBazaar:
        return "bazaar://details?id=" + Device::applicationId();
    default:
        return {};
    }
}

void DialogRate::onButtonOK()
{
    if (!m_touched) {
        DialogMessage::show(game(), { .message = "please_rate", .title = "rate" });
        return;
    }
    if (m_stars != mostStars)
        DialogMessage::show(game(), { .message = "rate_response", .title = "congrates" });
    else if (const QString page = ratingPageOf(the<BuildSettings>().getBuildStore()); !page.isEmpty())
        openLink(game(), page);
    the<Account>().rate(m_stars);
    the<Preferences>().set(ratedKey, m_stars);
    close();
}
