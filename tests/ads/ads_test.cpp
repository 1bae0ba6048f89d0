/*
 * Tests ads from the request to the reward, mostly with a Viewer, who is signed in on a local
 * server and sees test ads. The text given to the Viewer decides whether ads load and show, and
 * time passes only as the tests let it. SilentNetwork stands in where no answer at all is wanted.
 * The tests look at both sides: what the game tells whoever waits, and what the server has booked.
 */
#include "ads/banner_ads.h"
#include "ads/install_ads.h"
#include "data/user_data.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "platform/test_ad.h"
#include "rewards/dialog_show_reward.h"
#include "server/core/events.h"
#include "support/message.h"
#include "support/online_stage.h"

#include <QSignalSpy>
#include <QTest>

/** A player on the local server, whose test ads are as told. */
struct Viewer : OnlineStage {
    explicit Viewer(const QString& state = {})
    {
        // Set before signing in, so that the server knows it from the first message on.
        server->options.set("ads", state);
        installAds(game);
        signIn();
    }
    bool loads(Ads::AdsType placement)
    {
        ads.requestAds(placement);
        pass(1);
        // One second has to be enough for loading; an ad that isn't ready by then counts as not
        // loaded.
        return ads.isAdReady(placement);
    }
    void watch(double seconds)
    {
        pass(seconds);
        // Without an open ad, as when none loads, only the time passes. The half second afterwards
        // lets the closing reach whoever waits.
        if (auto* ad = game.the<DialogManager>().opened<TestAd>()) ad->close();
        pass(0.5);
    }
    void prefer(const char* names)
    {
        // The shop is given 2 here, which doesn't switch its ads on.
        ads.setPriorities(
            ServerObjectMap().put("priority", QString("{\"priority\": [%1]}").arg(names)).put("shop_enable", 2));
    }

    // Set before the constructor's body runs, but after the base has made the game it comes from.
    Ads& ads = game.the<Ads>();
};

/** A network that never answers. */
struct SilentNetwork : AgencyOneAds {
    using AgencyOneAds::AgencyOneAds;
    Outcome<QString> request(AdKind, const QString& zone) override
    {
        // Noted down so that a test can count the requests for each zone.
        asked << zone;
        return never.outcome();
    }
    QStringList asked;
    Promise<QString> never;
};

class AdsTest : public QObject {
    Q_OBJECT

private slots:
    void soundsWaitForAnAd()
    {
        Viewer viewer;
        auto& sound = viewer.game.the<AudioManager>();
        // A single paused player is enough to count as quiet, so after the ad not one may still be
        // paused.
        const auto isQuiet = [&] { return std::ranges::any_of(sound.findChildren<SoundPlayer*>(), &SoundPlayer::isPaused); };
        sound.play("Star");
        QVERIFY(viewer.loads(Ads::ExtraTurn));
        viewer.ads.showAds(Ads::ExtraTurn);
        QVERIFY(isQuiet());
        viewer.watch(1);
        QVERIFY(!isQuiet());
    }

    void whoeverWaitsGoesOn_data()
    {
        QTest::addColumn<QString>("network");
        QTest::addColumn<double>("watched");
        QTest::addColumn<bool>("earned");
        QTest::addColumn<bool>("freeItem");
        // The same time is used for all three kinds of ad in the test: 7 seconds see one to its
        // end, 2 don't.
        QTest::newRow("to the end") << "" << 7.0 << true << true;
        QTest::newRow("closed early") << "" << 2.0 << false << false;
        // The free item is given although no ad was seen: the player isn't to blame. Only closing
        // an ad early loses it.
        QTest::newRow("none loads") << "empty" << 2.0 << false << true;
        QTest::newRow("none shows") << "failing" << 2.0 << false << true;
    }
    void whoeverWaitsGoesOn()
    {
        QFETCH(QString, network);
        QFETCH(double, watched);
        QFETCH(bool, earned);
        QFETCH(bool, freeItem);
        Viewer viewer(network);

        const auto item = viewer.ads.showRewardedForShopFreeItem();
        // The second call is answered at once and must not disturb the first, whose value is
        // checked below.
        QVERIFY(!viewer.ads.showRewardedForShopFreeItem().open()); // a second tap
        viewer.watch(watched);
        QCOMPARE(item.value(), freeItem);
        // Neither a waiting screen nor a dialog may be left over, whichever way it ended.
        QVERIFY(!viewer.game.the<Loading>().isWaiting() && !viewer.game.the<DialogManager>().hasAny());

        const Routine interstitial = viewer.ads.showInterstitialAds(Ads::EndFreeGame);
        viewer.watch(watched);
        QVERIFY(!interstitial.running());

        // A "failing" network does load its ads; they fail only when shown.
        QCOMPARE(viewer.loads(Ads::ExtraTurn), network != "empty");
        const auto turn = viewer.ads.showAds(Ads::ExtraTurn);
        viewer.watch(watched);
        // Unlike the free item, an extra turn is earned by nothing but an ad that was watched.
        QCOMPARE(turn.value(), earned);
        // A message tells the player that there was no ad. One who closed it early gets none.
        QCOMPARE(viewer.game.the<DialogManager>().opened<DialogMessage>() != nullptr, !network.isEmpty());
    }

