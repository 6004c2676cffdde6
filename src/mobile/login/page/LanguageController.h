// Offers the available languages and switches to the one that the trader picks.
#pragma once

#include <memory>

#include "mobile/shell/ApplicationAccess.h"
#include "ui/contracts/BaseController.h"

namespace ui {
class IFXComboBox;
}

namespace mobile {

class LanguageController final : public ui::BaseController, private ApplicationAccess {
public:
    explicit LanguageController(std::shared_ptr<ui::IFXComboBox> list) : mList(std::move(list)) {}

    void initialize() override;
    void finalize() override;

private:
    void fillList();
    void updateLanguage();

    const std::shared_ptr<ui::IFXComboBox> mList;
    base::Subscription mChoice, mUpdate;
};

}  // namespace mobile
