// The vocabulary of the messages: the names of their fields, their types, and the values that travel in them.
#pragma once

#include <string_view>

namespace net::quil {

struct FixDefs {
    using Text = std::string_view;

    // Fields. All received ones are texts; the comment tells how the client writes them where that differs.
    static constexpr Text FLDTAG_TESTREQID = "112";        // request id, carried back by the answer
    static constexpr Text FLDTAG_BRIXACOMMANDID = "9028";  // text or integer
    static constexpr Text FLDTAG_TRADINGSESSIONID = "336";
    static constexpr Text FLDTAG_TRADINGSESSIONSUBID = "625";
    static constexpr Text FLDTAG_BRIXANOPARAM = "9016";        // list of named parameters:
    static constexpr Text FLDTAG_BRIXAPARAMNAME = "9017";      //   the name
    static constexpr Text FLDTAG_BRIXAPARAMVALUE = "9018";     //   the value: text, integer or long
    static constexpr Text FLDTAG_BRIXAREQUESTREJECT = "9025";  // code of a refusal
    static constexpr Text FLDTAG_BRIXAERRORDETAILS = "9029";
    static constexpr Text FLDTAG_TEXT = "58";
    static constexpr Text FLDTAG_BRIXATIMINGINTERVAL =
        "9011";  // of an update: ms to the next poll; "V": period code
    static constexpr Text FLDTAG_USERSTATUS = "926";
    static constexpr Text FLDTAG_USERSTATUSTEXT = "927";
    static constexpr Text FLDTAG_USERREQUESTID = "923";
    static constexpr Text FLDTAG_USERREQUESTTYPE = "924";  // integer
    static constexpr Text FLDTAG_USERNAME = "553";
    static constexpr Text FLDTAG_PASSWORD = "554";
    static constexpr Text FLDTAG_NOTRADINGSESSIONS = "386";  // list
    static constexpr Text FLDTAG_EXTRACMD = "EXTRA";
    static constexpr Text FLDTAG_BRIXAATTACHSESSION_SID = "9089";
    static constexpr Text FLDTAG_MDREQID = "262";
    static constexpr Text FLDTAG_BATCHREQUEST_BATCHRESPONSE = "9073";  // integer: 1 for one answer to all
    static constexpr Text FLDTAG_CONTINGENCYTYPE = "1385";             // integer
    static constexpr Text FLDTAG_BRIXACONTINUOUSFLAG = "9020";         // integer
    static constexpr Text FLDTAG_EMBMSG = "9036";                      // list of whole messages
    static constexpr Text FLDTAG_REFMSGTYPE = "372";
    static constexpr Text FLDTAG_SUBSCRIPTIONREQUESTTYPE = "263";
    static constexpr Text FLDTAG_TRADSESREQID = "335";
    static constexpr Text FLDTAG_NORELATEDSYM = "146";  // list
    static constexpr Text FLDTAG_SYMBOL = "55";
    static constexpr Text FLDTAG_CURRENCY = "15";
    static constexpr Text FLDTAG_BRIXASYMPRECISION = "9001";
    static constexpr Text FLDTAG_BRIXASYMID = "9000";
    static constexpr Text FLDTAG_MDENTRYTYPE = "269";
    static constexpr Text FLDTAG_NOMDENTRYTYPES = "267";  // list
    static constexpr Text FLDTAG_SETTLTYPE = "9075";
    static constexpr Text FLDTAG_BRIXASTARTDATE = "9012";
    static constexpr Text FLDTAG_BRIXASTARTTIME = "9013";
    static constexpr Text FLDTAG_BRIXAENDDATE = "9014";
    static constexpr Text FLDTAG_BRIXAENDTIME = "9015";
    static constexpr Text FLDTAG_RESPONSE_FORMAT = "9074";
    static constexpr Text FLDTAG_LAST_MINUTE_VOLUME = "9098";  // names of parameters, not of fields
    static constexpr Text FLDTAG_LAST_MINUTE = "9099";
    static constexpr Text FLDTAG_OPENTOKEN = "556";
    static constexpr Text FLDTAG_BRIXANOSNAPSHOT = "9021";  // integer
    static constexpr Text FLDTAG_BYTES = "Bytes";           // never sent

