#include "words.h"

#include "configuration.h"
#include "server.h"

ServerObjectMap wordsIn(const QString& language, const QString& file)
{
    const ServerObjectMap all = serverFile(file);
    return all.get<ServerObjectMap>(all.has(language) ? language : "English");
}

ServerObjectMap wordsFor(const PlayerRecord& player, const QString& file)
{
    QSqlQuery account = player.server().store().run("SELECT language FROM accounts WHERE id = ?", { player.id() });
    return wordsIn(account.next() ? account.value(0).toString() : QString(), file);
}
