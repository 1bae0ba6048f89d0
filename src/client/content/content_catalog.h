#pragma once

#include "data/analytics_types.h"
#include "wire/fields.h"

#include <QHash>
#include <QJsonObject>
#include <map>

/** Whether a text of a server may become a key or the name of a file: letters, digits, "_" and "-". */
bool isPlainName(const QString& text);

/** A file of the content. Its SHA-256 is also its name, on the server and on the device. */
struct ContentFile {
    QString name; ///< within its asset
    qint64 size = 0;
    QString sha256;

    bool isSound() const;
    bool operator==(const ContentFile&) const = default;

    template <class Fields> void fields(Fields& field)
    {
        field(required("name"), name);
        field(required("size"), size);
        field(required("sha256"), sha256);
    }
};

/** One asset of the content, as the catalog knows it. */
struct ContentEntry {
    QString key;
    QStringList labels; ///< by which assets are found together; the name of a test group makes it that group's variant
    std::vector<ContentFile> files;

    bool isSound() const;
    bool isVariant() const;
    bool operator==(const ContentEntry&) const = default;

    template <class Fields> void fields(Fields& field)
    {
        field(required("key"), key);
        field("labels", labels);
        field(required("files"), files);
    }
};

/** All assets that the content server has right now. */
struct ContentCatalog {
    int format = 0;
    std::vector<ContentEntry> assets;
    std::multimap<QString, size_t> places; ///< of the assets, by their keys: there may be many thousands
    QHash<QString, QString> versions; ///< by label, of those that have one

    /** Leaves out what is broken or would be unsafe to use. Nothing when it isn't a catalog of the form known here. */
    static std::optional<ContentCatalog> read(const QJsonObject& json);

    /** The asset for a player of this test group; null when there is none. */
    const ContentEntry* find(const QString& key, TestGroup group) const;
    QStringList keys(const QString& label) const;
    bool operator==(const ContentCatalog&) const = default;

    template <class Fields> void fields(Fields& field)
    {
        field(required("format"), format);
        field(required("assets"), goodOnes(assets));
        field("versions", versions);
    }
};
