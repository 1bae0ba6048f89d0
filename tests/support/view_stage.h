#pragma once

#include "sample_view.h"
#include "stage.h"
#include "unpainted.h"

#include <QAnimationDriver>
#include <QQmlIncubationController>

/** Animations follow the test's clock: what takes a second passes when the test says so. */
class StepDriver : public QAnimationDriver {
public:
    static StepDriver& installed()
    {
        static auto* one = [] {
            auto* driver = new StepDriver;
            driver->install();
            return driver;
        }();
        return *one;
    }

    void step(double seconds)
    {
        m_time += seconds * 1000;
        advanceAnimation();
    }
    void advance() override { }
    qint64 elapsed() const override { return qint64(m_time); }

protected:
    void start() override
    {
        m_time = 0;
        QAnimationDriver::start();
    }

private:
    double m_time = 0;
};

/** A window as a player has it, but in the hands of a test. */
class ViewStage : public SampleView {
public:
    explicit ViewStage(Language language = Language::English, int height = 2160)
        : SampleView((StepDriver::installed(), language), height, true)
    {
        game.the<Random>().seed(testSeed());
    }

    void pass(double seconds, double frame = 1 / 60.0)
    {
        for (double left = seconds; left > 1e-9; left -= frame) {
            QCoreApplication::processEvents();
            QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
            StepDriver::installed().step(std::min(left, frame));
            m_unpainted.layOut();
        }
    }

    /** The first item of this name, also one that can't be seen. */
    QQuickItem* find(const QString& name, QQuickItem* within = nullptr)
    {
        for (QQuickItem* child : (within ? within : view.contentItem())->childItems()) {
            if (child->objectName() == name) return child;
            if (QQuickItem* found = find(name, child)) return found;
        }
        return nullptr;
    }

    /** Lists make the rows beside the visible ones in the machine's spare time, and a half-made one looks faulty. */
    void finishRows()
    {
        QQmlIncubationController& rows = *view.engine()->incubationController();
        while (rows.incubatingObjectCount() > 0) {
            rows.incubateFor(10'000);
            m_unpainted.layOut(); // the next one may follow
        }
    }

private:
    Unpainted m_unpainted { view };
};
