#include "rail_motion.h"

#include "kit/idle_motion.h"

#include <QPointer>

namespace {
class RailTurns : public Component {
public:
    explicit RailTurns(Game& game)
        : Component(game)
    {
        giveTurns();
    }

    QList<QPointer<RailMotion>> queue; ///< who has waited longest is first

private:
    Routine giveTurns()
    {
        for (;;) {
            co_await seconds(IdleMotion::untilTheBeatAfter(3, clock()));
            queue.removeAll(nullptr);
            const auto next = std::ranges::find_if(queue, [](const auto& motion) { return motion->running; });
            if (next == queue.end()) continue;
            std::rotate(next, next + 1, queue.end());
            emit queue.last()->play();
        }
    }
};
}

void RailMotion::start()
{
    the<RailTurns>().queue << this;
}
