#include "data/server_variables.h"
#include "match/free_games.h"
#include "support/stage.h"

#include <QTest>

class FreeGamesTest : public QObject {
    Q_OBJECT

private slots:
    void onlyKindsThatAreOnAndListedAreOffered()
    {
        using enum GameType;
        Stage stage;
        auto& games = stage.game.the<FreeGames>();
        std::map<GameType, std::vector<int>> listed { { DeckGrid, { 8, 7 } }, { Physical, { 7 } }, { RealTime, { 1 } } };
        std::vector<GameType> played;
        for (GameType type : { DeckGrid, Physical, RealTime })
            games.add(type, { [&, type] { return listed[type]; }, [&, type] { played.push_back(type); } });
        QVERIFY(games.offered().empty());

        stage.game.the<ServerVariables>().setData(
            { { "free_game_deck_grid", "1" }, { "free_game_physical", "2" }, { "free_game_realtime", "1" } });
        QCOMPARE(games.offered(), (std::vector { RealTime, Physical, DeckGrid }));
        listed[RealTime].clear();
        QCOMPARE(games.offered(), (std::vector { Physical, DeckGrid }));

        QVERIFY(games.continueGame(7) && games.continueGame(8) && !games.continueGame(9));
        QCOMPARE(played, (std::vector { Physical, DeckGrid }));
    }
};

QTEST_MAIN(FreeGamesTest)
#include "free_games_test.moc"
