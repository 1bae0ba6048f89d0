#include "player_card.h"

#include "data/avatar.h"
#include "data/database.h"
#include "data/icons.h"
#include "data/levels.h"
#include "data/localization.h"
#include "data/user_data.h"

static QString levelOf(Game& game, int exp)
{
    return game.the<LocalizationManager>().number(game.the<Database>().get<Levels>().getLevel(exp));
}

PlayerCard PlayerCard::of(Game& game, const UserProfileData& player)
{
    const auto& texts = game.the<LocalizationManager>();
    return {
        .name = player.isGameCharacter() ? texts.getValue(player.name) : texts.playerName(player.name),
        .level = levelOf(game, player.exp),
        .layers = UserAvatarData(player.avatarJson).layers(),
        .clanLogo = player.clanLogo.value_or(-1),
        .premium = player.hasPremiumBattlePass,
        .me = game.the<UserData>().isMe(player.id),
    };
}

PlayerCard PlayerCard::searching(Game& game)
{
    return { .name = game.the<LocalizationManager>().getValue("searching"), .picture = "search" };
}

PlayerCard PlayerCard::anonymous()
{
    return { .name = "????", .level = "-", .picture = "question" };
}

PlayerCard PlayerCard::prizeRoad(Game& game)
{
    return { .name = game.the<LocalizationManager>().getValue("prize_score"), .picture = getIcon("PrizeRoadAvatar") };
}

PlayerCard PlayerCard::freeGame(Game& game, TournamentType type, const QString& nameKey)
{
    const bool isLadder = type == TournamentType::Physical;
    const QString usual = isLadder ? "free_game_physical" : "free_game_deck_grid";
    return { .name = game.the<LocalizationManager>().getValue(nameKey.isEmpty() ? usual : nameKey),
        .picture = getIcon(isLadder ? "PhysicalTournamentAvatar" : "DeckGridTournamentAvatar") };
}

OwnPlayerCard::OwnPlayerCard(Game& game)
    : m_game(game)
{
    const auto& player = game.the<UserData>();
    connect(&player, &UserData::changed, this, &OwnPlayerCard::changed);
    connect(&player, &UserData::levelChanged, this, &OwnPlayerCard::changed);
    connect(&game.the<LocalizationManager>(), &LocalizationManager::changed, this, &OwnPlayerCard::changed);
}

PlayerCard OwnPlayerCard::card() const
{
    return PlayerCard::of(m_game, m_game.the<UserData>().profile());
}
