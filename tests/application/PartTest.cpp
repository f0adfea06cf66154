// What commands find out about the functional bodies of a part, and do with them.
#include <memory>

#include "Designer.h"
#include "ZORIFunctionalPartManagement.h"

namespace {

class PartWithBodies : public Designer {
 protected:
  std::vector<ZORBaseUnknown_var> ListBodies() const {
    ZORListValZORBaseUnknown_var* listed = nullptr;
    const HRESULT result = ZORIFunctionalPart_var(m_part)->ListFunctionalBodies(listed);
    const std::unique_ptr<ZORListValZORBaseUnknown_var> bodies(listed);
    EXPECT_EQ(result, bodies ? S_OK : S_FALSE);
    return bodies ? std::vector<ZORBaseUnknown_var>(bodies->begin(), bodies->end())
                  : std::vector<ZORBaseUnknown_var>();
  }
  bool IsCurrent(const ZORIFunctionalBody_var& body) {
    ZORBoolean current = FALSE;
    EXPECT_EQ(m_management->IsCurrentFunctionalBody(body, current), S_OK);
    return current;
  }

  const ZORIFunctionalPartManagement_var m_management{m_part};
};

TEST_F(PartWithBodies, ListsThem) {
  EXPECT_EQ(ListBodies().size(), 1U);
  const ZORIFunctionalBody_var second = CreateBody();
  EXPECT_EQ(ListBodies().size(), 2U);
  TrevalonBasicServices::RemoveFeature(second);
  TrevalonBasicServices::RemoveFeature(m_body);
  EXPECT_TRUE(ListBodies().empty());
}

TEST_F(PartWithBodies, OpensTheFirstMade) {
  Add({1, 2, 3}, {0, 0, 0});
  CreateBody();
  EXPECT_EQ(Update(), "");
  Reopen();
  EXPECT_NEAR(Volume(), 6, 1e-9);
}

TEST_F(PartWithBodies, HasOneThatIsCurrent) {
  const ZORIFunctionalBody_var second = CreateBody();
  for (const ZORIFunctionalBody_var& body : {m_body, second, m_body, m_body}) {
    EXPECT_EQ(m_management->SetCurrentFunctionalBody(body), S_OK);
    EXPECT_TRUE(IsCurrent(body));
    EXPECT_FALSE(IsCurrent(body == m_body ? second : m_body));
  }
  EXPECT_EQ(m_management->SetCurrentFunctionalBody(nullptr), E_FAIL);
}

}  // namespace
