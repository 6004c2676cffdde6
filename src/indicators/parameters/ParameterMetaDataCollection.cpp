/*
 * Looks parameters up by id and turns a list of stored values into a complete one, with one value
 * for each declared parameter.
 */
#include "indicators/parameters/ParameterMetaDataCollection.h"

#include <algorithm>
#include <utility>

namespace indicators {

const ParameterMetaData* ParameterMetaDataCollection::findParameter(std::string_view id) const {
    const auto found = std::ranges::find(mParameters, id, &ParameterMetaData::getID);
    return found == mParameters.end() ? nullptr : &*found;
}

ParameterMetaData* ParameterMetaDataCollection::findParameter(std::string_view id) {
    return const_cast<ParameterMetaData*>(std::as_const(*this).findParameter(id));
}

ParameterValueCollection ParameterMetaDataCollection::getValues() const { return usableValues({}); }

// Walks the declarations, not the stored list, so a stored value with an undeclared id is dropped
// and a missing one reaches `usableValue` as null.
ParameterValueCollection ParameterMetaDataCollection::usableValues(const ParameterValueCollection& stored) const {
    ParameterValueCollection values;
    for (const auto& parameter : mParameters)
        values.addValue(parameter.usableValue(stored.findValue(parameter.getID())));
    return values;
}

}  // namespace indicators
