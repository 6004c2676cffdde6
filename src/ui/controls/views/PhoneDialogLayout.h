// Lays out a dialog page by the ids of its parts: "header" and "renderer" at the top if there are any, "content"
// down to the bottom, and over its lowest part the "actionGroup". The content leaves room for it beneath its last
// field.
#pragma once

#include <string_view>

#include "stage/Layout.h"

namespace stage {
class Component;
}

namespace ui {

class PhoneDialogLayout : public stage::Layout {
public:
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    stage::Component* part(std::string_view id) const;
};

}  // namespace ui
