/*
 * Keeps the sizes, styles and pending update steps of a component and passes changes on to whom
 * they concern. Size and style changes go through `mark`, which notes the steps here and sends
 * them up the tree; a change that affects the layout also marks the nearest component above.
 * `initializeTree` creates the children once, at the first display. Style reads go through a cache
 * that is emptied when a style changes or the component comes to a display.
 */
#include "stage/Component.h"

#include <algorithm>
#include <array>

#include "stage/Events.h"
#include "stage/Stage.h"
#include "stage/UpdatePass.h"

namespace stage {

Component::Component() { mSteps = allSteps; }
Component::~Component() = default;

void Component::setEnabled(bool enabled) { mEnabled = enabled; }

void Component::setIncludeInLayout(bool include) {
    if (mIncludeInLayout == include) return;
    // `invalidateParent` does nothing for a component outside the layout, so the flag must be true
    // during the call, whether it is being switched on or off.
    mIncludeInLayout = true;  // the parent is notified of both changes
    invalidateParent();
    mIncludeInLayout = include;
}

// ---- sizes

void Component::setSizeRule(std::optional<double>& member, std::optional<double> value) {
    if (member == value) return;
    member = value;
    // Once a layout has sized it, `setLayoutSize` marks the display step if the size really
    // changes. Before that, the step is marked here.
    mark(sizeStep | (mSized ? 0 : displayStep));
    invalidateParent();
}

void Component::setMeasuredSize(double width, double height, double minWidth, double minHeight) {
    mWidth.measured = width;
    mHeight.measured = height;
    mWidth.measuredMinimum = minWidth;
    mHeight.measuredMinimum = minHeight;
}

void Component::setLayoutSize(double width, double height) {
    // Set before the early return, because being given the same size again also counts as being
    // laid out.
    mSized = true;
    if (mWidth.laidOut == width && mHeight.laidOut == height) return;
    mWidth.laidOut = width;
    mHeight.laidOut = height;
    mark(displayStep);
    // The opaque background fills the whole box, so a new size changes what is painted even if the
    // component draws nothing itself.
    if (opaqueBackground()) drawingChanged();
    // Only listeners on the component itself count here: a listener further up hears of the resize
    // only if there is one here too.
    if (hasListeners(resize.name)) dispatch(base::Event(resize));
}

void Component::setLayoutBounds(Rect bounds) {
    setPosition(bounds.origin());
    setLayoutSize(bounds.width, bounds.height);
}

void Component::takePreferredSize() {
    if (mSized) return;
    setLayoutSize(preferredWidth(), preferredHeight());
    mSized = false;  // it stays its own master until a layout comes
}

void Component::updateDisplayList(double, double) {}

// ---- marks

void Component::mark(std::uint8_t steps) {
    // `mMarks` holds what this component itself has to do; `markSteps` leaves the trail from here
    // up to the root and requests the frame.
    mMarks |= steps;
    markSteps(steps);
}

void Component::invalidateProperties() { mark(propertiesStep); }
void Component::invalidateSize() { mark(sizeStep); }
void Component::invalidateDisplay() {
    if (mRunning != displayStep) mark(displayStep);
}

void Component::invalidateParent() {
    if (!mIncludeInLayout) return;
    // Plain display objects in between have no layout, so the nearest component above them is the
    // one to measure again.
    if (auto* above = parentComponent()) {
        above->invalidateSize();
        above->invalidateDisplay();
    }
}

Component* Component::parentComponent() const {
    for (auto* each = parent(); each; each = each->parent()) {
        if (auto* found = each->asComponent()) return found;
    }
    return nullptr;
}

void Component::validateNow() {
    if (!mCreated || !stage()) return validateProperties();
    UpdatePass::validate(*this);
}

void Component::validateProperties() { UpdatePass::commit(*this); }

void Component::validateSize() {
    // Off the display or before `createChildren` this does nothing, whereas `validateNow` still
    // commits.
    if (mCreated && stage()) UpdatePass::measure(*this);
}

void Component::callLater(std::function<void()> call) {
    if (auto* display = stage())
        display->callLater(std::static_pointer_cast<Component>(shared_from_this()), std::move(call));
    else
        mWaitingCalls.push_back(std::move(call));
}

// ---- coming to the display

void Component::enteredStage() {
    mStyleCache.clear();  // another parent, other inherited styles
    // The list is emptied before the calls are passed on, so a call that has to wait again lands
    // in a fresh list and not in the one being walked.
    for (auto& call : std::exchange(mWaitingCalls, {})) callLater(std::move(call));
}

void Component::initializeTree() {
    // Coming to the display again while `createChildren` still runs must not start a second
    // creation. On later returns only the styles are read anew and the children initialized.
    if (mCreating) return;
    regenerateStyleCache(false);
    styleChanged({});
    if (mCreated) return DisplayObject::initializeTree();

    // `mCreated` is set before `createChildren`, so a style set in there already takes effect
    // through `noteStyle`. `Done` resets `mCreating` even if the creation throws.
    mCreating = mCreated = true;
    mark(allSteps);
    struct Done {
        bool& creating;
        ~Done() { creating = false; }
    } done{mCreating};
    createChildren();
    // Asked twice, because creating or initializing the children may have taken the component off
    // the display.
    if (stage()) DisplayObject::initializeTree();
    if (stage()) dispatch(base::Event(initialize));
}

// ---- styles

namespace {
constexpr std::array<std::string_view, 14> inheritingStyles{
    "color",         "locale",  "fontFamily", "fontSize",       "fontStyle",  "fontWeight", "textAlign",
    "letterSpacing", "leading", "lineHeight", "textDecoration", "textIndent", "kerning",    "direction"};

bool isInheriting(std::string_view name) {
    return std::ranges::find(inheritingStyles, name) != inheritingStyles.end();
}

using StyleList = std::vector<std::pair<std::string, StyleValue>>;

auto findStyleIn(StyleList& styles, std::string_view name) {
    return std::ranges::find(styles, name, [](auto& each) -> std::string_view { return each.first; });
}
}  // namespace

StyleValue Component::getStyle(std::string_view name) const {
    if (auto found = findStyleIn(mStyleCache, name); found != mStyleCache.end()) return found->second;
    StyleValue value = findStyle(name);
    // Cached only on the display: elsewhere there is no style sheet, and the answer would be wrong
    // later. Absent results are cached too, which saves the search through sheet and parents.
    if (stage()) mStyleCache.emplace_back(name, value);
    return value;
}

StyleValue Component::findStyle(std::string_view name) const {
    auto& own = const_cast<StyleList&>(mStyles);
    if (auto found = findStyleIn(own, name); found != own.end()) return found->second;
    // With a style source the search ends here: this component's own style name, its types and its
    // parents are not asked, only those of the source.
    if (const auto* source = styleSource()) return source->getStyle(name);
    const StyleSheet* sheet = stage() ? &stage()->styles() : nullptr;
    if (sheet) {
        if (!mStyleName.empty()) {
            if (auto value = sheet->get("." + mStyleName, name)) return value;
        }
        // From the back, so the most derived type wins over its base classes.
        for (auto type = mStyleTypes.rbegin(); type != mStyleTypes.rend(); ++type) {
            if (auto value = sheet->get(*type, name)) return value;
        }
    }
    // An inherited style goes up one component at a time through `getStyle`, so each one on the
    // way applies its own styles and fills its cache. Other styles go straight to "global".
    if (isInheriting(name)) {
        if (auto* above = parentComponent()) return above->getStyle(name);
    }
    return sheet ? sheet->get("global", name) : StyleValue();
}

void Component::setStyle(std::string_view name, StyleValue value) {
    auto found = findStyleIn(mStyles, name);
    if (found == mStyles.end()) {
        // Clearing a style that was not set changes nothing, so nobody is notified.
        if (value.isAbsent()) return;
        mStyles.emplace_back(name, std::move(value));
    } else {
        if (found->second == value) return;
        if (value.isAbsent())
            mStyles.erase(found);
        else
            found->second = std::move(value);
    }
    noteStyle(name);
}

void Component::setStyleName(std::string name) {
    if (mStyleName == name) return;
    mStyleName = std::move(name);
    noteStyle({});
}

void Component::noteStyle(std::string_view name) {
    // An empty name stands for all styles, so it counts as inherited and reaches the children.
    const bool inherited = name.empty() || isInheriting(name);
    mStyleCache.clear();
    if (!mCreated) return;  // everything is read at the first display
    // All caches below are emptied before the first `styleChanged`, otherwise a component could
    // read an old inherited value while it reacts to the change.
    regenerateStyleCache(inherited);
    styleChanged(name);
    if (inherited) notifyStyleChangeInChildren(name, true);
}

void Component::styleChanged(std::string_view) { mark(allSteps); }

namespace {
// The nearest components below, through layers that are none.
template <class Call>
void eachComponentBelow(const DisplayObject& object, const Call& call) {
    auto children = object.children();
    for (auto& child : children) {
        if (auto* component = child->asComponent())
            call(*component);
        else
            eachComponentBelow(*child, call);
    }
}
}  // namespace

void Component::regenerateStyleCache(bool recursive) {
    mStyleCache.clear();
    if (recursive) eachComponentBelow(*this, [](Component& each) { each.regenerateStyleCache(true); });
}

void Component::notifyStyleChangeInChildren(std::string_view name, bool recursive) {
    eachComponentBelow(*this, [&](Component& each) {
        each.styleChanged(name);
        if (recursive) each.notifyStyleChangeInChildren(name, true);
    });
}

void Component::addStyleType(std::string type) { mStyleTypes.push_back(std::move(type)); }

TextFormat Component::textFormat() const {
    TextFormat format;
    format.family = getStyle("fontFamily").text(format.family);
    format.size = getStyle("fontSize").number(format.size);
    format.colour = getStyle("color").colour();
    const auto weight = getStyle("fontWeight");
    const std::string name = weight.text("normal");
    // Only these two names are translated; any other weight is read as a number, with 400 as the
    // default.
    format.weight = name == "bold" ? 700 : name == "medium" ? 500 : static_cast<int>(weight.number(400));
    format.italic = getStyle("fontStyle").text() == "italic";
    format.underline = getStyle("textDecoration").text() == "underline";
    const std::string align = getStyle("textAlign").text();
    format.align = align == "center"                    ? base::TextAlign::center
                   : align == "right" || align == "end" ? base::TextAlign::right
                                                        : base::TextAlign::left;
    format.leading = getStyle("leading").number();
    format.letterSpacing = getStyle("letterSpacing").number();
    return format;
}

// ---- members

void Component::declareMember(std::string_view id, Component* member) {
    // Declaring an id again replaces the earlier member. The list holds plain pointers and keeps
    // no member alive.
    auto found = std::ranges::find(mMembers, id, [](auto& each) -> std::string_view { return each.first; });
    if (found == mMembers.end())
        mMembers.emplace_back(id, member);
    else
        found->second = member;
}

Component* Component::member(std::string_view id) const {
    auto found = std::ranges::find(mMembers, id, [](auto& each) -> std::string_view { return each.first; });
    return found == mMembers.end() ? nullptr : found->second;
}

}  // namespace stage
