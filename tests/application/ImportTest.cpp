// Imports: a body takes specifications of other bodies, and follows them.
#include <gtest/gtest.h>

#include "DesignedPart.h"

namespace {

// The second body of a part takes the boss of the first one.
class ImportTest : public testing::Test {
 protected:
  ImportTest() {
    m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    m_boss = m_part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
    m_second = m_part.AddBody();
    m_lid = m_part.AddBlock("Lid", {100, 60, 10}, {0, 0, 20}, operand::Added, m_second);
    EXPECT_EQ(m_part.Update(), "");
  }

  DesignedPart m_part;
  ZORISpecObject_var m_boss, m_second, m_lid;
};

}  // namespace

TEST_F(ImportTest, AnImportFollowsItsSourceInTheSamePart) {
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  ASSERT_TRUE(import);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 64000, 1e-6);

  DesignedPart::SetHeight(m_boss, 25);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 66000, 1e-6);
  EXPECT_TRUE(m_part.IsUpToDate());
}
