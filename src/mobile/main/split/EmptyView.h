// The page of a details pane whose list has no rows. It shows its text in the middle.
#pragma once

#include "stage/navigation/View.h"
#include "stage/text/Label.h"

namespace mobile {

class EmptyView final : public stage::View {
public:
    EmptyView();

    static stage::ViewData dataOf(std::string text);
    void setData(stage::ViewData data) override;

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    const std::shared_ptr<stage::Label> mLabel = stage::make<stage::Label>();
};

}  // namespace mobile
