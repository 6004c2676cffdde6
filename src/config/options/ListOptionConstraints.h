// The choices of a list option, in the order in which the settings offer them.
#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "config/options/IOptionConstraints.h"

namespace config {

class ListOptionConstraints final : public IOptionConstraints {
public:
    void addValue(std::string label, std::string data, std::string resourceId) {
        mValues.push_back({std::move(label), std::move(data), std::move(resourceId), {}});
    }

    std::size_t valueCount() const { return mValues.size(); }
    const std::string& getValueLabel(std::size_t i) const { return mValues.at(i).label; }
    const std::string& getValueData(std::size_t i) const { return mValues.at(i).data; }
    const std::string& getValueResourceId(std::size_t i) const { return mValues.at(i).resourceId; }

    // What fills the placeholders of a choice's text, known only after a login: a currency, a refresh rate.
    const std::vector<std::string>& getValueLabelParams(std::size_t i) const { return mValues.at(i).labelParams; }
    void setValueLabelParams(std::size_t i, std::vector<std::string> params) {
        mValues.at(i).labelParams = std::move(params);
    }

    // Whether it is one of the choices.
    bool validateValue(const base::Value& value) const override;

private:
    struct Entry {
        std::string label;
        std::string data;
        std::string resourceId;
        std::vector<std::string> labelParams;
    };

    std::vector<Entry> mValues;
};

}  // namespace config
