#include "install_calendar.h"

#include "server/core/configuration.h"
#include "server/core/player_record.h"
#include "server/core/server.h"

namespace {

/** Weeks and month move on with each day that is collected, so whoever comes seldom misses nothing. */
struct CalendarPage {
    static constexpr auto key = "calendar";
    static constexpr int length = 28;

    qint64 offered = 0, collected = 0; ///< the last ones; days are Julian ones, where the server stands
    qint64 monthBegan = 0; ///< moves along with each day that isn't collected
    int weekDay = 1;
    std::vector<qint32> openedGifts;

    int monthDay() const { return int(collected - monthBegan) + 2; } ///< that comes next, like the `weekDay`

    template <class Fields> void fields(Fields& field)
    {
        field("month_began", monthBegan);
        field("offered", offered);
        field("collected", collected);
        field("week_day", weekDay);
        field("opened_gifts", openedGifts);
    }
};

struct CalendarRow {
    int day = 0;
    QString type;
    ServerRewards rewards;

    template <class Fields> void fields(Fields& field)
    {
        field(required("day"), day);
        field(required("type"), type);
        field(required("rewards"), asJson(rewards));
    }
};

}

/** The cover comes once. Whoever has it gets tickets in its place. */
static std::vector<CalendarRow> calendarRows(const PlayerRecord& player)
{
    const ServerReward cover { "diceCover", 7 };
    std::vector<CalendarRow> rows;
    for (int day = 1; day <= CalendarPage::length; ++day) {
        const int week = (day + 6) / 7;
        const ServerRewards days[] = { { { "gem", 5 * week } }, { { "ticket", week } }, { { "diceToken", 2 * week } },
            { { "gem", 10 * week } }, { { "ticket", week + 1 } }, { { "diceToken", 4 * week } },
            { { "gem", 20 * week },
                week == 1 && !player.has("diceCover", 7) ? cover : ServerReward { "ticket", week + 2 } } };
        rows.push_back({ day, "week_reward", days[(day - 1) % 7] });
    }
    rows.push_back({ 3, "month_reward", { { "gem", 20 } } });
    rows.push_back({ 11, "month_reward", { { "gem", 40 }, { "silverChest", 1 } } });
    rows.push_back({ 19, "month_reward", { { "gem", 60 }, { "goldChest", 1 } } });
    rows.push_back({ CalendarPage::length, "month_reward", { { "gem", 100 }, { "rubyChest", 1 } } });
    return rows;
}

static ServerObjectMap offerCalendar(PlayerRecord& player)
{
    const qint64 today = player.server().today().toJulianDay();
    auto page = player.load<CalendarPage>();
    if (page.collected == 0) page.collected = today; // a newcomer has enough to look at
    page.offered = today;
    const bool isDue = page.collected < today;
    if (isDue && page.monthDay() > CalendarPage::length) {
        page.monthBegan = page.collected + 1;
        page.openedGifts.clear();
    }
    player.save(page);
    if (!isDue) return {};
    return ServerObjectMap()
        .put("calendar_rewards", write(calendarRows(player)))
        .put("user_calendar_data",
            ServerObjectMap()
                .put("month_day", page.monthDay())
                .put("week_day", page.weekDay)
                .put("collected_month_rewards", page.openedGifts));
}

/** Pays the day that the login has offered, even if midnight has passed since. */
static ServerObjectMap collectCalendar(Player& asking, const ServerObjectMap&)
{
    PlayerRecord player(asking);
    auto page = player.load<CalendarPage>();
    if (page.offered <= page.collected) return refuse("already_collected");
    for (const CalendarRow& row : calendarRows(player)) {
        const bool isGift = row.type == "month_reward";
        if (row.day != (isGift ? page.monthDay() : page.weekDay)) continue;
        player.grantAll(row.rewards);
        if (isGift) page.openedGifts.push_back(row.day);
    }
    page.monthBegan += page.offered - page.collected - 1;
    page.collected = page.offered;
    page.weekDay = page.weekDay % CalendarPage::length + 1;
    player.save(page);
    return accept();
}

void installCalendar(Server& server)
{
    server.handler("RewardCalendarHandler").on("RC_Collect", collectCalendar);
    server.userData.add(offerCalendar);
    server.options.addHelp("The calendar greets a player once a day, from their second day on: --hours-later 24.");
}
