#include "journey/journey_manager.h"
#include "journey/journey_progress_slider.h"
#include "journey/menu_journey_visual.h"
#include "server/core/avatar_parts.h"
#include "server/core/configuration.h"
#include "server/core/server_reward.h"
#include "server/features/pass/pass_season.h"
#include "support/stage.h"

#include <QTest>

static std::vector<JourneyTier> tiersAt(const std::vector<int>& levels)
{
    std::vector<JourneyTier> tiers;
    for (int level : levels)
        tiers.push_back({ int(tiers.size()) + 1, level });
    return tiers;
}

class JourneyTest : public QObject {
    Q_OBJECT

private slots:
    void tiersAreFoundByLevelOrInTheOrderOfTheReply()
    {
        JourneyManager journey;
        journey.setTiers(tiersAt({ 5, 2, 5 }));
        QCOMPARE(journey.getLastJourneyTier()->id, 3);
        QCOMPARE(journey.getNextTier(2)->id, 1);
        QVERIFY(!journey.getNextTier(5));
        QCOMPARE(journey.getPreviousTier(4)->id, 2);
        QCOMPARE(journey.getPreviousTier(9)->id, 3);

        journey.setTiers({ { 1, 7 }, { 2, 4 }, { 1, 3 } });
        QCOMPARE(journey.getAllJourneyTiers().size(), 2u);
        QCOMPARE(journey.getPreviousTier(9)->id, 2);
        QCOMPARE(journey.getJourneyTier(1)->unlockLevel, 3);
        QCOMPARE(journey.getJourneyMaxLevel(), 7);
    }

    void itIsCompleteWithItsLastTierOrAllClaims()
    {
        JourneyManager journey;
        QVERIFY(journey.completeJourney());
        journey.setTiers(tiersAt({ 2, 5 }));
        journey.setClaims({ { 8, 1 }, { 8, 1 } });
        QVERIFY(!journey.completeJourney());
        QCOMPARE(journey.claimedLevel(), 2);
        journey.claimedTiers({ 2 });
        QVERIFY(journey.completeJourney());
        journey.claimedTiers({});
        QVERIFY(!journey.completeJourney());
        journey.setClaims({ { 8, 1 }, { 9, 77 } });
        QVERIFY(journey.completeJourney());
    }

    void aFeatureIsKnownByTypeAndVariant()
    {
        const JourneyFeature misspelt { 1, "GiftGrab", "" }, second { 2, "tournament", "2" }, other { 3, "tournament", "x" };
        QCOMPARE(misspelt.featureTitle(), "feature_none_title");
        QVERIFY(!misspelt.isTournament());
        QCOMPARE(second.featureTitle(), "feature_tournament2_title");
        QCOMPARE(second.picture(), "crown");
        QCOMPARE(other.picture(), "trophy");
        QCOMPARE((JourneyFeature { 4, "newUserTournamentSilver", "" }.medal()), NewUserTournamentType::Silver);
    }

    void everyLevelHasAPlaceOnTheGauge()
    {
        JourneyProgressSlider slider;
        slider.makeLevelsIcon({ 3, 6 });
        QCOMPARE(slider.lines(), (QList<double> { 0.5, 1 + 1 / 3.0, 1 + 2 / 3.0 }));
        for (const auto& [level, height] : std::map<int, double> { { 0, 0 }, { 3, 1 }, { 5, 1 + 2 / 3.0 }, { 9, 2 } })
            QCOMPARE(slider.heightOf(level), height);
        QCOMPARE(slider.rockFor(4), 2);
        slider.makeLevelsIcon({ 1, 2 });
        QCOMPARE(slider.heightOf(1), 1.0);
    }

    void theBarFillsSpanAfterSpan()
    {
        const struct {
            int from, to;
            QStringList seen;
        } cases[] = {
            { 2, 7, { "3/3", "0/5", "2/5" } },
            { 4, 6, { "3/3", "0/5", "1/5" } },
            { 0, 2, { "1/1", "0/3" } },
            { 7, 10, { "5/5", "1/1" } },
        };
        for (const auto& it : cases) {
            Stage stage;
            stage.game.the<JourneyManager>().setTiers(tiersAt({ 2, 5, 10 }));
            auto& bar = stage.game.the<MenuJourneyVisual>();
            QStringList seen;
            connect(
                &bar, &MenuJourneyVisual::changed, [&] { seen << QString("%1/%2").arg(bar.progress()).arg(bar.span()); });
            bar.fillProgress(it.from, it.to);
            stage.pass(3);
            QVERIFY(!bar.isFilling());
            QCOMPARE(seen, it.seen);
        }
    }

    void theServerOpensFeaturesAtTheLevelsOfTheirTiers()
    {
        JourneyManager journey;
        journey.setTiers(readEach<JourneyTier>(serverFile("journey/tiers"), "journey"));
        journey.setFeatures(readEach<JourneyFeature>(configuration(), "features"));
        QCOMPARE(journey.levelOf(FeatureType::giftGrab).value(),
            configuration().get<ServerObjectMap>("giftGrabSettings").get<qint32>("level_req"));
        QCOMPARE(journey.levelOf(FeatureType::battlePass), PassSeason::minLevel);
        QCOMPARE(journey.getJourneyMaxLevel(), PassSeason::minLevel); // before it ends the pass has no place in the menu

        QList<int> levels;
        for (const ServerObjectMap& series : serverFile("tournaments/schedule").get<ServerObjectArray>("series").maps())
            levels << series.get<qint32>("min_level");
        for (const JourneyTier& tier : journey.getAllJourneyTiers())
            if (const auto* feature = journey.featureOf(tier); feature && feature->isTournament())
                QVERIFY2(levels.contains(tier.unlockLevel), qPrintable(feature->featureTitle()));
    }

    void noTierGivesWhatThePlayerMayHaveBought()
    {
        for (const ServerObjectMap& tier : serverFile("journey/tiers").get<ServerObjectArray>("journey").maps())
            for (const ServerReward& prize : readEach<ServerReward>(tier, "rewards"))
                for (const ServerAvatarPart& part : ServerAvatarPart::all())
                    if (prize.resource == "avatar" && prize.value == part.id)
                        QCOMPARE_GE(part.level, tier.get<qint32>("unlock_level_id"));
    }
};

QTEST_GUILESS_MAIN(JourneyTest)
#include "journey_test.moc"
