#pragma once

#include <QObject>
#include <QStringList>
#include <array>
#include <optional>

/** What an avatar is made of, in the order in which it is drawn, or the one picture that stands for all of it. */
enum class AvatarPart { Face, Eye, Mouth, Hair, Accessory, Complete };

/** The name of a part's picture: "avatar/hair_12". */
QString avatarLayer(AvatarPart part, int number);

/**
 * An avatar: the numbers of its five parts, or that of a complete avatar worn over them.
 *
 * A view draws its layers one over the other, see `AvatarAssetManager`. It travels as a text,
 * {"F":1,"E":0,"M":2,"H":5,"A":0}, with "C" for a complete one. A text that makes no sense gives the default avatar.
 */
class UserAvatarData {
    Q_GADGET
    Q_PROPERTY(QStringList layers READ layers)

public:
    UserAvatarData() = default;
    explicit UserAvatarData(const QString& text);
    QString toString() const;

    /** Wears a part. It shows at once: a complete avatar comes off. */
    void setAvatarPart(AvatarPart part, int number);
    int getAvatarPartIndex(AvatarPart part) const; ///< -1 when it doesn't show
    bool isComplete() const { return m_complete.has_value(); }
    QStringList layers() const;

private:
    std::array<int, 5> m_parts {};
    std::optional<int> m_complete;
};
