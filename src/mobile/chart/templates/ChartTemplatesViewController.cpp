#include "mobile/chart/templates/ChartTemplatesViewController.h"

#include "base/LocalizedText.h"
#include "base/ports/Ports.h"
#include "mobile/chart/templates/TemplateListController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TypedText.h"
#include "stage/controls/Button.h"
#include "stage/navigation/View.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/CheckedListItemEvent.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

ChartTemplatesViewController::ChartTemplatesViewController(std::string_view viewId, bool showArrows)
    : EditableListViewControllerBase(viewId), mStore(ports().files), mShowArrows(showArrows) {}

std::shared_ptr<ui::EditableListController> ChartTemplatesViewController::createListController() {
    return mTemplates =
               std::make_shared<TemplateListController>(*get<ui::CheckedList>("list"), mStore, mShowArrows);
}

void ChartTemplatesViewController::initialize() {
    EditableListViewControllerBase::initialize();
    mClosing = false;
    mSubscriptions += view()->subscribe(ui::EditModeEvent::EDIT_ITEM, [this](base::Event&) {
        if (const auto file = mTemplates->selectedTemplate(); file && !mClosing) onTemplateChosen(*file);
    });
    mSubscriptions +=
        view()->subscribe(ui::CheckedListItemEvent::EVENT_CHECK_CLICK, [this](base::Event&) { updateButtons(); });
    mSubscriptions += view()->subscribe(stage::backKey, [this](base::Event& event) {
        event.preventDefault();
        TypedText::leave(*view(), [this] { close(); });
    });
    onButton("backButton", [this] { close(); });
    onButton("cancelButton", [this] { close(); });
    onButton("deleteButton", [this] {
        mTemplates->removeSelected();
        updateButtons();
    });
    updateButtons();
}

void ChartTemplatesViewController::finalize() {
    mSubscriptions.clear();
    mTemplates.reset();
    EditableListViewControllerBase::finalize();
}

void ChartTemplatesViewController::onButton(std::string_view id, std::function<void()> action) {
    auto* button = get<stage::Button>(id);
    if (!button) return;
    mSubscriptions += button->subscribe(stage::click, [this, action = std::move(action)](base::Event&) {
        if (!mClosing) action();
    });
}

void ChartTemplatesViewController::updateButtons() {
    const auto show = [this](std::string_view id, bool shown) {
        if (auto* member = get<stage::Component>(id)) {
            member->setVisible(shown);
            member->setIncludeInLayout(shown);
        }
    };
    show("deleteButton", hasCheckedItems());
    show("deleteBar", hasCheckedItems());
    show("saveButton", !hasCheckedItems());
}

void ChartTemplatesViewController::close() {
    if (!std::exchange(mClosing, true)) popView(viewFactory().popPageTransition());
}

void ChartTemplatesViewController::complete() {
    const auto keepAlive = shared_from_this();
    close();
    dispatch(base::Event(ui::complete));
}

void ChartTemplatesViewController::showError(std::string_view textId) {
    MobileAlertFactory().error(base::localizedText(textId));
}

}  // namespace mobile
