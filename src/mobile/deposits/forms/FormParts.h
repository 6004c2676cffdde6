// The small pieces that the deposit forms are laid out with.
#pragma once

#include <initializer_list>
#include <memory>
#include <string_view>

#include "stage/Group.h"
#include "stage/layouts/LinearLayout.h"
#include "stage/text/Label.h"

namespace mobile::formParts {

using Part = std::shared_ptr<stage::Component>;
using Parts = std::initializer_list<Part>;

double margin();  // between fields

std::shared_ptr<stage::Label> text(std::string_view textId, std::string_view style);  // it wraps
std::shared_ptr<stage::Label> caption(std::string_view textId);                       // one line

std::shared_ptr<stage::LinearLayout> columnLayout(double gap);  // every part gets the full width
std::shared_ptr<stage::Group> column(double gap, Parts parts);
std::shared_ptr<stage::Group> row(Parts parts, stage::Align align = stage::Align::start);
std::shared_ptr<stage::Group> halves(Part left, Part right);
// A control under its caption. The hint is at the right end of the caption's line.
std::shared_ptr<stage::Group> field(std::string_view captionId, Part control, Part hint = {});
std::shared_ptr<stage::Group> heading(std::string_view textId);  // with a line under it
Part separator();

void show(stage::Component& part, bool shown);  // a hidden part takes no room

}  // namespace mobile::formParts
