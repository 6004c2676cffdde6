// A row of the list of accounts. It draws its background, separators and mark itself, and works only with an
// AccountPopupItemLayout.
#pragma once

#include <memory>
#include <string_view>

#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {

class AccountBarListRenderer final : public ui::DetailedListItemRenderer {
public:
    AccountBarListRenderer() { addStyleType("AccountBarListRenderer"); }

protected:
    std::shared_ptr<stage::Bitmap> createBackgroundImage() override { return nullptr; }
    void renderBackground(double width, double height) override;

private:
    void fill(std::string_view colourStyle, stage::Rect area);
    bool isLastRow() const;
};

}  // namespace mobile
