#include "xp_bar.h"

#include "data/database.h"
#include "data/levels.h"
#include "data/user_data.h"
#include "rewards/menu_currency_animation.h"

void XPBar::start()
{
    connect(&the<UserData>(), &UserData::levelChanged, this, &XPBar::updateProgress);
    connect(&the<MenuCurrencyAnimation>(), &MenuCurrencyAnimation::underwayChanged, this, &XPBar::updateProgress);
    updateProgress();
}

void XPBar::updateProgress()
{
    const auto& levels = the<Database>().get<Levels>();
    const int total = std::max(0, the<UserData>().xpTotal() - the<MenuCurrencyAnimation>().underway()["exp"].toInt());
    m_level = levels.getLevel(total);
    m_currentXp = int(total - levels.getLevelExpAccumulative(m_level));
    m_targetXp = levels.getLevelExp(m_level);
    emit changed();
}
