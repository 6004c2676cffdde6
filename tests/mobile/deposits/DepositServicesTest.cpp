// The records, documents and rules of deposits, without screens.
#include <gmock/gmock.h>

#include "base/Context.h"
#include "base/Record.h"
#include "base/XmlNode.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/deposits/Soap.h"
#include "mobile/deposits/ws/KWDWebService.h"
#include "mobile/deposits/ws/VerifiWebService.h"
#include "mobile/deposits/ws/WSXMLSerializer.h"

namespace mobile {
namespace {

bool isSameXml(std::string_view actual, std::string_view expected) {
    return base::XmlNode::parse(actual).value()->equals(*base::XmlNode::parse(expected).value());
}

TEST(DepositRecords, CardNumbers) {
    for (const auto* valid : {"4111111111111111", "4111 1111 1111 1111", "5555555555554444", "000000000000"})
        EXPECT_TRUE(CreditCard::validateNumber(valid)) << valid;
    for (const auto* invalid : {"", "    ", "18", "4111111111111112", "378282246310005", "4x00000000000002"})
        EXPECT_FALSE(CreditCard::validateNumber(invalid)) << invalid;
}

TEST(DepositService, IsChosenByConnectionThenConfigurationAndOverriddenByTheLink) {
    using Config = DepositConnectionConfig;
    const base::Record own{{"kwdEndPoint", "https://own"}, {"kwdDB", "OWN"}}, half{{"kwdEndPoint", "https://own"}};
    const base::Record entry{
        {"endPoint", "https://a"}, {"wsdl", "https://a/w"}, {"database", "A"}, {"endPoint.alt", "https://b"}};
    const base::Record empty;
    const std::pair<Config::Sources, std::optional<Config>> cases[] = {
        {{&own, &entry}, Config{"https://own", "https://own?wsdl", "OWN"}},
        {{&half, &entry}, Config{"https://a", "https://a/w", "A"}},
        {{nullptr, &entry, true}, Config{"https://b", "https://a/w", "A"}},
        {{nullptr, &entry, false, "L:https://l/x"}, Config{"https://l/x", "https://l/x?wsdl", "L"}},
        {{nullptr, &entry, false, "https://l:8443/x"}, Config{"https://l:8443/x", "https://l:8443/x?wsdl", "A"}},
        {{&half, &empty, false, "L:https://l/x"}, std::nullopt},
    };
    for (const auto& [sources, expected] : cases) EXPECT_EQ(Config::choose(sources), expected) << sources.link;
}

TEST(DepositSoap, TheCommandDocument) {
    const DSCommand command{"AMBInfo", "QUERY", {{"aSession", "<a&b>"}, {"DB", ""}}};
    EXPECT_PRED2(isSameXml, WSXMLSerializer::serializeCommand(command, "urn:data"), R"(
        <DsCommand xmlns="urn:data">
          <ESQ_COMMAND><COMMAND>SYNC</COMMAND><DSTYPE>QUERY</DSTYPE><NAME>AMBInfo</NAME><ID>0</ID>
            <ROW_NAME/><RESULTSET_NAME/></ESQ_COMMAND>
          <PARAMS xmlns=""><CMD_ID>0</CMD_ID><NAME>aSession</NAME><VALUE>&lt;a&amp;b></VALUE><TYPE/><DECIMAL/></PARAMS>
          <PARAMS xmlns=""><CMD_ID>0</CMD_ID><NAME>DB</NAME><VALUE/><TYPE/><DECIMAL/></PARAMS>
        </DsCommand>)");
}

// The practice broker speaks the other style, "document".
TEST(DepositSoap, AnRpcDescriptionGivesAnEncodedCall) {
    std::string wsdl = R"(
      <w:definitions xmlns:w="http://schemas.xmlsoap.org/wsdl/" xmlns:s="http://schemas.xmlsoap.org/wsdl/soap/"
          xmlns:s12="http://schemas.xmlsoap.org/wsdl/soap12/" targetNamespace="urn:target">
        <w:message name="M"><w:part name="in0"/><w:part name="in1"/></w:message>
        <w:portType name="P"><w:operation name="getObject"><w:input message="t:M"/></w:operation></w:portType>
        <w:binding name="B12" type="t:P"><s12:binding style="rpc"/>
          <w:operation name="getObject"><w:input><s12:body/></w:input></w:operation></w:binding>
        <w:binding name="B" type="t:P"><s:binding style="rpc"/><w:operation name="getObject">
          <s:operation soapAction="act"/><w:input><s:body use="encoded" namespace="urn:ops"/></w:input>
        </w:operation></w:binding>
      </w:definitions>)";
    const auto operation = SoapOperation::read(wsdl, "getObject").value();
    EXPECT_EQ(operation.action, "act");
    EXPECT_PRED2(isSameXml, operation.writeCall({"<x/>", ""}), R"(
      <soap:Envelope xmlns:soap="http://schemas.xmlsoap.org/soap/envelope/"
          xmlns:xsd="http://www.w3.org/2001/XMLSchema" xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">
        <soap:Body><tns:getObject xmlns:tns="urn:ops" soap:encodingStyle="http://schemas.xmlsoap.org/soap/encoding/">
          <in0 xsi:type="xsd:string">&lt;x/></in0><in1 xsi:type="xsd:string"/>
        </tns:getObject></soap:Body>
      </soap:Envelope>)");
    EXPECT_FALSE(SoapOperation::read(wsdl, "other"));
    EXPECT_FALSE(SoapOperation::read(wsdl.replace(wsdl.find("in0"), 3, "a&gt;b"), "getObject"));
}

TEST(DepositSoap, AnswersAreReadInTheirOwnNamespace) {
    for (const std::string declaration : {R"( xmlns="")", R"( xmlns="urn:any")"}) {
        const auto answer = KWDAnswer::parse("<R" + declaration + R"(>
            <PERSON><ACCOUNT_TYPE>IRA</ACCOUNT_TYPE></PERSON><PERSON><CITY>Rome</CITY></PERSON>
            <COUNTRY><ID>1</ID><NAME>One</NAME></COUNTRY><COUNTRY><ID>2</ID><NAME>Two</NAME></COUNTRY>
            <CURRENCY xmlns="urn:other"><CCY>EUR</CCY></CURRENCY></R>)");
        const auto config = answer.value().config(readCountryKeys("1,One,one\r\n2,Two\r\n"));
        EXPECT_EQ(answer->billingAddress().city, "Rome");
        EXPECT_EQ(config.accountType, "");
        EXPECT_TRUE(config.enabledCurrencies.empty());
        ASSERT_EQ(config.enabledCountries.size(), 2u);
        EXPECT_EQ(config.enabledCountries[0].id, "one");
        EXPECT_EQ(config.enabledCountries[1].id, "");
    }
    EXPECT_EQ(KWDAnswer::parse("<R><RETURN><NAME>A</NAME><VALUE>1</VALUE></RETURN>"
                               "<RETURN><NAME>A</NAME><VALUE>2</VALUE></RETURN></R>")
                  ->returned(),
              (KWDAnswer::Values{{"A", "2"}}));
}

class DepositClients : public testing::Test {
protected:
    void answerLast(base::HttpResponse response) { http.exchanges.back()->answer(std::move(response)); }

