/*
 * Turns the calendar part of a login reply into `CalendarData`, or into nothing when it can't be
 * used. The local records say which fields must be present; `CalendarData::from` then sorts the
 * entries by type into the two tracks. The order of the reply is kept, because a week day is found
 * by its position.
 */
#include "calendar_data.h"

#include "wire/fields.h"

namespace {

// Gifts beyond the fourth share the last look.
constexpr size_t giftLooks = 4;

struct CalendarPrize {
    QString type;
    int amount = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field(required("amount"), amount);
    }
};

struct CalendarEntry {
    QString type;
    int day = 0; ///< of a month's gift; the weeks' rewards follow each other
    std::vector<CalendarPrize> prizes;

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        // The day is required for a month's gift only. `type` has to be read before it, because
        // the condition looks at it.
        field({ "day", type == "month_reward" }, day);
        field(required("rewards"), asJson(prizes));
    }
};

struct CalendarPlace {
    int monthDay = 0, weekDay = 0;
    std::vector<qint32> collected;

    template <class Fields> void fields(Fields& field)
    {
        field(required("month_day"), monthDay);
        field(required("week_day"), weekDay);
        field("collected_month_rewards", collected);
    }
};

struct CalendarLogin {
    std::vector<CalendarEntry> entries;
    CalendarPlace place;

    template <class Fields> void fields(Fields& field)
    {
        field(required("calendar_rewards"), entries);
        field(required("user_calendar_data"), place);
    }
};

}

std::optional<CalendarData> CalendarData::from(const ServerObjectMap& login)
{
    const auto sent = read<CalendarLogin>(login);
    if (!sent) return {};
    CalendarData data { sent->place.monthDay, sent->place.weekDay, {}, {} };
    for (const CalendarEntry& entry : sent->entries) {
        // A prize that gives no `RewardData` is left out, but its entry is still added. Dropping
        // the entry would shift the later week days.
        std::vector<RewardData> rewards;
        for (const auto& [type, amount] : entry.prizes)
            if (const auto reward = RewardData::newFrom(type, amount)) rewards.push_back(*reward);
        if (entry.type == "week_reward") data.weekRewards.push_back(rewards);
        if (entry.type != "month_reward") continue;
        // The size is taken before the gift is added: the first gets "calendar_gift_1", the sixth
        // min(6, 4), so "calendar_gift_4".
        const QString look = "calendar_gift_" + QString::number(std::min(data.monthRewards.size() + 1, giftLooks));
        data.monthRewards.push_back({ entry.day, rewards, std::ranges::count(sent->place.collected, entry.day) > 0, look });
    }
    // `RewardCalendar` uses `weekDay - 1` as an index without a further check. With 14 week
    // rewards, 1 to 14 pass, while 0 and 15 give nothing.
    if (data.monthRewards.empty() || data.weekDay < 1 || data.weekDay > int(data.weekRewards.size())) return {};
    return data;
}
