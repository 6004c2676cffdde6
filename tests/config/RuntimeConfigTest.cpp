/*
 * Checks how RuntimeConfig merges its documents and how RuntimeConfigDownloader fetches, keeps and
 * renews the one from the server. The embedded defaults come first, then the matching
 * customizations, then the server's document on top. The download tests run on a simulated loop
 * with a practice broker as server: an update uses the kept copy while it is fresh, otherwise it
 * sends a request, and falls back to the copy if that fails.
 */
#include "config/RuntimeConfig.h"

#include <gmock/gmock.h>

#include <fstream>
#include <sstream>

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/Json.h"
#include "base/LocalStore.h"
#include "base/ResourceManager.h"
#include "base/XmlNode.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/MemoryResources.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "config/RuntimeConfigDownloader.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/options/UserProfile.h"

namespace config {
namespace {

using namespace std::chrono_literals;
using testing::HasSubstr;

base::MemoryResources embedded(std::string json) {
    return base::MemoryResources{{{"config/runtime.json", std::move(json)}}};
}

RuntimeConfig::Section json(std::string_view text) { return base::parseJson(text).value().object<base::Record>(); }

TEST(RuntimeConfigTest, MergesDefaultsCustomizationsAndTheServersDocument) {
    const base::Context context;
    // Customizations apply in order when their ibs and locales both match or are absent, each
    // given as one text or a list. For "brixa" in en_US b goes from 1 to 2 to 3, while c stays 1
    // because neither of its entries matches.
    RuntimeConfig config("brixa", embedded(R"({
        "default": {"a": 1, "b": 1, "c": 1, "d": 1, "news": {"video": {"url": "v", "updateTime": 5}}, "demo": {"currencies": [1, 2, 3]}},
        "customization": [
            {"config": {"b": 2}},
            {"ibs": ["other", "brixa"], "locales": "en_US", "config": {"b": 3}},
            {"ibs": "other", "config": {"c": 4}},
            {"locales": ["de_DE"], "config": {"c": 5}}]})"));
    const auto value = [&](const char* key) { return config.currentConfig()->get(key); };
    EXPECT_EQ(value("a"), base::Value(1));
    EXPECT_EQ(value("b"), base::Value(3));
    EXPECT_EQ(value("c"), base::Value(1));

    // Records are merged key by key, so the video keeps its updateTime 5 beside the new url. Lists
    // are replaced whole, three currencies by one, and an explicit null overrides the default.
    config.setServerConfig(
        json(R"({"a": false, "d": null, "news": {"video": {"url": "new"}}, "demo": {"currencies": [{}]}})"));
    EXPECT_EQ(value("a"), base::Value(false));
    EXPECT_TRUE(value("d").isNull());
    EXPECT_EQ(config.getNewsConfig(RuntimeConfig::NEWS_VIDEO)->get("url"), base::Value("new"));
    EXPECT_EQ(config.getNewsConfig(RuntimeConfig::NEWS_VIDEO)->get("updateTime"), base::Value(5));
    EXPECT_EQ(config.getDemoCurrencies()->items.size(), 1u);
    EXPECT_EQ(config.getNewsConfig(RuntimeConfig::NEWS_TWEETS), nullptr);

    base::ResourceManager::instance().setLocaleChain({"de_DE", "en_US"});
    // Dropping the server's document merges again from the start, now for de_DE: b falls back to 2
    // and c becomes 5. The url is "v" again, so merging must not have written into the embedded
    // records.
    config.setServerConfig(nullptr);
    EXPECT_EQ(config.locale(), "de_DE");
    EXPECT_EQ(value("a"), base::Value(1)) << "the documents stay as they were read";
    EXPECT_EQ(value("b"), base::Value(2));
    EXPECT_EQ(value("c"), base::Value(5));
    EXPECT_EQ(config.getNewsConfig(RuntimeConfig::NEWS_VIDEO)->get("url"), base::Value("v"));
}

TEST(RuntimeConfigTest, ComesWithAllThatIsReadWithoutATest) {
    const base::Context context;
    std::ostringstream text;
    text << std::ifstream("resources/config/runtime.json").rdbuf();
    const RuntimeConfig config("brixa", embedded(text.str()));
    // The lines below go through this pointer, so a missing section has to stop the test here.
    ASSERT_NE(config.getConnectionsConfig(), nullptr);
    EXPECT_NE(config.getConnectionsConfig()->get("deposit").object<base::Record>(), nullptr);
    EXPECT_NE(config.getConnectionsConfig()->get("versionCheck").object<base::Record>(), nullptr);
    EXPECT_EQ(config.getNewsConfig(RuntimeConfig::NEWS_ARTICLES)->get("maxCount"), base::Value(50));
    EXPECT_GT(config.getDemoCurrencies()->items.size(), 15u);
}

// A client that downloads its configuration from the practice broker, on a Monday at noon.
class RuntimeConfigDownloadTest : public testing::Test {
protected:
    // The members are already built when this body runs, so the stores can be used. The profile is
    // registered before the option that names it, as an unknown profile would leave the option
    // out.
    RuntimeConfigDownloadTest() {
        Options::registerProfile("Common", std::make_shared<UserProfile>(mStores, "Profile"));
        Options::registerOptions(*base::XmlNode::parse(R"(<options><group><category>
            <option name='serverConfigUpdateTime' dataType='Number' profile='Common'><defaultValue/></option>
            </category></group></options>)")
                                      .value());
    }

