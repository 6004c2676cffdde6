// A row of the calendar filter; that of a currency has its flag before the label.
#pragma once

#include "ui/lists/CheckedListItemRenderer.h"

namespace mobile {

class CalendarFilterItemRenderer final : public ui::CheckedListItemRenderer {
public:
    CalendarFilterItemRenderer();

protected:
    bool showSelection() const override { return false; }
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    const std::shared_ptr<stage::Bitmap> mCurrencyFlag;
};

}  // namespace mobile
