#pragma once

#include "wire/server_object.h"

#include <functional>

class Server;

/** A page for phones and desks, in the language of its words: their "lang" says which, and so from which side it is read. */
QString webPage(const ServerObjectMap& words, const QString& body);
/** What most pages have: a "title", and "sections" with a "title" and a "text" each. */
QString webText(const ServerObjectMap& words);

/** Serves `/terms?language=Turkish` with the words of a folder's file. */
void addWebPage(Server& server, const QString& path, const QString& file,
    const std::function<QString(const ServerObjectMap& words)>& body = webText);
