// What imports and instances of templates remember, and the session's observer of undo.
#include "FeatureTest.h"
#include "TrevalonObserverServices.h"
#include "TrevalonSynchronizableAttributesServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"

namespace {

TEST_F(FeatureTest, AnImportTellsTheTypeOfItsCombiningShape) {
  using Synchronizable = TrevalonSynchronizableAttributesServices;
  const ZORISpecObject_var import = Make("ImportFunctionalSpecification", "TrevalonFeatures.feat");
  ZORUnicodeString type;
  // Both pairs go to the same import, so the second turn also shows that a later write replaces
  // the earlier one.
  for (const auto& [written, read] : {std::pair{"PlanPrtCFS", "PlanPrtCFS"}, {"", "ThinPrtCFS"}}) {
    EXPECT_EQ(Synchronizable::SetCFSType(import, written), S_OK);
    EXPECT_EQ(Synchronizable::GetCFSType(import, type), S_OK);
    EXPECT_EQ(type, read);
  }
  EXPECT_EQ(Synchronizable::SetCFSType(Make(), "PlanPrtCFS"), E_FAIL);
  // `type` still holds the text read in the last turn of the loop. The check that follows thus
  // proves that a failing read clears it.
  EXPECT_EQ(Synchronizable::GetCFSType(Make(), type), E_FAIL);
  EXPECT_TRUE(type.IsEmpty());
}

TEST_F(FeatureTest, AFollowingSpecificationKeepsItsResultsByOperand) {
  using Synchronizable = TrevalonSynchronizableFuncSpecServices;
  const ZORISpecObject_var specification = Make("UdfFunctionalSpecification", "TrevalonRepTemplate.feat");
  ZORListValZORISpecObject_var frtcs, found;
  ZORListValZORUnicodeString operands, read;
  ZORListValZORISpecAttrKey_var keys;
  // Before any results are stored, asking for the operands is answered with S_FALSE, which is not
  // a failure.
  EXPECT_EQ(Synchronizable::GetListOfFTRCBucketName(specification, read), S_FALSE);
  // The count has to go past 16, because the naming of the attributes changes there: result 16 is
  // kept in "_Shape16", but result 17 in "FRTC_Operand17", a name built from its operand.
  for (int i = 1; i <= 18; ++i) {
    frtcs.Append(Make("UdfFunctionalSolidToConnect", "TrevalonRepTemplate.feat"));
    operands.Append("Operand" + std::to_string(i));
  }
  ASSERT_EQ(Synchronizable::InitFRTCAttributes(specification, frtcs, operands), S_OK);
  EXPECT_EQ(Synchronizable::ReadFRTCAttributes(specification, keys, read, found), S_OK);
  ASSERT_EQ(found.Size(), 18);
  // The lists count from 1 and run in parallel: entry i of the keys, operands and results belongs
  // to the same operand. The size is asserted first, so that the index stays in range.
  for (int i = 1; i <= 18; ++i) EXPECT_TRUE(found[i] == frtcs[i] && read[i] == operands[i]) << i;
  EXPECT_EQ(keys[16]->GetName(), "_Shape16");
  EXPECT_EQ(keys[17]->GetName(), "FRTC_Operand17");

  ZORISpecAttrKey_var key;
  ZORISpecObject_var frtc;
  // The lookup goes by the operand's name and hands out both the attribute and the result. The
  // last operand is taken, so that one beyond the 16th is covered.
  EXPECT_EQ(
      Synchronizable::RetrieveFRTCAttribute(specification, "Operand18", &key.Receive(), &frtc.Receive()),
      S_OK);
  EXPECT_EQ(frtc, frtcs[18]);
  EXPECT_EQ(Synchronizable::RetrieveFRTCAttribute(specification, "Other", &key.Receive(), &frtc.Receive()),
            E_FAIL);

  // When a result can't be stored, the old list of operands stays.
  ZORListValZORISpecObject_var none;
  ZORListValZORUnicodeString other;
  // A null entry serves as the result that can't be stored. The operand that goes with it,
  // "Other", must not show up in the list afterwards.
  none.Append(ZORISpecObject_var());
  other.Append("Other");
  EXPECT_EQ(Synchronizable::InitFRTCAttributes(specification, none, other), E_FAIL);
  EXPECT_EQ(Synchronizable::GetListOfFTRCBucketName(specification, read), S_OK);
  // `read` already had 18 entries from the earlier read. Finding 18 again means that the call
  // fills the list anew and doesn't append to it.
  EXPECT_EQ(read.Size(), 18);
}

// Without a session, setting up the observer does nothing and says so with S_FALSE. Resetting it
// when none was set up is answered in the same way.
TEST(Observer, ASessionHasNothingToObserve) {
  EXPECT_EQ(TrevalonObserverServices::Init_UndoRedoObserver(nullptr), S_FALSE);
  EXPECT_EQ(TrevalonObserverServices::Reset_UndoRedoObserver(), S_FALSE);
}

}  // namespace
