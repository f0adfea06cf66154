// Blocks that need others: what closes a circle, which links a move ends, and what goes off with a set.
#include <functional>

#include "Designer.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORICFS.h"
#include "ZORIFmInit.h"

namespace {

using Services = TrevalonServices;
using Specifications = TrevalonFunctionalSpecificationServices;
using Cycle = ZORIFunctionalServices;

// Sets links between the blocks of a designed part and checks what follows from them: whether
// another link would close a circle, which links a block loses through an edit, and which blocks
// go off with a set. The tests share a plate and a boss, and add pins, sets or bodies of their
// own. Most set a link first, call one service on it, then read the link back or update the part.
// The expected volumes tell which blocks still count in the main body.
class LinkedBlocks : public Designer {
 protected:
  // Whether an update cycle would arise if the element needed the target.
  static bool ClosesCycle(ZORBaseUnknown* element, ZORBaseUnknown* target, Cycle::FMDetectUpdateCycle mode) {
    // The direction matters: the question is about a link from the element to the target, which
    // isn't made by asking.
    ZORBoolean cycle = FALSE;
    EXPECT_TRUE(Succeeded(Services::DetectPotentialUpdateCycle(element, target, cycle, mode)));
    return cycle != FALSE;
  }
  static bool IsInput(const ZORISpecObject_var& block, const char* name) {
    const ZORISpecAttrAccess_var access(block);
    return access->GetQuality(KeyNamed(access, name)) == sp_IN;
  }
  // Whether the block remembers inputs that it does without for a while.
  static bool HasRecord(const ZORISpecObject_var& block) {
    ZORBoolean corrupted = FALSE;
    EXPECT_EQ(Services::SwappedAttributesCorrupted(block, corrupted), S_OK);
    return corrupted != FALSE;
  }

