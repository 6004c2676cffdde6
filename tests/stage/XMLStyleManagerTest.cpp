#include "stage/styles/XMLStyleManager.h"

#include <gmock/gmock.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "base/Context.h"
#include "base/DeviceClass.h"
#include "base/ResourceManager.h"
#include "base/fakes/MemoryResources.h"
#include "stage/styles/XMLStyleManagerFactory.h"

using base::LayoutKind;
using stage::StyleValue;
using stage::XMLStyleManagerFactory;
using testing::ElementsAre;

namespace {

constexpr auto stylesXml = R"(
<style-registry>
  <style-definitions>
    <style-variable name="font" value="Kartika"/>
    <style-variable name="size" value="9"/>
    <style-variable name="shade" value="#2b2f36"/>
    <style-variable name="chain" value="{font}"/>
    <style-selector screenDPI="all"><style-variable name="size" value="14"/></style-selector>
    <style-selector screenDPI="160,240" layout="phone"><style-variable name="size" value="12"/></style-selector>
    <style-selector><style-variable name="size" value="never"/></style-selector>
    <style-selector screenDPI="all" locales="ja_JP,zh_CN"><style-variable name="font" value="Noto"/></style-selector>
  </style-definitions>
  <style-list>
    <style name="row"><property name="size" value="{size}"/><property name="font" value="{font}"/>
      <property name="shade" value="{shade}"/><property name="white" value="#fff"/><property name="bad" value="#"/>
      <property name="braces" value="{}"/><property name="open" value="{size"/><property name="gone" value="{gone}"/>
      <property name="chain" value="{chain}"/><property name="height" value="100"/></style>
    <style name="row2"><property name="height" value="1"/></style>
    <style name="row2"><property name="height" value="2"/></style>
    <style-selector screenDPI="160,all" layout="tablet"><style name="row"><property name="height" value="80"/></style>
      <style name="unknown"><property name="height" value="1"/></style></style-selector>
  </style-list>
</style-registry>)";

class XMLStyleManagerTest : public testing::Test {
protected:
    void setDevice(int density, LayoutKind layout) { base::DeviceClass::current() = {density, layout}; }
    StyleValue read(std::string_view style, std::string_view property) {
        return manager->getStyle(*manager->getStyleDeclaration(style), property);
    }

    base::Context context;
    std::shared_ptr<stage::XMLStyleManager> manager = XMLStyleManagerFactory::createFromXML(stylesXml);
};

}  // namespace

TEST_F(XMLStyleManagerTest, ResolvesReferencesForTheDeviceAndTheLanguage) {
    struct Case {
        int density;
        LayoutKind layout;
        const char* locale;
        const char *size, *font, *height;
    };
    const Case cases[] = {
        {160, LayoutKind::phone, "en_US", "12", "Kartika", "100"},
        {320, LayoutKind::phone, "zh_CN", "14", "Noto", "100"},
        {160, LayoutKind::tablet, "de_DE", "14", "Kartika", "80"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << each.density << each.locale);
        setDevice(each.density, each.layout);
        base::ResourceManager::instance().setLocaleChain({each.locale, "en_US"});
        manager = XMLStyleManagerFactory::createFromXML(stylesXml);
        EXPECT_EQ(read("row", "size"), StyleValue(each.size));
        EXPECT_EQ(read("row", "font"), StyleValue(each.font));
        EXPECT_EQ(read("row", "height"), StyleValue(each.height));
    }
}

TEST_F(XMLStyleManagerTest, ReadsColoursAsNumbersAndLeavesOtherTexts) {
    EXPECT_EQ(read("row", "shade"), StyleValue(0x2b2f36));
    EXPECT_EQ(read("row", "white"), StyleValue(0xfff));
    EXPECT_TRUE(std::isnan(read("row", "bad").number()));
    EXPECT_EQ(read("row", "braces"), StyleValue("{}"));
    EXPECT_EQ(read("row", "open"), StyleValue("{size"));
    EXPECT_EQ(read("row", "chain"), StyleValue("{font}"));
    EXPECT_TRUE(read("row", "missing").isAbsent());

    EXPECT_TRUE(read("row", "gone").isAbsent());
    stage::StyleSelector late("all", "", "");
    late.addVariable({"gone", "back"});
    manager->addSelector(std::move(late));
    EXPECT_EQ(read("row", "gone"), StyleValue("back"));

    EXPECT_EQ(read("row2", "height"), StyleValue("2"));
    EXPECT_THAT(manager->styleNames(), ElementsAre("row", "row2", "row2"));
    EXPECT_EQ(manager->getStyleDeclaration("unknown"), nullptr);
}

TEST_F(XMLStyleManagerTest, SharesOneManagerOfAllFilesUntilItIsReset) {
    const base::MemoryResources resources({
        {"styles/a.xml",
         "<style-registry><style-definitions><style-variable name='a' "
         "value='1'/></style-definitions></style-registry>"},
        {"styles/b.xml",
         "<style-registry><style-definitions><style-variable name='b' value='2'/></style-definitions>"
         "<style-list><style name='both'><property name='a' value='{a}'/><property name='b' value='{b}'/></style>"
         "</style-list></style-registry>"},
        {"styles/c.xml", "<broken"},
    });
    XMLStyleManagerFactory::load(resources);
    manager = XMLStyleManagerFactory::instance();
    EXPECT_EQ(read("both", "a"), StyleValue("1"));
    EXPECT_EQ(read("both", "b"), StyleValue("2"));
    EXPECT_EQ(XMLStyleManagerFactory::instance(), manager);

    manager->getStyleDeclaration("both")->setStyle("a", "changed");
    XMLStyleManagerFactory::reset();
    manager = XMLStyleManagerFactory::instance();
    EXPECT_EQ(read("both", "a"), StyleValue("1"));
}

TEST_F(XMLStyleManagerTest, TheClientsOwnStylesResolveAtEveryDensity) {
    base::MemoryResources resources;
    for (const auto& file : std::filesystem::directory_iterator("resources/styles")) {
        std::ifstream in(file.path());
        resources.files["styles/" + file.path().filename().string()] = {std::istreambuf_iterator<char>(in), {}};
    }
    XMLStyleManagerFactory::load(resources);
    for (const int density : {160, 240, 320}) {
        setDevice(density, LayoutKind::phone);
        XMLStyleManagerFactory::reset();
        manager = XMLStyleManagerFactory::instance();
        for (const auto& name : manager->styleNames()) {
            const auto* style = manager->getStyleDeclaration(name);
            for (const auto* property :
                 {"fontSize", "fontFamily", "fontWeight", "color", "listItemHeight", "detailsColor"}) {
                if (style->getStyle(property)) {
                    EXPECT_FALSE(manager->getStyle(*style, property).isAbsent())
                        << name << ' ' << property << " at " << density;
                }
            }
        }
        EXPECT_EQ(read("tradeLayout", "listItemHeight"), StyleValue(density == 320   ? "93"
                                                                    : density == 240 ? "70"
                                                                                     : "47"));
    }
}
