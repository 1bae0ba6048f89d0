#pragma once

#include "kit/base_dialog.h"

#include <QVariantList>

enum class Language;

/** Lets the player choose a language. Another one than before starts the game again, and leads back to where it was. */
class ChangeLanguageDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList languages READ languages CONSTANT) ///< each with its "number" and "name"
    Q_PROPERTY(int selected READ selected NOTIFY selectedChanged) ///< a language's number; -1: the one in use isn't offered

public:
    ChangeLanguageDialog();

    QVariantList languages() const;
    int selected() const { return m_selected; }

    Q_INVOKABLE void select(int language);
    Q_INVOKABLE void onClickApply();

signals:
    void selectedChanged();

protected:
    void start() override;

private:
    bool isOffered(Language language) const;

    int m_selected = -1;
};
