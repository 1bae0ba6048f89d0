#include "content_bundles.h"

#include <QCryptographicHash>
#include <QDateTime>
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
    struct Known {
        qint64 size = -1;
        QDateTime modified;
        QByteArray content;
        QString sha256;
    };
    static QHash<QString, Known> knownFiles; // by path; the next server in this program needn't read them again

    const QFileInfo file(path);
    const bool hasAddress = path.endsWith(".xml");
    Known& known = knownFiles[hasAddress ? path + m_address : path];
    if (known.size != file.size() || known.modified != file.lastModified()) {
        known = { file.size(), file.lastModified(), contentOf(path), {} };
        if (hasAddress) known.content.replace("{server}", m_address);
        known.sha256 = QCryptographicHash::hash(known.content, QCryptographicHash::Sha256).toHex();
    }
    m_files.insert(known.sha256, known.content);
    return { { "name", file.baseName() }, { "size", known.content.size() }, { "sha256", known.sha256 } };
}

std::optional<QByteArray> ContentBundles::file(const QString& sha256)
{
    if (!m_files.contains(sha256)) catalog(); // the game has its catalog from before this server's start
    const auto found = m_files.constFind(sha256);
    return found == m_files.cend() ? std::nullopt : std::optional(*found);
}
