/*
 * Builds a popup list from a background, the rows and a line of buttons, then sizes and places the
 * host on the screen. All distances come from one table, from which measures() picks a row by
 * density, layout and title. Once creation is complete open() places the host, shows it and, on a
 * phone, takes the lock; leftStage() gives back what open() took. Buttons other than Cancel report
 * to the host as a ComboBoxActionEvent with their id. The titled variant adds a label and
 * otherwise relies on the base class.
 */
#include "ui/skins/inputs/ComboBoxPopupListSkin.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/text/Label.h"
#include "ui/controls/pickers/ComboBoxActionEvent.h"
#include "ui/controls/pickers/ComboBoxPopupList.h"
#include "ui/controls/pickers/MobileComboBox.h"
#include "ui/skins/inputs/ComboListSkin.h"

namespace ui {

// One row of the table below; the first three fields are the key, the others are distances and
// sizes.
struct PopupListMeasures {
    int density;
    base::LayoutKind layout;
    bool titled;
    base::Insets list;  // its bottom holds the buttons
    double buttonSides, buttonBottom, buttonGap;
    double screenMargin;  // phone
    base::Size least;     // tablet
    base::Point title{};
};

namespace {

constexpr auto phone = stage::phoneLayout, tablet = stage::tabletLayout;

// Holds one row for each mix of the three densities, two layouts and titled or not. The first row
// also serves as the fallback in measures().
constexpr PopupListMeasures popupListMeasures[] = {
    {320, phone, false, {4, 4, 4, 88}, 10, 10, 30, 33, {}},
    {320, tablet, false, {7, 8, 7, 147}, 24, 24, 24, 0, {500, 600}},
    {240, phone, false, {4, 4, 4, 72}, 19, 12, 22, 20, {}},
    {240, tablet, false, {4, 4, 4, 72}, 19, 12, 22, 0, {250, 300}},
    {160, phone, false, {4, 4, 4, 72}, 19, 12, 15, 20, {}},
    {160, tablet, false, {4, 4, 4, 72}, 19, 12, 15, 0, {250, 300}},
    {320, phone, true, {4, 77, 4, 88}, 10, 10, 30, 33, {}, {25, 23}},
    {320, tablet, true, {7, 77, 7, 147}, 24, 24, 24, 0, {500, 600}, {25, 23}},
    {240, phone, true, {4, 54, 4, 72}, 19, 12, 22, 20, {}, {19, 19}},
    {240, tablet, true, {4, 54, 4, 72}, 19, 12, 22, 0, {250, 300}, {19, 19}},
    {160, phone, true, {2, 39, 2, 44}, 5, 5, 15, 16, {}, {12, 12}},
    {160, tablet, true, {4, 39, 4, 72}, 19, 12, 15, 0, {250, 300}, {12, 12}},
};

}  // namespace

// An owner without a caption needs no room for it.
double ComboBoxPopupListSkin::listTop() const {
    // The side margin then serves as the top one: 4 instead of 77 on a titled phone list of
    // density 320. Without a target the full top stays.
    const auto* target = host<ComboBoxPopupList>().target();
    return isTitled() && target && target->caption().empty() ? measures().list.left : measures().list.top;
}

// Reads the stage, so the skin must be on it when this is called.
const PopupListMeasures& ComboBoxPopupListSkin::measures() const {
    const auto layout = stage()->phoneLayout() ? phone : tablet;
    for (auto& each : popupListMeasures) {
        if (each.density == stage()->density() && each.layout == layout && each.titled == isTitled()) return each;
    }
    // A density outside the table gets this untitled phone row, whatever the layout.
    return popupListMeasures[0];
}

// ---- parts

void ComboBoxPopupListSkin::createChildren() {
    mBackground = stage::Bitmap::of(getStyle("backgroundImage"));
    if (mBackground) addChild(mBackground);

    mList = stage::make<ComboList>();
    mList->setStyle("skinClass", stage::factory<ComboListSkin>());
    addChild(mList);
    offerPart("list", mList);

    const auto addButton = [this](std::string id, std::string style) {
        auto button = stage::make<stage::Button>();
        button->setId(std::move(id));
        button->setStyleName(std::move(style));
        addChild(button);
        mButtons.push_back(button);
        return button;
    };
    // Cancel is added whatever the host asks for, so mButtons is not empty when measure()
    // subtracts one from its size and layoutParts() takes its front and divides by the count.
    offerPart("cancelButton", addButton("cancelButton", "popupButton"));
    auto& list = host<ComboBoxPopupList>();
    for (auto& action : list.actionButtons()) {
        const auto button = addButton(action.id, action.styleName);
        button->setLabel(action.label);
        // The id is copied because the handler outlives the loop's reference to the action.
        button->keep(button->subscribe(stage::click, [&list, id = action.id](stage::PointerEvent&) {
            list.dispatch(ComboBoxActionEvent(id));
        }));
    }
    // Placing reads the host's width and height, so it waits until creation is complete.
    mComplete = subscribe(stage::creationComplete, [this](base::Event&) { open(); });
}

void ComboBoxPopupListSkin::measure() {
    const auto& sizes = measures();
    const double height = mList->preferredHeight() + listTop() + sizes.list.bottom;
    if (stage()->phoneLayout()) return setMeasuredSize(stage()->width() - 2 * sizes.screenMargin, height);

    // The width that the buttons need side by side: two of 100 with sides of 19 and a gap of 15
    // take 253, which beats a least width of 250.
    double row = 2 * sizes.buttonSides + static_cast<double>(mButtons.size() - 1) * sizes.buttonGap;
    for (auto& button : mButtons) row += button->preferredWidth();
    const auto* combo = dynamic_cast<MobileComboBox*>(host<ComboBoxPopupList>().target());
    setMeasuredSize(std::max({mList->preferredWidth(), combo ? combo->width() : 0, sizes.least.width, row}),
                    height);
}

void ComboBoxPopupListSkin::layoutParts(double width, double height) {
    const auto& sizes = measures();
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, height});
    mList->setLayoutBounds({sizes.list.left, listTop(), width - sizes.list.left - sizes.list.right,
                            std::max(0.0, height - listTop() - sizes.list.bottom)});

    const auto count = static_cast<double>(mButtons.size());
    // All buttons get the same rounded width, whatever their labels: a width of 574 with sides of
    // 10 and a gap of 30 gives two buttons 262 each, at 10 and 302.
    const double share = std::floor((width - 2 * sizes.buttonSides - (count - 1) * sizes.buttonGap) / count + 0.5);
    const double buttonHeight = mButtons.front()->preferredHeight();
    double left = sizes.buttonSides;
    for (auto& button : mButtons) {
        button->setLayoutBounds({left, height - sizes.buttonBottom - buttonHeight, share, buttonHeight});
        left += share + sizes.buttonGap;
    }
}

