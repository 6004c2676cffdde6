// Writes options into an object as they change, and tells its own listeners after each.
//
//     mBinding.bind(OptionId::ChartAscColor, [this](const base::Value& color) { mColor = color.toInt(); });
//     mRepaint = mBinding.subscribe(OptionsBinding::change, [this](auto&) { repaint(); });
//
// Binding writes nothing yet: the first values are set by whoever binds.
#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Value.h"

namespace config {

class OptionChangeEvent;

class OptionsBinding final : public base::EventDispatcher {
public:
    using Property = std::function<void(const base::Value&)>;

    static constexpr base::EventType<base::Event> change{"change"};

    OptionsBinding();

    void bind(std::string_view option, Property property) { mBindings.emplace_back(option, std::move(property)); }
    void release() { mListening.end(); }  // nothing is written any more

private:
    void onOptionChanged(const OptionChangeEvent& event);

    std::vector<std::pair<std::string, Property>> mBindings;
    base::Subscription mListening;
};

}  // namespace config
