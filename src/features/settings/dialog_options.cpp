#include "dialog_options.h"

#include "change_language_dialog.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "dialog_email.h"
#include "engine/device.h"
#include "engine/input_blocker.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "link/command.h"
#include "link/credentials.h"

#include <QCoreApplication>

/** On, off and on again are three requests: the last one counts. */
static CommandTerms switchTerms(const QString& name)
{
    return { .handler = "SocialData", .name = name, .test = ErrorTest::NoTest, .sendsUserId = true, .repeats = true };
}

static const Command<> setChatStatus { switchTerms("SetUserChatStatus") };
static const Command<> setChallengeStatus { switchTerms("SetUserChallengeStatus") };

DialogOptions::DialogOptions()
    : BaseDialog("Settings/OptionsView")
{
}

QString DialogOptions::language() const
{
    return getLanguageName(the<LocalizationManager>().getCurrentLanguage());
}

QString DialogOptions::version() const
{
    return Device::version();
}

void DialogOptions::onClickAudio()
{
    auto& sound = the<AudioManager>();
    const bool mute = !sound.isAudioMute();
    sound.setAudioToMute(mute);
    sound.setMusicToMute(mute);
}

void DialogOptions::onClickChatStatus()
{
    const int status = the<UserData>().toggleChatEnabled();
    ask(game(), setChatStatus, ServerObjectMap().put("status", status));
}

void DialogOptions::onClickChallengeStatus()
{
    const int value = the<UserData>().toggleChallengeEnabled();
    ask(game(), setChallengeStatus, ServerObjectMap().put("value", value));
}

void DialogOptions::onClickChangeLanguage()
{
    the<DialogManager>().spawn<ChangeLanguageDialog>();
}

void DialogOptions::onClickEmail()
{
    the<DialogManager>().spawn<DialogEmail>();
}

void DialogOptions::onClickInviteFriends()
{
    the<DialogManager>().closeAll(); // a profile below would hide the page
    the<RouteManager>().open("Menu/Rewards");
    the<Analytics>().desingEvent("Refferal:Settings:EnterCodeButton");
}

void DialogOptions::logOut()
{
    const QString warning = the<UserData>().email().isEmpty() ? "logout_warning" : "logout_warning_connected";
    auto* question
        = DialogMessage::show(game(), { .message = warning, .buttons = { "no", "yes" }, .title = "sure", .destructive = 1 });
    connect(question, &DialogMessage::finished, this, [this](int pressed) {
        if (pressed == 1) endAccount();
    });
}

Routine DialogOptions::endAccount()
{
    const InputBlock block = the<InputBlocker>().block(this, "logging out");
    the<Credentials>().wipe();
    co_await realSeconds(1); // for the device's keychain, which forgets in its own time
    QCoreApplication::quit();
}
