#include "web_page.h"

#include "http_service.h"
#include "server.h"
#include "words.h"

#include <QLocale>
#include <QUrlQuery>

QString webPage(const ServerObjectMap& words, const QString& body)
{
    const auto language = words.get<QString>("lang");
    const bool rightToLeft = QLocale(language).textDirection() == Qt::RightToLeft;
    return QStringLiteral(R"html(<!doctype html>
<html lang="%1" dir="%2"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><meta name="referrer" content="no-referrer">
<link rel="icon" href="data:,"><title>%3</title>
<style>
  body { margin: 0 auto; max-width: 640px; font: 16px/1.5 sans-serif; color: #fff; background: linear-gradient(#3b2391, #120b36) fixed }
  h1 { margin: 20px 16px; font-size: 26px; color: #ffd65a } h2 { margin: 0 0 8px; font-size: 18px }
  section { margin: 16px; padding: 16px; border-radius: 18px; background: #fff2 } p { margin: 6px 0 }
  input, textarea, button { box-sizing: border-box; width: 100%; margin-top: 10px; padding: 14px; border: 0; border-radius: 14px; font: inherit }
  button { font-weight: bold; color: #4a2300; background: #ffc52e }
</style>
%4
</html>)html")
        .arg(language, rightToLeft ? "rtl" : "ltr", words.get<QString>("title"), body);
}

QString webText(const ServerObjectMap& words)
{
    QString text = "<h1>" + words.get<QString>("title") + "</h1>";
    for (const ServerObjectMap& section : words.get<ServerObjectArray>("sections").maps())
        text += "<section><h2>" + section.get<QString>("title") + "</h2><p>" + section.get<QString>("text")
            + "</p></section>";
    return text;
}

void addWebPage(Server& server, const QString& path, const QString& file,
    const std::function<QString(const ServerObjectMap& words)>& body)
{
    server.http().page(path, [file, body](const QHttpServerRequest& request) {
        const ServerObjectMap words = wordsIn(request.query().queryItemValue("language"), file);
        return QHttpServerResponse("text/html", webPage(words, body(words)).toUtf8());
    });
}
