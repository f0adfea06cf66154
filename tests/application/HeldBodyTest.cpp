// Functional bodies that lie inside a block of another functional body.
#include "Ancestors.h"
#include "Designer.h"
#include "Features.h"
#include "ModifierChains.h"
#include "SheetPrism.h"
#include "ZORIFunctionalPart.h"

namespace {

class HeldBody : public Designer {
 protected:
  HeldBody() {
    const ZORISpecObject_var tool = AddTool(ZORMbiToolType_SolidBody);
    ZORIFunctionalSpecification_var(m_holder)->AddElement(tool);
    ZORUnicodeString catalog = BodyType().catalog, shape = BodyType().shape;
    ZORIFunctionalBody_var held;
    ZORIFunctionalPart_var(m_part)->CreateFunctionalBody(tool, &held.Receive(), nullptr, &catalog, &shape,
                                                         nullptr, 0);
    m_held = held;
    m_set = m_designed->AddSet(m_held);
    m_pin = m_designed->AddBlock("Pin", {1, 1, 2}, {90, 0, 0}, operand::Added, m_set);
    EXPECT_EQ(Update(), "");
  }

  const ZORISpecObject_var m_holder = Add({3, 3, 3}, {0, 0, 0});  // the block that holds the body
  ZORISpecObject_var m_held, m_set, m_pin;                        // the held body, and what lies in it
};

TEST_F(HeldBody, TakesWhatIsAimedAtIt) {
  DesignedPart other;
  const ZORISpecObject_var rod = other.AddBlock("Rod", {10, 1, 1}, {0, 100, 0});
  EXPECT_EQ(other.Update(), "");
  double volume = 2;
  for (const ZORISpecObject_var& aimedAt : {m_held, m_set, m_pin}) {
    m_designed->Import(rod, aimedAt);
    m_designed->Copy({rod}, aimedAt);
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(m_designed->GetVolume(m_held), volume += 10, 1e-6);  // the import and the copy coincide
    EXPECT_NEAR(Volume(), 27, 1e-6);
    DesignedPart::SetCorner(rod, {0, 100, volume});  // the imports follow, while each copy stays
    EXPECT_EQ(other.Update(), "");
  }
}

// The held body may remove material, though the block that holds it only adds.
TEST_F(HeldBody, HasModifiersOfAllItsOperands) {
  const ZORISpecObject_var hole =
      m_designed->AddBlock("Hole", {1, 1, 1}, {90, 0, 0}, operand::Removed, m_held);
  const ZORISpecObject_var slot =
      m_designed->AddSpecification("Slot", "AuthorsTests.feat", "Slot", nullptr, m_held);
  DesignedPart::Modify(hole, slot);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(m_designed->GetVolume(m_held), 1, 1e-6);
}

// The slot cuts the plate, and also the block that holds the body. A pocket in this body can't cut the plate,
// too: it would close a circle.
TEST_F(HeldBody, HasNoModifierOfWhatASlotOutsideModifies) {
  const ZORISpecObject_var plate = Add({9, 9, 1}, {0, 50, 0});
  const auto addSlot = [&](const char* name, const ZORISpecObject_var& body) {
    return m_designed->AddSpecification("Slot", "AuthorsTests.feat", name, nullptr, body);
  };
  const ZORISpecObject_var slot = addSlot("Slot", m_body), pocket = addSlot("Pocket", m_held);
  for (const ZORISpecObject_var& block : {plate, m_holder}) DesignedPart::Modify(block, slot);
  EXPECT_THROW(DesignedPart::Modify(plate, pocket), std::runtime_error);
  const Features modifiers = ListAllModifiersOf(plate);
  ASSERT_EQ(modifiers.Size(), 1);
  EXPECT_EQ(modifiers[1], slot);
}

TEST_F(HeldBody, GoesWithItsPartialResults) {
  m_designed->AddSubResult(operand::Added, m_held);
  m_designed->AddSubResult(operand::Added, m_pin);
  EXPECT_EQ(Update(), "");
  DesignedPart::Remove(m_holder);
  EXPECT_EQ(Update(), "");
  EXPECT_TRUE(m_designed->IsUpToDate());
}

// In most cases, only what holds the import's source is switched off, not the source itself.
TEST_F(HeldBody, IsFollowedByImportsWhenWhatHoldsItGoesOff) {
  DesignedPart store;
  m_designed->Instantiate(DesignedPart::MakeTemplate(
      "Post",
      {store.AddBlock("Peg", {1, 1, 2}, {0, 50, 0}), AddSheetPrism(store, "Leaf", {1, 1, 2}, {9, 50, 0})}));
  const ZORISpecObject_var peg = m_designed->Find("Peg"), leaf = m_designed->Find("Leaf"),
                           body = m_designed->GetBody();
  EXPECT_EQ(Update(), "");
  const struct {
    ZORISpecObject_var source, block, off;  // what is imported, what gives its shape, what is switched off
  } cases[] = {{m_held, m_pin, m_holder}, {m_held, m_pin, body}, {m_pin, m_pin, m_holder},
               {m_pin, m_pin, body},      {peg, peg, peg},       {leaf, leaf, leaf},
               {peg, peg, FatherOf(peg)}, {peg, peg, body}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.source->GetDisplayName().GetText() + ", " + each.off->GetDisplayName().GetText());
    DesignedPart other;
    other.Import(each.source);
    ZORISpecObject_var taker;
    const auto expect = [&](double volume) {
      EXPECT_EQ(Update(), "");
      EXPECT_EQ(other.Update(), "");
      EXPECT_NEAR(other.GetVolume(), volume, 1e-6);
      EXPECT_EQ(other.TakeFailures(), std::vector<std::string>());
      if (taker) {
        EXPECT_NEAR(m_designed->GetVolume(taker), volume, 1e-6);
      }
    };
    for (const bool isTakenHere : {false, true}) {
      if (isTakenHere) m_designed->Import(each.source, taker = m_designed->AddBody());
      expect(2);
      DesignedPart::SetActive(each.off, false);
      expect(0);
      DesignedPart::SetHeight(each.block, 3);
      expect(0);
      DesignedPart::SetActive(each.off, true);
      expect(3);
      DesignedPart::SetHeight(each.block, 2);
      expect(2);
    }
  }
}

