#pragma once

#include "kit/base_dialog.h"

/** Asks a new player for a name, and has one ready. It stays until the server has taken one. */
class SetNameDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString suggestion MEMBER m_suggestion CONSTANT)

public:
    SetNameDialog();

    /** The key of what is wrong with a name; empty when it may be sent. */
    static QString flawOf(const QString& name);

    Q_INVOKABLE void setNameClicked(const QString& text);

protected:
    void start() override;

private:
    QString m_suggestion;
};
