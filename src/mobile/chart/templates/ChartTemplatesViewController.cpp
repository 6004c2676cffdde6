#include "mobile/chart/templates/ChartTemplatesViewController.h"

#include "base/LocalizedText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/ports/Ports.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/templates/ChartTemplatesView.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/views/DialogActionGroup.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/CheckedListItemEvent.h"

namespace mobile {

ChartTemplatesViewController::ChartTemplatesViewController(std::string_view viewId)
    : TitledChildViewController(viewId), mStore(TradingApplication::instance().ports().files) {}

ChartTemplatesView& ChartTemplatesViewController::page() const {
    return dynamic_cast<ChartTemplatesView&>(*view());
}

void ChartTemplatesViewController::initialize() {
    using ui::CheckedListItemEvent;
    TitledChildViewController::initialize();
    auto& list = *page().list;
    list.setCheckBySelection(false);
    list.setAllowMultipleSelection(false);
    mListEvents +=
        list.subscribe(CheckedListItemEvent::EVENT_CHECK_CLICK, [this](base::Event&) { updateActions(); });
    mListEvents += list.subscribe(CheckedListItemEvent::EVENT_ITEM_CLICK, [this](CheckedListItemEvent& event) {
        if (!mCompleted) onTemplateChosen(event.item->get("file").toText());
    });
    listTemplates();
}

void ChartTemplatesViewController::finalize() {
    mListEvents.clear();
    mButtonClicks.clear();
    TitledChildViewController::finalize();
}

void ChartTemplatesViewController::complete() {
    if (std::exchange(mCompleted, true)) return;
    const auto keepAlive = shared_from_this();
    back();
    dispatch(base::Event(ui::complete));
}

void ChartTemplatesViewController::showError(std::string_view textId) {
    MobileAlertFactory().error(base::localizedText(textId));
}

void ChartTemplatesViewController::listTemplates() {
    std::vector<base::ItemRef> rows;
    for (const auto& file : mStore.getTemplateFiles()) {
        rows.push_back(std::make_shared<base::Record>(base::Record{
            {"label", ChartTemplateSerializer::getTemplateNameByFile(file)}, {"file", file}, {"checked", false}}));
    }
    page().list->setDataProvider(std::make_shared<base::ObservableList>(std::move(rows)));
    updateActions();
}

// The list is read again, so a file that could not be deleted keeps its row.
void ChartTemplatesViewController::deleteChecked() {
    std::vector<std::string> files;
    for (const auto& row : page().list->dataProvider()->items())
        if (row->get("checked") == base::Value(true)) files.push_back(row->get("file").toText());
    mStore.deleteTemplates(files);
    listTemplates();
}

void ChartTemplatesViewController::updateActions() {
    const auto isChecked = [](const base::ItemRef& row) { return row->get("checked") == base::Value(true); };
    const Action deletion{"deleteButton", config::ViewResourceId::BtnDelete, {}, [this] { deleteChecked(); }};
    const auto shown =
        std::ranges::any_of(page().list->dataProvider()->items(), isChecked) ? std::vector{deletion} : actions();

    std::vector<ui::DialogActionGroup::Item> items;
    for (const auto& action : shown)
        items.push_back({std::string(action.buttonId), std::string(action.textId), std::string(action.styleName)});
    auto& bar = *page().actionGroup;
    bar.setDataProvider(std::move(items));
    bar.setVisible(!shown.empty());

    mButtonClicks.clear();
    for (const auto& action : shown)
        mButtonClicks +=
            bar.getButton(action.buttonId)->subscribe(stage::click, [run = action.run](base::Event&) { run(); });
}

}  // namespace mobile
