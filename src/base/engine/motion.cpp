#include "motion.h"

#include <QEasingCurve>
#include <cmath>

// Qt's own exponential curves miss their ends by a thousandth, which shows as a small jump.

static double expoIn(double x)
{
    return x == 0 ? 0 : std::exp2(10 * x - 10);
}

static double expoOut(double x)
{
    return 1 - expoIn(1 - x);
}

static double expoInOut(double x)
{
    return x < 0.5 ? expoIn(2 * x) / 2 : (1 + expoOut(2 * x - 1)) / 2;
}

static QEasingCurve custom(QEasingCurve::EasingFunction function)
{
    QEasingCurve curve;
    curve.setCustomType(function);
    return curve;
}

static QEasingCurve slowElastic()
{
    QEasingCurve curve(QEasingCurve::InOutElastic);
    curve.setPeriod(0.45);
    return curve;
}

double Motion::ease(EaseType type, double x)
{
    static const QEasingCurve curves[] = { // in the order of EaseType
        QEasingCurve::Linear, //
        QEasingCurve::InSine, QEasingCurve::InOutSine, QEasingCurve::OutSine, //
        QEasingCurve::InQuad, QEasingCurve::InOutQuad, QEasingCurve::OutQuad, //
        QEasingCurve::InCubic, QEasingCurve::InOutCubic, QEasingCurve::OutCubic, //
        QEasingCurve::InQuart, QEasingCurve::InOutQuart, QEasingCurve::OutQuart, //
        custom(expoIn), custom(expoInOut), custom(expoOut), //
        QEasingCurve::InCirc, QEasingCurve::InOutCirc, QEasingCurve::OutCirc, //
        QEasingCurve::InBack, QEasingCurve::InOutBack, QEasingCurve::OutBack, //
        QEasingCurve::InElastic, slowElastic(), QEasingCurve::OutElastic, //
        QEasingCurve::InBounce, QEasingCurve::InOutBounce, QEasingCurve::OutBounce
    };
    return curves[type].valueForProgress(x);
}
