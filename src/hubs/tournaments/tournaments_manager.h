#pragma once

#include "content/content_store.h"
#include "data/tournament_kinds.h"
#include "tournament_controller.h"

/**
 * The tournaments that the server has told of, each kept in the phase of the moment.
 *
 * Every list from the server replaces all controllers, so whoever waits or stays open keeps an id and looks it up. When a
 * tournament is gone, the list is asked for anew. How they are entered is the business of `TournamentGames`.
 */
class TournamentsManager : public Component {
    Q_OBJECT

public:
    using List = std::vector<TournamentController*>;

    /** Road and world are in no list of the server's and share the id -1, so they are looked up by these. */
    static constexpr int prizeRoadAssetId = -6969, diceWorldAssetId = -420;
    /** The simulated one, which exists only for a new user: one game, and a leaderboard that the player leads. */
    static constexpr int fakeTournamentId = -1;

    using Component::Component;

    /** From a reply's "new_tournaments"; without them nothing changes. Entries that can't be read are skipped. */
    void init(const ServerObjectMap& reply);
    void getTournamentsData();
    // From the home data. One that isn't running stays as it was; false when it can't be read
    bool setPrizeRoad(const ServerObjectMap& told);
    bool setDiceWorld(const ServerObjectMap& told);
    void setFakeTournament(std::optional<int> gameDataId); ///< none: there is no such tournament
    /** A tournament's standings. When the server refuses, the player is told and the game starts again. */
    Outcome<std::optional<UserLeaderboardData>> tourLeaderboard(int tournamentId);
    /** The text for what the server has refused in a tournament: it may have ended, and the game not know it yet. */
    static QString reasonOf(const QString& error);

    // ---- look-ups, in the server's order; null when there is none

    List getAllControllers() const;
    TournamentController* getTournamentControllerById(std::optional<int> id) const;
    TournamentController* getFirstActiveTournamentControllerByGameId(int gameDataId) const;
    List getTournamentControllersByGameId(int gameDataId) const;
    TournamentController* activePremierLeagueTournamentController() const;
    TournamentController* activeClanTournamentController() const;
    TournamentController* firstHotDuelTournamentController() const;

    // ---- what the menu shows

    List getMenuBannerTournaments() const;
    List getPlayGameDialogTournaments() const;
    List getTournamentPageBanners() const;
    void saveLastClickedTournamentId(int id);
    int lastClickedTournamentId() const;

    /** Names the artwork of the near tournaments to the start-up load. */
    void addContent();
    const ContentAsset* getAsset(const TournamentController& tournament) const; ///< null when that load brought none
    const ContentAsset* getNewUserTournamentAsset(NewUserTournamentType medal) const;

    /** The server has tournaments for this player that only a new login brings. */
    bool reloadTournaments = false;

signals:
    void initialized();
    /** Never for the phase in which a list finds it; of several that passed while the device slept, only for the last. */
    void stateChanged(int tournamentId, TournamentState state);

protected:
    void update(double delta) override;

private:
    using Test = std::function<bool(const TournamentController&)>;
    List where(const Test& test) const;
    TournamentController* firstActive(const Test& test) const;
    void setupTournament(const TournamentListing& listing);
    bool setOldSystem(int key, TournamentType type, const QString& pack, const QString& suffix, const ServerObjectMap& told);
    Routine askForLeaderboard(int tournamentId, Promise<std::optional<UserLeaderboardData>> result);

    std::vector<std::unique_ptr<TournamentController>> m_controllers;
    std::map<int, std::unique_ptr<TournamentController>> m_oldSystem;
    std::map<QString, ContentAsset> m_assets;
};
