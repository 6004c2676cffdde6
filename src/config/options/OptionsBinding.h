// Writes options into an object when they change, and notifies its own listeners after each write.
//
//     mBinding.bind(OptionId::ChartAscColor, [this](const base::Value& color) { mColor = color.toInt(); });
//     mRepaint = mBinding.subscribe(OptionsBinding::change, [this](auto&) { repaint(); });
//
// Binding does not write the current values: the caller sets the initial ones.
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
    void release() { mListening.end(); }  // stops writing

private:
    void onOptionChanged(const OptionChangeEvent& event);

    std::vector<std::pair<std::string, Property>> mBindings;
    base::Subscription mListening;
};

}  // namespace config
