#pragma once

#include "kit/base_dialog.h"
#include "private_chat.h"

/** A private chat, and what can be done with the partner. */
class DialogChat : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(PrivateChat* room READ room CONSTANT)
    Q_PROPERTY(PlayerCard card MEMBER m_card CONSTANT)
    Q_PROPERTY(bool isFriend READ isFriend NOTIFY changed)
    Q_PROPERTY(bool isBlocked READ isBlocked NOTIFY changed)

public:
    DialogChat();

    /** A player who may not chat is told why, and one who hasn't agreed to the terms is asked. */
    static void show(Game& game, const UserProfileData& partner, bool showsClanLogo = true);
    static void show(Game& game, int partnerId);

    PrivateChat* room() const { return m_room; }
    bool isFriend() const;
    bool isBlocked() const;

    Q_INVOKABLE void onClickAvatar() { m_room->showProfile(m_partnerId); }
    Q_INVOKABLE void onClickFavorite();
    Q_INVOKABLE void onClickBlock();
    Q_INVOKABLE void onClickChallenge();
    Q_INVOKABLE void onClickTerms() { openTerms(game(), Agreements::Terms::chat); }
    Q_INVOKABLE void onClickDelete() { askToDelete(); }

signals:
    void changed();

private:
    static Routine open(Component& owner, int partnerId, std::optional<UserProfileData> partner);
    void init(const UserProfileData& partner);
    Routine askToDelete();

    int m_partnerId = -1;
    PlayerCard m_card;
    PrivateChat* m_room = nullptr;
};
