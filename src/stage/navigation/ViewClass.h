// What a navigator keeps of a page: the class of its view and its data. The view itself is made when it is shown.
#pragma once

#include <memory>

#include "base/EventDispatcher.h"

namespace stage {

class View;

using ViewClass = std::shared_ptr<View> (*)();
using ViewData = std::shared_ptr<base::EventDispatcher>;  // usually the page's controller

template <class V>
std::shared_ptr<View> makeView() {
    return std::make_shared<V>();
}

// navigator.push(viewClass<SettingsView>(), controller);
template <class V>
constexpr ViewClass viewClass() {
    return &makeView<V>;
}

}  // namespace stage
