/*
 * Shows a start message and turns each pressed button into its action. Reading on or continuing
 * completes `m_passed` and closes the dialog, which is how the waiting start learns that it may go
 * on. The other buttons leave `m_passed` open.
 */
#include "dialog_version_check.h"

#include "data/localization.h"
#include "engine/device.h"
#include "kit/dialog_message.h"
#include "kit/open_link.h"
#include "kit/support_service.h"
#include "link/credentials.h"
#include "link/service.h"

#include <QClipboard>
#include <QGuiApplication>

DialogVersionCheck::DialogVersionCheck()
    : BaseDialog("Start/VersionCheckDialog")
{
    keyBinded = false;
}

DialogVersionCheck* DialogVersionCheck::show(Game& game, const StartMessage& message)
{
    // Assigns the whole `StartMessage` part of the dialog at once, so a field added to that type
    // arrives here too.
    return game.the<DialogManager>().spawn<DialogVersionCheck>(
        DialogShowOption::OnTop, [&](DialogVersionCheck& dialog) { static_cast<StartMessage&>(dialog) = message; });
}

void DialogVersionCheck::press(int button)
{
    // A number that matches no case does nothing.
    switch (button) {
    case StartChoice::Read:
    case StartChoice::Continue:
        m_passed.complete(true);
        return close();
    case StartChoice::NewAccount:
        startAnew();
        return;
    case StartChoice::Retry:
        return the<Service>().reload();
    case StartChoice::OpenUrl:
    case StartChoice::Download:
        openLink(game(), url);
        return;
    case StartChoice::SupportEmail:
        return the<SupportService>().openSupportLink();
    case StartChoice::TelegramGroup:
        openLink(game(), the<LocalizationManager>().getValue("telegram_group_link"));
        return;
    case StartChoice::CopyId:
        QGuiApplication::clipboard()->setText(the<Device>().id());
        m_idCopied = true;
        emit changed();
    }
}

Routine DialogVersionCheck::startAnew()
{
    // The credentials are given up only after the player answers 1; otherwise the dialog simply
    // stays.
    if (co_await askToStartAnew(game())->answer() == 1) the<Credentials>().startAnew();
}
