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
 *
 * The folder may change while the server runs: each catalog tells what lies in it by then, and the files that one has named
 * stay to be had as they were.
 */
class ContentBundles {
public:
    /** `address` is the server's own; it takes the place of "{server}" in the tables of texts. */
    ContentBundles(const QString& folder, const QString& address);

    QJsonObject catalog();
    /** The file with this SHA-256, if there is one. */
    std::optional<QByteArray> file(const QString& sha256);

private:
    QJsonObject asset(const QString& label, const QString& path);
    QJsonObject addFile(const QString& path);

    QString m_folder;
    QByteArray m_address;
    QHash<QString, QByteArray> m_files; ///< by SHA-256
};
