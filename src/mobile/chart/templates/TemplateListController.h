// The list of saved templates. A tap on a row's check mark marks it for deletion.
#pragma once

#include <optional>
#include <string>

#include "ui/lists/EditableListController.h"

namespace mobile {

class ChartTemplateSerializer;

class TemplateListController final : public ui::EditableListController {
public:
    // The store must outlive it.
    TemplateListController(ui::CheckedList& list, ChartTemplateSerializer& store, bool showArrows)
        : EditableListController(list), mStore(store), mShowArrows(showArrows) {}

    void initialize() override;

    std::optional<std::string> selectedTemplate() const;  // its file
    void removeSelected();                                // the ticked rows; one whose file remains stays listed

private:
    void setupListControl() override;
    void rebuild();

    ChartTemplateSerializer& mStore;
    const bool mShowArrows;
};

}  // namespace mobile
