#pragma once

#include "engine/component.h"

#include <queue>

/**
 * The speech bubble of the practice levels: some lines, one a tap, typed letter by letter or shown whole.
 *
 * A tap while a line is being typed completes it. The tap after the last line ends the conversation.
 */
class DialogItem : public Component {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QString text MEMBER m_textToWrite NOTIFY changed) ///< the line
    Q_PROPERTY(int characterIndex MEMBER m_characterIndex NOTIFY changed) ///< so many of its letters show
    Q_PROPERTY(bool shown MEMBER m_shown NOTIFY changed)
    Q_PROPERTY(bool nextPointer MEMBER m_nextPointer NOTIFY changed) ///< the line is complete: time to tap on
    Q_PROPERTY(bool happy MEMBER m_happy NOTIFY changed) ///< the character is glad
    Q_PROPERTY(bool takesTaps READ takesTaps NOTIFY changed)

public:
    enum Manner {
        Typed,
        Whole,
        Happy, ///< whole, and then the character is glad
    };

    using Component::Component;

    void startDialog(const QStringList& keys, double delay, Manner manner);
    void hideDialog();

    bool takesTaps() const { return m_takesTaps; }
    Q_INVOKABLE void displayNextDialog();

signals:
    void changed();
    void ended(); ///< by the player's last tap

private:
    Routine startDialogWithDelay(double delay, Manner manner);
    Routine typeDialog();
    bool takeLine();
    void complete();

    std::queue<QString> m_dialogs; ///< keys of the lines still to come
    QString m_textToWrite;
    qsizetype m_characterIndex = 0;
    bool m_shown = false;
    bool m_nextPointer = false;
    bool m_happy = false;
    bool m_takesTaps = false;
    bool m_waiting = false; ///< the end has been told
    Routine m_speaking;
};
