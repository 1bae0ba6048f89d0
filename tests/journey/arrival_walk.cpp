#include "data/user_data.h"
#include "engine/preferences.h"
#include "rewards/menu_currency_animation.h"
#include "server/core/events.h"
#include "server/core/levels.h"
#include "support/walk.h"

WALK(allThatIsDueComesOneThingAfterAnother)
{
    walk.start();
    const int player = walk.record().id();
    walk.the<Preferences>().set("rc_canbe_show", 1); // as after a first match
    walk.server().options.set("popup", "events");
    walk.restart(24); // and before the game has logged in:
    walk.server().record(player).grant({ "exp", expFor(4) });
    for (int match = 0; match < 18; ++match) // lost ones, which leave the win track alone
        walk.server().tell(GameFinished { player, GameKind::Online, "lose" });

    const QStringList due { "levelUp", "journey > info", "rating", "missionInfo", "piggyBank", "offer > buy",
        "calendar_title", "popup" };
    const QStringList ways { "rating > close", "ok", "next", "collect", "open", "close" };
    const auto way = [&] { return std::ranges::find_if(ways, [&](const QString& name) { return walk.sees(name); }); };
    QStringList met;
    for (int taps = 0; !met.contains(due.last()); ++taps) {
        walk.check(taps < 40, "There is no end after " + met.join(", "));
        walk.until([&] { return way() != ways.end(); });
        walk.pass(0.5); // whatever would push in has time to
        QStringList open = due;
        open.removeIf([&](const QString& name) { return !walk.find(name); });
        walk.check(open.size() <= 1, "They lie on each other: " + open.join(", "));
        if (!open.isEmpty() && (met.isEmpty() || met.last() != open.first())) met << open.first();
        if (const auto next = way(); next != ways.end()) walk.tap(*next);
        walk.pass(0.4);
    }
    QCOMPARE(met, due);

    walk.clearTheWay();
    walk.pass(10);
    for (const QVariant& amount : walk.the<MenuCurrencyAnimation>().underway())
        QCOMPARE(amount.toInt(), 0); // the counters show all of it
    const auto& user = walk.the<UserData>();
    QCOMPARE(user.gem(), walk.record().amount("gem"));
    QCOMPARE(user.diceToken(), walk.record().amount("diceToken"));
    QCOMPARE(user.ticket(), walk.record().amount("ticket"));
    QCOMPARE(user.xpTotal(), walk.record().amount("exp"));
}
