#pragma once

#include "dialog_manager.h"
#include "studio_dialog.h"

/** How a dialog of the studio's library comes in while another of that library is open. */
enum class DialogShowMode {
    OnTop,
    ReplaceCurrent, ///< the topmost one closes beneath it
    Queue, ///< it waits until none is open
    ShowAfterAll, ///< the same, after those of the queue
};

struct StudioShowOption {
    DialogShowMode showMode = DialogShowMode::OnTop;
    int priority = 0; ///< among those that wait; the larger comes first
};

/**
 * The second order of dialogs, in board, coinshop, freegames, goldenticket and pages: one moves at a time, and those that
 * wait have priorities. A new dialog is a `BaseDialog`.
 *
 *     co_await the<StudioDialogManager>().showDialog<PrizeDialog>({}, [=](PrizeDialog& dialog) { dialog.prize = prize; });
 *
 * It orders only its own dialogs. The layer, the back key, `closeAll` and the answer to whether anything is open are the
 * `DialogManager`'s, for both.
 */
class StudioDialogManager : public Component, private DialogManager::Guest {
    Q_OBJECT

public:
    explicit StudioDialogManager(Game& game);

    /** `fill` runs just before the dialog comes in. The outcome comes when it is gone; none if it never came. */
    template <class T> Outcome<bool> showDialog(StudioShowOption option = {}, std::function<void(T&)> fill = {})
    {
        return request(option, [this, fill]() -> StudioDialog& {
            auto made = std::make_unique<T>();
            made->setParent(this);
            return game().add(std::move(made), fill);
        });
    }

    void close(StudioDialog& dialog);
    void closeTopDialog() override;
    void closeAllDialogs(bool skipAnimation, bool clearPendingDialogs);

    bool isIdle() const;
    bool isShowingAnyDialog() const override; ///< those that wait count
    /** The open dialog that is exactly a T, or null. */
    template <class T> T* showing() const
    {
        for (const auto& tracker : m_open)
            if (StudioDialog* dialog = tracker->dialog; dialog && typeid(*dialog) == typeid(T))
                return static_cast<T*>(dialog);
        return nullptr;
    }

signals:
    void allDialogsClosed();

private:
    /** One showing of one dialog. */
    struct Tracker {
        StudioShowOption option;
        std::function<StudioDialog&()> prepare;
        Promise<bool> gone {};
        StudioDialog* dialog = nullptr;
        Routine sequence {};
        bool closing = false;
        bool holdsUp = false; ///< it comes in, or has asked to close: further requests are pending meanwhile
    };
    using Trackers = std::vector<std::shared_ptr<Tracker>>;

    Outcome<bool> request(StudioShowOption option, std::function<StudioDialog&()> prepare);
    void startProcess(std::shared_ptr<Tracker> tracker);
    bool startFirstOf(Trackers& line);
    Routine comeIn(std::shared_ptr<Tracker> tracker);
    void startClose(std::shared_ptr<Tracker> tracker, bool skipAnimation);
    Routine leave(std::shared_ptr<Tracker> tracker);
    void completeClose(std::shared_ptr<Tracker> tracker);

    DialogManager& m_layer;
    Trackers m_open; ///< from the bottom to the top, with those that are closing
    Trackers m_pending, m_queued, m_afterAll;
};