    void theServerPaysForTheShopsAdAndItsBonus()
    {
        Viewer viewer;
        QVERIFY(viewer.ads.isShopAdDue() && viewer.loads(Ads::Shop));
        viewer.ads.showAds(Ads::Shop);
        viewer.watch(6);
        QVERIFY(viewer.passUntil([&] { return viewer.game.the<DialogManager>().opened<DialogShowReward>(); }));
        viewer.game.the<DialogManager>().closeAll();
        viewer.pass(1);
        const int player = viewer.game.the<UserData>().userID();
        QCOMPARE(viewer.game.the<UserData>().gem(), 55);
        // The game and the server have to agree, or the gems would be only on the screen.
        QCOMPARE(viewer.server->record(player).amount("gem"), 55);
        viewer.game.clock().setDevice(viewer.game.clock().device().addDays(1)); // as a phone corrects its date
        // A changed date on the device must not make the ad due again.
        QVERIFY(!viewer.ads.isShopAdDue());

        QSignalSpy offers(&viewer.ads, &Ads::extraBonusOffered);
        std::vector<RewardType> bonuses;
        connect(&viewer.ads, &Ads::extraBonusRewarded, [&](const RewardData& it) { bonuses.push_back(it.type); });
        for (size_t watched = 0; watched < 40; ++watched) {
            for (int game = 0; game < 3; ++game)
                viewer.server->tell(GameFinished { .player = player, .kind = GameKind::Online, .result = "lose" });
            // The spy counts all offers since the start, so in the round with watched at 4 a fifth
            // one has to arrive.
            QVERIFY(viewer.passUntil([&] { return size_t(offers.size()) > watched; }));
            QCOMPARE(offers[0][0], "default_extra_reward_ad_content");
            viewer.ads.showAds(Ads::ExtraBonus);
            viewer.watch(6);
            QVERIFY(viewer.passUntil([&] { return bonuses.size() > watched; }));
        }
        // Each kind has to turn up at least once in the forty rounds; how often doesn't matter.
        for (const RewardType promised : { RewardType::gem, RewardType::chest, RewardType::ticket, RewardType::dice_token })
            QVERIFY(std::ranges::count(bonuses, promised));
    }

    void anUnknownNetworkStopsNoAds()
    {
        Viewer viewer;
        viewer.prefer(R"("Other", "AgencyOne")");
        // Shows that the shop's switch is heeded apart from the networks, as the free item's ad
        // loads with the same priorities.
        QVERIFY(!viewer.loads(Ads::Shop)); // only 1 switches it on
        QVERIFY(viewer.loads(Ads::ShopFreeItem));
    }

    void aSilentNetworkIsAskedThreeTimesAndHoldsNoFreeItemUp()
    {
        Stage stage;
        // Kept under the type of the real network, so that whoever asks the game for that gets the
        // silent one. The cast back gives access to what was asked.
        auto& network
            = static_cast<SilentNetwork&>(stage.game.keep<AgencyOneAds>(std::make_unique<SilentNetwork>(stage.game)));
        auto& ads = stage.game.the<Ads>();
        ads.setPriorities(ServerObjectMap().put("priority", R"({"priority": ["AgencyOne"]})"));
        stage.game.the<AdHelper>().isBannerAdActive = true;
        BannerHolder holder(stage.game);
        holder.placement = Ads::BannerAdTournaments;
        stage.game.the<AdHelper>().tryShowBannerAd(holder);
        const auto item = ads.showRewardedForShopFreeItem();
        stage.pass(9.5);
        // After 9.5 seconds the player is still waiting; 20 seconds later the item must have been
        // given without an ad.
        QVERIFY(item.open());
        stage.pass(20);
        QCOMPARE(item.value(), true);
        // The banner's requests stop at three, although none was ever answered.
        QCOMPARE(network.asked.count("BannerAdTournaments"), 3);
    }

    void aBannerMovesToWhoAskedLast()
    {
        Viewer viewer;
        auto& helper = viewer.game.the<AdHelper>();
        helper.isBannerAdActive = true;
        BannerHolder first(viewer.game), second(viewer.game);
        first.placement = second.placement = Ads::BannerAdFreeGame;
        helper.tryShowBannerAd(first);
        viewer.pass(1);
        QVERIFY(first.ad());
        helper.tryShowBannerAd(second);
        // No time passes between the request and this check: the banner that is already loaded
        // changes its holder at once.
        QVERIFY(second.ad() && !first.ad());
    }
};

QTEST_GUILESS_MAIN(AdsTest)
#include "ads_test.moc"
