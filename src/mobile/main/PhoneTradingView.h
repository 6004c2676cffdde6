// A tab of the main screen that shows a table: a list, and a text in its middle while it is empty.
#pragma once

#include "mobile/pages/TradingViewBase.h"
#include "ui/lists/DetailedList.h"

namespace stage {
class Label;
}

namespace mobile {

class PhoneTradingView final : public TradingViewBase {
public:
    PhoneTradingView();

    const std::shared_ptr<ui::DetailedList> detailedList;

    std::string text() const;
    void setText(std::string text);

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    std::shared_ptr<stage::Label> mEmptyLabel;  // made for the first text
};

}  // namespace mobile
