// The drop button of a combo box of offers. Below the symbol it shows the time of the offer's last price.
#pragma once

#include "mobile/tables/rates/RateListLabelFormatter.h"
#include "stage/text/Label.h"
#include "ui/controls/pickers/ComboBoxDropButton.h"

namespace mobile {

class CurrencyComboDropButton final : public ui::ComboBoxDropButton {
public:
    void setData(base::ItemRef offer) override;

protected:
    void partAdded(const stage::SkinPartBase& part) override;

private:
    void updateMessage();

    stage::SkinPart<stage::Label> mMessageDisplay{*this, "messageDisplay", stage::Optional};
    RateListLabelFormatter mFormatter;
};

}  // namespace mobile
