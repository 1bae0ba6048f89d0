#include "xp_bar.h"

#include "data/database.h"
#include "data/levels.h"
#include "data/user_data.h"
#include "link/home_data.h"
#include "rewards/menu_currency_animation.h"

void XPBar::start()
{
    connect(&the<UserData>(), &UserData::levelChanged, this, &XPBar::updateProgress);
    connect(&the<MenuCurrencyAnimation>(), &MenuCurrencyAnimation::underwayChanged, this, &XPBar::updateProgress);
    connect(&the<HomeData>(), &HomeData::received, this, [this] {
        m_isUpToDate = true;
        updateProgress();
    });
    updateProgress();
}

void XPBar::updateProgress()
{
    const auto& levels = the<Database>().get<Levels>();
    const int flying = m_isUpToDate ? the<MenuCurrencyAnimation>().underway()["exp"].toInt() : 0;
    const int total = std::max(0, the<UserData>().xpTotal() - flying);
    m_level = levels.getLevel(total);
    m_currentXp = int(total - levels.getLevelExpAccumulative(m_level));
    m_targetXp = levels.getLevelExp(m_level);
    emit changed();
}
