#include "base_dialog.h"

#include "dialog_manager.h"
#include "view_url.h"

BaseDialog::BaseDialog(const QString& view, QObject* parent)
    : Component(parent)
    , m_view(viewUrl(view))
{
    QJSEngine::setObjectOwnership(this, QJSEngine::CppOwnership);
}

void BaseDialog::setOpen(bool open)
{
    if (m_open == open) return;
    m_open = open;
    emit openChanged();
}

void BaseDialog::close()
{
    the<DialogManager>().close(*this);
}