// A set leaves the held body, and comes back, while the block that holds this body is off.
TEST_F(HeldBody, IsFollowedByImportsOfWhatComesAndGoesWhileItsHolderIsOff) {
  DesignedPart ofPin, ofSet;
  ofPin.Import(m_pin);
  ofSet.Import(m_set);
  DesignedPart::SetActive(m_holder, false);
  const ZORISpecObject_var body = m_designed->GetBody();
  for (const ZORISpecObject_var& place : {m_held, body, m_held}) {
    DesignedPart::MoveInto(place, m_set);
    EXPECT_EQ(Update(), "");
    for (DesignedPart* part : {&ofPin, &ofSet}) {
      EXPECT_EQ(part->Update(), "");
      EXPECT_NEAR(part->GetVolume(), place == body ? 2 : 0, 1e-6);
    }
  }
}

// While the instance is hidden, what lies inside it is built only for those who import it.
TEST_F(HeldBody, IsFollowedByImportsWhenAnInstanceGoesOnAndIsHidden) {
  DesignedPart store, other;
  const ZORISpecObject_var post = m_designed->Instantiate(
      DesignedPart::MakeTemplate("Post", {store.AddBlock("Peg", {1, 1, 2}, {0, 50, 0})}));
  const ZORISpecObject_var peg = m_designed->Find("Peg");
  EXPECT_EQ(Update(), "");
  other.Import(peg);
  for (const double height : {2, 3}) {
    for (const bool isActive : {false, true}) {
      DesignedPart::SetActive(post, isActive);
      if (isActive) {
        if (height != 2) DesignedPart::SetHeight(peg, height);
        m_designed->WorkOn({m_holder});
      }
      EXPECT_EQ(Update(), "");
      EXPECT_EQ(other.Update(), "");
      EXPECT_NEAR(other.GetVolume(), isActive ? height : 0, 1e-6);
    }
    m_designed->WorkOn({m_designed->GetBody()});
  }
}

// When a broken instance goes on again, imports of it stay empty until it is mended. What it gave before it
// went off is out of date.
TEST_F(HeldBody, IsFollowedByImportsOnlyOnceAnInstanceThatGoesOnIsMended) {
  DesignedPart store;
  const ZORISpecObject_var post = m_designed->Instantiate(
      DesignedPart::MakeTemplate("Post", {store.AddBlock("Peg", {1, 1, 2}, {0, 50, 0})}));
  const ZORISpecObject_var peg = m_designed->Find("Peg");
  EXPECT_EQ(Update(), "");
  for (const ZORISpecObject_var& source : {post, peg}) {
    SCOPED_TRACE(testing::PrintToString(source));
    DesignedPart other;
    other.Import(source);
    const auto expect = [&](bool isInOrder, double volume) {
      EXPECT_EQ(Update().empty(), isInOrder);
      EXPECT_EQ(other.Update(), "");
      EXPECT_EQ(other.TakeFailures(), std::vector<std::string>());
      EXPECT_NEAR(other.GetVolume(), volume, 1e-6);
    };
    expect(true, 2);
    DesignedPart::SetActive(post, false);
    expect(true, 0);
    DesignedPart::SetHeight(peg, -1);
    expect(false, 0);
    DesignedPart::SetActive(post, true);
    expect(false, 0);
    DesignedPart::SetHeight(peg, 3);
    expect(true, 3);
    DesignedPart::SetHeight(peg, -1);
    expect(false, 3);
    DesignedPart::SetActive(post, false);
    expect(false, 0);
    DesignedPart::SetActive(post, true);
    expect(false, 0);
    DesignedPart::SetHeight(peg, 2);
    expect(true, 2);
  }
}

// No input leads from the block to the body that it holds, but the body is built all the same.
TEST_F(HeldBody, IsBuiltInInstancesOfTemplates) {
  for (const ZORISpecObject_var& selected : {m_holder, FatherOf(m_held)}) {
    SCOPED_TRACE(testing::PrintToString(selected));
    DesignedPart part;
    part.Instantiate(DesignedPart::MakeTemplate("Holder", {selected}));
    const auto expect = [&](double volume) {
      EXPECT_EQ(part.Update(), "");
      ASSERT_EQ(part.ListBodies().size(), 2u);
      EXPECT_NEAR(part.GetVolume(part.ListBodies().back()), volume, 1e-6);
    };
    expect(2);
    DesignedPart::SetHeight(part.Find("Pin"), 5);
    expect(5);
  }
}

}  // namespace
