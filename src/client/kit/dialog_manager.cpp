#include "dialog_manager.h"

#include "engine/clock.h"
#include "engine/tap_run.h"
#include "engine/touches.h"

/** The dialogs on the screen, for the view. */
class DialogManager::Shown : public QAbstractListModel {
public:
    int rowCount(const QModelIndex&) const override { return int(m_dialogs.size()); }
    QVariant data(const QModelIndex& index, int) const override { return QVariant::fromValue(m_dialogs.at(index.row())); }
    QHash<int, QByteArray> roleNames() const override { return { { Qt::UserRole, "dialog" } }; }

    void add(BaseDialog* dialog)
    {
        beginInsertRows({}, int(m_dialogs.size()), int(m_dialogs.size()));
        m_dialogs.push_back(dialog);
        endInsertRows();
    }
    void remove(BaseDialog* dialog, bool isDestroyed = false)
    {
        const auto place = std::find(m_dialogs.begin(), m_dialogs.end(), dialog);
        if (place == m_dialogs.end()) return;
        const int row = int(place - m_dialogs.begin());
        beginRemoveRows({}, row, row);
        m_dialogs.erase(place);
        endRemoveRows();
        if (!isDestroyed) dialog->deleteLater();
    }
    const std::vector<BaseDialog*>& dialogs() const { return m_dialogs; }

private:
    std::vector<BaseDialog*> m_dialogs;
};

DialogManager::DialogManager(Game& game)
    : Component(game)
    , m_shown(std::make_unique<Shown>())
{
}

DialogManager::~DialogManager() = default;

QAbstractItemModel* DialogManager::shown() const
{
    return m_shown.get();
}

BaseDialog* DialogManager::topmost() const
{
    const auto isOpen = [this](BaseDialog* dialog) {
        return std::ranges::count(m_opened, dialog) || (std::ranges::count(m_guests, dialog) && !dialog->m_leaving);
    };
    const auto found = std::find_if(m_shown->dialogs().rbegin(), m_shown->dialogs().rend(), isOpen);
    return found == m_shown->dialogs().rend() ? nullptr : *found;
}

bool DialogManager::hasAny() const
{
    return !m_opened.empty() || !m_pending.empty() || !m_queued.empty() || (m_guest && m_guest->isShowingAnyDialog());
}

bool DialogManager::mustWait(DialogShowOption option) const
{
    const bool waits = option == DialogShowOption::Queue || option == DialogShowOption::ShowAfterAll;
    return waits && (!m_checkQueue || !m_opened.empty());
}

void DialogManager::wait(DialogShowOption option, Showing showing)
{
    (option == DialogShowOption::Queue ? m_queued : m_pending).push_back(std::move(showing));
}

/** Lets one waiting dialog come. Those of the queue go first; the others only take the last one's place. */
bool DialogManager::release(bool lastCloses)
{
    auto& line = m_queued.empty() && lastCloses ? m_pending : m_queued;
    if (line.empty()) return false;
    const Showing next = std::move(line.front());
    line.pop_front();
    next();
    return true;
}

void DialogManager::arrange(BaseDialog& dialog, DialogShowOption option)
{
    BaseDialog* replaced = nullptr;
    if (option == DialogShowOption::ReplaceCurrent && !m_opened.empty()) {
        replaced = m_opened.back();
        m_opened.pop_back();
    }
    m_opened.push_back(&dialog);
    m_shown->add(&dialog);
    rearrange();
    emit dialogOpened(&dialog);
    comeIn(&dialog, replaced);
}

void DialogManager::rearrange()
{
    bool hasChanged = false;
    for (BaseDialog* dialog : m_shown->dialogs()) {
        const bool top = dialog == topmost();
        if (dialog->m_top == top) continue;
        dialog->m_top = top;
        hasChanged = true;
        emit dialog->topChanged();
    }
    if (hasChanged) {
        letGoOfAllTouches();
        the<TapRun>().topChanged();
    }
    emit showingChanged();
}

