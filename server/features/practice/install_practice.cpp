#include "install_practice.h"

#include "server/core/server.h"

static constexpr int families = 4, levels = 5;
static constexpr int gemsForLevel = 4;

static ServerObjectMap finishLevel(Player& player, const ServerObjectMap& request)
{
    const int family = request.get<qint32>("family"), level = request.get<qint32>("level");
    if (family < 1 || family > families || level < 1 || level > levels) return refuse("unknown level");

    PlayerRecord record(player);
    const QString key = QString("%1_%2").arg(family).arg(level);
    if (record.setting("Practice", key)) return refuse("already_collected");
    record.set("Practice", key, "1");
    record.grant({ "gem", gemsForLevel });
    return accept().put("reward", gemsForLevel);
}

void installPractice(Server& server)
{
    server.handler("PlayerData").on("FinishPracticeLevel", finishLevel);
}
