#include "stage/styles/StyleLocalization.h"

#include <gmock/gmock.h>

#include "base/Context.h"
#include "base/ResourceManager.h"
#include "base/fakes/MemoryResources.h"
#include "stage/styles/XMLStyleManager.h"
#include "stage/styles/XMLStyleManagerFactory.h"

using stage::StyleValue;

namespace {

constexpr stage::StyleRow localizedRows[] = {
    {"Button", "fontFamily", "Kartika"}, {"Button", "fontSize", 20}, {"TextInput", "fontSize", 18},
    {".row", "fontFamily", "Sheet"},     {"Group", "gap", 4},
};

constexpr auto localizedXml = R"(
<style-registry><style-list>
  <style name="row"><property name="fontFamily" value="Kartika"/><property name="fontSize" value="16"/></style>
  <style name="name"><property name="fontFamily" value="Verdana"/><property name="fontSize" value="12"/></style>
</style-list></style-registry>)";

}  // namespace

TEST(StyleLocalizationTest, GivesEachLanguageItsFontsAndTheOwnOnesBack) {
    base::Context context;
    stage::StyleSheet sheet;
    sheet.add(localizedRows);
    base::MemoryResources resources;
    resources.files["styles/lists.xml"] = localizedXml;
    stage::XMLStyleManagerFactory::load(resources);
    auto& texts = base::ResourceManager::instance();
    texts.setText("ja_JP", "mobileFontResources", "Kartika.localized", "Noto");
    texts.setText("ja_JP", "mobileFontResources", ".name", "Gothic,14,ignored");
    texts.setText("ja_JP", "mobileFontResources", "TextInput", "Gothic");
    texts.setText("zh_CN", "mobileFontResources", "Button", "Hei,22");

    stage::StyleLocalization localization(sheet);
    const auto xml = [](std::string_view style, std::string_view property) {
        const auto styles = stage::XMLStyleManagerFactory::instance();
        return styles->getStyle(*styles->getStyleDeclaration(style), property).text();
    };

    texts.setLocaleChain({"ja_JP", "en_US"});
    localization.localizeStyles();
    EXPECT_EQ(sheet.get("Button", "fontFamily"), StyleValue("Noto"));
    EXPECT_EQ(sheet.get("Button", "fontSize"), StyleValue(20));
    EXPECT_EQ(sheet.get("TextInput", "fontFamily"), StyleValue("Gothic"));
    EXPECT_EQ(sheet.get("TextInput", "fontSize"), StyleValue(18));
    EXPECT_EQ(xml("row", "fontFamily") + xml("row", "fontSize"), "Noto16");
    EXPECT_EQ(xml("name", "fontFamily") + xml("name", "fontSize"), "Gothic14");
    EXPECT_EQ(sheet.get(".row", "fontFamily"), StyleValue("Sheet"));  // the XML style of that name goes before it

    texts.setLocaleChain({"zh_CN", "en_US"});
    localization.localizeStyles();
    EXPECT_EQ(sheet.get("Button", "fontFamily"), StyleValue("Hei"));
    EXPECT_EQ(sheet.get("Button", "fontSize"), StyleValue(22));
    EXPECT_EQ(xml("name", "fontFamily") + xml("name", "fontSize"), "Verdana12");

    texts.setLocaleChain({"en_US"});
    localization.localizeStyles();
    EXPECT_EQ(sheet.get("Button", "fontFamily"), StyleValue("Kartika"));
    EXPECT_EQ(sheet.get("Button", "fontSize"), StyleValue(20));
    EXPECT_TRUE(sheet.get("TextInput", "fontFamily").isAbsent());
    EXPECT_EQ(xml("row", "fontFamily"), "Kartika");
}
