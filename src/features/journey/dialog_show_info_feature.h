#pragma once

#include "journey_feature.h"
#include "kit/base_dialog.h"

/** What the pack of a tournament for new players has to say on the journey. */
struct NewUserTournamentAsset {
    QString infoJourneyBannerPrefab; ///< the key of a pack with a "banner"
    QString infoTitleKey, infoDescriptionKey1, infoDescriptionKey2;
    QStringList rewardsIcon; ///< pictures of the game's own

    /** Nothing for other features, and while there is no such tournament. */
    static std::optional<NewUserTournamentAsset> of(Game& game, const JourneyFeature& feature);
};

/** Explains a tournament that lies ahead on the journey. */
class DialogShowInfoFeature : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_title CONSTANT)
    Q_PROPERTY(QStringList descriptions MEMBER m_descriptions CONSTANT) ///< keys of texts
    Q_PROPERTY(QString picture MEMBER m_picture CONSTANT) ///< until the banner is there
    Q_PROPERTY(QString banner MEMBER m_banner NOTIFY bannerChanged) ///< the key of its pack

public:
    DialogShowInfoFeature();

    void initDialog(const JourneyFeature& feature);

signals:
    void bannerChanged();

private:
    Routine loadContent(JourneyFeature feature);

    QString m_title, m_picture, m_banner;
    QStringList m_descriptions;
};
