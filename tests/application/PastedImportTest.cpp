// Designers paste imports, and paste results as imports.
#include <gtest/gtest.h>

#include "DesignedPart.h"

namespace {

// A body of a plate with a boss, and one with a lid that imports the boss.
class PastedImportTest : public testing::Test {
 protected:
  PastedImportTest() {
    m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    m_part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
    m_boss = m_part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
    Expect(m_part, 64000);
  }

  static void Expect(DesignedPart& part, double volume, const ZORISpecObject_var& body = {}) {
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(body), volume, 1e-6);
  }

  DesignedPart m_part;
  ZORISpecObject_var m_boss;
};

}  // namespace

TEST_F(PastedImportTest, ACopiedImportFollowsTheSameSource) {
  const ZORISpecObject_var second = m_part.AddBody(), third = m_part.AddBody();
  const ZORISpecObject_var import = m_part.Import(m_boss, second);
  Expect(m_part, 8000, second);
  ASSERT_EQ(m_part.Copy({import}, third).size(), 1u);
  Expect(m_part, 8000, third);
  DesignedPart::SetHeight(m_boss, 25);
  Expect(m_part, 10000, third);
  Expect(m_part, 10000, second);
}

TEST_F(PastedImportTest, ABodyIsPastedAsResult) {
  DesignedPart linked, unlinked;
  for (DesignedPart* const part : {&linked, &unlinked}) {
    part->CopyAsResult({m_part.GetBody()}, {}, part == &linked);
    Expect(*part, 64000);
  }
  DesignedPart::SetHeight(m_boss, 25);
  Expect(m_part, 66000);
  Expect(linked, 66000);
  Expect(unlinked, 64000);
}
