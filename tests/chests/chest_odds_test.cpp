#include "data/user_data.h"
#include "link/command.h"
#include "server/core/configuration.h"
#include "server/core/player_record.h"
#include "support/online_stage.h"

#include <QTest>

class ChestOddsTest : public QObject {
    Q_OBJECT

private slots:
    void theServerDrawsByTheOddsThatItTells()
    {
        constexpr int cards = 3000; // what chance adds is then below one point in a hundred
        const Command<> openAll { { .handler = "PlayerData", .name = "OpenAllChests" } };
        const std::pair<QString, QString> prizes[] = { { "gem1", "gem" }, { "gem2", "gem" }, { "gem3", "gem" },
            { "token", "dice_token" }, { "prize_road_ticket", "PrizeRoadTicket" },
            { "dice_world_ticket", "DiceWorldTicket" }, { "realtime_ticket", "RealtimeTicket" } };
        OnlineStage stage;
        stage.signIn();
        stage.server->random().seed(7);

        for (const ServerObjectMap& kind : configuration().get<ServerObjectArray>("chests").maps()) {
            const auto told = [&](const QString& key) { return kind.get<qint32>(key); };
            stage.server->record(stage.game.the<UserData>().userID())
                .grant(ServerReward::named("chest" + QString::number(told("id")), cards / told("turns")));
            const auto opened = ask(stage.game, openAll, ServerObjectMap().put("chest_id", told("id")));
            QVERIFY(stage.passUntil([&] { return !opened.open(); }));
            const auto gained = opened.value()->record.get<ServerObjectArray>("gained").maps();
            QCOMPARE(int(gained.size()), cards);

            int explained = 0;
            const auto comesAsTold = [&](const QString& type, int least, int most, int chance) {
                const auto count = std::ranges::count_if(gained, [&](const ServerObjectMap& card) {
                    const int amount = card.get<qint32>("amount");
                    return card.get<QString>("type") == type && amount >= least && amount <= most;
                });
                explained += int(count);
                return (count > 0) == (chance > 0) && std::abs(100.0 * double(count) / cards - chance) < 4;
            };
            for (const auto& [prize, type] : prizes) {
                const int amount = told(prize + "_count");
                QVERIFY2(comesAsTold(type, amount, amount, told(prize + "_chance")), qPrintable(prize));
            }
            QVERIFY(comesAsTold("exp", told("base_exp"), told("base_exp") + 100, told("exp_chance")));
            QCOMPARE(explained, cards);
        }
    }
};

QTEST_GUILESS_MAIN(ChestOddsTest)
#include "chest_odds_test.moc"