    base::Context context;
    base::SimulatedLoop loop;
    base::FakeHttpClient http{loop};
};

TEST_F(DepositClients, OnlyHttpsAndALocalPracticeBrokerAreAllowed) {
    const struct {
        const char *address, *practiceBroker;
        bool allowed;
    } cases[] = {
        {"HTTPS://pay.example/form", "", true},
        {"http://pay.example/form", "", false},
        {"/form", "", false},
        {"http://127.0.0.1:8080/form", "", false},
        {"http://127.0.0.1:8080/form", "http://127.0.0.1:8080", true},
        {"http://127.0.0.1:8081/form", "http://127.0.0.1:8080", false},
        {"http://127.0.0.1:8080@evil.example/form", "http://127.0.0.1:8080", false},
        {"http://127.0.0.1.evil.example/form", "http://127.0.0.1.evil.example", false},
        {"http://192.168.1.5/form", "http://192.168.1.5", false},
    };
    for (const auto& each : cases) {
        http.exchanges.clear();
        const auto request = PaymentHttp(http, loop, each.practiceBroker).send({.url = each.address}, [](auto) {});
        EXPECT_EQ(http.exchanges.size(), each.allowed ? 1u : 0u) << each.address;
    }
}

TEST_F(DepositClients, TheGatewayGetsThreeFieldsAndOnlyARedirectWithATokenCounts) {
    const std::pair<base::HttpResponse, std::string> cases[] = {
        {{302, {{"LOCATION", "https://x/?token-id=abc&more=1"}}, ""}, "abc&more=1"},
        {{302, {{"Location", "https://x/?error=1"}}, ""}, "failed"},
        {{302, {{"Location", "https://x/?token-id="}}, ""}, "failed"},
        {{302, {}, ""}, "failed"},
        {{200, {{"Location", "https://x/?token-id=abc"}}, "page"}, "failed"},
    };
    for (const auto& [response, expected] : cases) {
        VerifiWebService gateway(http);
        std::string outcome;
        gateway.keep(
            gateway.subscribe(VerifiWebServiceEvent::COMPLETE, [&](auto& event) { outcome += event.tokenId; }));
        gateway.keep(gateway.subscribe(VerifiWebServiceEvent::FAILED, [&](auto&) { outcome += "failed"; }));
        gateway.postPayment("https://pay.example/form", {"Pat", "0011", "007", base::CivilTime::of(2030, 1, 31)});
        EXPECT_EQ(http.exchanges.back()->request.body,
                  "billing-cc-number=0011&billing-cc-exp=0130&billing-cvv=007");
        answerLast(response);
        EXPECT_EQ(outcome, expected);
    }
}

TEST_F(DepositClients, TheBackOfficeGetsOneCallAtATimeAndOnlyAClearAnswerSettlesACard) {
    using namespace broker::deposits;
    using enum DepositTransactionStatus;
    KWDWebService service(PaymentHttp(http, loop, ""), {.service = {"https://office/soap", "https://office/wsdl"}});
    const auto transaction = std::make_shared<DepositTransaction>();
    service.initialize();
    service.initialize();
    answerLast(serviceDescription("https://elsewhere/"));
    service.processDeposit(transaction, "token");
    ASSERT_EQ(http.exchanges.size(), 2u);
    EXPECT_EQ(http.exchanges.back()->request.url, "https://office/soap");
    EXPECT_EQ(transaction->status, None);
    answerLast(recordsAnswer({}));
    EXPECT_TRUE(service.isInitialized());

    auto cutOff = returnAnswer({{"ERROR", "x"}});
    cutOff.body.erase(cutOff.body.find("&lt;/DsResult"), 4);
    const std::pair<base::HttpResponse, DepositTransactionStatus> cases[] = {
        {returnAnswer({{"LOCAL_TRANSACTION_ID", "1"}}), Completed},
        {returnAnswer({{"LOCAL_TRANSACTION_ID", "1"}, {"ERROR", ""}}), Failed},
        {returnAnswer({}), InReview},
        {faultAnswer("Invalid Entity!"), Accepted},
        {cutOff, Accepted},
        {{200, {}, "<html><body>Welcome to the hotspot</body></html>"}, Accepted},
        {{502, {}, returnAnswer({}).body}, Accepted},
    };
    for (const auto& [response, status] : cases) {
        service.processDeposit(transaction, "token");
        answerLast(response);
        EXPECT_EQ(transaction->status, status) << response.body;
    }
}

}  // namespace
}  // namespace mobile
