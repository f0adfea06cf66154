// Input handles, which specifications make and hold.
#include "OwnedList.h"
#include "Structure.h"
#include "TrevalonIHInternalServices.h"

namespace {

using Handles = TrevalonIHInternalServices;

class InputHandles : public Structure {
 protected:
  // The latest handle is kept in "m_made", which is overwritten by each call. A test that needs an
  // earlier handle has to save it first.
  HRESULT Create(ZORBoolean asInput, const char* type = "FMInputHandle") {
    return Handles::CreateInputHandle(m_prism, asInput, Catalog, type, "", &m_made.Receive());
  }
  ZORAttrInOut QualityOfList() const {
    const ZORISpecAttrAccess_var access(m_prism);
    return access->GetQuality(KeyNamed(access, "_ListOfInputHandles"));
  }
  int CountHandles() const {
    OwnedList<ZORListValZORBaseUnknown_var> list;
    Handles::GetListOfInputHandles(m_prism, list.Receive());
    return list.Size();
  }

  const ZORISpecObject_var m_prism = Make("prism", m_rootSet, "PrismSpecification", "Prisms.feat");
  ZORBaseUnknown_var m_made;
};

TEST_F(InputHandles, AreHeldInTheOrderOfTheirCreation) {
  EXPECT_EQ(Create(FALSE), S_OK);
  const ZORISpecObject_var first(m_made);
  EXPECT_EQ(QualityOfList(), sp_NEUTRAL);
  // One handle made as input turns the quality of the whole list to sp_IN, also for the first
  // handle, which wasn't made as input.
  EXPECT_EQ(Create(TRUE), S_OK);
  EXPECT_EQ(QualityOfList(), sp_IN);
  EXPECT_EQ(FatherOf(m_made), m_prism);

  OwnedList<ZORListValZORBaseUnknown_var> list;
  EXPECT_EQ(Handles::GetListOfInputHandles(m_prism, list.Receive()), S_OK);
  ASSERT_EQ(list.Size(), 2);
  // Lists count from 1, and a new handle goes to the end.
  EXPECT_EQ(list[1], first);
  EXPECT_EQ(list[2], m_made);

  EXPECT_EQ(Handles::RemoveInputHandle(m_prism, first), S_OK);
  // Removing a handle deletes the feature as well as its entry in the list.
  EXPECT_TRUE(first->IsNull());
  EXPECT_EQ(CountHandles(), 1);
}

TEST_F(InputHandles, LeaveNothingBehindWhenTheyCantBeMade) {
  const int before = CountFeatures();
  // The catalog has this type, but it isn't one of input handles. The unchanged count shows that
  // no feature is left over from the attempt.
  EXPECT_EQ(Create(TRUE, "FunctionalSet"), E_FAIL);
  EXPECT_FALSE(m_made);
  EXPECT_EQ(CountHandles(), 0);
  EXPECT_EQ(CountFeatures(), before);
}

}  // namespace
