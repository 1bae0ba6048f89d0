/*
 * Declares the clan form and the dialogs around it. QML binds to the form's properties and calls
 * submit(), which checks and sends them; done() follows when the server has agreed. The logo is
 * chosen in a popup of its own, which reports the pick by a signal and knows nothing of the form.
 */
#pragma once

#include "kit/base_dialog.h"

/** The form in which a clan is founded, or the player's own is edited. */
class ClanCreate : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool editing MEMBER editing NOTIFY changed)
    Q_PROPERTY(QString name MEMBER name NOTIFY changed)
    Q_PROPERTY(QString description MEMBER description NOTIFY changed)
    Q_PROPERTY(QString type MEMBER type NOTIFY changed)
    Q_PROPERTY(int logo MEMBER selectedLogoId NOTIFY changed)
    Q_PROPERTY(int level MEMBER level NOTIFY changed)
    Q_PROPERTY(QVariantList levelArray MEMBER m_levelArray NOTIFY changed)
    Q_PROPERTY(int maxNameLength READ maxNameLength CONSTANT)
    Q_PROPERTY(int maxDescLength READ maxDescLength CONSTANT)
    Q_PROPERTY(int maxDescLines READ maxDescLines CONSTANT)
    Q_PROPERTY(int createGemCost READ createGemCost CONSTANT)

public:
    using Component::Component;

    // Read by start() to choose the first values, and again by submit() to choose the command and
    // the price.
    bool editing = false;
    QString name, description, type = "open";
    int selectedLogoId = 0;
    int level = 0;

    int maxNameLength() const;
    int maxDescLength() const;
    int maxDescLines() const;
    int createGemCost() const;

    Q_INVOKABLE void selectFlagClicked();
    Q_INVOKABLE void submit() { createEditClan(); }

signals:
    void changed();
    void filled(); ///< all of it is new
    void done();

private:
    void start() override;
    QString flaw() const;
    Routine createEditClan();

    // The required levels on offer; when editing, start() adds the clan's own level if it isn't
    // among them.
    QVariantList m_levelArray;
};

/** The form for the leader. */
class ClanEditPopup : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT

public:
    ClanEditPopup()
        : BaseDialog("Clans/ClanEditView")
    {
    }
};

class ClanLogoPopup : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int current MEMBER current CONSTANT)

public:
    ClanLogoPopup()
        : BaseDialog("Clans/ClanLogoView")
    {
    }

    // The logo that the form has when the picker opens. A pick leaves it as it is and goes out
    // through logoSelected().
    int current = 0;

    Q_INVOKABLE void clanLogoButtonClicked(int logo);

signals:
    void logoSelected(int logo);
};
