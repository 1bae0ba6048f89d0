#pragma once

#include <QHash>
#include <QJsonObject>
#include <QString>
#include <optional>

/**
 * The content that the game downloads: a catalog, and the files that it names.
 *
 * It is made from a folder in which people can find their way. Each folder in there is a label, and what lies in it are
 * the assets with that label: single files, or folders with several. Variants for test groups lie in "Group1" to "Group5",
 * and "version.txt" tells the version of a label's assets.
 */
class ContentBundles {
public:
    /** `address` is the server's own; it takes the place of "{server}" in the tables of texts. */
    ContentBundles(const QString& folder, const QString& address);

    const QJsonObject& catalog() const { return m_catalog; }
    /** The file with this SHA-256, if there is one. */
    std::optional<QByteArray> file(const QString& sha256) const;

private:
    QJsonObject asset(const QString& label, const QString& path);
    QJsonObject addFile(const QString& path);
    QByteArray served(const QString& path) const;

    QString m_address;
    QJsonObject m_catalog;
    QHash<QString, QString> m_files;
};
