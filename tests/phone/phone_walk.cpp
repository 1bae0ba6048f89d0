/*
 * Links, changes and removes a phone number through the settings, in the newer panel ("details")
 * and the older one ("phone"). The codes that the server sends are taken from a log ear, which
 * therefore has to exist before a number is sent. The walks also cover codes that are wrong or too
 * old, answers that get lost, and a number that already belongs to another account. At its end,
 * the longest walk checks that the numbers, name, id and code it used didn't get into the log.
 */
#include "data/localization.h"
#include "data/user_data.h"
#include "studio/user_velmora_id_manager.h"
#include "support/log_ear.h"
#include "support/walk.h"

static void openPhoneSetting(Walk& walk, const QString& control)
{
    walk.tap("options");
    walk.tap("setting");
    walk.tap("settings > " + control);
}

/** Gives the code that has come. */
static QString sendCodeTo(Walk& walk, const LogEar& log, const QString& number)
{
    // The field for the code appears only after the server has taken the number, so the last code
    // in the log is then the one for this number.
    walk.type("number", number);
    walk.tap("send_code");
    walk.see("code");
    return log.lastCode();
}

static void enterCode(Walk& walk, const QString& code)
{
    walk.type("code", code);
    walk.tap("confirm");
}

static void acknowledge(Walk& walk, const QString& message)
{
    // Waits for the message to be gone as well, since the next tap would otherwise meet the
    // dialog.
    walk.see(message);
    walk.back();
    walk.gone(message);
}

WALK(aNumberIsLinkedAtTheSecondTryAndRemovedAgain)
{
    walk.start({ .language = Language::Local });
    const LogEar log;
    openPhoneSetting(walk, "details");
    walk.type("number", "08000000000");
    walk.tap("send_code");
    acknowledge(walk, "sms_not_sent");

    // The number is typed in Persian digits and must be stored in Latin ones, as the check after
    // the restart shows. Its code is kept to be entered too late.
    const QString late = sendCodeTo(walk, log, "۰۹۱۲۳۴۵۶۷۸۹");
    walk.picture("code");
    enterCode(walk, "11");
    acknowledge(walk, "invalid_code");
    // 0.0315 hours are 113.4 seconds, which brings the countdown close to its end.
    walk.skipHours(0.0315);
    // This is the countdown's text without a time in it. The wait ends with whichever appears
    // first, so the check after it fails if the countdown ever shows up empty.
    const QString timeless = walk.the<LocalizationManager>().of("resend_code_in", { "" });
    walk.until([&] { return walk.find("resend_code") || walk.find(timeless); });
    QVERIFY(walk.find("resend_code")); // the last second is told, too
    enterCode(walk, late);
    acknowledge(walk, "expired_code");
    walk.tap("resend_code");
    walk.gone("resend_code");
    enterCode(walk, log.lastCode());
    walk.see("Phone_registered_successfully");

    walk.tap("editInfo");
    walk.type("name", "Mina Karimi");
    // The two ids differ only in the last digit. By the check digit of Iranian national ids, the
    // first nine give 210, which leaves 1 when divided by 11, so the id must end in 1 and not in
    // 0.
    walk.type("nationalId", "1234567890");
    walk.tap("phoneAccount > confirm");
    acknowledge(walk, "national_id_is_invalid");
    walk.type("nationalId", "۱۲۳۴۵۶۷۸۹۱");
    walk.tap("phoneAccount > confirm");
    walk.see("Mina Karimi");

    walk.restart();
    walk.clearTheWay();
    QCOMPARE(walk.the<UserVelmoraIdManager>().phone(), "09123456789");
    QCOMPARE(walk.the<UserVelmoraIdManager>().account()->identificationNumber, "1234567891");

    openPhoneSetting(walk, "phone");
    walk.tap("remove_phone");
    walk.server().situations.refused = { "DeleteUserPhoneNumber" };
    walk.tap("confirm");
    walk.see("unexpected_error_occured");
    // A refused removal changes nothing and leaves the question open, so the same button can be
    // tapped again.
    QVERIFY(walk.the<UserVelmoraIdManager>().hasPhone());
    walk.server().situations.refused.clear();
    walk.tap("confirm");
    walk.see("send_code");
    QVERIFY(!walk.the<UserVelmoraIdManager>().hasPhone());

    enterCode(walk, sendCodeTo(walk, log, "09350000000"));
    walk.see("registered_phone");
    QCOMPARE(walk.the<UserVelmoraIdManager>().phone(), "09350000000");
    // The code is looked for between a colon and a comma, as a field's value, and not as bare
    // digits.
    QCOMPARE(log.heardOf({ "09123456789", "09350000000", "Karimi", "1234567891", ": " + late + ',' }), QStringList());
}

static void linkANumberWithoutAnAnswer(Walk& walk, const QString& panel, const QString& request)
{
    walk.start();
    const LogEar log;
    openPhoneSetting(walk, panel);
    const QString code = sendCodeTo(walk, log, "09123456789");
    // The answer is lost only from here on, since the code itself still had to be asked for. The
    // server has linked the number by then, and the game must find that out by other means.
    walk.server().situations.lost = { request };
    enterCode(walk, code);
    walk.until([&] { return walk.the<UserVelmoraIdManager>().phone() == "09123456789"; });
}

WALK(aNumberIsLinkedThoughItsAnswerWasLost)
{
    linkANumberWithoutAnAnswer(walk, "details", "VerifyPhoneCode");
}

WALK(aNumberIsLinkedInTheOlderPanelThoughItsAnswerWasLost)
{
    linkANumberWithoutAnAnswer(walk, "phone", "UserPhoneVerificationCode");
}

static void aTakenNumberLeadsToItsAccount(Walk& walk, bool inTheOlderPanel)
{
    walk.start();
    const LogEar log;
    const int owner = walk.server().store().createAccount("another phone")->id;
    // Nothing else here links the number that is typed below, so it comes with this account.
    walk.server().makeVeteran(owner);
    openPhoneSetting(walk, inTheOlderPanel ? "phone" : "details");
    // The older panel refuses a taken number at once, and the login has to be chosen before a code
    // is sent. The newer one sends the code first and offers the other account afterwards.
    if (inTheOlderPanel) {
        walk.type("number", "09120000001");
        walk.tap("send_code");
        walk.see("phone_number_already_exist");
        walk.tap("other_account");
    }
    enterCode(walk, sendCodeTo(walk, log, "09120000001"));
    if (!inTheOlderPanel) walk.tap("switch_account");
    walk.until([&] { return walk.the<UserData>().userID() == owner; });
}

WALK(aTakenNumberOffersItsAccount)
{
    aTakenNumberLeadsToItsAccount(walk, false);
}

WALK(aPlayerLogsInByPhone)
{
    aTakenNumberLeadsToItsAccount(walk, true);
}
