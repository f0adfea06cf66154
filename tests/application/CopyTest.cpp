// Designers copy what they have made into other bodies and parts.
#include "Designer.h"
#include "ZORIAlias.h"

namespace {

// From a part with a plate, a lug that needs it, and a slot, 64000, into one with a base of 60000.
class CopyTest : public Designer {
 protected:
  CopyTest() {
    ZORIAlias_var(m_lug)->SetAlias("Lug");
    DesignedPart::SetNeeded(m_lug, m_plate);
    ExpectVolume(*m_source, 64000);
    ExpectVolume(*m_designed, 60000);
  }

  static void ExpectVolume(DesignedPart& part, double volume, const ZORISpecObject_var& body = {}) {
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(body), volume, 1e-6);
  }
  std::unique_ptr<DesignedPart> m_source = std::make_unique<DesignedPart>();
  ZORISpecObject_var m_plate = m_source->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  ZORISpecObject_var m_lug = m_source->AddBlock("Lug", {20, 20, 20}, {10, 30, 10});
  ZORISpecObject_var m_slot = m_source->AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  ZORISpecObject_var m_base = m_designed->AddBlock("Base", {100, 60, 10}, {0, 0, 0});
};

}  // namespace

TEST_F(CopyTest, ABlockLivesOnInAnotherPart) {
  DesignedPart& target = *m_designed;

  const auto copies = target.Copy({m_lug}, target.GetBody());
  ASSERT_EQ(copies.size(), 1u);
  EXPECT_EQ(copies[0]->GetDisplayName(), "Lug");
  EXPECT_FALSE(In(copies[0], "Needs"));
  ExpectVolume(target, 68000);

  const int stamp = copies[0]->GetUpdateStamp();
  DesignedPart::SetHeight(m_lug, 30);
  ExpectVolume(*m_source, 68000);
  EXPECT_TRUE(target.IsUpToDate());
  EXPECT_EQ(copies[0]->GetUpdateStamp(), stamp);

  m_source.reset();
  const auto again = target.Paste(target.GetBody());
  ASSERT_EQ(again.size(), 1u);
  EXPECT_EQ(again[0]->GetDisplayName(), "Lug.1");
  DesignedPart::SetCorner(again[0], {60, 30, 10});
  ExpectVolume(target, 76000);

  Reopen();
  EXPECT_TRUE(m_designed->IsUpToDate());
  EXPECT_NEAR(Volume(), 76000, 1e-6);
}

TEST_F(CopyTest, AnEmptyPartGetsItsFunctionalBody) {
  DesignedPart target;
  DesignedPart::Remove(target.GetBody());
  target.Copy({m_slot});
  ASSERT_EQ(target.ListBodies().size(), 1u);
  const ZORISpecObject_var body = target.ListBodies()[0];
  ExpectVolume(target, 0, body);
  target.Copy({m_plate});
  ASSERT_EQ(target.ListBodies().size(), 1u);
  ExpectVolume(target, 56000, body);
}

TEST_F(CopyTest, ABodyBringsAllThatItHolds) {
  const ZORISpecObject_var set = m_source->AddSet();
  DesignedPart::MoveInto(set, m_lug);
  ExpectVolume(*m_source, 64000);
  DesignedPart& target = *m_designed;
  const int baseStamp = m_base->GetUpdateStamp(), plateStamp = m_plate->GetUpdateStamp();

  const auto copies = target.Copy({m_source->GetBody()});
  ASSERT_EQ(target.ListBodies().size(), 2u);
  const ZORISpecObject_var body = target.ListBodies()[1];
  ExpectVolume(target, 60000);
  ExpectVolume(target, 64000, body);
  EXPECT_EQ(m_base->GetUpdateStamp(), baseStamp);
  EXPECT_EQ(m_plate->GetUpdateStamp(), plateStamp);
  EXPECT_TRUE(m_source->IsUpToDate());
}

TEST_F(CopyTest, WhatWasCutComesBack) {
  m_source->AddBlock("Peg", {10, 10, 20}, {60, 30, 10});
  const ZORISpecObject_var idle = m_source->AddBlock("Idle", {5, 5, 5}, {0, 0, 10});
  DesignedPart::SetActive(idle, false);
  DesignedPart::SetActive(m_slot, false);
  ExpectVolume(*m_source, 70000);
  DesignedPart::Cut({m_lug});
  ExpectVolume(*m_source, 62000);
  const auto back = m_source->Paste(m_source->GetBody());
  ASSERT_EQ(back.size(), 1u);
  EXPECT_EQ(In(back[0], "Needs"), m_plate);
  ExpectVolume(*m_source, 70000);
  m_source->Copy({idle}, m_source->GetBody());
  ExpectVolume(*m_source, 70000);
}
