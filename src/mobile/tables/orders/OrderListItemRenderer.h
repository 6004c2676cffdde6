// The row of an order. An order in a contingency group shows the group's mark; in a list, lines join it to its
// neighbours of the same group.
#pragma once

#include "mobile/tables/TradingListItemRenderer.h"

namespace mobile {

class OrderListItemRenderer final : public TradingListItemRenderer {
public:
    OrderListItemRenderer();

    bool hasGroupVisual() const { return mConnectors->visible(); }  // whether it shows a group mark
    void update() override;

protected:
    void createChildren() override;
    void renderBackground(double width, double height) override;

private:
    struct Images;
    const Images& images();
    void renderGroup(ui::StyleableTextLabel& label, double width, double height);
    void renderConnectors(double x, double height);

    const std::shared_ptr<stage::DisplayObject> mConnectors;  // above all labels
};

}  // namespace mobile
