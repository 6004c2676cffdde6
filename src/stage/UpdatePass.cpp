#include "stage/UpdatePass.h"

#include <algorithm>

#include "stage/Stage.h"

namespace stage {

namespace {
std::vector<const Component*> runningComponents;  // those in the middle of a step, the innermost last

struct RunningStep {
    RunningStep(const Component& component, std::uint8_t& running, std::uint8_t step)
        : running(running), before(std::exchange(running, step)) {
        runningComponents.push_back(&component);
    }
    ~RunningStep() {
        runningComponents.pop_back();
        running = before;
    }
    std::uint8_t& running;
    std::uint8_t before;
};
}  // namespace

// By index and with a hold on each: steps may add and remove children.
template <void (*visit)(DisplayObject&)>
void UpdatePass::visitChildren(DisplayObject& node, std::uint8_t step) {
    for (std::size_t i = 0; i < node.mChildren.size(); ++i) {
        if (!(node.mChildren[i]->mSteps & step)) continue;
        auto child = node.mChildren[i];
        visit(*child);
    }
}

// What is still marked afterwards waits for the next pass.
void UpdatePass::settle(DisplayObject& node, std::uint8_t step) {
    auto* component = node.asComponent();
    const bool left = (component && (component->mMarks & step)) ||
                      std::ranges::any_of(node.mChildren, [&](auto& child) { return (child->mSteps & step) != 0; });
    if (!left) node.mSteps &= static_cast<std::uint8_t>(~step);
}

void UpdatePass::commitOne(Component& component) {
    if (!(component.mMarks & Component::propertiesStep)) return;
    component.mMarks &= static_cast<std::uint8_t>(~Component::propertiesStep);
    RunningStep running(component, component.mRunning, Component::propertiesStep);
    component.commitProperties();
}

void UpdatePass::commitTree(DisplayObject& node) {
    if (auto* component = node.asComponent()) commitOne(*component);
    visitChildren<commitTree>(node, Component::propertiesStep);
    settle(node, Component::propertiesStep);
}

void UpdatePass::measureOne(Component& component) {
    if (!(component.mMarks & Component::sizeStep)) return;
    component.mMarks &= static_cast<std::uint8_t>(~Component::sizeStep);
    const Size before{component.preferredWidth(), component.preferredHeight()};
    {
        RunningStep running(component, component.mRunning, Component::sizeStep);
        component.measure();
    }
    if (before == Size{component.preferredWidth(), component.preferredHeight()}) return;
    if (!component.mSized) component.mark(Component::displayStep);
    component.invalidateParent();
}

void UpdatePass::measureTree(DisplayObject& node) {
    visitChildren<measureTree>(node, Component::sizeStep);
    if (auto* component = node.asComponent()) measureOne(*component);
    settle(node, Component::sizeStep);
}

void UpdatePass::layOutOne(Component& component) {
    component.takePreferredSize();
    if (!(component.mMarks & Component::displayStep)) return;
    component.mMarks &= static_cast<std::uint8_t>(~Component::displayStep);
    {
        RunningStep running(component, component.mRunning, Component::displayStep);
        component.updateDisplayList(component.width(), component.height());
    }
    if (component.mComplete || !component.stage()) return;
    component.mComplete = true;
    component.stage()->laidOutFirst(component);
}

void UpdatePass::layOutTree(DisplayObject& node) {
    if (auto* component = node.asComponent()) layOutOne(*component);
    visitChildren<layOutTree>(node, Component::displayStep);
    settle(node, Component::displayStep);
}

void UpdatePass::run(DisplayObject& root) {
    if (root.mSteps & Component::propertiesStep) commitTree(root);
    if (root.mSteps & Component::sizeStep) measureTree(root);
    if (root.mSteps & Component::displayStep) layOutTree(root);
}

bool UpdatePass::isRunningIn(const Component& component) {
    return std::ranges::any_of(runningComponents, [&](auto* each) { return each->isIn(component); });
}

void UpdatePass::validate(Component& component) {
    if (isRunningIn(component)) return;
    const auto keepAlive = component.shared_from_this();
    component.takePreferredSize();
    constexpr int enough = 20;  // two components that resize each other never come to rest
    for (int round = 0; round < enough && component.mSteps && component.stage(); ++round) run(component);
}

void UpdatePass::measure(Component& component) {
    if (isRunningIn(component)) return;
    if (component.mSteps & Component::propertiesStep) commitTree(component);
    if (component.mSteps & Component::sizeStep) measureTree(component);
}

void UpdatePass::commit(Component& component) {
    if (component.mRunning == 0) commitOne(component);
}

}  // namespace stage
