#include "ui/skins/lists/AccountCalloutListSkin.h"

#include "stage/Group.h"
#include "stage/TestStage.h"
#include "stage/text/Label.h"

namespace ui {
namespace {

class Chooser final : public stage::SkinnableComponent {
public:
    void show(std::string state) {
        mState = std::move(state);
        invalidateSkinState();
    }
    stage::SkinPart<stage::Group> content{*this, "contentGroup", stage::Required};
    stage::SkinPart<stage::Label> title{*this, "titleLabel", stage::Required};

protected:
    std::string skinState() const override { return mState; }

private:
    std::string mState = "normal";
};

TEST(AccountCalloutListSkinTest, FadesWhenItClosesAndComesBackAtOnce) {
    stage::TestStage stage{{.density = 320, .width = 640, .height = 1136}};
    auto chooser = stage::make<Chooser>();
    chooser->setStyle("skinClass", stage::factory<AccountCalloutListSkin>());
    stage.show(chooser);
    auto accounts = stage::make<stage::Component>();
    accounts->setWidth(200);
    accounts->setHeight(100);
    chooser->content->addChild(accounts);
    stage.settle();
    EXPECT_EQ(chooser->width(), 202);
    EXPECT_EQ(chooser->height(), 176);

    int completed = 0;
    chooser->keep(chooser->skin()->subscribe(stage::stateChangeComplete, [&](base::Event&) { ++completed; }));
    chooser->show("closed");
    stage.advance(100);
    EXPECT_EQ(completed, 0);
    EXPECT_LT(chooser->skin()->alpha(), 1);
    chooser->show("normal");  // in the middle of it
    stage.frame();
    EXPECT_EQ(chooser->skin()->alpha(), 1);
    EXPECT_EQ(completed, 1);
    chooser->show("closed");
    stage.settle();
    EXPECT_EQ(chooser->skin()->alpha(), 0);
    EXPECT_EQ(completed, 2);
}

}  // namespace
}  // namespace ui
