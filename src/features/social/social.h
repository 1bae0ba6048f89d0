#pragma once

#include "data/user_profile_data.h"
#include "kit/base_dialog.h"
#include "kit/record_list.h"

/** The player's conversations, their friends with a search for more, and the club, which brings its own page. */
class Social : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(Tab tab MEMBER m_tab NOTIFY changed)
    Q_PROPERTY(bool hasClub MEMBER m_hasClub CONSTANT)
    Q_PROPERTY(RecordList* conversations READ conversations CONSTANT) ///< see ConversationItem.qml
    Q_PROPERTY(int unread MEMBER m_unread NOTIFY changed)
    Q_PROPERTY(bool asking MEMBER m_asking NOTIFY changed) ///< for the conversations
    Q_PROPERTY(RecordList* players READ players CONSTANT) ///< the friends, or whom the search has found
    Q_PROPERTY(QString status MEMBER m_status NOTIFY changed) ///< a key: why there are no players

public:
    enum Tab : int { Chats, Friends, Club };
    Q_ENUM(Tab)

    Social();
    static void show(Game& game);

    RecordList* conversations() { return &m_conversations; }
    RecordList* players() { return &m_players; }

    Q_INVOKABLE void onTabSelected(Tab tab);
    Q_INVOKABLE void onClickSearchName(const QString& name);
    Q_INVOKABLE void endSearch();
    Q_INVOKABLE void onConversationClick(int partnerId);
    Q_INVOKABLE void onShareClicked();

signals:
    void changed();

private:
    void start() override;
    void updateConversations();
    void generateFriendsList();
    Routine refreshFriends();
    Routine search(QString name);
    void showPlayers(const std::vector<UserInfoData>& players, const QString& status);

    RecordList m_conversations { this }, m_players { this };
    Tab m_tab = Friends;
    bool m_hasClub = false;
    int m_unread = 0;
    bool m_asking = false;
    QString m_status;
    bool m_searching = false; ///< the search has the friends' place
    QSet<int> m_askedFor;
    Routine m_refreshing, m_search;
};
