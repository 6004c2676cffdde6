// A collection seen as a list of labelled items. It does not notify anybody of changes.
#pragma once

#include <optional>
#include <string>

namespace chart {

template <class Data>
class ListAdapter {
public:
    struct Item {
        std::string label;
        Data data;
    };

    virtual ~ListAdapter() = default;

    virtual int length() const = 0;
    virtual std::optional<Item> getItemAt(int index) const = 0;  // none outside the list
};

}  // namespace chart
