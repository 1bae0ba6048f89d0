/*
 * Shows a start message as a dialog and carries out what its buttons stand for. show() copies the
 * message into the dialog, and press() then acts on the number of the button. Some buttons let the
 * start go on through m_passed, others reload the service or open a link.
 */
#include "dialog_version_check.h"

#include "data/localization.h"
#include "engine/device.h"
#include "kit/dialog_manager.h"
#include "link/credentials.h"
#include "link/service.h"
#include "data/support_service.h"

#include <QClipboard>
#include <QGuiApplication>

DialogVersionCheck::DialogVersionCheck()
    : BaseDialog("Start/VersionCheckDialog")
{
    keyBinded = false;
}

DialogVersionCheck* DialogVersionCheck::show(Game& game, const StartMessage& message)
{
    // The message is a base of the dialog, so this assignment fills in just that part.
    return game.the<DialogManager>().spawn<DialogVersionCheck>(
        DialogShowOption::OnTop, [&](DialogVersionCheck& dialog) { static_cast<StartMessage&>(dialog) = message; });
}

void DialogVersionCheck::press(int button)
{
    switch (button) {
    case StartButton::Read:
    case StartButton::Continue:
        // Only these two buttons answer whoever waits for m_passed.
        m_passed.complete(true);
        return close();
    case StartButton::NewAccount:
        // Wiped before the reload, which would otherwise start with the old account again.
        the<Credentials>().wipe();
        return the<Service>().reload();
    case StartButton::Retry:
        return the<Service>().reload();
    case StartButton::OpenUrl:
    case StartButton::Download:
        Device::openLink(url);
        return;
    case StartButton::SupportEmail:
        return the<SupportService>().openSupportLink();
    case StartButton::TelegramGroup:
        Device::openLink(the<LocalizationManager>().getValue("telegram_group_link"));
        return;
    case StartButton::CopyId:
        QGuiApplication::clipboard()->setText(the<Device>().id());
        m_idCopied = true;
        emit changed();
    }
}
