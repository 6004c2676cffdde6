/*
 * Tests how a rate is cut into the three texts of the rates list: the leading digits, the two
 * digits that end at the pip, and what lies beyond it. A helper writes the rate into a single
 * offer, lets a fresh formatter cache it and joins the texts with bars.
 */
#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListLabelFormatter.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"
#include "ui/format/RateFormatter.h"

namespace mobile {
namespace {

class RateTexts : public testing::Test {
protected:
    // The three parts of the sell rate, as the list shows them.
    std::string parts(double rate, int digits, double pip, config::HalfPipFormat format) {
        // Precision and pip size go in along with the rate before the row is reported as changed
        // and its values are cached, as formatting comes last.
        offer->setFractionDigits(digits);
        offer->setPip(pip);
        offer->setSell(rate);
        offer->onRowChanged();
        RateListLabelFormatter formatter({.rates = std::make_shared<ui::RateFormatter>(format)});
        formatter.cacheValues(offer);
        std::string texts;
        // A bar is also set after an empty first part, so 0.00987 reads "|98|7" and a missing part
        // stays visible.
        for (const int id : {RateDetails::SellSmallRate, RateDetails::SellLargeRate, RateDetails::SellHalfPipRate})
            texts += (texts.empty() && id == RateDetails::SellSmallRate ? "" : "|") +
                     formatter.format(offer, {id, "sell"});
        return texts;
    }

    base::Context context;
    // Declared before the model, which keeps to this loop and must be destroyed first.
    base::SimulatedLoop loop;
    model::FXDataModel model{loop};
    std::shared_ptr<model::Offer> offer = model::asOffer(model.offers()->createRow());
};

TEST_F(RateTexts, SplitARateAtItsPips) {
    // The pip decides where to cut, not the decimal point: 123456.7 with a pip of 1 has 56 as its
    // large digits. With 4 digits and a pip of 0.0001 nothing is left for the third part, and
    // 1.20056 must keep the zero of "05".
    const struct {
        double rate;
        int digits;
        double pip;
        const char* whole;
        const char* withoutFractions;
    } cases[] = {
        {1.23456, 5, 0.0001, "1.23|45|6", "1.23|45|"}, {1.20056, 5, 0.0001, "1.20|05|6", "1.20|05|"},
        {109.876, 3, 0.01, "109|87|6", "109|87|"},     {1.2345, 4, 0.0001, "1.23|45|", "1.23|45|"},
        {0.00987, 5, 0.0001, "|98|7", "|98|"},         {123456.7, 1, 1, "1,234|56|7", "1,234|56|"},
        {42150.05, 2, 1, "421|50|05", "421|50|"},      {43210.12345, 5, 0.0001, "43,210.12|34|5", "43,210.12|34|"},
    };
    for (const auto& [rate, digits, pip, whole, withoutFractions] : cases) {
        EXPECT_EQ(parts(rate, digits, pip, config::HalfPipFormat::Full), whole);
        EXPECT_EQ(parts(rate, digits, pip, config::HalfPipFormat::None), withoutFractions);
    }
}

}  // namespace
}  // namespace mobile
