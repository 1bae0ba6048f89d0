#pragma once

#include <QRect>
#include <QUrl>

class BuildSettings;

/** How much of the screen's height is hidden by notches and bars, in whole percent. */
struct Notch {
    int topNotch = 0;
    int bottomNotch = 0;

    static Notch of(const QRect& screen, const QRect& safeArea);
    static Notch ofThisDevice();
};

/** The address of a page of the platform, with all that the page is told. It holds the token: never log it. */
QUrl createWebUrl(const QString& webUrl, const QString& page, const QString& token, Notch notch, const BuildSettings& build);

bool isSameOrigin(const QUrl& one, const QUrl& other);
bool isWebAddress(const QUrl& address);
