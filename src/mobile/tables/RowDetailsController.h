// Draws one row outside a list, in a list item renderer, and redraws it when it changes.
//
//     controller->setView(view);          // whose styles the texts take
//     controller->setRenderer(renderer);
//     controller->setRow(position);
//     controller->initialize();           // or registered as a sub-controller of the screen
//
// Each kind of row has a subclass, whose `createViewSettings` defines the texts and their styles.
#pragma once

#include "mobile/tables/SingleRowViewController.h"

namespace stage {
class Component;
}
namespace ui {
class DetailedListItemRenderer;
class IDetailedListSettings;
}  // namespace ui

namespace mobile {

class RowDetailsController : public SingleRowViewController {
public:
    RowDetailsController();
    ~RowDetailsController() override;

    const std::shared_ptr<ui::DetailedListItemRenderer>& renderer() const { return mRenderer; }
    void setRenderer(std::shared_ptr<ui::DetailedListItemRenderer> renderer);
    ui::IDetailedListSettings* settings() const { return mSettings.get(); }  // null before there is a view
    stage::Component* view() const { return mView; }
    void setView(stage::Component& view);
    void setRow(model::RowRef row) override;

    void initialize() override;
    void finalize() override;

protected:
    virtual std::unique_ptr<ui::IDetailedListSettings> createViewSettings(stage::Component& view) = 0;
    void updateContent() override;

private:
    void unbindRenderer();

    std::shared_ptr<ui::DetailedListItemRenderer> mRenderer;
    std::unique_ptr<ui::IDetailedListSettings> mSettings;
    stage::Component* mView = nullptr;
};

}  // namespace mobile
