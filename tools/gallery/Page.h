// Sections of the gallery and what they are made of.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "stage/Group.h"
#include "stage/controls/Button.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/text/Label.h"

namespace gallery {

// A titled part of the gallery; `fill` puts the controls into its column, from top to bottom.
struct Section {
    std::string title;
    std::function<void(stage::Group& column)> fill;
};
using Sections = std::vector<Section>;

// The same control, for ever in one state of its skin.
template <class Control>
class Frozen final : public Control {
public:
    explicit Frozen(std::string state) : mState(std::move(state)) {}

protected:
    std::string skinState() const override { return mState; }

private:
    std::string mState;
};

// Sizes of the pictures at density 320, for whatever density there is.
double scaled(double size);

std::shared_ptr<stage::Group> row(double gap = 12);
// The control with its state written beneath.
std::shared_ptr<stage::Group> captioned(std::shared_ptr<stage::Component> control, std::string caption);

void addStageSections(Sections& sections);
void addNavigatorSections(Sections& sections);
void addListSections(Sections& sections);
void addNumberSections(Sections& sections);
void addControlSections(Sections& sections);
void addChartSections(Sections& sections);

}  // namespace gallery