  // The boss stands on the plate's top at height 10 without overlapping it, so the volumes simply
  // add up: 100000 + 12000 = 112000.
  const ZORISpecObject_var m_plate = Add({100, 100, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = Add({20, 20, 30}, {10, 10, 10});
};

TEST_F(LinkedBlocks, DontWaitForEachOther) {
  DesignedPart::SetNeeded(m_boss, m_plate);
  for (const auto mode : {Cycle::DetectUpdateCycle_Std, Cycle::DetectUpdateCycle_WithCFE}) {
    SCOPED_TRACE(mode);
    EXPECT_TRUE(ClosesCycle(m_plate, m_boss, mode));
    // The boss needs the plate already, so the same link again goes the same way and closes
    // nothing. Only the reverse link does.
    EXPECT_FALSE(ClosesCycle(m_boss, m_plate, mode));
    EXPECT_FALSE(ClosesCycle(m_part, m_plate, mode));
  }
  // The solid is made of the plate.
  ZORISpecObject_var solid;
  TrevalonFunctionalResultServices::GetFunctionalResult(m_plate, &solid.Receive(), "");
  ASSERT_TRUE(solid);
  // No link was set between these two by hand. The circle comes from the solid being built from
  // the plate, so this looks beyond the links that a designer makes.
  EXPECT_TRUE(ClosesCycle(m_plate, solid, Cycle::DetectUpdateCycle_WithCFE));
}

TEST_F(LinkedBlocks, CanBeUpdatedWhenADamagedLinkLeadsBack) {
  const ZORISpecObject_var import = m_designed->Import(m_plate, m_designed->AddBody());
  Remove({10, 10, 10}, {0, 0, 0});
  EXPECT_EQ(Update(), "");
  TrevalonBasicServices::ReroutePointingFeature(m_plate, import);  // the import is its own source
  // A self-reference of the import in the other body is tolerated by the update, unlike the one in
  // the body's own chain of shapes below.
  EXPECT_EQ(Update(), "");

  ZORICFS_var cfs;
  m_body->GetCFS(&cfs.Receive());
  ZORI3DGeometricalElement_var solid;
  cfs->GetCFSResult(&solid.Receive());
  // The solid's owner is the last step of the body's shape, and the step's input is the shape
  // before it. Sending what points at that input to the step itself makes the step need itself.
  const ZORISpecObject_var last = TrevalonBasicServices::GetMasterFeature(solid, ZORMfMasterType_Owner);
  ZORISpecObject_var before;
  TrevalonBasicServices::GetResultIn(last, &before.Receive());
  TrevalonBasicServices::ReroutePointingFeature(before, last);  // the last shape starts from itself
  EXPECT_EQ(Update(),
            "These elements need each other to be updated: MainFunctionalSetSolid.1. Remove one of "
            "their links.");
}

TEST_F(LinkedBlocks, DoWithoutTheirInputsForAWhile) {
  DesignedPart::SetNeeded(m_boss, m_plate);
  const ZORISpecObject_var pin = Add({10, 10, 20}, {70, 70, 10});
  DesignedPart::SetNeeded(pin, m_plate);
  ZORListValZORUnicodeString kept;
  ZORListValZORBaseUnknown_var further;
  // The kept names count for the boss only. Both blocks have a link of this name, but the pin's is
  // swapped because the pin comes in the further list.
  kept.Append("Needs");
  further.Append(pin);  // none of the pin's links stays an input
  EXPECT_EQ(Services::SwapINAttributesToNeutral(m_boss, kept, further), S_OK);
  EXPECT_TRUE(IsInput(m_boss, "Needs"));
  EXPECT_FALSE(IsInput(pin, "Needs"));
  // The height is a plain value and not a link to a block, so the swap leaves it as an input.
  EXPECT_TRUE(IsInput(pin, "Height"));
  EXPECT_TRUE(HasRecord(pin));

  // The pin must be in the list again, as the call itself names only the boss. Its record goes
  // when its links are back.
  EXPECT_EQ(Services::RestoreNeutralAttributeToIn(m_boss, further), S_OK);
  EXPECT_TRUE(IsInput(pin, "Needs"));
  EXPECT_FALSE(HasRecord(pin));
}

// Some edits let a block forget which blocks it needs in another body, but not those in its own body.
TEST_F(LinkedBlocks, ForgetWhatLiesInAnotherBody) {
  using Init = ZORIFmInit;
  const ZORISpecObject_var base = Add({50, 50, 10}, {200, 0, 0}, m_designed->AddBody());
  const auto select = [](std::initializer_list<ZORISpecObject_var> blocks) {
    ZORListValZORISpecObject_var selection;
    for (const ZORISpecObject_var& block : blocks) selection.Append(block);
    return selection;
  };
  // The edits are tried on the boss, so these lists differ in whether the boss is selected, and
  // whether it is the only one. They must outlive the table below, which keeps pointers to them.
  ZORListValZORISpecObject_var alone = select({m_boss}), both = select({m_plate, m_boss}),
                               other = select({m_plate});
  const auto joins = [&](Init::FMAggregation kind, ZORListValZORISpecObject_var* selected) {
    // The kind and the pointer are copied, because the parameters of the outer lambda are gone
    // when the table's function runs.
    return [this, kind, selected](Init& boss) { return boss.InitAfterAggregation(m_body, kind, selected); };
  };
  const auto follows = [&](ZORListValZORISpecObject_var* selected,
                           Init::FMMoveContext context = Init::FMMoveContext_OtherFuncBody) {
    return [selected, context](Init& boss) {
      return boss.InitAfterMultiSelChangePosition(selected, nullptr, nullptr, nullptr, context);
    };
  };
  // The same selection can give different results: with the plate and the boss selected, the boss
  // keeps its links when it is appended from another body, but forgets them after a change of
  // position into another body.
  const struct {
    const char* edit;
    std::function<HRESULT(Init&)> init;
    bool forgets;
  } edits[] = {
      {"inserted", joins(Init::FMAggregation_Append, nullptr), true},
      {"comes alone", joins(Init::FMAggregation_AppendOtherFuncBody, &alone), true},
      {"comes with others", joins(Init::FMAggregation_AppendOtherFuncBody, &both), false},
      {"another one comes", joins(Init::FMAggregation_AppendOtherFuncBody, &other), false},
      {"stays in its body", joins(Init::FMAggregation_AppendOtherFather, nullptr), false},
      {"leaves", joins(Init::FMAggregation_RemoveOtherFuncBody, nullptr), false},
      {"reordered", joins(Init::FMAggregation_Modify, nullptr), false},
      {"all have come", follows(&both), true},
      {"others have come", follows(&other), false},
      {"all stay in their body", follows(&both, Init::FMMoveContext_SameFuncBody), false},
      {"merged", [](Init& boss) { return boss.InitAfterMerge(Init::FMMerge_Prepare); }, true},
      {"pasted", [](Init& boss) { return boss.InitAfterCopyPaste(Init::FMCopyPaste_Standard); }, true},
  };
  // These inputs are added by name here, so the test also covers links other than the one that
  // SetNeeded sets.
  for (const char* name : {"Beside", "On"}) {
    ZORISpecAttrKey_var key;
    TrevalonAttributesServices::AddAttribute(m_boss, name, tk_specobject, sp_IN, &key.Receive());
  }
  const ZORISpecAttrAccess_var access(m_boss);
  for (const auto& [edit, init, forgets] : edits) {
    // An edit that forgets empties the links, so they are set anew for each row. Otherwise a later
    // row that should keep them would find nothing to keep.
    DesignedPart::SetNeeded(m_boss, base);
    access->SetSpecObject(KeyNamed(access, "Beside"), base);
    access->SetSpecObject(KeyNamed(access, "On"), m_plate);
    EXPECT_EQ(init(*ZORIFmInit_var(m_boss)), S_OK) << edit;
    for (const char* name : {"Needs", "Beside"}) EXPECT_EQ(!In(m_boss, name), forgets) << edit << ' ' << name;
    // The plate lies in the boss's own body, so this link must survive even the edits that clear
    // the other two.
    EXPECT_EQ(In(m_boss, "On"), m_plate) << edit;
  }
  EXPECT_EQ(Update(), "");
  // The base lies in another body and adds nothing here: plate and boss give 100000 + 12000.
  EXPECT_NEAR(Volume(), 112000, 1e-6);
}

// When several blocks move, only the selected ones forget the blocks of other bodies; after a merge, all do.
TEST_F(LinkedBlocks, AdaptWithTheirSet) {
  const ZORISpecObject_var base = Add({50, 50, 10}, {200, 0, 0}, m_designed->AddBody());
  const ZORISpecObject_var outer = m_designed->AddSet(), inner = m_designed->AddSet(outer);
  DesignedPart::MoveInto(outer, m_plate);
  DesignedPart::MoveInto(inner, m_boss);
  for (const ZORISpecObject_var& block : {m_plate, m_boss}) DesignedPart::SetNeeded(block, base);
  ZORFMChangePositionInfos infos;
  // Only the boss is selected, though the call below starts at the outer set. It must reach the
  // boss two levels down and pass over the plate on the way.
  infos.SelectedSpecs.Append(ZORBaseUnknown_WR(m_boss));
  EXPECT_EQ(Specifications::InitAllFuncSpecAfterMultiSelChangePosition(
                outer, infos, ZORIFmInit::FMMoveContext_OtherFuncBody, m_body, 0),
            S_OK);
  EXPECT_FALSE(In(m_boss, "Needs"));
  EXPECT_EQ(In(m_plate, "Needs"), base);
  EXPECT_EQ(Specifications::InitAllFuncSpecAfterMerge(outer, ZORIFmInit::FMMerge_Prepare, 0, nullptr, m_body),
            S_OK);
  // The plate kept its link through the move, so it is the merge that clears it, without any
  // selection.
  EXPECT_FALSE(In(m_plate, "Needs"));
}

TEST_F(LinkedBlocks, AreSwitchedWithTheirSet) {
  const ZORISpecObject_var outer = m_designed->AddSet(), inner = m_designed->AddSet(outer);
  DesignedPart::MoveInto(outer, m_boss);
  DesignedPart::MoveInto(inner, Add({10, 10, 20}, {70, 70, 10}));
  EXPECT_EQ(Update(), "");
  // The pin in the inner set adds 10 x 10 x 20 = 2000 to the 112000 of plate and boss.
  EXPECT_NEAR(Volume(), 114000, 1e-6);
  EXPECT_EQ(Services::ActivateOrDeactivateComponent(inner, FALSE, FALSE, TRUE), S_OK);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 112000, 1e-6);
  EXPECT_EQ(Services::ActivateOrDeactivateComponent(outer, FALSE, TRUE, TRUE), S_OK);
  EXPECT_EQ(Update(), "");
  // The pin was off already, so switching off the outer set takes away only the boss's 12000.
  EXPECT_NEAR(Volume(), 100000, 1e-6);

  // Only the plate, which isn't in the set, still gives its shape.
  for (const ZORISpecObject_var& block : {m_plate, m_boss}) {
    ZORBoolean transparent = FALSE;
    EXPECT_EQ(Services::EvaluateTransparentStatus(block, transparent), S_OK);
    EXPECT_EQ(transparent != FALSE, block == m_plate);
  }
  // Switching on the outer set also brings back the pin, which had been switched off through the
  // inner set, so the volume returns to the full 114000.
  EXPECT_EQ(Services::ActivateOrDeactivateComponent(outer, TRUE, TRUE, TRUE), S_OK);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 114000, 1e-6);
}

}  // namespace
