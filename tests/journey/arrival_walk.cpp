#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/clock.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "leaderboard/premier_league.h"
#include "menu/arrival_steps.h"
#include "rewards/menu_currency_animation.h"
#include "server/core/events.h"
#include "server/core/levels.h"
#include "server/features/online/game_store.h"
#include "support/walk.h"
#include "tournaments/tournament_games.h"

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

    const QStringList things { "levelUp", "journey > info", "rating", "missionInfo", "piggyBank", "offer > buy",
        "calendar_title", "popup" };
    const QStringList ways { "rating > close", "reward", "ok", "next", "collect", "open", "close" };
    const auto way = [&] { return std::ranges::find_if(ways, [&](const QString& name) { return walk.sees(name); }); };
    const auto met = [&] {
        QStringList met;
        for (double calm = 0; calm < 12; calm += 0.5) {
            walk.pass(0.5); // whatever would push in has time to
            QStringList open = things;
            open.removeIf([&](const QString& name) { return !walk.find(name); });
            walk.check(open.size() <= 1, "They lie on each other: " + open.join(", "));
            if (!open.isEmpty() && (met.isEmpty() || met.last() != open.first())) met << open.first();
            if (const auto next = way(); next != ways.end()) {
                walk.tap(*next);
                calm = 0;
            }
        }
        return met.join(", ");
    };
    QCOMPARE(met(), "levelUp, journey > info, missionInfo, piggyBank, calendar_title");
    for (const char* unasked : { "rating", "offer > buy", "popup" }) { // one for each further return
        walk.the<TournamentGames>().currentTournamentId
            = walk.the<PremierLeague>().tournamentController()->data().id; // from a match
        walk.the<Loading>().loadScene("Menu");
        QCOMPARE(met(), unasked);
    }

    walk.clearTheWay();
    walk.pass(10);
    for (const QVariant& amount : walk.the<MenuCurrencyAnimation>().underway())
        QCOMPARE(amount.toInt(), 0); // the counters show all of it
    const auto& user = walk.the<UserData>();
    QCOMPARE(user.gem(), walk.record().amount("gem"));
    QCOMPARE(walk.the<UserResourceManager>().diceToken->amount(), walk.record().amount("diceToken"));
    QCOMPARE(user.ticket(), walk.record().amount("ticket"));
    QCOMPARE(user.xpTotal(), walk.record().amount("exp"));
}

WALK(aWonMatchAndANewLevelLeadBackToAFreeMenuSoon)
{
    walk.start();
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    walk.tap("back");
    const int player = walk.record().id();
    OnlineGame game = GameStore(walk.server().store()).of(player).at(0);
    for (auto* side : { &game.first, &game.second }) { // only "chance" is open
        side->scores.assign(13, side->player == player ? 20 : 1);
        side->scores.back() = -1;
    }
    GameStore(walk.server().store()).save(game);
    walk.record().grant({ "exp", expFor(2) - 1 - walk.record().amount("exp") });
    walk.tap("game");
    walk.tap("roll");
    walk.tap("rule12");
    walk.tap("play");

    walk.see("continue");
    const double won = walk.game().clock().time();
    walk.tap("continue");
    walk.tap("home");
    walk.until([&] { return walk.find("menu") && !walk.the<Loading>().isFaded(); });
    QVERIFY(walk.the<DialogManager>().isShowing()); // the league: later it would tear them out of another tab
    for (const char* way : { "close", "levelUp > collect", "reward" })
        walk.tap(way);
    walk.until([&] { return walk.found("winTrack").property("progress") == 1 && walk.the<ArrivalSteps>().isFree(); });
    QCOMPARE_LT(walk.game().clock().time() - won, 12);
}
