#include "start_message.h"

#include "data/build_settings.h"
#include "data/localization.h"
#include "engine/clock.h"
#include "engine/device.h"
#include "kit/dialog_message.h"
#include "link/credentials.h"

using namespace StartChoice;

StartMessage StartMessage::announcement(const RouteData::AnnouncementData& announcement)
{
    StartMessage news { announcement.title, announcement.message, "empty_events", { Read } };
    news.url = announcement.url;
    if (!news.url.isEmpty()) news.choices.prepend(OpenUrl);
    return news;
}

StartMessage StartMessage::maintenance(Game& game, const RouteData::MaintenanceData& maintenance)
{
    const auto& texts = game.the<LocalizationManager>();
    QString message = maintenance.message;
    if (message.isEmpty()) {
        const int minutes = maintenance.minutesLeft(game.clock().device());
        message = texts.getValue("updating_server") + ' ' + texts.amount(minutes, "minutes");
    }
    return { "patience", message, "waiting", { Retry } };
}

/** Where this build's store has the game. */
static QString storePage(const BuildSettings& settings)
{
    const QString id = Device::applicationId();
    switch (settings.getBuildStore()) {
    case StoreType::CafeBazaar:
        return "https://cafebazaar.ir/app/" + id;
    case StoreType::Myket:
        return "https://myket.ir/app/" + id;
    default:
        return "https://play.google.com/store/apps/details?id=" + id;
    }
}

StartMessage StartMessage::update(Game& game, const RouteData::VersionData& version)
{
    const bool forced = version.state() == RouteData::VersionData::States::hard_update;
    StartMessage update { "new_version", forced ? "forced_update" : "optional_update", "empty_rewards", { Download } };
    if (!forced) update.choices.prepend(Continue);
    update.updateLog = version.updateLog;
    update.url = version.newVersionUrl.isEmpty() ? storePage(game.the<BuildSettings>()) : version.newVersionUrl;
    return update;
}

StartMessage StartMessage::noConnection()
{
    return { "no_net", "check_net", "defeat", { Retry } };
}

StartMessage StartMessage::incomplete()
{
    return { "attention", "liveop_error", "defeat", { Retry } };
}

StartMessage StartMessage::locked()
{
    return { "attention", "login_locked", "lock", { Retry, NewAccount } };
}

StartMessage StartMessage::noStorage()
{
    return { "attention", "storage_error", "lock", { Retry } };
}

StartMessage StartMessage::accountError(Game& game, int errorCode)
{
    static constexpr int limitReached = 105;
    struct Reason {
        QString message;
        QList<int> choices;
    };
    static const QHash<int, Reason> reasons {
        { 101, { "invalid_pass", { NewAccount } } },
        { 102, { "blocked", {} } },
        { 103, { "suspended", { NewAccount } } },
        { 104, { "blocked", {} } },
        { limitReached, { "account_limit_reached", { CopyId } } },
    };
    const Reason reason = reasons.value(errorCode, { "connection_error", { Retry, NewAccount } });

    const QString user = game.the<Credentials>().userName().mid(2); // without the letters that all have in common
    StartMessage error { "error", reason.message, "defeat", reason.choices + QList<int> { SupportEmail, TelegramGroup } };
    error.userId = "Player" + user + " | RC: " + QString::number(errorCode);
    if (errorCode == limitReached) error.userId += '\n' + game.the<Device>().id();
    return error;
}

DialogMessage* askToStartAnew(Game& game)
{
    return DialogMessage::show(
        game, { .message = "new_account_desc", .buttons = { "no", "yes" }, .title = "sure", .destructive = 1 });
}
