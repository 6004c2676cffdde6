/*
 * Joins a control to the skin that its style "skinClass" names. Part fields enter themselves in
 * the host's list while it is constructed; attachSkin later matches the skin's offers to them by
 * name. Afterwards the skin's offers and withdrawals go straight to its host, which fills or
 * empties the part and reports it through partAdded and partRemoved. When the style names another
 * skin, the parts are taken back before the new skin is made.
 */
#include "stage/SkinnableComponent.h"

#include <algorithm>
#include <stdexcept>

#include "base/Log.h"
#include "stage/Skin.h"

namespace stage {

// The bare address stays valid because a part cannot be copied or moved. mParts belongs to the
// base class, so it exists before the fields of a derived control.
SkinPartBase::SkinPartBase(SkinnableComponent& host, std::string_view name, PartRule rule)
    : mName(name), mRule(rule) {
    host.mParts.push_back(this);
}

SkinnableComponent::~SkinnableComponent() {
    // Another owner may keep the skin alive; its later offers must not reach a destroyed host.
    if (mSkin) mSkin->mHost = nullptr;
}

void SkinnableComponent::setEnabled(bool enabled) {
    if (this->enabled() == enabled) return;
    Component::setEnabled(enabled);
    invalidateSkinState();
}

void SkinnableComponent::invalidateSkinState() {
    mStateMarked = true;
    invalidateProperties();
}

std::string SkinnableComponent::skinState() const { return enabled() ? "normal" : "disabled"; }

void SkinnableComponent::createChildren() { attachSkin(getStyle("skinClass").factory()); }

void SkinnableComponent::commitProperties() {
    // The skin is tested first, so the mark is not used up while there is none.
    if (!mSkin || !std::exchange(mStateMarked, false)) return;
    mSkin->setState(skinState());
}

void SkinnableComponent::measure() {
    if (!mSkin) return setMeasuredSize(0, 0);
    setMeasuredSize(mSkin->preferredWidth(), mSkin->preferredHeight(),
                    mSkin->minWidth().value_or(mSkin->measuredMinWidth()),
                    mSkin->minHeight().value_or(mSkin->measuredMinHeight()));
}

void SkinnableComponent::updateDisplayList(double width, double height) {
    if (mSkin) mSkin->setLayoutSize(width, height);
}

void SkinnableComponent::styleChanged(std::string_view name) {
    Component::styleChanged(name);
    if (!mSkin) return;
    // An empty name means that all styles may have changed. Stage::stylesChanged then notifies the
    // children itself, so only a named style is passed on here.
    if (!name.empty()) {  // the skin draws with the styles of its host
        mSkin->regenerateStyleCache(false);
        mSkin->styleChanged(name);
    }
    if (!name.empty() && name != "skinClass") return;
    const Factory factory = getStyle("skinClass").factory();
    // With no skin named any more, the present one stays. An equal factory keeps it too, so its
    // parts are not made anew.
    if (!factory || factory == mSkinFactory) return;
    detachSkin();
    attachSkin(factory);
}

namespace {
// Where no style names a skin: something to see, instead of nothing.
class MissingSkin final : public Skin {
    void measure() override { setMeasuredSize(16, 16); }
    void drawBackground(double width, double height) override {
        graphics().stroke({.width = 1, .colour = 0xFF00FF});
        graphics().rect({0, 0, width, height});
        graphics().moveTo({0, 0});
        graphics().lineTo({width, height});
    }
};
}  // namespace

void SkinnableComponent::attachSkin(Factory factory) {
    if (!factory) {
        base::Log::debug("no style names a skin for " + description());
        factory = stage::factory<MissingSkin>();
    }
    mSkin = std::dynamic_pointer_cast<Skin>(factory.make());
    if (!mSkin) throw std::logic_error("the style skinClass is no skin for " + description());
    mSkinFactory = factory;
    mSkin->mHost = this;
    mStateMarked = true;
    // A copy, because partAdded may cause the skin to offer or withdraw something, which alters
    // mOffers during the loop. A new offer still arrives, since mHost is already set.
    auto offers = mSkin->mOffers;  // those of its constructor
    for (auto& each : offers) {
        if (each.part)
            takePart(each.name, each.part);
        else
            takePart(each.name, each.factory);
    }
    addChildAt(mSkin, 0);
    // Checked last, so that parts offered while the skin is being added count too.
    for (auto* part : mParts) {
        if (part->isRequired() && !part->isPresent()) {
            throw std::logic_error(mSkin->description() + " lacks the part " + part->name() + " of " +
                                   description());
        }
    }
}

// Needs a skin. The parts go first, while the skin is still a child and partRemoved can use them.
void SkinnableComponent::detachSkin() {
    auto offers = mSkin->mOffers;
    for (auto& each : offers) dropPart(each.name);
    auto old = std::exchange(mSkin, nullptr);
    removeChild(*old);
    old->mHost = nullptr;
}

SkinPartBase* SkinnableComponent::findPart(std::string_view name) const {
    auto found = std::ranges::find(mParts, name, [](auto* each) -> std::string_view { return each->name(); });
    return found == mParts.end() ? nullptr : *found;
}

// A skin may offer more than this host wants: one skin serves a family of controls.
template <class Offer>
void SkinnableComponent::takePart(std::string_view name, const Offer& offer) {
    auto* part = findPart(name);
    if (!part) return;
    // A second offer of a name replaces the first, and the control hears of the removal before the
    // addition.
    if (part->isPresent()) dropPart(name);
    if (!part->take(offer)) {
        throw std::logic_error("the part " + part->name() + " is of another kind than " + description() + " wants");
    }
    partAdded(*part);
}

void SkinnableComponent::dropPart(std::string_view name) {
    auto* part = findPart(name);
    if (!part || !part->isPresent()) return;
    partRemoved(*part);
    part->drop();
}

// ---- what a skin offers

void Skin::offerPart(std::string_view name, std::shared_ptr<Component> part) {
    // Recorded even without a host: attachSkin reads the offers of the constructor from here.
    mOffers.push_back({std::string(name), part, {}});
    if (mHost) mHost->takePart(name, part);
}

void Skin::offerPart(std::string_view name, Factory factory) {
    mOffers.push_back({std::string(name), nullptr, factory});
    if (mHost) mHost->takePart(name, factory);
}

void Skin::withdrawPart(std::string_view name) {
    if (std::erase_if(mOffers, [&](auto& each) { return each.name == name; }) && mHost) mHost->dropPart(name);
}

}  // namespace stage
