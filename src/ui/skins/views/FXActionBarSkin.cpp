#include "ui/skins/views/FXActionBarSkin.h"

#include <algorithm>
#include <cmath>

#include "base/ports/Device.h"
#include "stage/Bitmap.h"
#include "stage/Stage.h"
#include "stage/layouts/HorizontalLayout.h"
#include "ui/controls/tabs/LogoActionBar.h"
#include "ui/skins/TitleDisplayComponent.h"

namespace ui {

std::shared_ptr<stage::Component> FXActionBarSkin::makeTitle() const {
    return stage::make<TitleDisplayComponent>();
}

TitleDisplayComponent& FXActionBarSkin::title() const {
    return dynamic_cast<TitleDisplayComponent&>(titleDisplay());
}

void FXActionBarSkin::createChildren() {
    PlainActionBarSkin::createChildren();
    mBackground = stage::Bitmap::of(getStyle("backgroundSkin"));
    if (mBackground) addChildAt(mBackground, 0);
    mLogo = stage::Bitmap::of(getStyle("logoSkin"));
    mInset = stage()->ports().device.insets().top / stage()->densityScale();
    for (auto* group : {&navigationGroup(), &actionGroup()}) {
        group->layoutAs<stage::HorizontalLayout>()->setVerticalAlign(stage::Align::stretch);
    }
}

void FXActionBarSkin::commitProperties() {
    PlainActionBarSkin::commitProperties();
    title().setLogo(host<LogoActionBar>().isLogoVisible() ? mLogo : nullptr);
}

// The box of the title is centred, not the text in it.
void FXActionBarSkin::styleChanged(std::string_view name) {
    PlainActionBarSkin::styleChanged(name);
    if (!isCreated() || !(name.empty() || name == "titleAlign")) return;
    const auto align = getStyle("titleAlign");
    title().setStyle("textAlign", align.text() == "center" ? stage::StyleValue("left") : align);
}

void FXActionBarSkin::measure() {
    const double padding = getStyle("paddingLeft").number() + getStyle("paddingRight").number();
    const double middle = state().starts_with("titleContent")
                              ? titleGroup().preferredWidth()
                              : title().preferredWidth() + 2 * getStyle("titlePadding").number();
    if (localToGlobal({}).y != 0) mInset = 0;  // this bar is not at the top of the screen
    setMeasuredSize(padding + navigationGroup().preferredWidth() + middle + actionGroup().preferredWidth(),
                    mInset + (mBackground ? mBackground->naturalSize().height : 0));
}

void FXActionBarSkin::layoutParts(double width, double height) {
    const double left = getStyle("paddingLeft").number(), right = getStyle("paddingRight").number();
    const double top = getStyle("paddingTop").number() + mInset;
    const double room = std::max(0.0, height - top - getStyle("paddingBottom").number());
    if (mBackground) mBackground->setLayoutBounds({0, mInset, width, mBackground->naturalSize().height});

    const bool hasNavigation = state().find("Navigation") != std::string::npos;
    const bool hasAction = state().find("Action") != std::string::npos;
    const double navigation = hasNavigation ? navigationGroup().preferredWidth() : 0;
    const double action = hasAction ? actionGroup().preferredWidth() : 0;
    if (hasNavigation) navigationGroup().setLayoutBounds({left, top, navigation, room});
    if (hasAction) actionGroup().setLayoutBounds({width - action - right, top, action, room});

    const Span between{left + navigation, width - navigation - action - left - right};
    const bool content = state().starts_with("titleContent");
    titleGroup().setVisible(content && between.width > 0);
    title().setVisible(!content && between.width > 0);
    if (between.width <= 0) return;
    if (content) return titleGroup().setLayoutBounds({between.x, top, between.width, room});
    const Span span = titleSpan(between, navigation, action, width);
    title().setLayoutBounds({span.x, mInset, span.width, room});
}

// `left` and `right` are the widths of the groups of buttons, `width` that of the whole bar.
FXActionBarSkin::Span FXActionBarSkin::titleSpan(Span room, double left, double right, double width) const {
    const double padding = getStyle("titlePadding").number();
    if (room.width <= 2 * padding) return {0, 0};
    if (getStyle("titleAlign").text() != "center") return {room.x + padding, room.width - 2 * padding};

    const bool between = left > 0 && right > 0;  // else in the middle of the whole bar
    const double start = between ? left : 0, end = between ? width - right : width;
    Span title{0, titleDisplay().preferredWidth()};
    title.x = start + std::floor((end - start - title.width) / 2 + 0.5);

    const double first = left + padding, last = room.x + room.width - padding;
    const double overLeft = first - title.x;
    const auto overRight = [&] { return title.x + title.width - last; };
    if (overLeft > 0 && overRight() > 0) return {first, std::max(0.0, last - first)};
    if (overLeft > 0)
        title.x = first;
    else if (overRight() > 0)
        title.x = std::max(first, title.x - overRight());
    title.width = std::max(0.0, title.width - std::max(0.0, overRight()));
    return title;
}

}  // namespace ui
