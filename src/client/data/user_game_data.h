#pragma once

#include "engine/game.h"
#include "wire/fields.h"

/** "-1,25,-1" as a score sheet. Nothing when it isn't one. */
std::optional<std::vector<int>> prepareScores(const QString& text);

/** An unfinished match of the prize road. */
struct UserThresholdGame {
    int id = -1;
    int tournamentId = -1; ///< a TournamentType
    int level = 0;
    QString score; ///< see `prepareScores`
    QString ruleModifiers; ///< JSON
    qint64 lastPlayed = 0; ///< in Unix milliseconds
    QString meta; ///< JSON
    std::vector<int> currencyRuleIndexes; ///< of the battle pass; told only when the match is entered

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("tournament_id"), tournamentId);
        field(required("level"), level);
        field(required("score"), score);
        field("rule_modifiers", ruleModifiers);
        field(required("last_played"), lastPlayed);
        field("meta", meta);
        field("currency_rule_indexes", asJson(currencyRuleIndexes));
    }
};

/** An unfinished match against a dice master. */
struct UserAIGame : UserThresholdGame {
    int oppId = -1;
    QString oppScore;
    QString lastRoll;

    template <class Fields> void fields(Fields& field)
    {
        UserThresholdGame::fields(field);
        field(required("opp_id"), oppId);
        field(required("opp_score"), oppScore);
        field("last_roll", lastRoll);
    }
};

/** An unfinished game in a tournament, or a free game. */
struct CurrentUserTournamentGameData {
    int gameDataId = -1;
    std::optional<int> tournamentId; ///< none: a free game
    qint64 created = 0; ///< in Unix milliseconds
    qint64 lastPlayedTime = 0; ///< 0: never

    qint64 lastMove() const { return lastPlayedTime ? lastPlayedTime : created; }

    template <class Fields> void fields(Fields& field)
    {
        field(required("game_data_id"), gameDataId);
        field("tournament_id", tournamentId);
        field(required("created"), created);
        field(required("last_played"), lastPlayedTime);
    }
};

/** The player's unfinished games by kind, each list in the server's order. */
struct UserGames {
    std::vector<UserThresholdGame> threshold;
    std::vector<UserAIGame> ai;
    std::vector<CurrentUserTournamentGameData> deckGrid, physical, freePhysical, freeDeckGrid;
};

/** Keeps the player's unfinished games, as the server told of them last. */
class UserGameData : public QObject {
    Q_OBJECT

public:
    explicit UserGameData(Game& game);

    /** From a reply's "current_games". Broken games are skipped; false, and nothing changes, when all of it is broken. */
    bool gameListReceived(const ServerObjectMap& currentGames);

    bool isKnown() const { return m_isKnown; } ///< since the login
    const UserGames& games() const { return m_games; }
    /** The player's unfinished game in a tournament, if there is one. */
    std::optional<CurrentUserTournamentGameData> unfinishedGame(int tournamentId) const;

    /** It has ended, though no list tells so yet: going on with it would buy the next one. */
    void forgetLevel(int tournamentId);
    void forgetGame(int gameDataId, std::optional<int> tournamentId); ///< the same for a `CurrentUserTournamentGameData`

signals:
    /** Comes before `changed`, for a kind of match that reads its own list out of the rest. */
    void received(const ServerObjectMap& currentGames);
    void changed();

private:
    Game& m_game;
    UserGames m_games;
    bool m_isKnown = false;
};
