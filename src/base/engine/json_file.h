#pragma once

#include <QJsonObject>
#include <QString>
#include <optional>

/**
 * A JSON object kept in a file that only its owner can read.
 *
 * It is replaced as a whole or not at all: after a crash there is the old content or the new one, never half of it.
 */
class JsonFile {
public:
    explicit JsonFile(const QString& path)
        : m_path(path)
    {
    }

    bool exists() const;
    /**
     * Empty when there is no file, or one that makes no sense, which is set aside. No value when there is one that can't be
     * opened.
     */
    std::optional<QJsonObject> read() const;
    /** False when it couldn't be written, which the log then tells. */
    bool write(const QJsonObject& content) const;
    /** Adds ".damaged" to its name, so that nothing is written over what somebody may still rescue. */
    void setAside() const;
    void remove() const; ///< with its rests
    /** What was set aside, and what a game left half written when it was killed. */
    void removeRests() const;

private:
    QString m_path;
};