void TitledComboBoxPopupListSkin::createChildren() {
    ComboBoxPopupListSkin::createChildren();
    mTitle = stage::make<stage::Label>();
    mTitle->setId("dialogTitle");
    mTitle->setStyleName("popupListTitle");
    addChild(mTitle);
    offerPart("title", mTitle);
}

void TitledComboBoxPopupListSkin::layoutParts(double width, double height) {
    ComboBoxPopupListSkin::layoutParts(width, height);
    const auto at = measures().title;
    // The inset on the left is repeated on the right, so a width of 574 with x 25 leaves 524 for
    // the title.
    mTitle->setLayoutBounds({at.x, at.y, std::max(0.0, width - 2 * at.x), mTitle->preferredHeight()});
}

// ---- on the screen

void ComboBoxPopupListSkin::open() {
    auto& list = host<ComboBoxPopupList>();
    if (stage()->phoneLayout()) {
        placeOnPhone();
        mLock = stage()->lock();
    } else {
        placeOnTablet();
    }
    // Comes after placing, so that the list does not show up in its old place first.
    list.setVisible(true);
    // The place was worked out for the old screen size; a resize closes the list instead of
    // placing it anew.
    mResize = stage()->subscribe(stage::resize, [&list](base::Event&) {
        if (list.target()) list.target()->closeList();
    });
}

void ComboBoxPopupListSkin::leftStage() {
    Skin::leftStage();
    // The application would stay locked for as long as this skin held the lock.
    mLock.end();
    mResize.end();
}

void ComboBoxPopupListSkin::placeOnPhone() {
    auto& list = host<ComboBoxPopupList>();
    const double margin = measures().screenMargin, room = stage()->width() - 2 * margin;
    // A list higher than the screen is cut to it and starts at 0; one of 400 on a screen of 960
    // starts at 280.
    const double height = std::min(list.height(), stage()->height());
    if (list.width() > room) list.setWidth(room);
    if (list.height() > height) list.setHeight(height);
    list.setPosition({margin, std::floor((stage()->height() - height) / 2 + 0.5)});
}

void ComboBoxPopupListSkin::placeOnTablet() {
    auto& list = host<ComboBoxPopupList>();
    const auto* owner = list.target() ? list.target()->ownerControl() : nullptr;
    // With no control to stand beneath, the list keeps the position it has.
    if (!owner) return;
    const base::Size screen{stage()->width(), stage()->height()};
    // Only the x of the last location counts, as the list hangs from the owner's lower edge;
    // without a location it starts at the owner's left.
    const auto asked = list.target()->lastLocationInOwner().value_or(base::Point{});
    auto anchor = owner->localToGlobal({asked.x, owner->height()});

    // Shifts the list left until it fits: 500 wide at 700 on a screen of 1024 moves to 524. One
    // wider than the screen starts at 0 and is cut below.
    anchor.x = std::max(0.0, std::min(anchor.x, screen.width - list.width()));
    anchor.y = std::max(0.0, anchor.y);
    if (anchor.x + list.width() > screen.width) list.setWidth(screen.width - anchor.x);
    if (anchor.y + list.height() > screen.height) {
        const double least = measures().least.height;
        // Moves up only as far as the least height needs. With screen 768, least 600 and a list of
        // 700, an anchor at 500 moves to 168 and the height becomes 600; an anchor at 100 stays
        // and leaves 668.
        anchor.y = std::min(anchor.y, std::max(0.0, screen.height - least));
        list.setHeight(std::min(std::max(least, screen.height - anchor.y), screen.height));
    }
    list.setPosition(anchor);
}

}  // namespace ui
