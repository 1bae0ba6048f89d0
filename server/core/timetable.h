#pragma once

#include <QTimer>
#include <chrono>
#include <functional>
#include <map>
#include <optional>

/**
 * The server's one clock, and all that is to happen by it. Nothing else on the server reads the time or owns a timer.
 * Features plan with `Server::at` and `after`, which give each job its transaction.
 *
 * Moments are Unix milliseconds. Jobs run in the order of their moments, and when the clock has jumped each still sees
 * its own as `now()`. They end with the server: what must outlive it is kept in the store and planned anew at the start.
 */
class Timetable {
public:
    using Duration = std::chrono::milliseconds;
    using Job = std::function<void()>;
    using Source = std::function<qint64()>;

    /** Goes by the machine's clock and runs by itself. With a source, whoever moves that calls `runDue`. */
    explicit Timetable(Source byHand);

    qint64 now() const;
    qint64 clock() const; ///< tells a job that runs late what has become of its `now()`
    void at(qint64 moment, Job job);
    void after(Duration delay, Job job) { at(now() + delay.count(), std::move(job)); }

    void moveOn(Duration by);
    void runDue();

private:
    void setAlarm();

    const Source m_byHand;
    qint64 m_ahead = 0; ///< of its source
    std::optional<qint64> m_running; ///< the moment of the job that runs
    std::multimap<qint64, Job> m_jobs;
    QTimer m_alarm;
};
