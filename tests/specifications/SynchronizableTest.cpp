// What specifications that follow a source keep of it, and the session's observer of undo.
#include "Features.h"
#include "TrevalonObserverServices.h"
#include "TrevalonSynchronizableAttributesServices.h"

namespace {

TEST_F(Features, AnImportTellsTheTypeOfItsCombiningShape) {
  using Synchronizable = TrevalonSynchronizableAttributesServices;
  const ZORISpecObject_var import = Make("ImportFunctionalSpecification", "TrevalonFeatures.feat");
  ZORUnicodeString type;
  for (const auto& [written, read] : {std::pair{"PlanPrtCFS", "PlanPrtCFS"}, {"", "ThinPrtCFS"}}) {
    EXPECT_EQ(Synchronizable::SetCFSType(import, written), S_OK);
    EXPECT_EQ(Synchronizable::GetCFSType(import, type), S_OK);
    EXPECT_EQ(type, read);
  }
  EXPECT_EQ(Synchronizable::SetCFSType(Make(), "PlanPrtCFS"), E_FAIL);
  EXPECT_EQ(Synchronizable::GetCFSType(Make(), type), E_FAIL);
  EXPECT_TRUE(type.IsEmpty());
}

TEST(Observer, ASessionHasNothingToObserve) {
  EXPECT_EQ(TrevalonObserverServices::Init_UndoRedoObserver(nullptr), S_FALSE);
  EXPECT_EQ(TrevalonObserverServices::Reset_UndoRedoObserver(), S_FALSE);
}

}  // namespace
