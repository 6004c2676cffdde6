// One option on its page: name, editor and description. The editor's id is the option's name.
#pragma once

#include "mobile/settings/options/OptionEditor.h"
#include "stage/Group.h"

namespace mobile {

class OptionEditControl final : public stage::Group {
public:
    // The option must outlive this object. Its description may name the currency, which is empty without a session.
    OptionEditControl(const config::OptionDescriptor& option, const std::string& accountCurrency);

    void applyValue();  // writes what the editor holds to the option
    void resetValue();  // writes the default to the option, and shows it

private:
    const config::OptionDescriptor& mOption;
    const std::unique_ptr<OptionEditor> mEditor;
};

}  // namespace mobile
