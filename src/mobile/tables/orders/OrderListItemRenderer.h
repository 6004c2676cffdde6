// The row of an order. One that hangs together with others bears the mark of their group; in a list lines join it
// to its neighbours of the same group.
#pragma once

#include "mobile/tables/TradingListItemRenderer.h"

namespace mobile {

class OrderListItemRenderer final : public TradingListItemRenderer {
public:
    OrderListItemRenderer();

    bool hasGroupVisual() const { return mConnectors->visible(); }  // whether it bears such a mark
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
