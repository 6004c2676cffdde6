/*
 * Checks the options of the client from their declaration in XML to their storage in profiles.
 * Options is static and shared: a profile is registered first, then options are declared against
 * its name, then values are read, set, loaded and saved. Saving an option profile only moves
 * values into the profile; closing the profile writes them to the files. A second run over the
 * same in-memory files plays the next start of the client. Faults are observed through the
 * captured log and the crash report.
 */
#include "config/options/Options.h"

#include <gmock/gmock.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <regex>
#include <sstream>

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/LocalStore.h"
#include "base/Log.h"
#include "base/Map.h"
#include "base/XmlNode.h"
#include "base/fakes/MemoryFileStore.h"
#include "config/options/ListOptionConstraints.h"
#include "config/options/NumberOptionConstraints.h"
#include "config/options/OptionId.h"
#include "config/options/OptionsBinding.h"
#include "config/options/SelectorBasedProfile.h"

namespace config {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// One run of the client over the files of the test: its options are "Common" ones in the store "Profile".
class OptionsTest : public testing::Test {
protected:
    struct Run {
        explicit Run(base::FileStore& files)
            : stores(files), profile(std::make_shared<UserProfile>(stores, "Profile")) {
            // The profile has to be known before options are declared, because an option that
            // names an unknown profile is left out.
            Options::registerProfile("Common", profile);
            // The sink keeps a pointer to this run, so a run must stay at its address while it
            // collects the log.
            base::Log::setSink([this](std::string_view line) { log.append(line).append("\n"); });
        }
        // Each call parses a document of its own and adds to what is already declared, so a test
        // may declare several times.
        void declare(std::string_view options) const {
            const auto text = "<options><group name='g' visible='1'><category name='c'>" + std::string(options) +
                              "</category></group></options>";
            Options::registerOptions(*base::XmlNode::parse(text).value());
        }

        // Members are built in this order and destroyed in reverse, so the context is there before
        // the stores and profile and outlasts them.
        base::Context context;
        base::LocalStore stores;
        std::shared_ptr<UserProfile> profile;
        std::string log;
    };

    // The value goes into the XML unescaped, which lets the Map and XML cases pass whole elements
    // as their default.
    static std::string option(const std::string& name, const std::string& type, const std::string& value) {
        return "<option name='" + name + "' dataType='" + type + "' profile='Common'><defaultValue>" + value +
               "</defaultValue></option>";
    }