Routine DialogManager::comeIn(BaseDialog* dialog, BaseDialog* replaced)
{
    const QPointer<BaseDialog> alive = dialog; // everything may be closed meanwhile
    if (replaced) co_await ended(leave(replaced));
    if (!alive || dialog->m_leaving) co_return;
    ++m_coming;
    dialog->setOpen(true);
    co_await seconds(dialog->showTime);
    --m_coming;
}

void DialogManager::beginToLeave(BaseDialog& dialog)
{
    dialog.m_leaving = true;
    dialog.setOpen(false);
    clock().timeScale = 1; // a dialog may have held the game
    emit dialog.closed();
}

Routine DialogManager::leave(BaseDialog* dialog)
{
    const QPointer<BaseDialog> alive = dialog;
    beginToLeave(*dialog);
    co_await seconds(alive ? dialog->closeTime : 0);
    if (alive) m_shown->remove(dialog);
}

void DialogManager::close(BaseDialog& dialog)
{
    emit dialogClosed(&dialog);
    if (dialog.m_leaving || std::find(m_opened.begin(), m_opened.end(), &dialog) == m_opened.end()) return;

    dialog.m_leaving = true;
    if (m_checkQueue && &dialog == m_opened.back())
        while (release(m_opened.size() == 1))
            if (std::find(m_opened.begin(), m_opened.end(), &dialog) == m_opened.end()) return; // it was replaced
    std::erase(m_opened, &dialog);
    rearrange();
    leave(&dialog);
}

bool DialogManager::back()
{
    if (m_keepsBackKey && m_keepsBackKey()) return true;
    if (std::ranges::any_of(m_shown->dialogs(), &BaseDialog::m_leaving)) return true; // not for what lies under it
    if (m_backArea && m_backArea->property("held").toBool()) return QMetaObject::invokeMethod(m_backArea, "back");
    BaseDialog* top = topmost();
    if (!top) return false;
    if (std::ranges::count(m_guests, top))
        m_guest->closeTopDialog();
    else if (m_coming == 0 && top->keyBinded)
        close(*top);
    return true;
}

void DialogManager::drop(BaseDialog& dialog)
{
    std::erase(m_opened, &dialog);
    beginToLeave(dialog);
    m_shown->remove(&dialog);
}

void DialogManager::closeAll()
{
    const bool checkQueue = std::exchange(m_checkQueue, false); // what a closing dialog asks for waits, and goes too
    while (!m_opened.empty())
        drop(*m_opened.front());
    m_queued.clear();
    m_pending.clear();
    m_checkQueue = checkQueue;
    for (BaseDialog* leaving : std::vector(m_shown->dialogs()))
        if (!std::ranges::count(m_guests, leaving)) m_shown->remove(leaving);
    rearrange();
    emit allClosed();
}

void DialogManager::toggleQueueCheck(bool enable)
{
    m_checkQueue = enable;
    if (enable) release(m_opened.empty());
}

bool DialogManager::isBusy() const
{
    return hasAny() || std::any_of(m_busyConditions.begin(), m_busyConditions.end(), [](auto& isBusy) { return isBusy(); });
}

Routine DialogManager::showAfterDialogs(std::function<void()> action)
{
    co_await endOfFrame();
    co_await until([this] { return !hasAny(); });
    co_await seconds(0.2);
    co_await until([this] { return !isBusy(); });
    co_await seconds(0.2);
    action();
}

// ---- dialogs of the other order

void DialogManager::addGuest(BaseDialog& dialog)
{
    m_guests.push_back(&dialog);
    m_shown->add(&dialog);
    rearrange();
}

void DialogManager::guestLeaves(BaseDialog& dialog)
{
    beginToLeave(dialog);
    rearrange();
}

void DialogManager::removeGuest(BaseDialog* dialog, bool isDestroyed)
{
    std::erase(m_guests, dialog);
    m_shown->remove(dialog, isDestroyed);
    rearrange();
}
