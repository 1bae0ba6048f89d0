#pragma once

#include "engine/component.h"

/** The way to the studio's blog, and how many posts the player hasn't seen. It gives way to an advertisement. */
class BlogButtonController : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool shown MEMBER m_shown NOTIFY changed)
    Q_PROPERTY(QString badge READ badge NOTIFY changed) ///< empty: nothing new

public:
    using Component::Component;

    QString badge() const;
    Q_INVOKABLE void onClick();

signals:
    void changed();

protected:
    void start() override;

private:
    Routine countNewPosts(QString query);
    void noteSeen();

    bool m_shown = false;
    bool m_viewingBlog = false;
    bool m_visited = false; ///< since the posts were asked for
    int m_newPosts = 0;
    int m_lastPostId = 0;
};
