/*
 * Builds the addresses of the platform's web pages and compares web addresses. The device's
 * notches are turned into percentages of the screen's height, which travel in the query with the
 * token and facts about the build.
 */
#include "platform_address.h"

#include "data/build_settings.h"
#include "engine/device.h"

#include <QGuiApplication>
#include <QScreen>

Notch Notch::of(const QRect& screen, const QRect& safeArea)
{
    // Cuts off fractions: 88 of 2400 pixels are 3.67 percent and give 3. The `max` keeps a screen
    // without height from dividing by zero.
    const auto percent = [&](int pixels) { return int(float(pixels) / float(std::max(1, screen.height())) * 100); };
    return { percent(safeArea.top() - screen.top()), percent(screen.bottom() - safeArea.bottom()) };
}

Notch Notch::ofThisDevice()
{
    const QScreen* screen = QGuiApplication::primaryScreen();
    return screen ? of(screen->geometry(), screen->availableGeometry()) : Notch();
}

QUrl createWebUrl(const QString& webUrl, const QString& page, const QString& token, Notch notch, const BuildSettings& build)
{
    const std::pair<QString, QString> told[] = {
        { "sdkType", "qt" },
        { "linkedToken", token },
        { "redirect", page },
        { "top", QString::number(notch.topNotch) },
        { "bot", QString::number(notch.bottomNotch) },
        { "packageName", Device::applicationId() },
        { "version", Device::version() },
        { "sdkVersion", "1.2.1" },
        { "platform", BuildSettings::getPlatform() },
        { "buildStore", build.storeName() },
    };
    QStringList query;
    // Values are encoded so that a `&`, `=` or `+` in them can't split or alter the query: "a+b="
    // becomes "a%2Bb%3D".
    for (const auto& [key, value] : told)
        query << key + '=' + QUrl::toPercentEncoding(value);
    return QUrl(webUrl + '/' + page + '?' + query.join('&'));
}

bool isSameOrigin(const QUrl& one, const QUrl& other)
{
    // Stands in for a port that isn't written, so an https address without one matches the same
    // host with 443.
    const int usual = one.scheme() == "https" ? 443 : 80;
    return one.scheme() == other.scheme() && one.host() == other.host() && one.port(usual) == other.port(usual);
}

bool isWebAddress(const QUrl& address)
{
    return address.scheme() == "https" || address.scheme() == "http";
}
