#pragma once

#include <QHash>
#include <QJsonObject>
#include <QString>

/**
 * The content that the game downloads: a catalog, and the files that it names.
 *
 * It is made from a folder in which people can find their way. Each folder in there is a label, and what lies in it are
 * the assets with that label: single files, or folders with several. Variants for test groups lie in "Group1" to "Group5",
 * and "version.txt" tells the version of a label's assets.
 */
class ContentBundles {
public:
    explicit ContentBundles(const QString& folder);

    const QJsonObject& catalog() const { return m_catalog; }
    /** Where the file with this SHA-256 is; empty when there is none. */
    QString file(const QString& sha256) const { return m_files.value(sha256); }

private:
    QJsonObject asset(const QString& label, const QString& path);
    QJsonObject addFile(const QString& path);

    QJsonObject m_catalog;
    QHash<QString, QString> m_files;
};
