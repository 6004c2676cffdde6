/*
 * Looks up a property in the named declaration first, and in the one that "basedOn" names if it is
 * missing there. `number` and `colour` both go through `value`, so they share this fallback.
 */
#include "mobile/tables/LayoutStyle.h"

#include "base/NumberText.h"
#include "stage/styles/XMLStyleManager.h"
#include "stage/styles/XMLStyleManagerFactory.h"

namespace mobile {

LayoutStyle::LayoutStyle(std::string_view name)
    : mStyles(stage::XMLStyleManagerFactory::instance()), mDeclaration(mStyles->getStyleDeclaration(name)) {}

LayoutStyle::~LayoutStyle() = default;

stage::StyleValue LayoutStyle::value(std::string_view name) const {
    if (!mDeclaration) return {};
    if (mDeclaration->getStyle(name)) return mStyles->getStyle(*mDeclaration, name);
    const auto* basis = mStyles->getStyleDeclaration(mStyles->getStyle(*mDeclaration, "basedOn").text());
    // Only one step is taken here: the "basedOn" of the basis is not looked up.
    return basis ? mStyles->getStyle(*basis, name) : stage::StyleValue();
}

double LayoutStyle::number(std::string_view measure) const {
    const auto held = value(measure);
    const auto text = held.text();
    // A measure held as text is parsed; otherwise its number is taken.
    return text.empty() ? held.number() : base::lenientNumber(text);
}

base::Colour LayoutStyle::colour(std::string_view name) const { return value(name).colour(); }

}  // namespace mobile
