#pragma once

#include "kit/studio_dialog.h"

/**
 * Explains something in a few steps, which appear one after another. It can be closed once all are there.
 *
 *     TutorialInfoDialog::show(game(), "coin_shop", { { "coin", "coins_1" }, { "shop", "coins_2" } }, "SeenCoins");
 */
class TutorialInfoDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QVariantList sections MEMBER m_sections NOTIFY changed)
    Q_PROPERTY(
        int revealed MEMBER m_revealed NOTIFY changed) ///< sections that are or come in sight; the button follows them
    Q_PROPERTY(bool closable MEMBER m_closable NOTIFY changed)

public:
    struct TutorialSection {
        QString picture;
        QString text; ///< a key
        double duration = 0.3; ///< seconds in which it fades in
    };

    TutorialInfoDialog();
    /** `tutorialKey` is the preference that becomes 1 as soon as it shows. */
    static Outcome<bool> show(
        Game& game, const QString& title, const std::vector<TutorialSection>& sections, const QString& tutorialKey);

signals:
    void changed();

private:
    Routine reveal(std::vector<TutorialSection> sections, QString tutorialKey);

    QString m_title;
    QVariantList m_sections;
    int m_revealed = 0;
    bool m_closable = false;
};
