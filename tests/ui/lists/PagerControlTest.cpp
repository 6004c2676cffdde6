#include "ui/lists/PagerControl.h"

#include "ui/lists/ListFixture.h"
#include "ui/lists/PagerControlItemData.h"

namespace ui {
namespace {

using Step = PagerControlItemData;

struct PagerControlTest : ListFixture {
    PagerControlTest() {
        for (const char* image : {"lists/step-empty@24", "lists/step-current@24", "lists/step-done@24"})
            stage.images[image] = {40, 40};
        for (const char* image : {"lists/bar-empty@2", "lists/bar-filled@2"}) stage.images[image] = {8, 4};
        pager->setWidth(300);
        pager->setDataProvider(data);
    }
    void add(Step::State state) { data->add(std::make_shared<Step>(std::to_string(data->length() + 1), state)); }
    stage::Component& step(std::size_t index) { return pager->rendererAt(index)->component(); }
    // What is drawn of it, in order: images and bars with their places.
    std::vector<std::string> images(std::size_t index) {
        std::vector<std::string> result;
        for (const auto& line : stage.drawing(step(index)))
            if (line.find("lists/") != line.npos) result.push_back(line);
        return result;
    }

    std::shared_ptr<PagerControl> pager = stage::make<PagerControl>();
};

TEST_F(PagerControlTest, TheLastStepIsABareIndicatorAndTheOthersShareTheRest) {
    for (const auto state : {Step::COMPLETE, Step::ACTIVE, Step::EMPTY}) add(state);
    stage.show(pager);
    EXPECT_EQ(step(0).width(), 130);
    EXPECT_EQ(step(1).x(), 130);
    EXPECT_EQ(step(2).x(), 260);
    EXPECT_EQ(step(2).width(), 40);
    EXPECT_EQ(stage.visibleTexts(*pager), (std::vector<std::string>{"2", "3"}));  // what is done has a tick
    EXPECT_EQ(images(0).size(), 2u);                                              // indicator, bar to the next
    EXPECT_EQ(images(1).size(), 3u);                                              // and the end of the one before
    EXPECT_EQ(images(2).size(), 2u);
}

TEST_F(PagerControlTest, AStepThatChangesIsDrawnAgain) {
    add(Step::ACTIVE);
    stage.show(pager);
    EXPECT_EQ(step(0).width(), 300);
    add(Step::EMPTY);
    stage.settle();
    const auto before = images(0).size();
    std::static_pointer_cast<Step>(data->at(0))->state = Step::INCOMPLETE;
    data->update({data->at(0)});
    stage.settle();
    EXPECT_EQ(images(0).size(), before + 1);  // half of its way to the next is filled
}

}  // namespace
}  // namespace ui
