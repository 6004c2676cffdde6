// One step of a wizard, as its PagerControl shows it.
#pragma once

#include <string>

#include "base/Item.h"

namespace ui {

class PagerControlItemData final : public base::Item {
public:
    enum State { EMPTY, ACTIVE, INCOMPLETE, COMPLETE };

    explicit PagerControlItemData(std::string label = {}, State state = EMPTY)
        : label(std::move(label)), state(state) {}

    std::string label;
    State state;

    bool has(std::string_view name) const override { return name == "label"; }
    base::Value get(std::string_view name) const override { return has(name) ? base::Value(label) : base::Value(); }
    void set(std::string_view, base::Value) override {}
};

}  // namespace ui
