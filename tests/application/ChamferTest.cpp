// Chamfers, and imports that bring them along.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "ZORIBRepAccess.h"

namespace {

class ChamferTest : public testing::Test {
 protected:
  ChamferTest() { EXPECT_EQ(m_flange.Update(), ""); }

  DesignedPart m_flange{DressedBody};
  ZORISpecObject_var m_plate = m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
};

}  // namespace

TEST_F(ChamferTest, CutsAnEdge) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(), 59800, 1e-6);
  DesignedPart::SetHeight(m_plate, 20);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(), 119800, 1e-6);
}
