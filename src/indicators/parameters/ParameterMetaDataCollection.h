// The parameters of an indicator or a strategy, in the order of their declaration.
#pragma once

#include <string_view>
#include <vector>

#include "indicators/parameters/ParameterMetaData.h"
#include "indicators/parameters/ParameterValueCollection.h"

namespace indicators {

class ParameterMetaDataCollection {
public:
    int getLength() const { return static_cast<int>(mParameters.size()); }
    const ParameterMetaData& getParameterMetaData(int index) const { return mParameters.at(index); }

    // The first parameter with that id, or null. `addParameterMetaData` invalidates the pointer.
    const ParameterMetaData* findParameter(std::string_view id) const;
    ParameterMetaData* findParameter(std::string_view id);

    ParameterMetaData& addParameterMetaData(ParameterMetaData parameter) {
        return mParameters.emplace_back(std::move(parameter));
    }

    ParameterValueCollection getValues() const;  // the defaults
    // One value per parameter, each the `usableValue` of the stored one.
    ParameterValueCollection usableValues(const ParameterValueCollection& stored) const;

    auto begin() const { return mParameters.begin(); }
    auto end() const { return mParameters.end(); }

private:
    std::vector<ParameterMetaData> mParameters;
};

}  // namespace indicators
