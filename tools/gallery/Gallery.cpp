/*
 * Builds the whole gallery screen and the small layout helpers that its pages share. Every page
 * function first appends its titled sections to one list; the list is then narrowed to the wanted
 * title, and only what remains is filled with controls. Sizes are written for density 320 and
 * converted by scaled, so a helper's caller must know whether it takes raw or converted units.
 */
#include "gallery/Gallery.h"

#include <array>
#include <cmath>

#include "base/Context.h"
#include "base/DeviceClass.h"
#include "gallery/Page.h"
#include "stage/controls/Scroller.h"
#include "stage/styles/Look.h"

namespace gallery {

namespace {

// The order here is the order of the sections on the screen.
constexpr std::array folders{&addStageSections,  &addNavigatorSections, &addListSections,
                             &addNumberSections, &addControlSections,   &addChartSections};

class Hairline final : public stage::Component {
public:
    Hairline() {
        setPercentWidth(100);
        // One pixel at any density, as the height doesn't go through scaled.
        setHeight(1);
    }

protected:
    void updateDisplayList(double width, double height) override {
        // Without this, each update would add another rectangle to those already drawn.
        graphics().clear();
        graphics().fill(stage::look::line);
        graphics().rect({0, 0, width, height});
        graphics().endFill();
    }
};

// The gap is used as it is, so callers pass it through scaled first. row differs: it converts its
// gap itself.
std::shared_ptr<stage::Group> column(double gap) {
    auto result = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(gap);
    result->setLayout(layout);
    result->setPercentWidth(100);
    return result;
}

std::shared_ptr<stage::Label> caption(std::string text, double size) {
    auto label = stage::make<stage::Label>(std::move(text));
    label->setStyle("fontSize", scaled(size));
    label->setStyle("color", stage::look::text3);
    return label;
}

}  // namespace

// Converts a size meant for density 320 and rounds it to whole pixels, halves upwards. At density
// 240, 9 becomes 6.75 and then 7; at 480, 20 becomes 30.
double scaled(double size) { return std::floor(size * base::DeviceClass::current().density / 320 + 0.5); }

std::shared_ptr<stage::Group> row(double gap) {
    auto result = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(scaled(gap));
    layout->setVerticalAlign(stage::Align::center);
    result->setLayout(layout);
    result->setPercentWidth(100);
    return result;
}

std::shared_ptr<stage::Group> captioned(std::shared_ptr<stage::Component> control, std::string text) {
    auto result = column(scaled(4));
    result->layoutAs<stage::VerticalLayout>()->setHorizontalAlign(stage::Align::center);
    // Undoes the full width that column has set, so that several captioned controls fit beside
    // each other in a row.
    result->setPercentWidth({});
    result->addChild(std::move(control));
    result->addChild(caption(std::move(text), 18));
    return result;
}

Gallery makeGallery(std::string_view only) {
    Gallery gallery{stage::make<stage::SkinnableContainer>(), column(scaled(8))};
    const double margin = scaled(20);
    gallery.column->layoutAs<stage::VerticalLayout>()->setPadding({margin, margin, margin, margin});

    Sections sections;
    for (const auto add : folders) add(sections);
    // The title must match exactly. One that no section has leaves the list empty, and the gallery
    // then shows a bare column without an error.
    if (!only.empty()) std::erase_if(sections, [only](auto& each) { return each.title != only; });
    for (const auto& section : sections) {
        // Compares addresses to find the first section, which gets no space above it.
        if (&section != &sections.front()) {
            auto space = stage::make<stage::Component>();
            space->setHeight(scaled(12));
            gallery.column->addChild(space);
        }
        gallery.column->addChild(caption(section.title, 20));
        gallery.column->addChild(stage::make<Hairline>());
        auto content = column(scaled(12));
        section.fill(*content);
        gallery.column->addChild(content);
    }

    auto scroller = stage::make<stage::Scroller>();
    scroller->setViewport(gallery.column);
    // Holding all four edges at 0 makes the scroller fill the application while the column inside
    // it may be higher.
    scroller->setLeft(0);
    scroller->setRight(0);
    scroller->setTop(0);
    scroller->setBottom(0);
    gallery.application->setStyleName("application");
    gallery.application->setStyle("backgroundColor", stage::look::ground);
    gallery.application->addElement(scroller);
    return gallery;
}

}  // namespace gallery
