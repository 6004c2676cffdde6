// The button with which every page and dialog page is left.
#pragma once

#include <memory>

namespace ui {
class FXButton;
}

namespace mobile {

std::shared_ptr<ui::FXButton> makeBackButton();

}  // namespace mobile
