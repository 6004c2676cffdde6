#include "net/login/TradingConnector.h"

#include "TestSession.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/FakeSockets.h"

namespace net {

using namespace std::chrono_literals;

class TradingConnectorTest : public testing::Test {
protected:
    TradingConnectorTest() {
        http.server = [this](const std::shared_ptr<base::FakeHttpClient::Exchange>& exchange) {
            const auto& url = exchange->request.url;
            requests.push_back(url.substr(0, url.find("rnd=")) + url.substr(url.find_first_of('&')));
            const auto document = documents.find(url.substr(0, url.find('?')));
            if (document == documents.end())
                exchange->fail("no route");
            else
                exchange->answer(200, document->second);
        };
        for (const auto& type : {connector::hostsLoaded, connector::hostsAlternate, connector::selectSession,
                                 connector::authenticationFailed, connector::connectionSucceeded,
                                 connector::connectionFailed, connector::testSucceeded, connector::testFailed}) {
            tested.keep(tested.subscribe(type, [this](TradingConnectorEvent& event) {
                events += event.type();
                if (event.errorCode || !event.info.empty())
                    events += " " + std::to_string(event.errorCode) + " " + event.info;
                events += ";";
            }));
        }
    }

    // What the connector tells of a login with this descriptor.
    std::string connect(const std::string& descriptor) {
        documents["http://main/Hosts.jsp"] = descriptor;
        tested.connect("http://main", "Demo", credentials);
        loop.advance(0ms);
        return std::exchange(events, {});
    }

    base::Context context;
    base::SimulatedLoop loop;
    base::FakeHttpClient http{loop};
    base::FakeSockets sockets{loop};
    Network network{loop, http, sockets};
    std::map<std::string, std::string> documents;
    std::vector<std::string> requests;

    std::shared_ptr<TestPlatform> platform = std::make_shared<TestPlatform>(loop);
    std::string platformId;
    std::shared_ptr<AuthenticationParams> credentials = std::make_shared<AuthenticationParams>("a&b", "secret");
    TradingConnector tested{network, "app", "1.0", [this](std::string_view id, const Network&) {
                                platformId = id;
                                return platform;
                            }};
    std::string events;
};

constexpr auto* wholeDescriptor = R"(<hosts version="4">
    <opentoken>old</opentoken>
    <host name="Real" type="chart"><urls><url urlString="quil:http://charts"/></urls></host>
    <host id="1" subid="S1" name="Real" pin="Y" price_terminal="P" chart_terminal="none" S="c2FsdA==">
      <urls><url urlString="quil:http://real" params="a=1" secure="true"/></urls></host>
    <host id="2" name="Closed" err_code="2001" err_message="Weekend"><urls><url urlString="rtmp://x"/></urls></host>
    <host name="P" type="PRICE"><urls><url urlString="rtmp://prices"/></urls></host>
    <host name="G" type="global"/></hosts>)";

TEST_F(TradingConnectorTest, logsInToAChosenSession) {
    EXPECT_EQ(connect(wholeDescriptor), "selectSession;");
    EXPECT_EQ(requests.front(), "http://main/Hosts.jsp?&LN=a%26b&PN=Demo&MV=5");
    ASSERT_EQ(tested.sessionList().size(), 2u);
    const auto chosen = tested.sessionList().front();
    EXPECT_EQ(chosen.getParameter("PinCode"), "Y");

    tested.selectSession(chosen, "123");
    EXPECT_EQ(std::exchange(events, {}), "hostsLoaded;");
    auto& session = *platform->session;
    EXPECT_EQ(session.takeLog(), "select Real 123,connect,login,");
    EXPECT_EQ(platformId, "quil");
    EXPECT_EQ(session.connectionParams()->url(), "https://real");
    EXPECT_EQ(session.connectionParams()->transportParams(), "a=1");
    EXPECT_EQ(session.priceTerminalParams()->url(), "rtmp://prices");
    EXPECT_FALSE(session.chartTerminalParams());
    EXPECT_EQ(session.authenticationParams()->openToken, "old");

    session.updateTradingStatus(TransportStatus::AuthenticationFailed, "Wrong PIN", 20164);
    EXPECT_EQ(std::exchange(events, {}), "authenticationFailed 20164 Wrong PIN;");
    // "P" is a price server.
    for (const auto& again : {chosen, TradingSessionDesc{"listed by the server", "Real"},
                              TradingSessionDesc{"listed by the server", "P"}}) {
        tested.selectSession(again, "456");
        EXPECT_EQ(session.connectionParams()->url(), "https://real");
    }
    tested.authenticate(credentials);
    session.initialize();
    EXPECT_EQ(std::exchange(events, {}), "connectionSucceeded;");
    EXPECT_EQ(credentials->openToken, "");
    session.dispatchServerFault("no longer ours");
    EXPECT_EQ(events, "");
}

