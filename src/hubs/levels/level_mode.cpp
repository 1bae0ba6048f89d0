#include "level_mode.h"

#include "data/database.h"
#include "data/icons.h"
#include "data/resource_holdings.h"
#include "link/analytics.h"

LevelMode LevelMode::of(Game& game, TournamentType type)
{
    const auto& held = game.the<UserResourceManager>();
    LevelMode mode = type == TournamentType::PrizeRoad
        ? LevelMode { type, ResourceSource::PrizeRoad, Currency::prizeRoadTicket, held.prizeRoadTicket }
        : LevelMode { type, ResourceSource::DiceWorld, Currency::diceWorldTicket, held.diceWorldTicket };
    const auto& database = game.the<Database>();
    mode.terms = database.get<TournamentKinds>().getTournamentData(type).value_or(TournamentClass());
    mode.gameData = database.get<GameDataManager>().get(mode.terms.gameDataId).value_or(GameData());
    return mode;
}

QString LevelMode::ticketPicture() const
{
    return getIcon(name() + "Ticket");
}

void LevelMode::report(Game& game, const QString& event) const
{
    game.the<Analytics>().desingEvent("Tournament:" + name() + ':' + event);
}
