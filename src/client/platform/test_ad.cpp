#include "test_ad.h"

TestAd::TestAd()
    : BaseDialog("Platform/TestAdView")
{
    connect(this, &BaseDialog::closed, this,
        [this] { m_end.complete(rewarded && m_secondsLeft == 0 ? AdEnd::Rewarded : AdEnd::Closed); });
}

Routine TestAd::play()
{
    while (m_secondsLeft > 0) {
        co_await seconds(1);
        --m_secondsLeft;
        emit changed();
    }
}
