#pragma once

#include "engine/component.h"

#include <QVariantMap>

/**
 * What the two players say to each other: stickers, and messages from tabs of ready texts. How many of those there are
 * stands in the tables of texts, so that it can change without a new version.
 */
class InGameDialogMessage : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool open MEMBER m_open NOTIFY changed)
    Q_PROPERTY(QStringList tabs READ tabs NOTIFY changed) ///< keys of texts, as are the messages
    Q_PROPERTY(int tab MEMBER m_tab NOTIFY changed)
    Q_PROPERTY(QStringList messages READ messages NOTIFY changed)
    /** A `text`, or a sticker's `pack` and `index`, and a `number` that tells it from the same said before; or nothing. */
    Q_PROPERTY(QVariantMap mine READ mine NOTIFY bubblesChanged)
    Q_PROPERTY(QVariantMap theirs READ theirs NOTIFY bubblesChanged)

public:
    explicit InGameDialogMessage(Game& game);
    static InGameDialogMessage* create(QQmlEngine* engine, QJSEngine*) { return singleFor<InGameDialogMessage>(engine); }

    void reset(); ///< nothing is open, and nothing has been said

    QStringList tabs() const;
    QStringList messages() const;
    QVariantMap mine() const { return m_mine.content; }
    QVariantMap theirs() const { return m_theirs.content; }

    Q_INVOKABLE void show();
    Q_INVOKABLE void hide();
    Q_INVOKABLE void onClickMessage(int index);
    Q_INVOKABLE void onClickShowStickers();

signals:
    void changed();
    void bubblesChanged();

private:
    struct Bubble {
        QVariantMap content;
        Routine closing;
    };

    QStringList numberedKeys(const QString& countKey, int usualCount, const QString& prefix) const;
    void onRecievedMessage(int messageId, int groupId);
    void sendSticker(int pack, int index);
    void say(Bubble& bubble, QVariantMap content);

    bool m_open = false;
    int m_tab = 0;
    int m_selectedGroupId = 1; ///< of the player's last message; the rival's is read in it when its own isn't told
    Bubble m_mine, m_theirs;
    int m_said = 0; ///< by both
};
