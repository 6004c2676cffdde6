/*
 * Builds a record in one pass: the map remembers each name's index, so a repeated name overwrites
 * the value at its first position.
 */
#include "base/Record.h"

#include <unordered_map>

namespace base {

Record::Record(std::vector<Field> fields) {
    std::unordered_map<std::string, std::size_t> places;
    for (auto& field : fields) {
        const auto [known, isNew] = places.try_emplace(field.first, mFields.size());
        if (isNew)
            mFields.push_back(std::move(field));
        else
            mFields[known->second].second = std::move(field.second);
    }
}

}  // namespace base
