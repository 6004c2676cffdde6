// The bars beneath the percentages of an account's row.
#pragma once

namespace ui {
class ProgressBar;
}

namespace mobile {

class IAccountListItemRenderer {
public:
    virtual ~IAccountListItemRenderer() = default;

    virtual ui::ProgressBar* marginBar() const = 0;
    virtual ui::ProgressBar* maintenanceMarginBar() const = 0;  // null where accounts have no such margin
};

}  // namespace mobile
