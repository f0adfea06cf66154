// What commands ask before they link or show a specification, and how they switch what an element holds.
#include "Designer.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonServices.h"

namespace {

using Services = TrevalonServices;
using Cycle = ZORIFunctionalServices;

class LinkedBlocks : public Designer {
 protected:
  static bool ClosesCycle(ZORBaseUnknown* element, ZORBaseUnknown* target, Cycle::FMDetectUpdateCycle mode) {
    ZORBoolean cycle = FALSE;
    EXPECT_TRUE(Succeeded(Services::DetectPotentialUpdateCycle(element, target, cycle, mode)));
    return cycle != FALSE;
  }
  static bool IsInput(const ZORISpecObject_var& block, const char* name) {
    const ZORISpecAttrAccess_var access(block);
    return access->GetQuality(KeyNamed(access, name)) == sp_IN;
  }
  static bool HasRecord(const ZORISpecObject_var& block) {
    ZORBoolean corrupted = FALSE;
    EXPECT_EQ(Services::SwappedAttributesCorrupted(block, corrupted), S_OK);
    return corrupted != FALSE;
  }

  const ZORISpecObject_var m_plate = Add({100, 100, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = Add({20, 20, 30}, {10, 10, 10});
};

TEST_F(LinkedBlocks, DontWaitForEachOther) {
  DesignedPart::SetNeeded(m_boss, m_plate);
  for (const auto mode : {Cycle::DetectUpdateCycle_Std, Cycle::DetectUpdateCycle_WithCFE}) {
    EXPECT_TRUE(ClosesCycle(m_plate, m_boss, mode));
    EXPECT_FALSE(ClosesCycle(m_boss, m_plate, mode));
    EXPECT_FALSE(ClosesCycle(m_part, m_plate, mode));
  }
  // The solid is made of the plate.
  ZORISpecObject_var solid;
  TrevalonFunctionalResultServices::GetFunctionalResult(m_plate, &solid.Receive(), "");
  ASSERT_TRUE(solid);
  EXPECT_TRUE(ClosesCycle(m_plate, solid, Cycle::DetectUpdateCycle_WithCFE));
}

TEST_F(LinkedBlocks, DoWithoutTheirInputsForAWhile) {
  DesignedPart::SetNeeded(m_boss, m_plate);
  const ZORISpecObject_var pin = Add({10, 10, 20}, {70, 70, 10});
  DesignedPart::SetNeeded(pin, m_plate);
  ZORListValZORUnicodeString kept;
  ZORListValZORBaseUnknown_var further;
  kept.Append("Needs");
  further.Append(pin);  // keeps nothing
  EXPECT_EQ(Services::SwapINAttributesToNeutral(m_boss, kept, further), S_OK);
  EXPECT_TRUE(IsInput(m_boss, "Needs"));
  EXPECT_FALSE(IsInput(pin, "Needs"));
  EXPECT_TRUE(IsInput(pin, "Height"));
  EXPECT_TRUE(HasRecord(pin));

  EXPECT_EQ(Services::RestoreNeutralAttributeToIn(m_boss, further), S_OK);
  EXPECT_TRUE(IsInput(pin, "Needs"));
  EXPECT_FALSE(HasRecord(pin));
}

TEST_F(LinkedBlocks, AreSwitchedWithTheirSet) {
  const ZORISpecObject_var outer = m_designed->AddSet(), inner = m_designed->AddSet(outer);
  DesignedPart::MoveInto(outer, m_boss);
  DesignedPart::MoveInto(inner, Add({10, 10, 20}, {70, 70, 10}));
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 114000, 1e-6);
  EXPECT_EQ(Services::ActivateOrDeactivateComponent(inner, FALSE, FALSE, TRUE), S_OK);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 112000, 1e-6);
  EXPECT_EQ(Services::ActivateOrDeactivateComponent(outer, FALSE, TRUE, TRUE), S_OK);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 100000, 1e-6);

  for (const ZORISpecObject_var& block : {m_plate, m_boss}) {
    ZORBoolean transparent = FALSE;
    EXPECT_EQ(Services::EvaluateTransparentStatus(block, transparent), S_OK);
    EXPECT_EQ(transparent != FALSE, block == m_plate);
  }
  EXPECT_EQ(Services::ActivateOrDeactivateComponent(outer, TRUE, TRUE, TRUE), S_OK);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 114000, 1e-6);
}

}  // namespace
