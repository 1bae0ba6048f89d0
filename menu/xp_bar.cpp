#include "xp_bar.h"

#include "data/database.h"
#include "data/levels.h"
#include "data/user_data.h"

void XPBar::start()
{
    connect(&the<UserData>(), &UserData::levelChanged, this, [this] { updateProgress(the<UserData>().xpTotal()); });
    updateProgress(the<UserData>().xpTotal());
}

void XPBar::updateProgress(int xpTotal)
{
    const auto& levels = the<Database>().get<Levels>();
    m_level = levels.getLevel(xpTotal);
    m_currentXp = int(xpTotal - levels.getLevelExpAccumulative(m_level));
    m_targetXp = levels.getLevelExp(m_level);
    emit changed();
}
