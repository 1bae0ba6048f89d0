#include "share_sheet.h"

#include "kit/toast.h"

#include <QClipboard>
#include <QGuiApplication>

void ShareSheet::share(const QString& text)
{
    if (qobject_cast<QGuiApplication*>(qApp)) QGuiApplication::clipboard()->setText(text);
    the<Toast>().show("share_copied");
}
