#include "change_name_dialog.h"

#include "data/player_name.h"
#include "kit/dialog_message.h"
#include "link/account.h"

ChangeNameDialog::ChangeNameDialog()
    : BaseDialog("Profile/NameView")
{
}

QString ChangeNameDialog::flawOf(const QString& name)
{
    if (name.isEmpty()) return "enter_name";
    return isPlayerName(name) && name.trimmed() != "Guest" ? "" : "invalid_format";
}

void ChangeNameDialog::onClickSetName(const QString& typed)
{
    const QString name = typedName(typed);
    if (const QString flaw = flawOf(name); !flaw.isEmpty()) {
        DialogMessage::show(game(), { .message = flaw, .title = "sorry" });
        return;
    }
    the<Account>().setName(name);
    close();
}
