// A vector of shared objects that can be emptied one by one, from the front or the back, at a cost in proportion to
// its length: an element that leaves at the front doesn't move the others at once.
#pragma once

#include <cstddef>
#include <memory>
#include <stdexcept>
#include <utility>
#include <vector>

namespace base {

template <class T>
class DrainableVector {
public:
    using Element = std::shared_ptr<T>;

    DrainableVector() = default;
    explicit DrainableVector(std::vector<Element> elements) : mElements(std::move(elements)) {}

    std::size_t size() const { return mElements.size() - mGap; }
    bool empty() const { return size() == 0; }
    const Element& at(std::size_t index) const {
        if (index >= size()) throw std::out_of_range("DrainableVector");
        return mElements[mGap + index];
    }

    // For all other uses. A reference to it must not be used after `take`.
    const std::vector<Element>& all() const {
        closeGap();
        return mElements;
    }
    std::vector<Element>& all() {
        closeGap();
        return mElements;
    }

    // -1 if it is missing. The search begins at both ends, where long lists mostly change.
    std::ptrdiff_t indexOf(const T* element) const {
        for (std::size_t first = mGap, last = mElements.size(); first < last; ++first) {
            if (mElements[first].get() == element) return static_cast<std::ptrdiff_t>(first - mGap);
            if (mElements[--last].get() == element) return static_cast<std::ptrdiff_t>(last - mGap);
        }
        return -1;
    }

    Element take(std::size_t index) {
        Element taken = std::move(mElements.at(mGap + index));
        if (index > 0)
            mElements.erase(mElements.begin() + static_cast<std::ptrdiff_t>(mGap + index));
        else if (++mGap > mElements.size() / 2)
            closeGap();
        return taken;
    }

private:
    void closeGap() const {
        if (mGap > 0) mElements.erase(mElements.begin(), mElements.begin() + static_cast<std::ptrdiff_t>(mGap));
        mGap = 0;
    }

    mutable std::vector<Element> mElements;
    mutable std::size_t mGap = 0;  // the places at the front whose elements were taken
};

}  // namespace base
