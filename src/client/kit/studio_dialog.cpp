#include "studio_dialog.h"

#include "studio_dialog_manager.h"

void StudioDialog::close()
{
    the<StudioDialogManager>().close(*this);
}

void StudioDialog::dismiss()
{
    if (!m_inputLocked) close();
}