TEST_F(TradingConnectorTest, saysWhyNobodyCanLogIn) {
    const struct {
        const char *descriptor, *events;
    } cases[] = {
        {"<a version='4' err_code='2001' err_message='Closed'/>", "connectionFailed 4 Closed;"},
        {"<a version='4' err_code='1'/>", "connectionFailed 4 ;"},
        {"<a version='4'><host id='1' err_code='2002'/><host err_message='Gone'/></a>", "connectionFailed 0 Gone;"},
        {"<a version='4'><host name='P' type='price'/></a>", "authenticationFailed;"},
        {"<a version='4'><host id='1' name='D\xE9mo' err_message='P & L'/></a>", "connectionFailed 0 P & L;"},
        {"<a version='3'><host id='1'/></a>", "connectionFailed 20101 Wrong username or password;"},
        {"<a version='4'><host id='1'/></a>", "selectSession;"},
        {"<html/>", "connectionFailed 1 Failed to load hosts descriptor for connection Demo.\n;"},
        {"<script>location='http://hotspot/?ip=1&mac=2'</script>",
         "connectionFailed 1 Failed to load hosts descriptor for connection Demo.\n;"},
        {"<a version='1'><host name='other'/></a>",
         "connectionFailed 2 The connection is not defined in the hosts descriptor.;"},
        {"<a version='1.5'><host name='DEMO'><urls><url urlString='rtmp2://h/a'/></urls></host></a>",
         "hostsLoaded;"},
        {"no xml", "connectionFailed 1 Failed to load hosts descriptor for connection Demo.\n;"},
    };
    for (const auto& each : cases) EXPECT_EQ(connect(each.descriptor), each.events) << each.descriptor;
    EXPECT_EQ(platformId, "rtmp2");
}

TEST_F(TradingConnectorTest, triesTheAlternateAddressOnce) {
    documents["http://other/x/Hosts.xml"] = "<a version='4'><host name='P' type='price'/></a>";
    tested.connect("http://main/", "Demo", credentials, "http://other/x/Hosts.xml");
    loop.advance(0ms);
    EXPECT_EQ(std::exchange(events, {}), "hostsAlternate;authenticationFailed;");
    tested.connect("http://main/", "Demo", credentials, "http://nowhere");
    loop.advance(0ms);
    EXPECT_EQ(events,
              "hostsAlternate;connectionFailed 1 Failed to load hosts descriptor for connection Demo.\nno route;");
}

TEST_F(TradingConnectorTest, namesATokenInPlaceOfTheUser) {
    credentials->openToken = "t/1";
    credentials->openTokenType = "SSO";
    connect(wholeDescriptor);
    EXPECT_EQ(requests.front(), "http://main/Hosts.jsp?&MV=5&AT=OT&DATA=t%2F1&OTT=SSO");
}

TEST_F(TradingConnectorTest, mayBeDroppedInsideItsEvents) {
    documents["http://main/Hosts.jsp"] = wholeDescriptor;
    for (const auto& type : {connector::selectSession, connector::hostsLoaded, connector::connectionSucceeded}) {
        auto dropped =
            std::make_unique<TradingConnector>(network, "app", "1.0", [this](auto, auto&) { return platform; });
        dropped->keep(dropped->subscribe(connector::selectSession, [&](auto&) {
            if (type != connector::selectSession) dropped->selectSession(dropped->sessionList().front());
        }));
        dropped->keep(dropped->subscribe(type, [&](auto&) { dropped.reset(); }));
        dropped->connect("http://main", "Demo", credentials);
        loop.advance(0ms);
        if (dropped) platform->session->initialize();
        EXPECT_FALSE(dropped);
    }
}

TEST_F(TradingConnectorTest, testsAConnection) {
    documents["http://main/Hosts.jsp"] = wholeDescriptor;
    tested.test("http://main", "Demo");
    loop.advance(0ms);
    EXPECT_EQ(requests.front(), "http://main/Hosts.jsp?&MV=5");
    documents["http://main/Hosts.jsp"] = "<a version='2'><host id='1' subid='2' err_code='2003'/></a>";
    tested.test("http://main", "Demo");
    loop.advance(0ms);
    EXPECT_EQ(events, "testSucceeded;testFailed 2003 ;");
}

TEST(ConnectionParamsTest, aSecureHostIsNeverReachedInTheClear) {
    for (const auto& [given, used] : {std::pair("HTTP://a/b", "https://a/b"),
                                      {"rtmp://a:7/b", "rtmps://a:7/b"},
                                      {"rtmp2://a/b", "rtmps://a/b"},
                                      {"https://a", "https://a"}}) {
        EXPECT_EQ(ConnectionParams(given, "", "", "", "", "", true).url(), used);
        EXPECT_EQ(ConnectionParams(given, "", "", "", "", "", false).url(), given);
    }
}

}  // namespace net
