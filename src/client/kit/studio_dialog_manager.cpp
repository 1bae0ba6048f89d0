#include "studio_dialog_manager.h"

StudioDialogManager::StudioDialogManager(Game& game)
    : Component(game)
    , m_layer(the<DialogManager>())
{
    m_layer.host(*this);
    connect(&m_layer, &DialogManager::allClosed, this, [this] {
        while (isShowingAnyDialog()) // one that closes may ask for another
            closeAllDialogs(true, true);
    });
}

bool StudioDialogManager::isIdle() const
{
    return std::ranges::none_of(m_open, &Tracker::holdsUp);
}

bool StudioDialogManager::isShowingAnyDialog() const
{
    return !(m_open.empty() && m_pending.empty() && m_queued.empty() && m_afterAll.empty());
}

// ---- coming

Outcome<bool> StudioDialogManager::request(StudioShowOption option, std::function<StudioDialog&()> prepare)
{
    const auto tracker = std::make_shared<Tracker>(option, std::move(prepare));
    const Outcome<bool> gone = tracker->gone.outcome();
    isIdle() ? startProcess(tracker) : m_pending.push_back(tracker);
    return gone;
}

void StudioDialogManager::startProcess(std::shared_ptr<Tracker> tracker)
{
    const DialogShowMode mode = m_open.empty() ? DialogShowMode::OnTop : tracker->option.showMode;
    if (mode == DialogShowMode::Queue || mode == DialogShowMode::ShowAfterAll) {
        Trackers& line = mode == DialogShowMode::Queue ? m_queued : m_afterAll;
        line.push_back(tracker);
        std::ranges::stable_sort(line, std::greater(), [](const auto& waiting) { return waiting->option.priority; });
        if (isIdle()) startFirstOf(m_pending); // no show will end for those behind it
        return;
    }
    if (mode == DialogShowMode::ReplaceCurrent) startClose(m_open.back(), false);

    tracker->holdsUp = true;
    m_open.push_back(tracker);
    tracker->dialog = &tracker->prepare();
    connect(tracker->dialog, &QObject::destroyed, this, [this, weak = std::weak_ptr(tracker)] {
        const auto tracker = weak.lock();
        if (!tracker || !tracker->dialog) return;
        m_layer.removeGuest(std::exchange(tracker->dialog, nullptr), true);
        completeClose(tracker);
    });
    m_layer.addGuest(*tracker->dialog);
    tracker->sequence = comeIn(tracker);
}

bool StudioDialogManager::startFirstOf(Trackers& line)
{
    if (line.empty()) return false;
    const auto first = line.front();
    line.erase(line.begin());
    startProcess(first);
    return true;
}

Routine StudioDialogManager::comeIn(std::shared_ptr<Tracker> tracker)
{
    co_await nextFrame();
    tracker->dialog->setOpen(true);
    co_await seconds(tracker->dialog->showTime);
    tracker->sequence = {};
    emit tracker->dialog->shown();
    if (tracker->closing) co_return; // its end lets the next one come
    tracker->holdsUp = false;
    startFirstOf(m_pending);
}

// ---- going

void StudioDialogManager::close(StudioDialog& dialog)
{
    const auto found = std::ranges::find(m_open, &dialog, &Tracker::dialog);
    if (found == m_open.end() || (*found)->closing) return;
    (*found)->holdsUp = true;
    startClose(*found, false);
}

void StudioDialogManager::closeTopDialog()
{
    if (isIdle() && !m_open.empty() && m_open.back()->dialog->closesOnBack()) startClose(m_open.back(), false);
}

void StudioDialogManager::closeAllDialogs(bool skipAnimation, bool clearPendingDialogs)
{
    if (clearPendingDialogs)
        for (Trackers* line : { &m_pending, &m_queued, &m_afterAll })
            line->clear();
    for (const auto& tracker : Trackers(m_open))
        startClose(tracker, skipAnimation);
}

void StudioDialogManager::startClose(std::shared_ptr<Tracker> tracker, bool skipAnimation)
{
    if (!tracker->dialog) return;
    if (!std::exchange(tracker->closing, true)) {
        tracker->sequence.stop();
        if (!skipAnimation) tracker->sequence = leave(tracker);
        m_layer.guestLeaves(*tracker->dialog);
    }
    if (skipAnimation) completeClose(tracker);
}

Routine StudioDialogManager::leave(std::shared_ptr<Tracker> tracker)
{
    co_await seconds(tracker->dialog->closeTime);
    tracker->sequence = {};
    completeClose(tracker);
}

void StudioDialogManager::completeClose(std::shared_ptr<Tracker> tracker)
{
    tracker->sequence.stop();
    if (StudioDialog* dialog = std::exchange(tracker->dialog, nullptr)) {
        emit dialog->gone();
        m_layer.removeGuest(dialog, false);
    }
    if (!std::erase(m_open, tracker)) return;
    tracker->gone.complete(true);

    // One of the queue that still can't come goes behind its equals.
    if (startFirstOf(m_pending) || startFirstOf(m_queued) || !m_open.empty() || startFirstOf(m_afterAll)) return;
    emit allDialogsClosed();
}
