// Draws one row outside a list, in a list item renderer, and redraws it when it changes.
//
//     auto controller = std::make_shared<OrderDetailsController>(header);
//     controller->setView(view);          // whose styles the texts take
//     controller->setRenderer(renderer);
//     controller->setRow(order);
//     controller->initialize();           // or registered as a sub-controller of the screen
//
// Each kind of row has a subclass, whose `createViewSettings` defines the texts and their styles.
#pragma once

#include "mobile/tables/SingleRowViewController.h"

namespace stage {
class Component;
}
namespace ui {
class DetailedListHeader;
class DetailedListItemRenderer;
}  // namespace ui

namespace mobile {

class DefaultDetailedListSettings;
class RowListHeaderController;

class RowDetailsController : public SingleRowViewController {
public:
    // The column heads above the row, if there are any, get the titles, places and choices that they have in its
    // list.
    explicit RowDetailsController(std::shared_ptr<ui::DetailedListHeader> header = nullptr);
    ~RowDetailsController() override;

    const std::shared_ptr<ui::DetailedListItemRenderer>& renderer() const { return mRenderer; }
    void setRenderer(std::shared_ptr<ui::DetailedListItemRenderer> renderer);
    DefaultDetailedListSettings* settings() const { return mSettings.get(); }  // null before there is a view
    stage::Component* view() const { return mView; }
    void setView(stage::Component& view);
    void setRow(model::RowRef row) override;

    void initialize() override;
    void finalize() override;

protected:
    virtual std::unique_ptr<DefaultDetailedListSettings> createViewSettings(stage::Component& view) = 0;
    virtual std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header);
    void updateContent() override;

private:
    void unbindRenderer();

    const std::shared_ptr<ui::DetailedListHeader> mHeader;
    std::shared_ptr<RowListHeaderController> mHeaderController;
    std::shared_ptr<ui::DetailedListItemRenderer> mRenderer;
    std::unique_ptr<DefaultDetailedListSettings> mSettings;
    stage::Component* mView = nullptr;
};

}  // namespace mobile
