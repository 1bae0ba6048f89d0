#pragma once

#include "kit/base_dialog.h"

#include "wire/fields.h"

/** Where a button of a popup leads: a place in the game, a web page or an app store. */
struct LabeledUrl {
    Q_GADGET
    Q_PROPERTY(QString text MEMBER text CONSTANT)

public:
    QString text; ///< a key, or a text that no table has
    QString url;
    QString label; ///< what analytics call it
    bool withId = false; ///< the page gets to know who the player is

    template <class Fields> void fields(Fields& field)
    {
        field(required("text"), text);
        field(required("url"), url);
        field("label", label);
        field("with_id", withId);
    }
};

/** What a popup says, from the asset that the server names. */
struct PopupContent {
    QString title;
    QString message;
    std::vector<LabeledUrl> buttons;

    template <class Fields> void fields(Fields& field)
    {
        field("title", title);
        field(required("message"), message);
        field("buttons", buttons);
    }
};

/** A message that the server has for the players: news, an event, a new page. Its buttons lead to such places. */
class Popup : public BaseDialog, public PopupContent {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString message MEMBER message CONSTANT)
    Q_PROPERTY(QUrl picture MEMBER picture CONSTANT)
    Q_PROPERTY(QVariantList links READ links CONSTANT) ///< of LabeledUrl

public:
    Popup();

    QString popupId;
    QUrl picture {};

    QVariantList links() const;
    Q_INVOKABLE void press(int button);
    void dismiss() override;

private:
    void openUrl(const LabeledUrl& link);
    void report(const QString& event);
};
