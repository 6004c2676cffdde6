#include <gtest/gtest.h>

#include <cmath>
#include <string>
#include <string_view>
#include <utility>

#include "base/ByteArray.h"
#include "base/Context.h"
#include "base/Log.h"
#include "net/vorn2/Hex.h"
#include "net/vorn2/codec/ByteArrayMessageDecoder.h"
#include "net/vorn2/codec/XmlMessageDecoder.h"
#include "net/vorn2/schema/MessageTypeIds.h"

namespace net::vorn2 {

namespace {

class Vorn2Codec : public testing::Test {
protected:
    Vorn2Codec() {
        base::Log::setSink([this](std::string_view line) { log.append(line).append("\n"); });
    }

    static MessageDescriptorRegistry::Ref load(const std::string& types) {
        return MessageDescriptorRegistry::fromText("<xs:schema xmlns:xs='x'>" + types + "</xs:schema>");
    }
    std::string bytesOf(const TransportMessage& message) {
        const auto encoded = binary.encodeMessage(message).object<base::ByteArray>();
        return encoded ? encoded->bytes : "refused";
    }
    bool logged(std::string_view text) const { return log.find(text) != log.npos; }

    base::Context context;
    ByteArrayMessageDecoder binary;
    XmlMessageDecoder xml;
    std::string log;
};

TEST_F(Vorn2Codec, typeIdsAreThoseOfTheServer) {
    for (const auto& [name, id] : {std::pair{"NamedItem", 131072u},
                                   {"Binding", 196608u},
                                   {"OrderReq", 655372u},
                                   {"CreateOCOReq", 655405u},
                                   {"Execution", 655478u}}) {
        EXPECT_EQ(*MessageTypeIds::nameToId(name), id);
        EXPECT_EQ(*MessageTypeIds::idToName(id), name);
    }
    EXPECT_FALSE(MessageTypeIds::nameToId("orderreq").ok());
    EXPECT_FALSE(MessageTypeIds::idToName(655479).ok());
}

TEST_F(Vorn2Codec, theEmbeddedSchemaIsConsistent) {
    const auto registry = MessageDescriptorRegistry::embedded();
    EXPECT_FALSE(registry->getMessageByName("OrderReqAdv"));
    for (const auto& type : registry->messages()) {
        EXPECT_EQ(type.validateGroupTypeFields(*registry), type.name() != "OrderExecAdv") << type.name();
        EXPECT_TRUE(binary.createMessage(type.name())) << type.name();
    }
}

TEST_F(Vorn2Codec, aTypeThatCannotBeLoadedIsLeftOut) {
    const std::string field = "<xs:attribute name='A' type='xs:double' use='perhaps'/>";
    const std::pair<std::string, const char*> cases[] = {
        {"", "no child element found"},
        {"<xs:attribute name='A'><xs:simpleType/></xs:attribute>", "regular field \"A\" is invalid"},
        {field + field, "failed to register regular field \"A\""},
        {"<xs:choice/>", "other than \"attribute\" or \"sequence\""},
        {"<xs:sequence><xs:element name='L' type='Rule' maxOccurs='0'/></xs:sequence>",
         "repeating group field \"L\" is invalid"},
        {"<xs:complexContent><xs:extension base='Rule'/></xs:complexContent>",
         "\"extension\" element. Reason: no child"},
        {"<xs:complexContent><xs:extension>" + field + "</xs:extension></xs:complexContent>",
         "no base is specified"},
        {"<xs:complexContent/>" + field, "other than \"complexContent\""},
    };
    const auto good = "<xs:complexType name='Rule'>" + field + "</xs:complexType>";
    for (const auto& [body, reason] : cases) {
        log.clear();
        const auto registry = load("<xs:complexType name='Ping'>" + body + "</xs:complexType>" + good + good);
        ASSERT_EQ(registry->messages().entryCount(), 1u) << body;
        EXPECT_TRUE(logged(reason) && logged("duplicate name")) << log;
    }
    const auto loaded = load(good);
    EXPECT_EQ(loaded->getMessageByName("Rule")->fields().getEntry(0)->dataType(), FieldType::SCALED_NUMBER);
    EXPECT_FALSE(load("<xs:complexType name='Ping'/>"));
    EXPECT_FALSE(load(good + "<xs:complexType name='HasNoId'>" + field + "</xs:complexType>"));
    EXPECT_FALSE(load(good + "<y xmlns:y='y'/>"));
    EXPECT_FALSE(XmlMessageDecoder(nullptr).createMessage("Rule"));
}

TEST_F(Vorn2Codec, fieldsConvertOnWriteAndReadWithoutConversion) {
    const struct {
        FieldType type;
        base::Value written, stored;
    } cases[] = {{FieldType::STRING, nullptr, "null"},
                 {FieldType::STRING, 2.5, "2.5"},
                 {FieldType::INT, "33411", 33411},
                 {FieldType::INT, -2.7, -2},
                 {FieldType::INT, "x", 0},
                 {FieldType::UINT, -1, 4294967295.},
                 {FieldType::SCALED_NUMBER, "1.5", 1.5},
                 {FieldType::LONG_INT, {}, 0.},
                 {FieldType::BOOLEAN_INT, "0", true},
                 {FieldType::BOOLEAN_INT, 0, false},
                 {FieldType::REPEATING_GROUP, 1, nullptr}};
    for (const auto& each : cases) {
        Field field("F", each.type, FieldUse::OPTIONAL);
        field.setValue(each.written);
        EXPECT_EQ(field.value(), each.stored) << toString(each.type) << " " << each.written.toText();
    }
    const auto order = binary.createMessage("OrderReq");
    order->setField("Price", 2.5);
    order->setField("StopRate", 3);
    EXPECT_EQ(order->getInt("Price"), 0);
    EXPECT_EQ(order->getUint("StopRate"), 3u);
    EXPECT_EQ(order->getNumber("LimitRate"), 0);
    EXPECT_TRUE(std::isnan(order->getNumber("Missing")));
}

TEST_F(Vorn2Codec, writesTheBytesAndTheXmlOfAMessage) {
    const auto response = binary.createMessage("Response");
    EXPECT_EQ(bytesOf(*response), "refused");  // its mandatory fields are not set
    for (const auto& [name, value] :
         {std::pair{"SessionId", "S1"}, {"RequestId", "7"}, {"Executed", "0"}, {"Err", "E"}})
        response->setField(name, value);
    EXPECT_EQ(bytesOf(*response), fromHex("28 00 85 53 B1 B7 80 81 C5 80"));
    EXPECT_EQ(xml.encodeMessage(*response).toText(),
              R"(<Response SessionId="S1" RequestId="7" Executed="0" Err="E"/>)");

    response->setField("Err", "é");
    EXPECT_EQ(bytesOf(*response), "refused");
    const auto message = binary.createMessage("TradeMessage");
    message->setField("SessionId", "S1");
    EXPECT_EQ(bytesOf(*message), fromHex("28 00 83 53 B1 80 80"));  // nothing is left of the refused one
}

TEST_F(Vorn2Codec, repeatingGroupsSurviveBothForms) {
    const auto bunch = binary.createMessage("CreateOCOReq");
    bunch->setField("SessionId", "S");
    RepeatingGroup group("AddOrderReq", "AddOrderToNewOCOReq", 2);
    for (const auto* id : {"A", "B", "C"}) {
        const auto member = binary.createMessage(group.groupName());
        member->setField("SessionId", "S");
        member->setField("OrderID", id);
        EXPECT_EQ(group.addGroup(member), *id != 'C');
    }
    bunch->addRepeatingGroup(group);
    EXPECT_EQ(bytesOf(*bunch),
              fromHex("28 00 AE D3 80 80 80 80 80 81 83 D3 80 80 80 80 80 C1 80 D3 80 80 80 80 80 C2 80"));
    for (const auto& read :
         {binary.decodeMessage(bytesOf(*bunch) + "more"), xml.decodeMessage(xml.encodeMessage(*bunch).toText())}) {
        ASSERT_TRUE(read);
        EXPECT_EQ(read->getRepeatingGroupByName("CreateOrderReq")->groupCount(), 0u);
        EXPECT_EQ(read->getRepeatingGroupByName("AddOrderReq")->getGroup(1)->getString("OrderID"), "B");
    }
}

TEST_F(Vorn2Codec, aFailedResponseEndsAfterItsBase) {
    for (const auto& read :
         {binary.decodeMessage(fromHex("28 00 97 53 B1 B7 80 81 C5 80")),
          xml.decodeMessage("<LoginResp SessionId='S1' Executed='0' Err='E' NewSession='X'/>")}) {
        ASSERT_TRUE(read);
        EXPECT_EQ(read->name() + " " + read->getString("Err"), "LoginResp E");
        EXPECT_EQ(read->fields().entryCount(), 6u);
    }
}

TEST_F(Vorn2Codec, aByteThatIsNotUtf8DoesNotCostAnXmlMessage) {
    const auto read = xml.decodeMessage("<Trade AccountName='M\xFCller' Lot='5'/>");
    ASSERT_TRUE(read);
    EXPECT_EQ(read->getString("AccountName"), "M\uFFFDller");
    EXPECT_EQ(read->getInt("Lot"), 5);
}

TEST_F(Vorn2Codec, malformedMessagesAreDropped) {
    const std::pair<const char*, const char*> cases[] = {
        {"28 00 83 53", "End of data"},
        {"28 00 83 80 80 80", "no value is specified for mandatory field"},
        {"28 01 FF", "no message descriptor"},
        {"28 00 82 83", "exceeded maximum groups count"},
        {"28 00 82 80", "no groups count"},
        {"28 00 82 82", "no descriptor is specified"},
        {"28 00 A4 D3 80 80 82 80 80 0F 7F 7F 7F FF", "failed to read group #0"},  // four billion orders
    };
    for (const auto& [hex, reason] : cases) {
        log.clear();
        EXPECT_FALSE(binary.decodeMessage(fromHex(hex))) << hex;
        EXPECT_TRUE(logged(reason)) << hex << ": " << log;
    }
    for (const auto* text : {"<Ping SessionId='secret'", "<Ping/>", "<Unknown/>", ""})
        EXPECT_FALSE(xml.decodeMessage(text)) << text;
    EXPECT_FALSE(logged("secret"));

    ByteArrayMessageDecoder circular(
        load("<xs:complexType name='Ping'><xs:complexContent><xs:extension base='Ping'>"
             "<xs:attribute name='A' type='xs:int'/></xs:extension></xs:complexContent></xs:complexType>"));
    EXPECT_FALSE(circular.createMessage("Ping"));
    EXPECT_FALSE(circular.decodeMessage(fromHex("28 00 A9 81")));
}

TEST_F(Vorn2Codec, aDumpShowsNoSecret) {
    for (const auto* type : {"LoginReq", "LoginResp", "ReloginReq", "ChangePasswordReq"}) {
        const auto message = binary.createMessage(type);
        for (const auto* field :
             {"Password", "PIN", "NewPassword", "SessionId", "RequestId", "NewSession", "LostSession"})
            message->setField(field, "secret");
        message->setField("UserID", "trader");
        EXPECT_EQ(message->toString().find("secret"), std::string::npos) << type;
        EXPECT_NE(message->toString().find(R"(   Field "UserID" (type="string" use="optional" value="trader"))"),
                  std::string::npos);
    }
}

}  // namespace

}  // namespace net::vorn2
