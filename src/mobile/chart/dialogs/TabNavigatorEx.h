// A bar of tabs above the page of the selected one. It is as large as its largest page, whichever is shown.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "stage/Component.h"

namespace stage {
class ButtonBar;
}

namespace mobile {

class TabNavigatorEx final : public stage::Component {
public:
    TabNavigatorEx();

    void addTab(std::string label, std::shared_ptr<Component> page);

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    double pageTop() const;
    void showSelectedPage();

    const std::shared_ptr<stage::ButtonBar> mBar;
    std::vector<std::shared_ptr<Component>> mPages;
};

}  // namespace mobile
