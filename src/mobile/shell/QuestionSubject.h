// What a question is about: a page or popup, a row of a table, or both. Once one of them has gone, the question is
// pointless and closes.
#pragma once

#include <functional>

#include "base/Subscription.h"
#include "model/rows/Row.h"

namespace stage {
class Component;
}

namespace mobile {

struct QuestionSubject {
    stage::Component* page = nullptr;
    model::RowRef row = {};

    // Calls the function once, when the page has left the screen or the row its table.
    [[nodiscard]] base::Subscription whenGone(std::function<void()> react) const;
};

}  // namespace mobile