    base::MemoryFileStore mFiles;
    // This has to follow the files, since the run takes a reference to them when it is built.
    Run mRun{mFiles};
};

TEST_F(OptionsTest, ReadsDefaultsAsTheirTypeSays) {
    // Numbers and texts are trimmed, and a text that is no number gives 0. For uint, -1 wraps
    // around to 2^32 - 1 = 4294967295, and a 0x prefix is read as hexadecimal. A Boolean is true
    // for "1" but not for "true". Map entries keep the order of the document, so z stays before a.
    mRun.declare(
        option("int", "int", " 5 ") + option("noInt", "int", "abc") + option("uint", "uint", "-1") +
        option("color", "uint", "0x4FDDB8") + option("flag", "Boolean", "1") + option("noFlag", "Boolean", "true") +
        option("text", "String", " a b ") + option("xml", "XML", "<a b='1'/>") +
        option(
            "map", "Map",
            "<data name='z' dataType='Object'><data name='localeId' dataType='String'>en</data></data>"
            "<data name='a' dataType='Array'><data dataType='int'>1</data><data dataType='int'>2</data></data>"));
    EXPECT_EQ(Options::getInt("int"), 5);
    EXPECT_EQ(Options::getInt("noInt"), 0);
    EXPECT_EQ(Options::getUint("uint"), 4294967295u);
    EXPECT_EQ(Options::getUint("color"), 0x4FDDB8u);
    EXPECT_TRUE(Options::getBoolean("flag"));
    EXPECT_FALSE(Options::getBoolean("noFlag"));
    EXPECT_EQ(Options::getString("text"), "a b");
    EXPECT_EQ(Options::getXML("xml")->attribute("b"), "1");
    const auto map = Options::getMap("map");
    EXPECT_THAT(map->keys(), ElementsAre("z", "a"));
    EXPECT_EQ(map->getValue("z").object<base::Record>()->get("localeId"), base::Value("en"));
    EXPECT_EQ(map->getArray("a")->items.size(), 2u);
}

TEST_F(OptionsTest, LeavesOutFaultyOptionsAndSaysWhy) {
    // Type names are matched with their case, so "string" is unknown while "String" is not. One
    // bad data element is enough to refuse the whole Map option.
    const std::pair<const char*, const char*> cases[] = {
        {"<option name='x' dataType='int' profile='Common'/>", "Incorrect attribute element \"defaultValue\""},
        {"<option name='x' dataType='int'><defaultValue/></option>", "Incorrect attribute profile"},
        {"<option name='x' dataType='string' profile='Common'><defaultValue/></option>",
         "Unknown data type string"},
        {"<option name='x' dataType='int' profile='Later'><defaultValue/></option>", "Unknown profile Later"},
        {"<option name='x' dataType='Map' profile='Common'><defaultValue><data "
         "dataType='date'/></defaultValue></option>",
         "Invalid data type Map"},
    };
    for (const auto& [text, reason] : cases) {
        // The log is emptied for each case, so the reason found below belongs to this declaration
        // and not to an earlier one.
        mRun.log.clear();
        mRun.declare(text);
        EXPECT_THAT(mRun.log, HasSubstr(reason));
        EXPECT_EQ(Options::getOptionDescriptor("x"), nullptr);
    }
    // No faulty declaration above left an x behind, so the name is still free. The first of these
    // two wins and keeps its default 1.
    mRun.declare(option("x", "int", "1") + option("x", "int", "2"));
    EXPECT_THAT(mRun.log, HasSubstr("Duplicate option name."));
    EXPECT_EQ(Options::getInt("x"), 1);
    // The last group comes from the latest declaration. Its single option shows that the refused
    // duplicate did not get into the category either.
    const auto* group = Options::optionsInfo().getGroup(Options::optionsInfo().groupCount() - 1);
    EXPECT_EQ(group->getCategoryByName("c")->optionCount(), 1u);
}

TEST_F(OptionsTest, ConvertsNothing) {
    mRun.declare(option("int", "int", "0") + option("flag", "Boolean", "1"));
    // The option takes the fraction as it is. Only getNumber gives it back; the getters for other
    // types answer with their own empty value instead of rounding or formatting it.
    Options::setValue("int", 5.5);
    EXPECT_EQ(Options::getInt("int"), 0);
    EXPECT_EQ(Options::getNumber("int"), 5.5);
    EXPECT_EQ(Options::getString("int"), "");
    EXPECT_EQ(Options::getNumber("flag"), 0);

    // For an unknown name the caller's fallback is returned. Without one getNumber gives NaN,
    // which differs from the 0 it gives above for a value of the wrong type.
    EXPECT_EQ(Options::getInt("unknown", 7), 7);
    EXPECT_EQ(Options::getString("unknown", "none"), "none");
    EXPECT_TRUE(std::isnan(Options::getNumber("unknown")));
    EXPECT_FALSE(Options::setValue("unknown", 1));
}

TEST_F(OptionsTest, ReportsRealChangesOnly) {
    mRun.declare(option("a", "int", "1") + option("b", "int", "1") + option("xml", "XML", "<a/>"));
    std::vector<std::string> changes;
    const auto listening = Options::addOptionChangedListener([&](OptionChangeEvent& event) {
        changes.push_back(event.optionId());
        // A listener may set another option while it is being called. The nested change is
        // reported too, after "a" has been noted, which gives the order a, b.
        if (event.optionId() == "a") Options::setValue("b", Options::getInt("a") * 2);
    });
    // None of these five calls is a change: 1.0 and "1" compare equal to 1, null is not reported,
    // XML is compared by content and not by identity, and the reset finds the default in place.
    // They still return true, since the option exists.
    EXPECT_TRUE(Options::setValue("a", 1.0));
    EXPECT_TRUE(Options::setValue("a", "1"));
    EXPECT_TRUE(Options::setValue("a", nullptr));
    EXPECT_TRUE(Options::setValue("xml", base::XmlNode::element("a")));
    EXPECT_TRUE(Options::resetValue("a"));
    EXPECT_THAT(changes, ElementsAre());
    Options::setValue("a", 4);
    EXPECT_THAT(changes, ElementsAre("a", "b"));
    EXPECT_EQ(Options::getInt("b"), 8);
    Options::resetValue("b");
    EXPECT_EQ(Options::getInt("b"), 1);
}

TEST_F(OptionsTest, FollowsANewDefaultUntilAValueIsSet) {
    mRun.declare(option("width", "int", "1"));
    Options::setDefaultValue("width", 2);
    EXPECT_EQ(Options::getInt("width"), 2);
    Options::setValue("width", 3);
    // Once a value has been set, a new default no longer shows through: 3 stays although the
    // default is now 4.
    Options::setDefaultValue("width", 4);
    EXPECT_EQ(Options::getInt("width"), 3);
}

TEST_F(OptionsTest, ConstrainsNumbersAndOffersChoices) {
    // All cases use the limits 1 and 5. A square bracket that faces the range includes its limit,
    // a round one leaves it out, and "][" accepts the limits and what lies outside them, so 3
    // fails. An empty sign restricts nothing, an unknown one accepts nothing, and NaN fails even
    // inside "[]".
    const std::tuple<const char*, double, bool> cases[] = {{"][", 1, true},
                                                           {"][", 5, true},
                                                           {"][", 3, false},
                                                           {"[)", 1, true},
                                                           {"[)", 5, false},
                                                           {"(]", 1, false},
                                                           {"", 99, true},
                                                           {"<", 0, true},
                                                           {">=", 0, false},
                                                           {"??", 3, false},
                                                           {"[]", std::nan(""), false}};
    for (const auto& [restriction, value, valid] : cases) {
        EXPECT_EQ(NumberOptionConstraints(restriction, 1, 5).validateValue(value), valid) << restriction << value;
    }
    // The list of values takes precedence over the range: 30 is valid although the maximum is 2,
    // and 40 fails because it is not listed. A choice without a resource id gets one from the
    // option name and its index from zero, so the third choice of x becomes "OLx2".
    mRun.declare(
        "<option name='x' dataType='int' profile='Common' restriction='[]' min='1' max='2'><defaultValue/>"
        "<values><value data='10'/><value data='20' resourceId='Own'/><value data='30'/></values></option>");
    const auto* choices =
        dynamic_cast<ListOptionConstraints*>(Options::getOptionDescriptor("x")->constraints().get());
    ASSERT_NE(choices, nullptr);
    EXPECT_EQ(choices->getValueResourceId(1), "Own");
    EXPECT_EQ(choices->getValueResourceId(2), "OLx2");
    EXPECT_TRUE(choices->validateValue(30));
    EXPECT_FALSE(choices->validateValue(40));
}

TEST_F(OptionsTest, WritesBoundOptionsIntoTheirObject) {
    mRun.declare(option("color", "uint", "1") + option("other", "int", "1"));
    int color = 0, changes = 0;
    OptionsBinding binding;
    binding.bind("color", [&](const base::Value& value) { color = value.toInt(); });
    const auto listening = binding.subscribe(OptionsBinding::change, [&](base::Event&) { ++changes; });
    Options::setValue("color", 5);
    // Nothing is bound to this option, so it raises no change event and the count stays at 1.
    Options::setValue("other", 5);
    EXPECT_EQ(color, 5);
    EXPECT_EQ(changes, 1);
    // After the release the option still changes to 6, but the bound variable keeps the 5 it
    // received last.
    binding.release();
    Options::setValue("color", 6);
    EXPECT_EQ(color, 5);
}

TEST_F(OptionsTest, KeepsValuesFromOneRunToTheNext) {
    const auto options =
        option("count", "int", "1") + option("names", "Map", "") + option("untouched", "String", "x");
    mRun.declare(options);
    Options::setValue("count", 3);
    // A change inside the map does not pass through Options::setValue, so saving must take the
    // current content of the map and cannot rely on a change event.
    Options::getMap("names")->setValue("b", 1);  // in place
    Options::getMap("names")->setValue("a", 2);
    Options::saveProfile(*mRun.profile);
    EXPECT_TRUE(mRun.profile->close());

    // This run has a LocalStore of its own and knows the earlier values only from the files, which
    // is why the profile had to be closed first.
    Run next(mFiles);
    next.declare(options);
    Options::loadProfile(*next.profile);
    EXPECT_EQ(Options::getInt("count"), 3);
    EXPECT_THAT(Options::getMap("names")->keys(), ElementsAre("b", "a"));
    // Saving also stores options that were never set, so "untouched" is among the keys.
    EXPECT_THAT(next.profile->keys(), testing::UnorderedElementsAre("count", "names", "untouched"));
}

TEST_F(OptionsTest, NeitherTakesNorDestroysAStoredValueOfAnotherType) {
    // The text is stored before the int option is declared, as if the option had once had another
    // type.
    mRun.profile->setValue("count", "many");
    mRun.declare(option("count", "int", "1"));
    Options::loadProfile(*mRun.profile);
    EXPECT_EQ(Options::getInt("count"), 1);
    EXPECT_THAT(base::CrashReport::build(), HasSubstr("\"count\""));

    // The option still has its default because the stored text was refused, so saving must not put
    // 1 over "many". Only after an explicit set does the stored text give way to 2.
    Options::saveProfile(*mRun.profile);
    EXPECT_EQ(mRun.profile->getValue("count"), base::Value("many"));
    Options::setValue("count", 2);
    Options::saveProfile(*mRun.profile);
    EXPECT_EQ(mRun.profile->getValue("count"), base::Value(2));
}

TEST_F(OptionsTest, StartsWithDefaultsWhenTheFileIsCutShort) {
    mRun.declare(option("count", "int", "1"));
    Options::setValue("count", 3);
    Options::saveProfile(*mRun.profile);
    mRun.profile->close();
    auto& content = mFiles.files.begin()->second.content;
    content.resize(content.size() / 2);
    // This has to be a copy: content refers to the entry in the file store, which the next run may
    // rewrite.
    const auto cut = content;

    Run next(mFiles);
    next.declare(option("count", "int", "1"));
    Options::loadProfile(*next.profile);
    EXPECT_EQ(Options::getInt("count"), 1);
    Options::saveProfile(*next.profile);
    EXPECT_TRUE(next.profile->close());
    // The damaged text must survive in one of the files, under whatever name, although the new run
    // has saved its own values.
    EXPECT_TRUE(std::ranges::any_of(mFiles.files, [&](const auto& file) { return file.second.content == cut; }));
}

TEST_F(OptionsTest, SaysWhenTheDeviceIsFull) {
    mRun.profile->setValue("count", 1);
    mFiles.full = true;
    EXPECT_FALSE(mRun.profile->close());
    EXPECT_THAT(base::CrashReport::build(), HasSubstr("Failed to write the profile Profile: no space left"));
    mFiles.full = false;
    // The failed attempt does not use up the unsaved values, so closing again succeeds once there
    // is space.
    EXPECT_TRUE(mRun.profile->close());
}

TEST_F(OptionsTest, StoresNoPassword) {
    const auto connections = std::make_shared<base::Map>();
    const auto demo = std::make_shared<base::Record>();
    demo->set("login", "d.okafor");
    demo->set("password", "s3cret-word");
    connections->setValue("Demo", demo);
    mRun.profile->setValue("connections", connections);
    mRun.profile->close();
    // The copy is a second way for values to reach the files, so it has to leave out the password
    // as well.
    mRun.profile->copyTo("Copy");
    ASSERT_EQ(mFiles.files.size(), 2u);
    for (const auto& [name, file] : mFiles.files) {
        // Finding the login shows that the record was written in readable form; without this the
        // next check could pass on an empty file.
        EXPECT_THAT(file.content, HasSubstr("d.okafor"));
        EXPECT_THAT(file.content, testing::Not(HasSubstr("s3cret-word")));
    }
}

TEST_F(OptionsTest, GivesTwoProfilesOfOneStoreOneImage) {
    UserProfile other(mRun.stores, "Profile");
    other.setValue("a", 1);
    EXPECT_EQ(mRun.profile->getValue("a"), base::Value(1));
    EXPECT_TRUE(mRun.profile->renameValue("a", "b"));
    // The second rename fails because "a" no longer exists.
    EXPECT_FALSE(mRun.profile->renameValue("a", "b"));
    EXPECT_THAT(other.keys(), ElementsAre("b"));
}

TEST_F(OptionsTest, KeepsEachUsersValuesApart) {
    const auto users = std::make_shared<SelectorBasedProfile>(mRun.stores, "Users");
    Options::registerProfile("User", users);
    mRun.declare("<option name='x' dataType='int' profile='User'><defaultValue>1</defaultValue></option>");
    users->setSelector("u1:db");
    users->setValue("x", 5);
    // The stored key is the selector followed directly by the option name, "u1:db" + "x", so one
    // store holds the values of several users.
    EXPECT_THAT(users->keys(), ElementsAre("u1:dbx"));
    users->setSelector("u2:db");
    EXPECT_EQ(users->getValue("x", "none"), base::Value("none"));
    // Changing the selector reloads the options of this profile: x becomes 5 without a call of
    // loadProfile, and goes back to its default 1 for the user who has no value.
    users->setSelector("u1:db");
    EXPECT_EQ(Options::getInt("x"), 5);
    users->setSelector("u2:db");
    EXPECT_EQ(Options::getInt("x"), 1);
}

TEST_F(OptionsTest, DeclaresEveryOptionOfTheApplication) {
    // The paths are relative, so the test has to run from the directory that contains resources
    // and src. A file that can't be opened gives an empty text.
    const auto content = [](const char* path) {
        std::ostringstream text;
        text << std::ifstream(path).rdbuf();
        return text.str();
    };
    Options::registerOptions(*base::XmlNode::parse(content("resources/options/config.xml")).value());
    // An option that is left out would be named in the log, so an empty log means that the whole
    // document was accepted.
    EXPECT_EQ(mRun.log, "");

    std::vector<std::string> ids;
    const auto header = content("src/config/options/OptionId.h");
    // The iterator below keeps a pointer to the expression and positions in the header text, so
    // both must be named variables that outlive the loop.
    const std::regex id("= \"(\\w+)\"");
    for (auto at = std::sregex_iterator(header.begin(), header.end(), id); at != std::sregex_iterator(); ++at) {
        ids.push_back((*at)[1]);
    }
    // An empty list would mean that the header was not read or is written in another form, so the
    // comparison below would be worthless.
    ASSERT_FALSE(ids.empty());
    ids.emplace_back("chartsConfigUnreadable");  // private to the store of the charts
    EXPECT_THAT(Options::names(), testing::UnorderedElementsAreArray(ids));

    EXPECT_THAT(Options::getMap(OptionId::Connections)->keys(), ElementsAre("Demo", "Real"));
    EXPECT_EQ(Options::getString(OptionId::DefaultConnection), "Demo");
    std::vector<std::string> offered, translated;
    const auto languages = Options::getMap(OptionId::Languages);
    for (const auto& key : languages->keys())
        offered.push_back(languages->getValue(key).object<base::Item>()->get("localeId").toText());
    // Each entry of the folder counts as a translation, so a stray file there fails the test just
    // as a missing language does.
    for (const auto& folder : std::filesystem::directory_iterator("resources/texts"))
        translated.push_back(folder.path().filename().string());
    EXPECT_THAT(offered, testing::UnorderedElementsAreArray(translated));
    const auto* settings = Options::optionsInfo().getGroupByName("mobile");
    EXPECT_FALSE(settings->getCategoryByName("hidden")->isVisible());
    EXPECT_TRUE(
        settings->getCategoryByName("chartView")->getOptionByName(OptionId::ChartEnableSharing)->isVisible());
    for (const auto& name : Options::names()) {
        const auto* option = Options::getOptionDescriptor(name);
        // An option is visible exactly when it has a control to show it with; one without the
        // other is a mistake in the document.
        EXPECT_EQ(option->isVisible(), !option->controlType().empty()) << name;
        if (const auto* choices = dynamic_cast<const ListOptionConstraints*>(option->constraints().get())) {
            EXPECT_TRUE(choices->validateValue(option->defaultValue())) << name;
        }
    }
}

TEST_F(OptionsTest, CarriesValuesInRecords) {
    mRun.declare(option("a", "int", "1") + option("b", "String", "x"));
    const auto all = Options::writeToExternal();
    EXPECT_TRUE(Options::isExternalValid(*all));
    all->set("a", 7);
    // The 7 does not fit the String option and makes the record as a whole invalid. Reading it is
    // done value by value all the same: a takes its 7 and b keeps "x".
    all->set("b", 7);
    EXPECT_FALSE(Options::isExternalValid(*all));
    Options::readFromExternal(*all);
    EXPECT_EQ(Options::getInt("a"), 7);
    EXPECT_EQ(Options::getString("b"), "x");

    Options::saveProfile(*mRun.profile);
    const auto store = mRun.profile->writeToExternal();
    EXPECT_TRUE(mRun.profile->areExternalOptionsValid(*store));
    // The record holds keys and values as two parallel lists. The options here are an int and a
    // String, so true fits neither, whichever comes first.
    store->get("values").object<base::ValueList>()->items.at(0) = true;
    EXPECT_FALSE(mRun.profile->areExternalOptionsValid(*store));
    UserProfile other(mRun.stores, "Other");
    // A profile reads the record without asking the options about types, so it accepts what the
    // check above refused.
    EXPECT_TRUE(other.readFromExternal(*store));
    EXPECT_EQ(other.keys(), mRun.profile->keys());
    // Now there is one key more than there are values, and the lists no longer pair up.
    store->get("keys").object<base::ValueList>()->items.push_back("a");
    EXPECT_FALSE(other.readFromExternal(*store));
}

}  // namespace
}  // namespace config
