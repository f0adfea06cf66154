// A specification that has no result for the combining shape, and the error that names it.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "PrismShape.h"
#include "TrevalonFRTCServices.h"
#include "ZORError.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORLastError.h"

namespace {

TEST(Contributing, ASpecificationWithoutResultBuildsNothingAndIsNamedWhenItMustContribute) {
  DesignedPart part;
  const ZORISpecObject_var slot = part.AddBlock("Slot", {40, 10, 40}, {0, 0, 0});
  ZORListValZORUnicodeString operands;
  operands.Append(prism::Shape);
  // Takes the result for the combining shape away, so that the block has nothing left to build or
  // to contribute.
  ASSERT_EQ(TrevalonFRTCServices::RemoveFRTCs(slot, &operands), S_OK);

  DesignedPart::SetHeight(slot, 50);
  EXPECT_EQ(part.Update(), "");
  EXPECT_EQ(part.GetVolume(), 0);
  // The update above reports no error for the missing result, and the volume is simply zero. The
  // contributions are therefore managed directly here, which gives a failing code whose error must
  // hold the name of the block in quotes.
  const HRESULT managed = ZORIFunctionalSpecification_var(slot)->ManageAllContributions();
  const auto error = ZORLastError::Of(managed);
  ASSERT_TRUE(error);
  EXPECT_NE(std::string(error->GetNLSMessage().GetText()).find("\"Slot\""), std::string::npos);
}

}  // namespace
