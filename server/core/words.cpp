#include "words.h"

#include "configuration.h"
#include "server.h"

ServerObjectMap wordsIn(const QString& language, const QString& file)
{
    const ServerObjectMap all = serverFile(file);
    const QString known = all.has(language) ? language : "English";
    return all.get<ServerObjectMap>(known).put("language", known);
}

QString languageOf(const PlayerRecord& player)
{
    QSqlQuery account = player.server().store().run("SELECT language FROM accounts WHERE id = ?", { player.id() });
    return account.next() ? account.value(0).toString() : QString();
}

ServerObjectMap wordsFor(const PlayerRecord& player, const QString& file)
{
    return wordsIn(languageOf(player), file);
}
