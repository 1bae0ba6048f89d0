#pragma once

#include "engine/component.h"

#include <QUrl>

enum class AdKind { Rewarded, Interstitial, NativeBanner };
enum class AdEnd { Rewarded, Closed, Failed };

/** An ad that the game draws itself. */
struct NativeAdModel {
    QString title, callToAction, description;
    QUrl icon;
    std::function<void()> onClick;
};

/** A network that sells ads. A zone is the name of a placement; a network knows its own keys for them. */
class AdNetwork : public Component {
    Q_OBJECT

public:
    using Component::Component;

    // This one has no ads.
    virtual Outcome<bool> initialize() { return given(false); }
    /** The id under which the ad can be shown; empty when there is none. */
    virtual Outcome<QString> request(AdKind, const QString& /*zone*/) { return given(QString()); }
    virtual Outcome<AdEnd> show(AdKind, const QString& /*responseId*/) { return given(AdEnd::Failed); }
    virtual Outcome<std::optional<NativeAdModel>> showNativeBanner(const QString& /*responseId*/)
    {
        return given(std::optional<NativeAdModel>());
    }

protected:
    template <class T> static Outcome<T> given(T value)
    {
        Promise<T> promise;
        promise.complete(std::move(value));
        return promise.outcome();
    }
};

/**
 * The first network. This one stands in with ads of our own, marked as a test. The local server's `--ads empty` and
 * `--ads failing` make it have none, or none that show.
 */
class AgencyOneAds : public AdNetwork {
    Q_OBJECT

public:
    using AdNetwork::AdNetwork;

    Outcome<bool> initialize() override;
    Outcome<QString> request(AdKind kind, const QString& zone) override;
    Outcome<AdEnd> show(AdKind kind, const QString& responseId) override;
    Outcome<std::optional<NativeAdModel>> showNativeBanner(const QString& responseId) override;

private:
    Routine load(Promise<QString> responseId, QString zone);
    bool isToldToBe(const char* state) const;
};

/** The second network, for rewarded ads only. No list of priorities can name it yet, so nothing stands in for it. */
class AgencyFourAds : public AdNetwork {
    Q_OBJECT

public:
    using AdNetwork::AdNetwork;
};
