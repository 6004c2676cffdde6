// The body of a form page: one column of controls, most of them under a caption.
#pragma once

#include <memory>
#include <string_view>

#include "mobile/screens/Form.h"

namespace mobile {

class FormColumn : public Form {
public:
    explicit FormColumn(bool wholePage = true);  // a whole page has margins, and room for the buttons at its end

    void addField(std::string_view captionId, std::shared_ptr<Component> field);

protected:
    void updateDisplayList(double width, double height) override;

private:
    const bool mWholePage;
};

}  // namespace mobile
