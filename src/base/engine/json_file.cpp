#include "json_file.h"

#include <QDir>
#include <QFileInfo>
#include <QJsonDocument>
#include <QTemporaryFile>
#include <cstdio>
#include <fcntl.h>
#include <unistd.h>

static const char damaged[] = ".damaged";

bool JsonFile::exists() const
{
    return QFile::exists(m_path);
}

std::optional<QJsonObject> JsonFile::read() const
{
    // Only the attempt to open it tells whether there is one: asked before or after, the answer may be another
    const int handle = ::open(QFile::encodeName(m_path), O_RDONLY | O_CLOEXEC);
    if (handle < 0 && errno == ENOENT) return QJsonObject();
    QFile file;
    if (handle < 0 || !file.open(handle, QIODevice::ReadOnly, QFile::AutoCloseHandle)) {
        qWarning("%s can't be opened: %s", qPrintable(m_path), qPrintable(qt_error_string(errno)));
        return {};
    }
    QJsonParseError error;
    const QJsonDocument content = QJsonDocument::fromJson(file.readAll(), &error);
    if (!content.isObject()) {
        qWarning("%s makes no sense: %s", qPrintable(m_path), qPrintable(error.errorString()));
        setAside();
    }
    return content.object();
}

bool JsonFile::write(const QJsonObject& content) const
{
    QDir().mkpath(QFileInfo(m_path).path());
    const QByteArray bytes = QJsonDocument(content).toJson();
    QTemporaryFile file(m_path + ".XXXXXX"); // nobody else may open it, from its first moment on
    const bool written = file.open() && file.write(bytes) == bytes.size() && file.flush() && fsync(file.handle()) == 0
        && std::rename(QFile::encodeName(file.fileName()), QFile::encodeName(m_path)) == 0;
    file.setAutoRemove(!written);
    if (!written) qWarning("%s can't be written: %s", qPrintable(m_path), qPrintable(file.errorString()));
    return written;
}

void JsonFile::setAside() const
{
    std::rename(QFile::encodeName(m_path), QFile::encodeName(m_path + damaged));
}

void JsonFile::remove() const
{
    QFile::remove(m_path);
    removeRests();
}

void JsonFile::removeRests() const
{
    const QFileInfo file(m_path);
    for (const QFileInfo& rest : file.dir().entryInfoList({ file.fileName() + ".*" }, QDir::Files))
        QFile::remove(rest.filePath());
}
