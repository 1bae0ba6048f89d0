#include "set_name_dialog.h"

#include "data/player_name.h"
#include "data/random_name.h"
#include "kit/dialog_message.h"
#include "link/account.h"

SetNameDialog::SetNameDialog()
    : BaseDialog("Walkthrough/SetNameView")
{
    keyBinded = false;
}

void SetNameDialog::start()
{
    m_suggestion = createRandomName(game());
    connect(&the<Account>(), &Account::nameChanged, this, &SetNameDialog::close);
}

QString SetNameDialog::flawOf(const QString& name)
{
    if (name.isEmpty()) return "enter_name";
    return isPlayerName(name) ? "" : "invalid_format";
}

void SetNameDialog::setNameClicked(const QString& text)
{
    const QString name = typedName(text);
    const QString flaw = flawOf(name);
    if (flaw.isEmpty())
        the<Account>().setName(name);
    else
        DialogMessage::show(game(), { .message = flaw, .title = "sorry" });
}
