#include "content_bundles.h"

#include <QCryptographicHash>
#include <QDir>
#include <QJsonArray>

static const QDir::Filters all = QDir::Files | QDir::Dirs | QDir::NoDotAndDotDot;

static QByteArray contentOf(const QString& path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

ContentBundles::ContentBundles(const QString& folder, const QString& address)
    : m_address(address)
{
    QJsonArray assets;
    QJsonObject versions;
    for (const QFileInfo& label : QDir(folder).entryInfoList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        for (const QFileInfo& entry : QDir(label.filePath()).entryInfoList(all)) {
            if (entry.fileName() == "version.txt")
                versions[label.fileName()] = QString(contentOf(entry.filePath())).trimmed();
            else
                assets << asset(label.fileName(), entry.filePath());
        }
    }
    m_catalog = { { "format", 1 }, { "assets", assets }, { "versions", versions } };
}

QJsonObject ContentBundles::asset(const QString& label, const QString& path)
{
    QJsonArray files;
    if (QFileInfo(path).isFile()) files << addFile(path);
    for (const QFileInfo& file : QDir(path).entryInfoList(QDir::Files))
        files << addFile(file.filePath());
    return { { "key", QFileInfo(path).baseName() }, { "labels", QJsonArray { label } }, { "files", files } };
}

QJsonObject ContentBundles::addFile(const QString& path)
{
    const QByteArray content = served(path);
    const QString sha256 = QCryptographicHash::hash(content, QCryptographicHash::Sha256).toHex();
    m_files.insert(sha256, path);
    return { { "name", QFileInfo(path).baseName() }, { "size", content.size() }, { "sha256", sha256 } };
}

QByteArray ContentBundles::served(const QString& path) const
{
    return path.endsWith(".xml") ? contentOf(path).replace("{server}", m_address.toUtf8()) : contentOf(path);
}

std::optional<QByteArray> ContentBundles::file(const QString& sha256) const
{
    return m_files.contains(sha256) ? std::optional(served(m_files[sha256])) : std::nullopt;
}
