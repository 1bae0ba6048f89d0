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
    : m_folder(folder)
    , m_address(address.toUtf8())
{
    catalog(); // reads all files, for which no game should wait
}

QJsonObject ContentBundles::catalog()
{
    QJsonArray assets;
    QJsonObject versions;
    for (const QFileInfo& label : QDir(m_folder).entryInfoList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        for (const QFileInfo& entry : QDir(label.filePath()).entryInfoList(all)) {
            if (entry.fileName() == "version.txt")
                versions[label.fileName()] = QString(contentOf(entry.filePath())).trimmed();
            else
                assets << asset(label.fileName(), entry.filePath());
        }
    }
    return { { "format", 1 }, { "assets", assets }, { "versions", versions } };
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
    const QFileInfo file(path);
    Known& known = m_known[path];
    if (known.size == file.size() && known.modified == file.lastModified()) return known.entry;

    QByteArray content = contentOf(path);
    if (path.endsWith(".xml")) content.replace("{server}", m_address);
    const QString sha256 = QCryptographicHash::hash(content, QCryptographicHash::Sha256).toHex();
    m_files.insert(sha256, content);
    known = { file.size(), file.lastModified(),
        { { "name", file.baseName() }, { "size", content.size() }, { "sha256", sha256 } } };
    return known.entry;
}

std::optional<QByteArray> ContentBundles::file(const QString& sha256)
{
    if (!m_files.contains(sha256)) catalog(); // the game has its catalog from before this server's start
    const auto found = m_files.constFind(sha256);
    return found == m_files.cend() ? std::nullopt : std::optional(*found);
}
