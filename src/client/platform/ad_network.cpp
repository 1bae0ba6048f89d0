#include "ad_network.h"

#include "data/build_settings.h"
#include "data/localization.h"
#include "data/server_variables.h"
#include "kit/dialog_manager.h"
#include "kit/toast.h"
#include "test_ad.h"

bool AgencyOneAds::isToldToBe(const char* state) const
{
    return the<ServerVariables>().getValue("test_ads", QString()) == state;
}

Outcome<bool> AgencyOneAds::initialize()
{
    return given(the<BuildSettings>().playsOnThisMachine());
}

Outcome<QString> AgencyOneAds::request(AdKind, const QString& zone)
{
    Promise<QString> responseId;
    const Outcome<QString> outcome = responseId.outcome();
    load(std::move(responseId), zone);
    return outcome;
}

Routine AgencyOneAds::load(Promise<QString> responseId, QString zone)
{
    co_await realSeconds(0.5);
    responseId.complete(the<BuildSettings>().playsOnThisMachine() && !isToldToBe("empty") ? zone : QString());
}

Outcome<AdEnd> AgencyOneAds::show(AdKind kind, const QString&)
{
    if (isToldToBe("failing")) return given(AdEnd::Failed);
    const auto fill = [kind](TestAd& ad) { ad.rewarded = kind == AdKind::Rewarded; };
    return the<DialogManager>().spawn<TestAd>(DialogShowOption::OnTop, fill)->end();
}

Outcome<std::optional<NativeAdModel>> AgencyOneAds::showNativeBanner(const QString& responseId)
{
    if (isToldToBe("failing")) return AdNetwork::showNativeBanner(responseId);
    const auto& texts = the<LocalizationManager>();
    return given(std::optional(NativeAdModel { texts.getValue("test_ad_title"), texts.getValue("test_ad_action"),
        texts.getValue("test_ad_text"), QUrl("qrc:/assets/pictures/logo.svg"), [this] { the<Toast>().show("test_ad"); } }));
}
