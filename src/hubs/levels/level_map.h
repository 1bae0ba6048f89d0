#pragma once

#include "engine/component.h"
#include "level_mode.h"

#include <QDateTime>

/**
 * The scene from which levels are played, as far as road and world have it alike: it asks where the player stands, and
 * knows what the next level costs and how long there is time for it. A `LevelFrame` shows that.
 */
class LevelMap : public Component {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(bool ended MEMBER m_ended NOTIFY entryChanged) ///< it has closed, or its last level is passed
    Q_PROPERTY(bool locked MEMBER m_locked NOTIFY entryChanged) ///< something is to be seen before the next level
    Q_PROPERTY(bool hasGame MEMBER m_hasGame NOTIFY entryChanged) ///< a level is unfinished
    Q_PROPERTY(QString currency READ currency NOTIFY entryChanged) ///< "free", or a picture
    Q_PROPERTY(int price READ price NOTIFY entryChanged)
    Q_PROPERTY(QDateTime closesAt MEMBER m_closesAt NOTIFY entryChanged)
    Q_PROPERTY(QDateTime freeAt MEMBER m_freeAt NOTIFY entryChanged)

public:
    QString currency() const;
    int price() const;

    Q_INVOKABLE void open() { load(); }
    Q_INVOKABLE void onClickPlayButton();
    Q_INVOKABLE void onClickBack();
    Q_INVOKABLE void onClickInfo();
    Q_INVOKABLE void openShopPopup(const QString& section);

signals:
    void entryChanged();

protected:
    LevelMap(TournamentType type, QObject* parent);

    /** The server has answered, behind the curtain. It tells the level before the pending move, and has made that. */
    virtual void init(const userTournamentDataClass& status, const ServerObjectMap& reply) = 0;
    virtual Routine startLevel();

    bool hasGame() const { return m_hasGame; }
    void lockScreen(bool locked);
    void setEndedButton();

private:
    Routine load();
    Routine at(QDateTime moment, bool LevelMap::* flag);
    bool paysGems() const;

    const TournamentType m_type;
    std::optional<LevelMode> m_mode; ///< once the server has answered
    bool m_ended = false, m_locked = false, m_hasGame = false, m_free = false;
    QDateTime m_closesAt, m_freeAt;
};
