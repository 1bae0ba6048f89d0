/*
 * Tests the battle pass from three sides: how the manager reckons levels, claims and spins, how
 * the dialogs treat prizes, and what the server refuses. The helper begin() feeds a small
 * hand-made season into a fresh stage and sets its clock, after which a case tells the manager the
 * player's progress and reads what follows from it. Cases that need replies sign in to an online
 * stage, where they can also put in a handler of their own. Every case makes its own stage, so
 * nothing carries over to the next.
 */
#include "data/network_time.h"
#include "kit/dialog_message.h"
#include "pass/battle_pass_claims.h"
#include "pass/battle_pass_dialogs.h"
#include "pass/battle_pass_manager.h"
#include "pass/battle_pass_request_handler.h"
#include "pass/lucky_wheel_panel.h"
#include "support/message.h"
#include "support/online_stage.h"

#include <QSignalSpy>
#include <QTest>

// Times are in milliseconds, so a limit can be tried exactly and one step beside it.
class PassTest : public QObject {
    Q_OBJECT

    static constexpr qint64 now = 1'800'000'000'000, hour = 3600'000;

    /** Three tiers with the ids 17 to 19, of which the last opens in an hour. */
    static BattlePassManager& begin(Stage& stage, qint64 finish, bool withWheel = true)
    {
        const auto reward
            = [](const char* type, int amount) { return ServerObjectMap().put("type", type).put("amount", amount); };
        ServerObjectArray tiers;
        for (int tier = 0; tier < 3; ++tier) {
            const auto rewards = ServerObjectArray()
                                     .add(reward("gem", 5).put("is_premium", 0))
                                     .add(reward("chest2", 1).put("is_premium", 1));
            auto entry = ServerObjectMap().put("id", 17 + tier).put("battle_pass_tier_rewards", rewards);
            // A tier's cost counts by itself and isn't a running total: 100, 150 and 200 make 450
            // for all three, and a player with 300 has passed two tiers and holds 50 towards the
            // third.
            tiers.add(entry.put("unlock_currency", 100 + 50 * tier).put("unlock_timestamp", tier == 2 ? now + hour : now));
        }
        auto season = ServerObjectMap().put("id", 4).put("finish_time", finish).put("battle_pass_tiers", tiers);
        // This wait is in seconds, unlike the timestamps: 60 is the 60'000 ms that the spin cases
        // try.
        season.put("lucky_wheel_spin_interval", 60);
        if (withWheel)
            season.put(
                "lucky_wheel", ServerObjectMap().put("lucky_wheel_rewards", ServerObjectArray().add(reward("gem", 50))));

        stage.game.the<NetworkTime>().updateTime(now);
        auto& pass = stage.game.the<BattlePassManager>();
        // The season goes in before any progress, which is reckoned against its tiers. The
        // returned reference is of use only while the stage lives.
        pass.initializeBattlePassData(read<BattlePassData>(season).value());
        return pass;
    }

private slots:
    void whatWaitsFollowsFromTheProgress()
    {
        const std::vector<UserBattlePass::Claim> twoFree { { 17, false }, { 99, false }, { 18, false } }; // 99 is none
        // Progress is given as level, currency, premium, claims and last spin. With premium, three
        // tiers hold six prizes, so the two free claims leave four; the id 99 belongs to no tier
        // and must not be subtracted. Level 7 lies past the last tier and still counts three, so
        // 500 leaves 500 - 450 = 50. A spin needs more than the interval: 60'000 ms are too few,
        // 60'001 are enough.
        const struct {
            UserBattlePass user;
            int currency, unclaimed;
            bool canClaim, canSpin;
        } cases[] = {
            { { 0, 40, false, {}, {} }, 40, 0, false, false },
            { { 2, 300, false, {}, {} }, 50, 2, true, false },
            { { 3, 450, false, twoFree, {} }, 0, 0, false, false }, // the last tier waits for its time …
            { { 3, 450, true, twoFree, {} }, 0, 4, true, true }, // … but not with the premium track
            { { 7, 500, true, {}, now - 60'000 }, 50, 6, true, false },
            { { 7, 500, true, {}, now - 60'001 }, 50, 6, true, true },
        };
        for (const auto& it : cases) {
            Stage stage;
            auto& pass = begin(stage, now + 99 * hour);
            pass.initializeUserData(it.user);
            QCOMPARE(pass.battlePassData().playerCurrency(), it.currency);
            QCOMPARE(pass.unclaimedTierCounts(), it.unclaimed);
            QCOMPARE(pass.canClaimReward(), it.canClaim);
            QCOMPARE(pass.canSpinLuckyWheel(), it.canSpin);
        }
    }

    void aSeasonWithoutAWheelRunsWithoutOne()
    {
        Stage stage;
        auto& pass = begin(stage, now + hour, false);
        // Premium and no earlier spin would allow a spin if there were a wheel. The prizes count
        // as usual, 3 x 2 = 6.
        pass.initializeUserData({ 3, 450, true, {}, {} });
        QCOMPARE(pass.unclaimedTierCounts(), 6);
        QVERIFY(!pass.canSpinLuckyWheel());
    }

    void theEndIsToldOnceAndOnlyAfterProgressInTheLastHours()
    {
        // Progress that comes with exactly eight hours left still leads to the signal; one
        // millisecond earlier it doesn't.
        for (const auto& [left, told] : { std::pair(8 * hour, 1), std::pair(8 * hour + 1, 0) }) {
            Stage stage;
            auto& pass = begin(stage, now + left);
            const QSignalSpy finished(&pass, &BattlePassManager::battlePassFinished);
            pass.initializeUserData({});
            // Progress told twice must not double the signal.
            pass.initializeUserData({});
            stage.game.the<NetworkTime>().updateTime(now + left);
            // The finish time itself already counts as over.
            QVERIFY(!pass.hasBattlePass());
            stage.pass(3);
            QCOMPARE(finished.size(), told);
        }
    }

    void theWheelStopsOnThePrizesOwnSlot()
    {
        const std::vector<RewardData> wheel { { RewardType::exp, 50 }, { RewardType::gem, 50 },
            { RewardType::chest, 1, 2 } };
        // Kind and amount must both match, so 51 gems don't land on the slot with 50, and -1 says
        // that the wheel has no such prize.
        QCOMPARE(LuckyWheelPanel::slotOf(wheel, { RewardType::gem, 50 }), 1);
        // A chest read from its text and number has to equal the entry written as chest, 1, 2.
        QCOMPARE(LuckyWheelPanel::slotOf(wheel, RewardData::newFrom("chest", 2).value()), 2);
        QCOMPARE(LuckyWheelPanel::slotOf(wheel, { RewardType::gem, 51 }), -1);
    }

    void aPrizeOfAnUnknownKindIsToldOf()
    {
        OnlineStage stage;
        stage.signIn();
        // The reply is whole except for the kind "moon", which makes no reward. The player must
        // get a message and not be left without an answer.
        stage.server->add(Handler("BattlePass").underItsName().on("SpinLuckyWheel", [](Player&, const ServerObjectMap&) {
            return message("{'reward': {'type': 'moon', 'amount': 1}, 'lucky_wheel_last_spin': 5}");
        }));
        begin(stage, now + hour).initializeUserData({ 3, 450, true, {}, {} });
        stage.game.the<DialogManager>().spawn<LuckyWheelPanel>()->onClickSpin();
        QVERIFY(stage.passUntil([&] { return stage.game.the<DialogManager>().opened<DialogMessage>(); }));
        QCOMPARE(stage.game.the<DialogManager>().opened<DialogMessage>()->message, "unexpected_error_occured");
    }

    void onlyAReplyThatTellsOfLeftOutPrizesReplacesThem()
    {
        const auto prizes = message("{'battle_pass_id': 4, 'user_battle_pass_rewards': [{'type': 'gem', 'amount': 5}]}");
        const auto none = message("{'battle_pass_id': 4, 'user_battle_pass_rewards': []}");
        // An empty map says nothing of prizes and leaves the kept ones in place. A list that is
        // there but empty replaces them, so no dialog opens.
        for (const auto& [next, shows] : { std::pair(ServerObjectMap(), true), std::pair(none, false) }) {
            Stage stage;
            auto& claims = stage.game.the<BattlePassClaims>();
            claims.keepLeftOutPrizes(prizes);
            claims.keepLeftOutPrizes(next);
            claims.showLeftOutPrizes();
            QCOMPARE(stage.game.the<DialogManager>().opened<BattlePassLeftOutPrizesDialog>() != nullptr, shows);
        }
    }

    void theServerGivesOnlyWhatIsOpenAndOnlyOnce()
    {
        OnlineStage stage;
        stage.signIn();
        auto& requests = stage.game.the<BattlePassRequestHandler>();
        // Keeps the stage running while the request is open, because there is a value to unwrap
        // only after that.
        const auto answer = [&stage](const auto& outcome) {
            stage.passUntil([&] { return !outcome.open(); });
            return outcome.value().value();
        };
        const auto season = read<BattlePassData>(*answer(requests.getBattlePass()), "battle_pass").value();
        QSqlQuery account = stage.server->store().run("SELECT id FROM accounts WHERE user_name IS NOT NULL");
        QVERIFY(account.next());
        PlayerRecord player = stage.server->record(account.value(0).toInt());
        // Ends the SELECT, whose one needed row has been read, before the grant works on the
        // store.
        account.finish();
        player.grant({ "BattlePassCurrency", 400 }); // eight tiers, of which six have had their time

        QVERIFY(answer(requests.claimTierReward(season.tiers[0].id, false)));
        // Refused in turn are a prize already claimed, a premium prize without premium, the
        // seventh tier, which is reached but not open yet, and the ninth, which isn't reached.
        for (const auto& [tier, premium] : { std::pair(0, false), { 0, true }, { 6, false }, { 8, false } })
            QVERIFY(answer(requests.claimTierReward(season.tiers[size_t(tier)].id, premium)).refused());
        QVERIFY(answer(requests.spinLuckyWheel(season.luckyWheel.id)).refused());

        stage.server->moveOn(std::chrono::days(90)); // several seasons
        // Once the season is over, the reply carries prizes in place of progress. Eight reached
        // tiers less the claimed one are seven, now with the two that were still waiting for their
        // time. They bring eight prizes, so one tier has more than a single free prize.
        const auto told = answer(requests.getUserBattlePass());
        QVERIFY(!told->has("user_battle_pass"));
        QCOMPARE(LeftOutPrizes::in(*told).value().rewards.size(), 8u); // of seven tiers
        QVERIFY(answer(requests.claimAllRewards(season.id)));
        // The first claim has paid everything, so a repeated one must find nothing.
        QVERIFY(answer(requests.claimAllRewards(season.id)).refused());
    }
};

QTEST_MAIN(PassTest)
#include "pass_test.moc"
