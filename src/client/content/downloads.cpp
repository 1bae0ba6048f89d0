/*
 * Sends requests and watches each reply once a frame until it is finished, fails, grows too large
 * or falls silent. Both public methods go through `send`, which starts `fetch` only for an address
 * that passes `isSecure`. `isOurs` decides about the certificate authority, the redirects and the
 * network manager, while `m_lastHeard` is shared by all downloads.
 */
#include "downloads.h"

#include "content_bundle_data.h"
#include "data/build_settings.h"
#include "engine/clock.h"
#include "link/encryption.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>

// Seconds of silence until a download is given up
static constexpr double patienceAtFirst = 5;
static constexpr double patienceLater = 15; // a phone in a tunnel needn't begin anew

Downloads::Downloads(Game& game)
    : Component(game)
    , m_ours(*new QNetworkAccessManager(this))
    , m_web(*new QNetworkAccessManager(this))
{
}

Outcome<Download> Downloads::get(const QUrl& address, qint64 limit, const OnProgress& onProgress)
{
    return send(request(address), limit, onProgress);
}

Outcome<Download> Downloads::getAs(const QString& token, const QUrl& address)
{
    constexpr qint64 longestAnswer = 64 * 1024;
    QNetworkRequest call = request(address);
    // Replaces the policy from `request`: a redirect to another origin would take the token along.
    call.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::SameOriginRedirectPolicy);
    // `simplified` turns line breaks into blanks, as a header has to stay on one line.
    call.setRawHeader("Authorization", "Bearer " + token.toUtf8().simplified());
    call.setRawHeader("Content-Type", "application/json");
    return send(call, longestAnswer, {});
}

Outcome<Download> Downloads::send(const QNetworkRequest& request, qint64 limit, const OnProgress& onProgress)
{
    Promise<Download> result;
    const Outcome<Download> outcome = result.outcome();
    if (isSecure(request.url()))
        fetch(std::move(result), request, limit, onProgress);
    else
        result.complete({ {}, "the address is not safe" });
    return outcome;
}

/** Only the game's own servers prove themselves to its authority: a picture may be anywhere on the web. */
bool Downloads::isOurs(const QUrl& address) const
{
    const auto& content = the<ContentBundleData>();
    // The authority includes the port, so another port on the same host isn't ours.
    const auto isAt = [&](const QString& server) { return address.authority() == QUrl(server).authority(); };
    return isAt(content.contentBundlesRemoteUrl()) || isAt(content.staticsRemoteUrl());
}

QNetworkRequest Downloads::request(const QUrl& address) const
{
    const bool ours = isOurs(address);
    QNetworkRequest request = waryRequest(address, ours ? the<BuildSettings>().certificateAuthority() : QString());
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute,
        ours ? QNetworkRequest::SameOriginRedirectPolicy : QNetworkRequest::NoLessSafeRedirectPolicy);
    return request;
}

Routine Downloads::fetch(Promise<Download> result, QNetworkRequest request, qint64 limit, OnProgress onProgress)
{
    const std::unique_ptr<QNetworkReply> reply((isOurs(request.url()) ? m_ours : m_web).get(request));
    QString error;
    qint64 received = 0;
    const double begin = clock().time();
    for (bool finished = false; !finished && error.isEmpty();) {
        co_await nextFrame();
        finished = reply->isFinished();
        // Nothing is read before the end, so the bytes available are all that came so far, and a
        // growing number means news.
        if (reply->bytesAvailable() > received) {
            received = reply->bytesAvailable();
            m_lastHeard = clock().time();
            if (onProgress) onProgress(received);
        }
        if (reply->error() != QNetworkReply::NoError)
            error = reply->errorString();
        else if (received > limit)
            error = "it is too large";
        else if (clock().time() > (m_lastHeard > begin ? m_lastHeard + patienceLater : begin + patienceAtFirst))
            error = "nothing comes in";
    }
    // After an error the part that did arrive is dropped, so data and error never come together.
    result.complete({ error.isEmpty() ? reply->readAll() : QByteArray(), error });
}
