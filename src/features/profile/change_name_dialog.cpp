#include "change_name_dialog.h"

#include "data/typed_name.h"
#include "kit/dialog_message.h"
#include "link/account.h"

#include <QRegularExpression>

ChangeNameDialog::ChangeNameDialog()
    : BaseDialog("Profile/NameView")
{
}

QString ChangeNameDialog::flawOf(const QString& name)
{
    static const QRegularExpression nameValidator(QStringLiteral(R"(^\p{L}+[ 1234567890۱۲۳۴۵۶۷۸۹۰]*\p{L}*\z)"));
    if (name.isEmpty()) return "enter_name";
    return nameValidator.match(name).hasMatch() && name.trimmed() != "Guest" ? "" : "invalid_format";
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
