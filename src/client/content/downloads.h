#pragma once

#include "engine/component.h"

#include <QUrl>

class QNetworkAccessManager;
class QNetworkRequest;

/** What came of a download. */
struct Download {
    QByteArray data;
    QString error; ///< empty when all of it is here
};

/**
 * Fetches files of the content server, and pictures from anywhere on the web.
 *
 * Only over https; plain http is for a server on this machine. What grows larger than expected is given up, and so is
 * everything when nothing has come in for a while.
 */
class Downloads : public Component {
    Q_OBJECT

public:
    using OnProgress = std::function<void(qint64 received)>;

    explicit Downloads(Game& game);

    /** Always has an outcome. `limit` is the most that the file may have, in bytes. */
    Outcome<Download> get(const QUrl& address, qint64 limit, const OnProgress& onProgress = {});
    /** A short answer of an API, for the bearer of a token, which nobody else gets. */
    Outcome<Download> getAs(const QString& token, const QUrl& address);

private:
    Outcome<Download> send(const QNetworkRequest& request, qint64 limit, const OnProgress& onProgress);
    Routine fetch(Promise<Download> result, QNetworkRequest request, qint64 limit, OnProgress onProgress);
    QNetworkRequest request(const QUrl& address) const;
    bool isOurs(const QUrl& address) const;

    // Two, as an open connection isn't checked again: a picture on the web may have led to our server, by any authority.
    // Children, as they have to outlive the routines, which end after all members
    QNetworkAccessManager &m_ours, &m_web;
    double m_lastHeard = 0; ///< when something last came in, of any file: most wait for their turn
};
