/*
 * Moves a stage's clock along and checks which offer OfferBannerController would show at each
 * moment. A test hands its offers to OffersManager::initialize once, then calls bannerIn step by
 * step; the waits add up, so each answer depends on the calls before it. All offers start at the
 * time the stage has set, so their durations count from the test's beginning.
 */
#include "data/network_time.h"
#include "data/server_variables.h"
#include "offers/offer_banner_controller.h"
#include "offers/offers_manager.h"
#include "support/stage.h"

#include <QTest>

class OffersTest : public QObject {
    Q_OBJECT

    struct OfferStage : Stage {
        static constexpr qint64 now = 1'800'000'000'000;
        OffersManager& offers = game.the<OffersManager>();
        OfferBannerController& banner = game.the<OfferBannerController>();

        OfferStage()
        {
            game.the<NetworkTime>().updateTime(now);
            game.the<ServerVariables>().setData({ { "offer_min_level", "1" } });
        }
        static shopBundleClass offer(int id, int priority, int duration = 7200)
        {
            shopBundleClass offer;
            offer.id = id;
            offer.startTime = now;
            offer.duration = duration;
            offer.priority = priority;
            return offer;
        }
        int bannerIn(double seconds)
        {
            pass(seconds, 0.25);
            const shopBundleClass* shown = banner.shouldCreate();
            return shown ? shown->id : 0;
        }
    };

private slots:
    void eachOfferHasTheBannerOnce()
    {
        OfferStage stage;
        stage.offers.initialize({ stage.offer(1, 5), stage.offer(2, 9), stage.offer(3, 9), stage.offer(2, 1) });
        // Added up: 2 is shown at 0 and 10 s, nothing at 21 and 31, 3 at 41, 1 at 82. The second
        // entry with id 2 brings no further turn.
        const std::pair<int, int> turns[]
            = { { 0, 2 }, { 10, 2 }, { 11, 0 }, { 10, 0 }, { 10, 3 }, { 21, 0 }, { 20, 1 }, { 21, 0 }, { 60, 0 } };
        for (const auto& [wait, offer] : turns)
            QCOMPARE(stage.bannerIn(wait), offer);
    }

    void anOfferNearItsEndHoldsTheOthersBack()
    {
        OfferStage stage;
        // Offer 1 has the higher priority but just 100 seconds to run.
        stage.offers.initialize({ stage.offer(1, 9, 100), stage.offer(2, 5) });
        QCOMPARE(stage.bannerIn(0), 0);
        QCOMPARE(stage.bannerIn(102), 0); // it is dropped, and a pause follows
        QVERIFY(!stage.offers.getBundle(1));
        QCOMPARE(stage.bannerIn(21), 2);
    }
};

QTEST_MAIN(OffersTest)
#include "offers_test.moc"