    // Types of messages
    static constexpr Text MSGTYPE_BRIXAREQUEST = "U54";
    static constexpr Text MSGTYPE_BRIXARESPONSE = "U55";
    static constexpr Text MSGTYPE_BRIXAREQUESTREJECT = "U52";
    static constexpr Text MSGTYPE_DASMESSAGE = "U60";   // the answer to a poll: changes of the tables
    static constexpr Text MSGTYPE_USERREQUEST = "BE";   // log in, log off, list sessions, attach
    static constexpr Text MSGTYPE_USERRESPONSE = "BF";  // its answer, or the server ending the session
    static constexpr Text MSGTYPE_TESTREQUEST = "1";
    static constexpr Text MSGTYPE_BRIXAREQUESTBATCH = "U54.Batch.Req";
    static constexpr Text MSGTYPE_BRIXARESPONSEBATCH = "U54.Batch";
    static constexpr Text MSGTYPE_TRADINGSESSIONSTATUSREQUEST = "g";
    static constexpr Text MSGTYPE_TRADINGSESSIONSTATUS = "h";
    static constexpr Text MSGTYPE_MARKETDATAREQUEST = "V";
    static constexpr Text MSGTYPE_MARKETDATAREQUESTREJECT = "Y";
    static constexpr Text MSGTYPE_MDBYTEARRAY = "MD.ByteArray";  // made here from binary market data

    // The codes of refusals that the client creates itself.
    static constexpr int REJECT_NO_ANSWER = -1;
    static constexpr int REJECT_NOT_SENT = -2;

    static constexpr int USERSTATUS_LOGGEDIN = 1;
    static constexpr int USERSTATUS_NOTLOGGEDIN = 2;
    static constexpr int USERSTATUS_USERNOTRECOGNISED = 3;  // the server has ended the session

    static constexpr int USERREQUESTTYPE_LOGONUSER = 1;
    static constexpr int USERREQUESTTYPE_LOGOFFUSER = 2;
    static constexpr int USERREQUESTTYPE_LISTOFSESSIONS = 5;
    static constexpr int USERREQUESTTYPE_ATTACHSESSION = 7;

    // Bits of "MessageFlags": each keeps its kind of message out of the answers.
    static constexpr int CHANNEL_MARKET_DATA = 1;
    static constexpr int CHANNEL_EXECUTION_REPORT = 2;
    static constexpr int CHANNEL_POSITION_REPORT = 4;
    static constexpr int CHANNEL_COLLATERAL_REPORT = 8;
    static constexpr int CHANNEL_EMAIL = 16;
    static constexpr int CHANNEL_NEWS = 32;
    static constexpr int CHANNEL_TRADING_SESSION_STATUS = 64;
    static constexpr int CHANNEL_SECURITY_STATUS = 128;
    static constexpr int CHANNEL_RFQ = 256;
    static constexpr int CHANNEL_OTHER = 512;
    static constexpr int CHANNEL_TRADING_DATA = 1022;  // all but market data

    static constexpr int BRIXACONTINUOUS_SINGLE = 0;
    static constexpr int BRIXACONTINUOUS_PACKET = 1;
    static constexpr int BRIXACONTINUOUS_END = 2;

    static constexpr Text SUBSCRIPTIONREQUESTTYPE_SNAPSHOT = "0";

    static constexpr Text MDENTRYTYPE_BID = "0";
    static constexpr Text MDENTRYTYPE_ASK = "1";
    static constexpr Text MDENTRYTYPE_BIDOPEN = "4";
    static constexpr Text MDENTRYTYPE_BIDCLOSE = "5";
    static constexpr Text MDENTRYTYPE_HIGH = "7";
    static constexpr Text MDENTRYTYPE_LOW = "8";
    static constexpr Text MDENTRYTYPE_ASKOPEN = "B";
    static constexpr Text MDENTRYTYPE_ASKCLOSE = "C";
    static constexpr Text MDENTRYTYPE_BIDHIGH = "D";
    static constexpr Text MDENTRYTYPE_BIDLOW = "E";
    static constexpr Text MDENTRYTYPE_ASKHIGH = "F";
    static constexpr Text MDENTRYTYPE_ASKLOW = "G";
    static constexpr Text MDENTRYTYPE_VOLUME = "H";
};

}  // namespace net::quil
