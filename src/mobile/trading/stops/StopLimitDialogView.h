// The frame of the pages that edit a stop or a limit: between Cancel and Submit there is Delete.
#pragma once

#include "mobile/trading/PhoneDialogView.h"

namespace mobile::phone {

class StopLimitDialogView : public PhoneDialogView {
protected:
    std::vector<ui::DialogActionGroup::Item> buildActionButtons() const override;

    enum class About { position, entryOrder, netPosition };
    // The fields of such a page: the rate, for positions also the profit at it, and how a stop trails.
    void addFields(std::string_view titleId, bool isStop, About about);
};

}  // namespace mobile::phone
