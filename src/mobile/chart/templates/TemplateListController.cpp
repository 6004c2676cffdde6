/*
 * Shows the store's template files as rows and deletes the checked ones. Each row carries its file
 * beside the displayed name; choosing and deleting go by the file, and the name is only for show.
 */
#include "mobile/chart/templates/TemplateListController.h"

#include "base/Record.h"
#include "mobile/chart/templates/ChartTemplateSerializer.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

void TemplateListController::initialize() {
    EditableListController::initialize();
    rebuild();
}

void TemplateListController::setupListControl() {
    EditableListController::setupListControl();
    // Selecting a row means choosing that template, so it must not also tick it for deletion.
    list().setCheckBySelection(false);
    list().setShowCheckMark(true);
    list().setShowFlag(false);
    list().setShowNavigation(mShowArrows);
}

void TemplateListController::rebuild() {
    // A fresh list replaces the old one, so earlier ticks are lost.
    auto rows = std::make_shared<base::ObservableList>();
    for (const auto& file : mStore.getTemplateFiles()) {
        rows->add(std::make_shared<base::Record>(
            base::Record{{"displayName", ChartTemplateSerializer::getTemplateNameByFile(file)},
                         {"file", file},
                         {"checked", false}}));
    }
    list().setDataProvider(std::move(rows));
}

std::optional<std::string> TemplateListController::selectedTemplate() const {
    const auto row = list().selectedItem();
    return row ? std::optional(row->get("file").toText()) : std::nullopt;
}

// The files are read from the rows that the list has just given up, and rebuild() then takes the
// store's word for what is left.
void TemplateListController::removeSelected() {
    std::vector<std::string> files;
    for (const auto& row : removeCheckedItems()) files.push_back(row->get("file").toText());
    mStore.deleteTemplates(files);
    rebuild();
}

}  // namespace mobile
