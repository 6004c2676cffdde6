// The body of a form page: one column of controls, most of them under a caption.
#pragma once

#include <memory>
#include <string_view>

#include "stage/Group.h"

namespace mobile {

class FormColumn final : public stage::Group {
public:
    explicit FormColumn(bool wholePage = true);  // a whole page has margins, and room for the buttons at its end

    void addField(std::string_view captionId, std::shared_ptr<Component> field);
};

}  // namespace mobile
