/*
 * Draws the controls that are on or off, and the bar of buttons. Toggle button and check box read
 * both pressed and selected from the name of the state, its start and its ending. The switch
 * instead follows the thumb position of its host, from which labels and colours are computed
 * again, so they move along with a drag. The button bar leaves its look to the buttons and only
 * provides a row and a factory for them.
 */
#include "stage/skins/PlainToggleSkins.h"

#include <algorithm>
#include <cmath>

#include "base/LocalizedText.h"
#include "stage/Stage.h"
#include "stage/controls/ButtonBarButton.h"
#include "stage/controls/DataGroup.h"
#include "stage/controls/ToggleSwitch.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/text/Label.h"

namespace stage {

namespace {

// Selection is the ending of a state's name, which leaves its start free to tell whether it is
// pressed, as in "downAndSelected".
bool isSelected(const Skin& skin) { return skin.state().ends_with("AndSelected"); }

// Centres to a whole position, with halves rounded up: room 45 and size 20 give 13.
double middleOf(double room, double size) { return std::floor((room - size) / 2 + 0.5); }

void fillBox(Graphics& canvas, const StyleValue& colour, Rect box) {
    canvas.fill(colour.colour());
    canvas.rect(box);
    canvas.endFill();
}

}  // namespace

// ---- toggle button

void PlainToggleButtonSkin::commitState() {
    // The base sets the label's colour too, so it has to run first for the line below to have the
    // last word.
    PlainButtonSkin::commitState();
    labelDisplay()->setStyle("color", isSelected(*this) ? getStyle("selectedTextColor") : StyleValue());
}

void PlainToggleButtonSkin::drawBackground(double width, double height) {
    if (!isSelected(*this)) return PlainButtonSkin::drawBackground(width, height);
    fillBox(graphics(), getStyle(state().starts_with("down") ? "pressedColor" : "selectedBackgroundColor"),
            {0, 0, width, height});
    // The strip along the top marks the selection and takes the place of the edge that the base
    // draws.
    fillBox(graphics(), getStyle("focusColor"), {0, 0, width, getStyle("selectionWidth").number()});
}

// ---- check box

void PlainCheckBoxSkin::createChildren() {
    mLabel = make<Label>();
    addChild(mLabel);
    offerPart("labelDisplay", mLabel);
}

void PlainCheckBoxSkin::commitState() {
    Skin::commitState();
    // The box is part of the background, so a new state needs new drawing; the size doesn't depend
    // on it.
    invalidateDisplay();
}

void PlainCheckBoxSkin::measure() {
    // Without text the gap goes too: box 20, gap 8 and text 60 make 88, the box alone 20.
    const double text = mLabel->text().empty() ? 0 : getStyle("gap").number() + mLabel->preferredWidth();
    setMeasuredSize(getStyle("boxSize").number() + text,
                    std::max(getStyle("controlHeight").number(), mLabel->preferredHeight()));
}

void PlainCheckBoxSkin::layoutParts(double width, double height) {
    const double left = getStyle("boxSize").number() + getStyle("gap").number();
    const double textHeight = mLabel->preferredHeight();
    mLabel->setLayoutBounds({left, middleOf(height, textHeight),
                             std::max(0.0, std::min(mLabel->preferredWidth(), width - left)), textHeight});
}

void PlainCheckBoxSkin::drawBackground(double width, double height) {
    auto& canvas = graphics();
    canvas.fill(0, 0);  // all of it can be touched
    canvas.rect({0, 0, width, height});
    canvas.endFill();

    const double size = getStyle("boxSize").number(), top = middleOf(height, size);
    // The tick is laid out on a grid of 32 units and scaled to the box. In a box of 16, the point
    // (8, 17) lies at 4 across and 8.5 down.
    const auto unit = [&](double x, double y) { return Point{x * size / 32, top + y * size / 32}; };
    if (!isSelected(*this)) {
        // The border grows with the box but never gets thinner than 1: 2 at size 32, 1 at size 12.
        const double line = std::max(1.0, size / 16);
        fillBox(canvas, getStyle("edgeColor"), {0, top, size, size});
        fillBox(canvas, getStyle(state().starts_with("down") ? "pressedColor" : "backgroundColor"),
                {line, top + line, size - 2 * line, size - 2 * line});
        return;
    }
    fillBox(canvas, getStyle("focusColor"), {0, top, size, size});
    // The tick has the background's colour, so it looks cut out of the filled box. Its width is in
    // the same grid of 32.
    canvas.stroke({.width = size * 3.5 / 32, .colour = getStyle("backgroundColor").colour()});
    canvas.moveTo(unit(8, 17));
    canvas.lineTo(unit(13.5, 22.5));
    canvas.lineTo(unit(24, 10));
    canvas.noStroke();
}

// ---- switch

void PlainToggleSwitchSkin::createChildren() {
    const auto text = [](const char* id) { return make<Label>(base::localizedText(id)); };
    mTrack = make<Component>();
    mOn = text("BtnYes");
    mOff = text("BtnNo");
    mThumb = make<Component>();
    mOn->setStyle("color", getStyle("selectedTextColor"));
    // The order is that of the layers: the thumb comes last and covers the labels as they pass
    // beneath it.
    for (const std::shared_ptr<Component>& each :
         {mTrack, std::shared_ptr<Component>(mOn), std::shared_ptr<Component>(mOff), mThumb})
        addChild(each);
    offerPart("track", mTrack);
    offerPart("thumb", mThumb);
    // Both `layoutParts` and `drawBackground` use the thumb position, so each move has to ask for
    // a new display.
    keep(host<ToggleSwitch>().subscribe(thumbPositionChanged, [this](base::Event&) { invalidateDisplay(); }));
}

void PlainToggleSwitchSkin::measure() {
    // The wider of the two texts decides, so the switch has the same size whether it is on or off.
    const double text = std::max(mOn->preferredWidth(), mOff->preferredWidth()) + getStyle("padding").number();
    setMeasuredSize(std::max(getStyle("trackWidth").number(), getStyle("thumbWidth").number() + text),
                    getStyle("controlHeight").number());
}

void PlainToggleSwitchSkin::layoutParts(double width, double height) {
    const double thumb = getStyle("thumbWidth").number(), room = width - thumb;
    mTrack->setLayoutBounds({0, 0, width, height});
    // Sets only the size of the thumb; its position isn't touched here.
    mThumb->setLayoutSize(thumb, height);
    mThumb->graphics().clear();
    fillBox(mThumb->graphics(), getStyle("thumbColor"), {0, 0, thumb, height});
    const auto place = [&](Label& label, double left) {
        const double text = std::min(label.preferredWidth(), room);
        label.setLayoutBounds({left + middleOf(room, text), middleOf(height, label.preferredHeight()), text,
                               label.preferredHeight()});
    };
    // They ride with the thumb and are cut at the edges.
    const double way = room * host<ToggleSwitch>().thumbPosition();
    place(*mOn, way - room);
    place(*mOff, way + thumb);
    // Cuts off the label that is outside at the moment; otherwise it would show beside the switch.
    setClip(Rect{0, 0, width, height});
}

void PlainToggleSwitchSkin::drawBackground(double width, double height) {
    const double thumb = getStyle("thumbWidth").number();
    // The two colours meet beneath the middle of the thumb, where the seam is hidden: width 100,
    // thumb 40 and position 0.5 give 50.
    const double border = std::floor((width - thumb) * host<ToggleSwitch>().thumbPosition() + thumb / 2 + 0.5);
    fillBox(graphics(), getStyle("selectedColor"), {0, 0, border, height});
    fillBox(graphics(), getStyle("backgroundColor"), {border, 0, width - border, height});
}

// ---- button bar

namespace {
// Each button asks for the full width, so the layout shares the bar out evenly among them.
class EvenButton final : public ButtonBarButton {
public:
    EvenButton() { setPercentWidth(100); }
};
}  // namespace

void PlainButtonBarSkin::createChildren() {
    // A factory and not a button, as the bar needs one for each item. It is offered before the
    // group, so it is already there when the group arrives.
    offerPart("middleButton", factory<EvenButton>());
    mButtons = make<DataGroup>();
    auto layout = std::make_shared<HorizontalLayout>();
    layout->setGap(0);
    layout->setVerticalAlign(Align::stretch);
    mButtons->setLayout(layout);
    addChild(mButtons);
    offerPart("dataGroup", mButtons);
}

void PlainButtonBarSkin::measure() { setMeasuredSize(mButtons->preferredWidth(), mButtons->preferredHeight()); }

void PlainButtonBarSkin::layoutParts(double width, double height) {
    mButtons->setLayoutBounds({0, 0, width, height});
}

}  // namespace stage
