#pragma once

#include "kit/base_dialog.h"

/** Asks for stars. Who gives five is led to the game's page in its store. */
class DialogRate : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int stars MEMBER m_stars NOTIFY starsChanged)
    Q_PROPERTY(bool touched MEMBER m_touched NOTIFY starsChanged)

public:
    DialogRate();

    /** A good moment has come, like a new level. The wish is kept until somebody calls `showIfWanted`. */
    static void setShowRate(Game& game);
    /** Once for each wish, after all other dialogs. */
    static void showIfWanted(Game& game);
    static int rated(Game& game); ///< the stars that the player gave last; 0: never

    Q_INVOKABLE void onStarsTouched(int stars);
    Q_INVOKABLE void onButtonOK();

signals:
    void starsChanged();

protected:
    void update(double delta) override;

private:
    int m_stars = 1;
    bool m_touched = false;
};
