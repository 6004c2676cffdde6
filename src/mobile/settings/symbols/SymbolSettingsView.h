// The view of SymbolSettingsViewController: a search box, the list, and a button that hides unsubscribed symbols.
#pragma once

#include "mobile/settings/options/ResettablePageView.h"
#include "stage/controls/List.h"
#include "stage/text/Label.h"
#include "ui/controls/FXEditBox.h"

namespace mobile {

class SymbolSettingsView final : public ResettablePageView {
public:
    SymbolSettingsView();

    void showNothingFound(bool show);  // in place of the list

    const std::shared_ptr<ui::FXEditBox> searchInput = stage::make<ui::FXEditBox>();
    const std::shared_ptr<stage::List> listSymbols = stage::make<stage::List>();
    const std::shared_ptr<ui::FXButton> filterButton = stage::make<ui::FXButton>("filterButton", "");

private:
    const std::shared_ptr<stage::Label> mNothingFound = stage::make<stage::Label>();
};

}  // namespace mobile
