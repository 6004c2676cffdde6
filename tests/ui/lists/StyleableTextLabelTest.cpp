#include "stage/styles/XMLStyleManagerFactory.h"
#include "ui/lists/ListFixture.h"
#include "ui/lists/TextStyleRegistry.h"

namespace ui {
namespace {

struct StyleableTextLabelTest : ListFixture {
    StyleableTextLabelTest() {
        stage.ports.resources.files["styles/texts.xml"] =
            "<style-registry><style-definitions><style-variable name=\"size\" "
            "value=\"16\"/></style-definitions><style-list>"
            "<style name=\"plain\"><property name=\"fontSize\" value=\"{size}\"/><property name=\"color\" "
            "value=\"#112233\"/></style>"
            "<style name=\"strong\"><property name=\"fontWeight\" value=\"bold\"/><property name=\"textAlign\" "
            "value=\"end\"/></style>"
            "<style name=\"indented\"><property name=\"fontSize\" value=\"16\"/><property name=\"textIndent\" "
            "value=\"24\"/><property name=\"kerning\" value=\"off\"/></style>"
            "</style-list></style-registry>";
        stage::XMLStyleManagerFactory::load(stage.ports.resources);
        owner = stage.show(stage::make<stage::Component>());
        owner->setStyle("color", 0x445566);
        registry = std::make_unique<TextStyleRegistry>(*owner);
        label = stage::make<StyleableTextLabel>(*registry);
        label->setStyleName("plain");  // 8 wide, 20 high each character
    }

    std::shared_ptr<stage::Component> owner;
    std::unique_ptr<TextStyleRegistry> registry;
    std::shared_ptr<StyleableTextLabel> label;
};

TEST_F(StyleableTextLabelTest, TakesItsFormatFromTheNamedStyleAndTheRestFromTheOwner) {
    EXPECT_EQ(registry->getStyle("plain").size, 16);
    EXPECT_EQ(registry->getStyle("plain").colour, 0x112233u);
    const auto& strong = registry->getStyle("strong");
    EXPECT_EQ(strong.weight, 700);
    EXPECT_EQ(strong.align, base::TextAlign::right);
    EXPECT_EQ(strong.colour, 0x445566u);
    EXPECT_EQ(strong.size, 13);  // of all texts at this density
    EXPECT_EQ(registry->getStyle("nobody declared it").colour, 0x445566u);
}

TEST_F(StyleableTextLabelTest, MeasuresItsTextWithPadding) {
    label->commitStyles();
    EXPECT_EQ(label->width(), 21);
    label->setText("EUR/USD");
    EXPECT_EQ(label->measuredTextSize(), (base::Size{7 * 8 + 5, 24}));
    EXPECT_EQ(label->width(), 61);
}

TEST_F(StyleableTextLabelTest, AnIndentTakesRoomFromTheFirstLineOfEachParagraph) {
    const auto& format = registry->getStyle("indented");
    EXPECT_FALSE(format.kerning);
    const auto text = stage::TextLines::broken(stage::textMeasurer(), format, "ab cd ef\ngh", 48);
    std::vector<double> widths;
    for (auto& line : text.lines()) widths.push_back(line.width);
    EXPECT_EQ(widths, (std::vector<double>{24 + 16, 40, 24 + 16}));
    EXPECT_EQ(text.lines()[1].runs.at(0).text, "cd ef");
}

TEST_F(StyleableTextLabelTest, ShortensByWholeCharactersAndGrowsBack) {
    struct Case {
        const char* text;
        double width;
        const char* shown;
    };
    const Case cases[] = {
        {"EUR/USD", 61, "EUR/USD"},
        {"EUR/USD", 60, "EUR..."},
        {"EUR/USD", 30, "E..."},
        {"EUR/USD", 0, "E..."},
        {"", 0, ""},
        {"Ä", 3, "Ä..."},
        {"ÄÖÜßäö", 45, "ÄÖ..."},
        {"EUR/USD", 100, "EUR/USD"},
    };
    for (const auto& each : cases) {
        label->setText(each.text);
        label->truncateToFit(each.width);
        EXPECT_EQ(label->text(), each.shown) << each.text << " in " << each.width;
        EXPECT_EQ(label->isTruncated(), std::string(each.text) != each.shown);
    }
    label->setText("one two three four five");
    label->setWordWrap(true);
    label->setWidth(5 * 8 + 4);
    label->truncateToFitLines(2);
    EXPECT_TRUE(label->isTruncated());
    EXPECT_LE(label->lineCount(), 2u);
    EXPECT_TRUE(label->text().starts_with("one tw") && label->text().ends_with("...")) << label->text();
}

}  // namespace
}  // namespace ui
