#include "config/options/OptionsBinding.h"

#include "config/options/Options.h"

namespace config {

OptionsBinding::OptionsBinding()
    : mListening(Options::addOptionChangedListener([this](OptionChangeEvent& event) { onOptionChanged(event); })) {}

void OptionsBinding::onOptionChanged(const OptionChangeEvent& event) {
    for (std::size_t i = 0; i < mBindings.size(); ++i) {
        if (mBindings[i].first != event.optionId()) continue;
        mBindings[i].second(Options::getValue(event.optionId()));
        dispatch(base::Event(change));
    }
}

}  // namespace config
