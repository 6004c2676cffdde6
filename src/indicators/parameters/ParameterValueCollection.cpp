/*
 * Finds values by id in a linear scan and joins their texts into one.
 */
#include "indicators/parameters/ParameterValueCollection.h"

#include <algorithm>
#include <utility>

namespace indicators {

const ParameterValue* ParameterValueCollection::findValue(std::string_view id) const {
    const auto found = std::ranges::find(mValues, id, &ParameterValue::getID);
    return found == mValues.end() ? nullptr : &*found;
}

ParameterValue* ParameterValueCollection::findValue(std::string_view id) {
    return const_cast<ParameterValue*>(std::as_const(*this).findValue(id));
}

std::string ParameterValueCollection::toString() const {
    std::string text;
    // The address tells the first element from the others, so no comma leads the text, and an
    // empty list gives an empty text.
    for (const auto& value : mValues) text += (&value == mValues.data() ? "" : ",") + value.toString();
    return text;
}

}  // namespace indicators
