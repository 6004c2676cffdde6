// The page of the News tab, on phones too: a selector and a search box above one list.
#pragma once

#include "mobile/pages/TradingViewBase.h"
#include "stage/controls/CalloutButton.h"
#include "stage/text/TextInput.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

class TabletNewsView final : public TradingViewBase {
public:
    TabletNewsView();

    void setShowFilter(bool show);

    const std::shared_ptr<ui::FXComboBox> feedCombo;
    const std::shared_ptr<stage::TextInput> searchInput;
    const std::shared_ptr<stage::CalloutButton> filterButton;  // without a callout on the phone
    const std::shared_ptr<ui::DetailedList> detailedList;

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    std::shared_ptr<stage::Component> mRule;  // under the top row
};

}  // namespace mobile
