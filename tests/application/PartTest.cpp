// What commands find out about the functional bodies of a part, and do with them.
#include "Designer.h"
#include "ZORIFunctionalPartManagement.h"

namespace {

class PartWithBodies : public Designer {
 protected:
  bool IsCurrent(const ZORIFunctionalBody_var& body) {
    ZORBoolean current = FALSE;
    EXPECT_EQ(m_management->IsCurrentFunctionalBody(body, current), S_OK);
    return current;
  }

  const ZORIFunctionalPartManagement_var m_management{m_part};
};

TEST_F(PartWithBodies, MakesASolidOfEach) {
  const ZORISpecObject_var lid = m_designed->AddBody();
  EXPECT_EQ(m_designed->ListBodies().size(), 2U);
  Add({100, 60, 10}, {0, 0, 0});
  Add({100, 60, 2}, {0, 0, 10}, lid);
  Remove({10, 10, 5}, {10, 10, 9}, m_designed->AddSet(lid));
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 60000, 1e-6);
  EXPECT_NEAR(m_designed->GetVolume(lid), 11800, 1e-6);

  Reopen();
  EXPECT_NEAR(Volume(), 60000, 1e-6) << "the body made first is the one to work on";
  const auto bodies = m_designed->ListBodies();
  ASSERT_EQ(bodies.size(), 2U);
  for (const ZORISpecObject_var& body : bodies) TrevalonBasicServices::RemoveFeature(body);
  EXPECT_TRUE(m_designed->ListBodies().empty());
}

TEST_F(PartWithBodies, HasOneThatIsCurrent) {
  const ZORIFunctionalBody_var second = m_designed->AddBody();
  for (const ZORIFunctionalBody_var& body : {m_body, second, m_body, m_body}) {
    EXPECT_EQ(m_management->SetCurrentFunctionalBody(body), S_OK);
    EXPECT_TRUE(IsCurrent(body));
    EXPECT_FALSE(IsCurrent(body == m_body ? second : m_body));
  }
  EXPECT_EQ(m_management->SetCurrentFunctionalBody(nullptr), E_FAIL);
}

}  // namespace
