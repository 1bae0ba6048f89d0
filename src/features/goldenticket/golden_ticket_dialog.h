#pragma once

#include "kit/studio_dialog.h"

/** Tells what the golden ticket is good for and counts down its time. It closes when the ticket is no longer valid. */
class GoldenTicketDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT

public:
    GoldenTicketDialog();

protected:
    void update(double delta) override;
};
