#include "chests/chests.h"
#include "chests/dialog_chest_info.h"
#include "support/fault_table.h"
#include "support/sight.h"

/** They are no holding, yet they are won like all else. */
WALK(chestsHoldTicketsForGoldenNights)
{
    walk.start({ .language = Language::Local });
    const auto tickets = [](int amount) {
        return ServerObjectArray().add(ServerObjectMap().put("type", "RealtimeTicket").put("amount", amount));
    };
    walk.the<Chests>().showBought({ .chestId = 2, .extraTurn = 0, .gained = tickets(2), .missed = tickets(3) }, false);
    walk.see("extra_card");
    walk.picture("cards");
    walk.tap("extra_card");
    walk.see("ad");
    walk.pass(6);
    walk.tap("ad > continue");
    walk.tap("chest_opening > collect");
    walk.see("reward");
    walk.picture("won");
    walk.clearTheWay();

    walk.give("rubyChest", 40); // enough for some of everything
    DialogChestInfo::show(walk.game(), 3);
    walk.picture("odds");
    walk.tap("open_all");
    walk.see("reward");
    const auto& won = walk.the<DialogManager>().opened<DialogShowReward>()->rewards;
    QVERIFY(std::ranges::any_of(won, [](const ResourceChange& reward) { return reward.resource.name == "RealtimeTicket"; }));
    walk.clearTheWay();
    compareHoldings(walk);
}

WALK(aChestIsConfirmedOnce)
{
    walk.start();
    const ServerObjectArray gems = ServerObjectArray().add(ServerObjectMap().put("type", "gem").put("amount", 2));
    for (const bool goesBack : { false, true }) {
        walk.the<Chests>().showBought({ .chestId = 2, .gained = gems, .missed = {} }, false);
        walk.see("chest_opening > collect");
        goesBack ? walk.back() : walk.tap("chest_opening > collect");
        walk.see("reward");
        walk.gone("reward");
    }

    walk.the<Chests>().showBought({ .chestId = 2, .gained = gems, .missed = {} }, false);
    walk.see("chest_opening");
    walk.back(); // before its cards are dealt
    walk.see("reward");
    walk.pass(5);
    walk.tap("reward > ok");
}

WALK(tapsHurryAChestAndStartNoAd)
{
    walk.start();
    const ServerObjectArray gems = ServerObjectArray().add(ServerObjectMap().put("type", "gem").put("amount", 2));
    const ChestResult chest { .chestId = 2, .extraTurn = 0, .gained = gems, .missed = gems };
    walk.the<Chests>().showBought(chest, false);
    const QPoint place = Sight::middleOf(walk.see("extra_card")).toPoint();
    walk.tap("chest_opening > collect");
    walk.clearTheWay();

    walk.the<Chests>().showBought(chest, false);
    for (int taps = 0; taps < 10; ++taps) { // for two seconds; by itself it takes three
        walk.pass(0.2);
        QTest::mouseClick(&walk.window(), Qt::LeftButton, {}, place);
    }
    QVERIFY(walk.sees("chest_opening > collect"));
    walk.pass(1);
    QVERIFY(walk.sees("extra_card"));
}

/** The server may give kinds that it keeps for nobody. */
WALK(aChestThatIsNoHoldingOpensAtOnce)
{
    walk.start();
    walk.server().situations.lost << "OpenChest";
    walk.the<Chests>().open(4);
    walk.see("no_answer_to_payment");
    walk.tap("ok");
    compareHoldings(walk);
}

WALK(anExtraCardCountsWhateverIsFetchedMeanwhile)
{
    walk.start();
    walk.server().random().seed(7);
    walk.give("silverChest", 1);
    DialogChestInfo::show(walk.game(), 1);
    walk.tap("chest_info > open");
    walk.see("extra_card");
    walk.give("gem", 1);
    walk.tap("extra_card");
    walk.pass(6);
    walk.tap("ad > continue");
    walk.tap("chest_opening > collect");
    walk.clearTheWay();
    walk.pass(1);
    compareHoldings(walk);
}
