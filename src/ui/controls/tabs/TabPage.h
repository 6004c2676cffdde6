// What a tab shows, as values for the fields of its item:
//
//     tab->set("viewClass", tabValue(stage::viewClass<RatesView>()));
//     tab->set("controller", tabValue(stage::ViewData(controller)));
#pragma once

#include "base/Value.h"
#include "stage/navigation/ViewClass.h"

namespace ui {

template <class T>
struct TabValue final : base::Object {
    explicit TabValue(T value) : value(std::move(value)) {}
    T value;
};

template <class T>
base::Value tabValue(T value) {
    return std::make_shared<TabValue<T>>(std::move(value));
}

// Empty where the field holds something else.
template <class T>
T tabValueOf(const base::Value& value) {
    const auto held = value.object<TabValue<T>>();
    return held ? held->value : T();
}

}  // namespace ui
