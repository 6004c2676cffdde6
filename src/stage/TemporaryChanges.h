// Records temporary property changes. `undo` restores the earlier values, the latest change first.
//
//     changes.set(*bar, &Component::includeInLayout, &Component::setIncludeInLayout, false);
#pragma once

#include <functional>
#include <utility>
#include <vector>

namespace stage {

class TemporaryChanges {
public:
    template <class Object, class Getter, class Setter, class Value>
    void set(Object& object, Getter get, Setter set, Value value) {
        remember(object, get, set);
        (object.*set)(std::move(value));
    }
    // Records the current value before an animation changes it.
    template <class Object, class Getter, class Setter>
    void remember(Object& object, Getter get, Setter set) {
        // Not kept alive: what is changed may hold, in the end, these changes.
        onUndo([changed = object.weak_from_this(), &object, set, before = (object.*get)()] {
            if (const auto alive = changed.lock()) (object.*set)(before);
        });
    }
    void onUndo(std::function<void()> step) { mSteps.push_back(std::move(step)); }

    void undo() {
        auto steps = std::exchange(mSteps, {});
        while (!steps.empty()) {
            steps.back()();
            steps.pop_back();
        }
    }

private:
    std::vector<std::function<void()>> mSteps;
};

}  // namespace stage