    void pass(base::Loop::Milliseconds time) { mLoop.setWallClock(mLoop.wallClock() + time); }
    // The greeting after an update, as the trader would read it.
    std::string update() {
        mDownloader.update(mConfig);
        mLoop.advance(1s);
        const auto texts = mConfig.getTextLabels();
        return texts ? texts->items.at(0).object<base::Record>()->get("text").toText() : "none";
    }
    // A new start of the client over the same files.
    void restart() { mConfig.setServerConfig(nullptr); }
    void answerWith(int status, std::string body) {
        // The status and body are captured by value because the handler is called after this
        // function has returned.
        mHttp.server = [status, body](auto exchange) { exchange->answer(status, body); };
    }
    std::size_t requests() const { return mHttp.exchanges.size(); }

    base::Context mContext;
    // The order matters: the stores need the files, the HTTP client needs the loop and the broker,
    // and the downloader needs the client, files and loop before it.
    base::SimulatedLoop mLoop;
    base::MemoryFileStore mFiles;
    base::LocalStore mStores{mFiles};
    broker::Broker mBroker{mLoop};
    base::FakeHttpClient mHttp{mLoop, mBroker.server()};
    RuntimeConfig mConfig{"br&xa", embedded("{}")};
    RuntimeConfigDownloader mDownloader{mHttp, mFiles, mLoop, "http://broker.test/"};
};

TEST_F(RuntimeConfigDownloadTest, AsksInTheTradersLanguageAndKeepsTheAnswerForAWeek) {
    base::ResourceManager::instance().setLocaleChain({"de_DE", "en_US"});
    EXPECT_THAT(update(), HasSubstr("kein echtes Geld"));
    // The ampersand in the name has to arrive as %26, otherwise it would start a new parameter of
    // the query.
    EXPECT_EQ(mHttp.exchanges.at(0)->request.url, "http://broker.test/?locale=de_DE&ib=br%26xa");
    EXPECT_EQ(mConfig.connectionTestUrl(), "http://broker.test/");

    pass(24h * 6);  // Sunday noon
    restart();
    EXPECT_THAT(update(), HasSubstr("kein echtes Geld"));
    EXPECT_EQ(requests(), 1u);

    // The copy expires when a new week begins on the device, not after seven full days. Sunday
    // noon is 17:45 there, and 6:16 later it is Monday 0:01, so a second request goes out.
    pass(6h + 16min);  // tests run at +5:45: Monday 0:01 on the device
    update();
    EXPECT_EQ(requests(), 2u);
}

TEST_F(RuntimeConfigDownloadTest, KeepsWhatItKnowsWhenTheServerFails) {
    const auto known = update();
    const auto copy = mFiles.files.at({base::Folder::cache, "server_config.json"}).content;
    // In turn: a page that is no JSON although the status is 200, a document cut short, JSON that
    // is not an object, an error status with a valid body, and no answer at all.
    const std::function<void()> failures[] = {
        [&] { answerWith(200, "<html>Welcome to our hotel. Please log in.</html>"); },
        [&] { answerWith(200, R"({"text": [{"label": "LbLogin)"); },
        [&] { answerWith(200, "[]"); },
        [&] { answerWith(503, "{}"); },
        [&] { mHttp.server = [](auto exchange) { exchange->fail("timed out"); }; },
    };
    for (const auto& fail : failures) {
        // A week makes the copy stale and the restart empties the merged configuration, so a
        // request is sent and the known text can only come from the copy.
        pass(24h * 7);
        restart();
        fail();
        int changes = 0;
        const auto listening = mDownloader.subscribe(RuntimeConfigDownloader::change, [&](auto&) { ++changes; });
        EXPECT_EQ(update(), known);
        // Listeners are told once even when the download fails, because the copy has been put to
        // use.
        EXPECT_EQ(changes, 1);
        EXPECT_EQ(mFiles.files.at({base::Folder::cache, "server_config.json"}).content, copy);
        EXPECT_THAT(base::CrashReport::build(), HasSubstr("Failed to load the runtime configuration"));
    }
    // One request for the first update and one for each of the five failures.
    EXPECT_EQ(requests(), 6u);
}

TEST_F(RuntimeConfigDownloadTest, StartsWithItsOwnDefaultsWithoutNetworkAndAsksAgain) {
    mHttp.server = [](auto exchange) { exchange->fail("no connection"); };
    EXPECT_EQ(update(), "none");
    // No time passes before the second update, so a failed first attempt must not count as a
    // download for this week.
    mHttp.server = mBroker.server();
    EXPECT_THAT(update(), HasSubstr("no real money"));
}

TEST_F(RuntimeConfigDownloadTest, LoadsAgainWhenItsCopyIsDamaged) {
    const auto known = update();
    // The copy is still fresh by date, so only its unreadable content can cause the second
    // request.
    mFiles.files.at({base::Folder::cache, "server_config.json"}).content.resize(20);
    restart();
    EXPECT_EQ(update(), known);
    EXPECT_EQ(requests(), 2u);
}

TEST_F(RuntimeConfigDownloadTest, KeepsDocumentsOfAnyLength) {
    // A two-byte length can count only up to 65535, so a copy stored with one would not bring this
    // text back.
    const auto text = std::string(100'000, 'x');
    answerWith(200, R"({"text": [{"text": ")" + text + "\"}]}");
    EXPECT_EQ(update(), text);
    restart();
    EXPECT_EQ(update(), text);
    // The second update was served from the copy, which therefore holds the text in full.
    EXPECT_EQ(requests(), 1u);
}

}  // namespace
}  // namespace config
