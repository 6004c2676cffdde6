/*
 * Fills the gallery's sections for the basic controls. addStageSections just registers titles and
 * functions; the controls are made when a section's fill is called with the column they go into.
 * Buttons and fields appear twice, first frozen in given skin states for comparison, then live for
 * trying out. The functions share no mutable state, so a section can be filled on its own, in any
 * order, or again for another column.
 */
#include "base/ObservableList.h"
#include "base/Record.h"
#include "gallery/Page.h"
#include "stage/SkinnableContainer.h"
#include "stage/controls/BusyIndicator.h"
#include "stage/controls/ButtonBar.h"
#include "stage/controls/CheckBox.h"
#include "stage/controls/IconItemRenderer.h"
#include "stage/controls/List.h"
#include "stage/controls/ToggleSwitch.h"
#include "stage/controls/VDividedBox.h"
#include "stage/styles/Look.h"
#include "stage/text/TextInput.h"

namespace gallery {

namespace {

using stage::make;

// `state` is the skin state handed to Frozen, `name` the caption written beneath the control; the
// two can differ, as with "down" and "pressed".
struct State {
    const char *state, *name;
};

// Hands back the same pointer with its concrete type, so that a control can be made and labelled
// in one expression and its own setters are still at hand afterwards.
template <class Control>
std::shared_ptr<Control> labelled(std::shared_ptr<Control> control, std::string label) {
    control->setLabel(std::move(label));
    return control;
}

// Two kinds in three states give six cells in a single row; a second row holds two buttons that
// react.
void addButtons(stage::Group& column) {
    struct Row {
        const char *label, *styleName;
    };
    constexpr Row kinds[] = {{"Cancel", ""}, {"Submit", "primary"}};
    constexpr State states[] = {{"up", "normal"}, {"down", "pressed"}, {"disabled", "disabled"}};
    auto all = row(6);
    for (const auto& kind : kinds) {
        for (const auto& each : states) {
            // Frozen overrides nothing but the skin state: the "disabled" button looks disabled,
            // though its enabled flag is left alone.
            auto button = labelled(make<Frozen<stage::Button>>(each.state), kind.label);
            button->setStyleName(kind.styleName);
            button->setStyle("fontSize", scaled(22));
            button->setStyle("padding", scaled(10));
            // The width is asked for twice: the button fills its cell, and further down the cell
            // claims its part of the row.
            button->setPercentWidth(100);
            button->setHeight(scaled(72));
            auto cell = captioned(button, each.name);
            cell->setPercentWidth(100);
            all->addChild(cell);
        }
    }
    column.addChild(all);

    auto live = row();
    // The count lives on the heap because the click handler goes on using it after this function
    // has returned.
    auto count = std::make_shared<int>(0);
    auto tapped = labelled(make<stage::Button>(), "Tap me");
    tapped->setStyleName("primary");
    tapped->setPercentWidth(100);
    // The handler takes a plain pointer to the button. A shared one would sit in a subscription
    // that the button itself keeps, so the button would own itself and never be freed.
    tapped->keep(tapped->subscribe(stage::click, [count, button = tapped.get()](stage::PointerEvent&) {
        button->setLabel("Tapped " + std::to_string(++*count) + (*count == 1 ? " time" : " times"));
    }));
    live->addChild(tapped);
    auto icon = labelled(make<stage::Button>(), "With an icon");
    // The picture's size is part of its name and has to be a whole number, so the cast drops any
    // fraction. At density 320 the name is "icons/settings@40#B3BECC".
    icon->setIcon(
        stage::StyleImage{"icons/settings@" + std::to_string(static_cast<int>(scaled(40))) + "#B3BECC", {}});
    icon->setPercentWidth(100);
    live->addChild(icon);
    column.addChild(live);
}

// Three frozen fields with the same text, so that they differ by their state alone, then two live
// ones.
void addFields(stage::Group& column) {
    constexpr State states[] = {{"normal", "normal"}, {"focused", "being edited"}, {"disabled", "disabled"}};
    auto fixed = row(15);
    for (const auto& each : states) {
        auto input = make<Frozen<stage::TextInput>>(each.state);
        input->setText("1.08120");
        input->setPercentWidth(100);
        auto cell = captioned(input, each.name);
        cell->setPercentWidth(100);
        fixed->addChild(cell);
    }
    column.addChild(fixed);

    auto live = row(15);
    // The first pass makes a plain field, left empty so that its prompt can show; the second makes
    // a password field, which needs some text to have anything to mask.
    for (const bool password : {false, true}) {
        auto input = make<stage::TextInput>();
        input->setDisplayAsPassword(password);
        if (password)
            input->setText("secret");
        else
            input->setPrompt("Type here");
        input->setPercentWidth(100);
        live->addChild(input);
    }
    column.addChild(live);
}

// The check boxes come out as Off, Disabled, On, Disabled, each disabled one beside the enabled
// box with the same selection.
void addToggles(stage::Group& column) {
    auto boxes = row(24);
    for (const bool selected : {false, true}) {
        auto box = labelled(make<stage::CheckBox>(), selected ? "On" : "Off");
        box->setSelected(selected);
        boxes->addChild(box);
        auto off = labelled(make<stage::CheckBox>(), "Disabled");
        off->setSelected(selected);
        off->setEnabled(false);
        boxes->addChild(off);
    }
    column.addChild(boxes);

    auto switches = row(24);
    // Four switches: the enabled pair first, then the disabled pair, with off before on in both.
    for (const bool enabled : {true, false}) {
        for (const bool selected : {false, true}) {
            auto each = make<stage::ToggleSwitch>();
            each->setSelected(selected);
            each->setEnabled(enabled);
            switches->addChild(each);
        }
    }
    column.addChild(switches);
}

// Turns nested braces into a list of records: an inner pair is a field's name and value, a group
// of pairs is one record. The records keep the order in which they are written.
std::shared_ptr<base::ObservableList> items(std::initializer_list<std::vector<base::Record::Field>> records) {
    auto list = std::make_shared<base::ObservableList>();
    for (const auto& fields : records) list->add(std::make_shared<base::Record>(fields));
    return list;
}

void addPlainButtonBar(stage::Group& column) {
    auto bar = make<stage::ButtonBar>();
    bar->setPercentWidth(100);
    bar->setRequireSelection(true);
    bar->setDataProvider(
        items({{{"label", "1m"}}, {{"label", "5m"}}, {{"label", "15m"}}, {{"label", "1H"}}, {{"label", "1D"}}}));
    // Indexes count from 0, so this picks "15m". It comes after the data, so that the index refers
    // to an item that is there.
    bar->setSelectedIndex(2);
    column.addChild(bar);
}

// A row for records with the fields "message" and "icon", the names that the second list in
// addLists uses for its data. A field renamed there has to be renamed here too.
class NewsRow final : public stage::IconItemRenderer {
public:
    NewsRow() {
        setMessageField("message");
        // Makes the picture's name from the record and the size at hand: "icons/rates" becomes
        // "icons/rates@40#B3BECC" at density 320.
        setIconFunction([](const base::ItemRef& item) {
            return stage::StyleImage{
                item->get("icon").toText() + "@" + std::to_string(static_cast<int>(scaled(40))) + "#B3BECC", {}};
        });
    }
};

// A long list of plain rows in a fixed height, then a short one with its own renderer and no
// height set.
void addLists(stage::Group& column) {
    auto plain = make<stage::List>();
    plain->setPercentWidth(100);
    // At density 320 this is 288, far too little for a thousand rows, so the list has to scroll.
    plain->setHeight(scaled(72 * 4));
    auto symbols = std::make_shared<base::ObservableList>();
    for (int i = 1; i <= 1000; ++i)
        symbols->add(std::make_shared<base::Record>(
            std::vector<base::Record::Field>{{"label", "Row " + std::to_string(i)}}));
    plain->setDataProvider(symbols);
    // The labels count from 1 but the indexes from 0, so the selected row is "Row 2".
    plain->setSelectedIndex(1);
    column.addChild(plain);

    auto icons = make<stage::List>();
    icons->setPercentWidth(100);
    icons->setItemRenderer(stage::factory<NewsRow>());
    icons->setDataProvider(items({{{"label", "Rates"}, {"message", "42 symbols"}, {"icon", "icons/rates"}},
                                  {{"label", "Positions"}, {"message", "8 open"}, {"icon", "icons/positions"}},
                                  {{"label", "Orders"}, {"message", "3 waiting"}, {"icon", "icons/orders"}}}));
    icons->setSelectedIndex(0);
    column.addChild(icons);
}

void addAreas(stage::Group& column) {
    auto box = make<stage::VDividedBox>();
    box->setPercentWidth(100);
    box->setHeight(scaled(260));
    for (const auto* name : {"Prices", "Indicator"}) {
        auto area = make<stage::SkinnableContainer>();
        area->setStyle("backgroundColor", stage::look::raised);
        // The two areas together keep at least 80 of the box's 260, which leaves the rest for
        // moving the divider.
        area->setMinHeight(scaled(40));
        area->addElement(make<stage::Label>(name));
        box->addArea(area);
    }
    column.addChild(box);
}

// One label for each role of text, with its size given at density 320, then two long texts that
// show what happens when a line is too short.
void addTexts(stage::Group& column) {
    struct Role {
        const char* text;
        double size;
        int weight;
        base::Colour colour;
    };
    constexpr Role roles[] = {{"1.08437", 48, 500, stage::look::text1},
                              {"EUR/USD", 28, 500, stage::look::text1},
                              {"25,814.16", 23, 500, stage::look::text1},
                              {"Leading digits and captions", 22, 400, stage::look::text2},
                              {"Times, heads and hints", 20, 400, stage::look::text3}};
    for (const auto& role : roles) {
        auto label = make<stage::Label>(role.text);
        label->setStyle("fontSize", scaled(role.size));
        label->setStyle("fontWeight", role.weight);
        label->setStyle("color", role.colour);
        column.addChild(label);
    }
    auto cut =
        make<stage::Label>("What doesn't fit into its line is shortened, so that nothing runs over its neighbour.");
    // The width has to be bound to the column: a label as wide as its text would have nothing to
    // shorten.
    cut->setPercentWidth(100);
    column.addChild(cut);
    auto wrapped = make<stage::Label>(
        "What may take more lines wraps at blanks, as here, where the text is longer than the screen is wide.");
    // Zero lifts the limit on lines, so this text wraps where the one above is cut.
    wrapped->setMaxDisplayedLines(0);
    wrapped->setPercentWidth(100);
    column.addChild(wrapped);
}

void addIcons(stage::Group& column) {
    constexpr const char* names[] = {"rates",   "positions", "closed-positions",
                                     "orders",  "summary",   "news",
                                     "chart",   "settings",  "logout",
                                     "add",     "delete",    "back",
                                     "account", "more",      "drop",
                                     "right",   "left",      "edit",
                                     "check",   "share",     "search",
                                     "erase",   "up",        "down"};
    std::shared_ptr<stage::Group> line;
    int count = 0;
    for (const auto* name : names) {
        // Starts a new row before the names 0, 12 and so on, so the 24 names make two rows. The
        // first pass always gets here with a count of 0, so `line` is set before it is used.
        if (count++ % 12 == 0) column.addChild(line = row(10));
        line->addChild(stage::Bitmap::of(stage::StyleImage{
            std::string("icons/") + name + "@" + std::to_string(static_cast<int>(scaled(40))) + "#B3BECC", {}}));
    }
}

}  // namespace

// Appends, so sections that are already in the list stay in front, and these follow in the order
// written here.
void addStageSections(Sections& sections) {
    sections.insert(sections.end(),
                    {{"Button", addButtons},
                     {"Field", addFields},
                     {"Check box and switch", addToggles},
                     {"Button bar", addPlainButtonBar},
                     {"Busy", [](stage::Group& column) { column.addChild(make<stage::BusyIndicator>()); }},
                     {"List", addLists},
                     {"Divided areas", addAreas},
                     {"Text", addTexts},
                     {"Icons", addIcons}});
}

}  // namespace gallery
