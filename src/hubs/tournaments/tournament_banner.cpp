#include "tournament_banner.h"

#include "data/localization.h"
#include "data/server_variables.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "menu/menu_banners_controller.h"
#include "menu/menu_ui_manager.h"
#include "play_game_dialog.h"
#include "tournament_games.h"
#include "tournament_menu.h"
#include "tournaments_manager.h"

QString TournamentBanner::getName(GameType type)
{
    static const QStringList names { "premiere_league", "hot_duel", "DiceWorld", "prize_road", "prize_ladder",
        "prize_window" };
    return names.value(int(type));
}

/** Phases, levels, games and free entrances all change it, and none so that a second would matter. */
Routine TournamentBanner::follow()
{
    connect(&the<TournamentMenu>(), &TournamentMenu::locksChanged, this, &TournamentBanner::refresh);
    for (;;) {
        refresh();
        co_await seconds(1);
    }
}

void TournamentBanner::refresh()
{
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(tournamentId);
    if (!tournament) return; // it keeps its looks until it is taken away
    if (const QVariantMap card = cardOf(*tournament); card != m_card) {
        m_card = card;
        emit cardChanged();
    }
}

/** The key of the one word that stands on its corner, or nothing. */
static QString badgeOf(const TournamentController& tournament, bool isNew)
{
    if (tournament.data().isBattlePassExclusive) return "battle_pass_tournament_label";
    if (tournament.data().tournamentMode() == TournamentMode::newUser) return "new_user_tournament_label";
    if (tournament.isClanTournament()) return "clan_tournament_label";
    if (tournament.gameType() == GameType::RealTime) return "hot_duel_tournament_label";
    if (!tournament.isRunning()) return {};
    return isNew ? "new_tournament_label" : tournament.isHottest() ? "hottest_tournament_label" : "";
}

QVariantMap TournamentBanner::cardOf(const TournamentController& tournament) const
{
    const TournamentData& data = tournament.data();
    const bool coming = data.state == TournamentState::Activated;
    const bool isNew = tournament.userLevelReached() && !the<Preferences>().has(clickedKey());
    const bool isOver = !coming && !tournament.isRunning(); // its results are for everybody
    QVariantMap card {
        { "title", tournament.title() },
        { "phase",
            coming       ? "coming"
                : isOver ? "finished"
                         : "running" },
        { "until", QDateTime::fromMSecsSinceEpoch(coming ? data.startTime : data.finishTime, Qt::UTC) },
        { "requiredLevel", !isOver && !tournament.userLevelReached() ? data.minLevel : 0 },
        { "awaitsMedal", !isOver && place == Carousel && the<TournamentMenu>().isLocked(data.newUserTournamentType()) },
        { "entrance", QVariant::fromValue(the<TournamentGames>().entranceOf(tournamentId)) },
        { "unfinished", tournament.hasUnfinishedGame() },
        { "badge", badgeOf(tournament, isNew) },
        { "tokens", data.snakeAndLadderTokenAmount },
    };
    if (const ContentAsset* pack = the<TournamentsManager>().getAsset(tournament)) {
        for (const char* picture : { "banner", "background", "hero" })
            card[picture] = pack->files.value(picture);
        card["colors"] = m_card.contains("colors") ? m_card["colors"] : pack->json().toVariantMap();
    }
    addPrizes(card, tournament);
    return card;
}

void TournamentBanner::addPrizes(QVariantMap& card, const TournamentController& tournament) const
{
    if (!tournament.hasLeaderboard()) return;
    const auto& texts = the<LocalizationManager>();
    const LeaderboardRewardManager& prizes = tournament.leaderboard()->rewardManager;
    if (place == Page) {
        if (prizes.totalCoinReward > 0) card["coins"] = texts.number(prizes.totalCoinReward);
        if (prizes.totalWinners > 0) card["winners"] = texts.number(prizes.totalWinners);
    } else if (prizes.totalCoinReward != 0 && the<ServerVariables>().getValue("enable_new_banner", 0) != 0) {
        card["coins"] = (prizes.hasInfiniteCoinReward ? "+" : "") + texts.number(prizes.totalCoinReward);
        card["coinWinners"]
            = prizes.hasInfiniteCoinReward ? texts.getValue("all") : texts.number(prizes.totalCoinWinnerCount);
    }
}

void TournamentBanner::onClick()
{
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(tournamentId);
    if (!tournament) return;
    the<Preferences>().set(clickedKey(), 1);
    refresh();
    if (m_card["requiredLevel"].toInt() > 0) {
        DialogMessage::showLowLevelDialog(game(), tournament->data().minLevel);
        return;
    }
    reportClick(*tournament);
    if (auto* chooser = the<DialogManager>().opened<PlayGameDialog>()) chooser->close();
    the<TournamentGames>().openTournamentLeaderBoard(tournamentId);
}

void TournamentBanner::reportClick(const TournamentController& tournament)
{
    const QString kind = tournament.analyticsEventName(), id = QString::number(tournament.data().id);
    if (place == Page) the<Analytics>().desingEvent(QString("RouterSystem:TournamentsBanner:Menu_%1:Open:%2").arg(kind, id));
    if (place == Chooser) the<Analytics>().desingEvent(QString("HomeNewGameButton:%1:Clicked:%2").arg(kind, id));
    if (place != Carousel) return;
    the<Analytics>().desingEvent(QString("HomeBanners:%1:Clicked:%2").arg(kind, id));
    the<MenuUIManager>().menuItemsAnalytics(QString("HomeTournamentsBanners:%1_%2").arg(kind, id));
    auto& banners = the<MenuBannersController>();
    if (const auto record = banners.recordOfGame(tournament.data().gameDataId)) banners.reportClick(record->id);
}
