// Designers copy what they have made into other bodies and parts.
#include <set>

#include "Ancestors.h"
#include "Designer.h"
#include "OwnedList.h"
#include "ReasonOf.h"
#include "ResultsToConnect.h"
#include "TrevalonBaseUIServices.h"
#include "ZORECCPableFuncSpecAdpt.h"
#include "ZORECutAndPastableFuncSpecAdpt.h"
#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORFmSearch.h"
#include "ZORFrmEditor.h"
#include "ZORIAlias.h"
#include "ZORIBRepAccess.h"
#include "ZORIContribution.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalSet.h"
#include "ZORIInstance.h"
#include "ZORIMfBRep.h"
#include "ZORIProperty.h"
#include "ZORKeshValue.h"
#include "ZORMfFeaturization.h"
#include "ZORPathElement.h"

// A prism that can't be pasted.
class ZOREFmInitFragilePrism : public ZORExtension<ZOREFmInitFragilePrism, ZOREFmInitFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInit::MetaObject, {"FragilePrism"}};

  // Fails after an otherwise good paste. ARefusedPasteChangesNothing copies this prism together
  // with a lug and expects that neither of them stays behind.
  HRESULT InitAfterCopyPaste(const FMCopyPaste&) override { return E_FAIL; }
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitFragilePrism)

class ZORECutAndPastablePrivatePrism
    : public ZORExtension<ZORECutAndPastablePrivatePrism, ZORECutAndPastableFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICutAndPastable::MetaObject, {"PrivatePrism"}};

  // The refusal travels in `can`, while the return value says that the question itself was
  // answered. An error code here would mean something else than "no".
  HRESULT CanBeCopiedElement(const Features&, FMCCP_Format, bool& can, ZORError**) override {
    can = false;
    return S_OK;
  }
  // Deletion is refused as well, so ABodyLeavesBehindWhatItsApplicationKeeps can check that the
  // prism outlives an attempt to remove it.
  HRESULT CanBeDeletedElement(const Features&, FMCCP_Format, bool& can, ZORError**) override {
    can = false;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICutAndPastable, ZORECutAndPastablePrivatePrism)

class ZORECCPableUniquePrism : public ZORExtension<ZORECCPableUniquePrism, ZORECCPableFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICCPable::MetaObject, {"UniquePrism"}};

  // Unlike the private prism, this one gives a text with its refusal. The tests compare this text
  // word for word, so both places must change together.
  HRESULT CanBeCopied(const ZORListValZORBaseUnknown_var&, int& answer, ZORUnicodeString& message) override {
    answer = 0;
    message = "It is unique.";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICCPable, ZORECCPableUniquePrism)

namespace {

// Designers copy from a part with a volume of 64000 into one with a volume of 60000. The first part has a
// plate, a lug that needs the plate, and a slot; the second one has a base.
class CopyTest : public Designer {
 protected:
  // The member initializers have already built the blocks when this body runs. The source has 100
  // * 60 * 10 = 60000 for the plate, plus 20 * 20 * 20 = 8000 for the lug, minus 4000 for the
  // slot, which makes 64000.
  CopyTest() {
    ZORIAlias_var(m_lug)->SetAlias("Lug");
    DesignedPart::SetNeeded(m_lug, m_plate);
    ExpectVolume(*m_source, 64000);
    ExpectVolume(*m_designed, 60000);
  }

  // Updates first, so that the volume belongs to the present state of the part. That also makes
  // this helper unfit for a check that nothing has to be updated: such tests ask IsUpToDate and
  // read the volume directly. Without a body, the tests mean the part's main one.
  static void ExpectVolume(DesignedPart& part, double volume, const ZORISpecObject_var& body = {}) {
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(body), volume, 1e-6);
  }
  // Lists the specifications of the body.
  static ZORListValZORBaseUnknown_var ListIn(const ZORISpecObject_var& body) {
    OwnedList<ZORListValZORBaseUnknown_var> listed;
    ZORIFunctionalBody_var(body)->ListAllFunctionalSpecifications(listed.Receive());
    return *listed;
  }

  // Must stay before the features, as their initializers call it in the order of declaration. On
  // destruction the order is reversed, so the handles go before the part.
  std::unique_ptr<DesignedPart> m_source = std::make_unique<DesignedPart>();
  ZORISpecObject_var m_plate = m_source->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  ZORISpecObject_var m_lug = m_source->AddBlock("Lug", {20, 20, 20}, {10, 30, 10});
  // The slot reaches from z = -10 to z = 30 and so passes right through the plate, which lies
  // between 0 and 10. It takes away 40 * 10 * 10 = 4000 and doesn't touch the lug.
  ZORISpecObject_var m_slot = m_source->AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  ZORISpecObject_var m_base = m_designed->AddBlock("Base", {100, 60, 10}, {0, 0, 0});
};

}  // namespace

TEST_F(CopyTest, ABlockLivesOnInAnotherPart) {
  DesignedPart& target = *m_designed;

  // The plate isn't selected, so the copied lug comes without what its source needs. It adds 8000
  // to the 60000 of the base.
  const auto copies = target.Copy({m_lug}, target.GetBody());
  ASSERT_EQ(copies.size(), 1u);
  EXPECT_EQ(copies[0]->GetDisplayName(), "Lug");
  EXPECT_FALSE(In(copies[0], "Needs"));
  ExpectVolume(target, 68000);

  // The stamp shows whether the copy is built again. It must stay the same while the source lug
  // changes, which proves that the copy has no link to its source.
  const int stamp = copies[0]->GetUpdateStamp();
  // The lug now has 20 * 20 * 30 = 12000, so the source part grows from 64000 to 68000.
  DesignedPart::SetHeight(m_lug, 30);
  ExpectVolume(*m_source, 68000);
  EXPECT_TRUE(target.IsUpToDate());
  EXPECT_EQ(copies[0]->GetUpdateStamp(), stamp);

  // The clipboard has to hold features of its own, as the part they came from is gone. It also
  // holds them as they were when they were copied: the pasted lug is 20 high, not 30.
  m_source.reset();
  const auto again = target.Paste(target.GetBody());
  ASSERT_EQ(again.size(), 1u);
  EXPECT_EQ(again[0]->GetDisplayName(), "Lug.1");
  // The pasted lug lies exactly in the first copy and would add no volume there. Moved to a free
  // place on the base, it brings 8000 more, which makes 76000.
  DesignedPart::SetCorner(again[0], {60, 30, 10});
  ExpectVolume(target, 76000);

  // From here on, the test goes through m_designed again instead of the reference that was taken
  // before the part was reopened.
  Reopen();
  EXPECT_TRUE(m_designed->IsUpToDate());
  EXPECT_NEAR(Volume(), 76000, 1e-6);
}

// A copy has the name of its source where nothing else has it, else this name with a free number.
TEST_F(CopyTest, ANameComesAlongAsItIsWhereItIsFree) {
  DesignedPart& target = *m_designed;
  // Pastes into the main body and uses at(), so a paste that brings nothing ends the test with an
  // exception instead of reading past the end.
  const auto copyInto = [](DesignedPart& into, const ZORISpecObject_var& feature) {
    return into.Copy({feature}, into.GetBody()).at(0);
  };
  const ZORISpecObject_var second = copyInto(*m_source, m_plate);
  EXPECT_EQ(second->GetDisplayName(), "Plate.1");
  EXPECT_EQ(m_source->Find("Plate.1"), second);
  // The number is counted on, not added to: a copy of "Plate.1" is "Plate.2", not "Plate.1.1".
  EXPECT_EQ(copyInto(*m_source, second)->GetDisplayName(), "Plate.2");
  // The target has no plate yet, so the first copy keeps even the numbered name "Plate.1". The
  // second one finds it taken and gets "Plate.2".
  for (const char* name : {"Plate.1", "Plate.2"}) EXPECT_EQ(copyInto(target, second)->GetDisplayName(), name);
  // Cutting frees the name, so the pasted plate is "Plate" again, although "Plate.1" and "Plate.2"
  // are still there.
  DesignedPart::Cut({m_plate});
  EXPECT_EQ(m_source->Paste(m_source->GetBody()).at(0)->GetDisplayName(), "Plate");

  // The names inside a template stay free for others, but the template's own one is taken.
  const ZORISpecObject_var drain = DesignedPart::MakeTemplate("Drain", {m_slot});
  // With the original gone, no slot outside the template has this name. The slot inside the
  // instance has to get it without a number.
  DesignedPart::Remove(m_slot);
  for (DesignedPart* const part : {&target, m_source.get()}) {
    const ZORISpecObject_var instance = part->Instantiate(drain);
    ZORListValZORISpecObject_var inside;
    instance->ListComponents(inside);
    EXPECT_TRUE(
        std::ranges::any_of(inside, [](const auto& each) { return each->GetDisplayName() == "Slot"; }));
  }
  EXPECT_EQ(m_source->AddBlock("Drain", {1, 1, 1}, {0, 0, 0})->GetDisplayName(), "Drain.1");

  // The new alias must free the old name at once: the next block called "Lug" gets no number, and
  // Find leads to this block, not to the renamed one.
  ZORIAlias_var(m_lug)->SetAlias("Ear");
  EXPECT_EQ(m_source->Find("Ear"), m_lug);
  const ZORISpecObject_var newLug = m_source->AddBlock("Lug", {1, 1, 1}, {0, 0, 0});
  EXPECT_EQ(m_source->Find("Lug"), newLug);
}

TEST_F(CopyTest, AnEmptyPartGetsItsFunctionalBody) {
  DesignedPart target;
  DesignedPart::Remove(target.GetBody());
  // The part has no body now, so the copy has to bring one. A slot alone takes away from nothing,
  // hence the volume of 0.
  target.Copy({m_slot});
  ASSERT_EQ(target.ListBodies().size(), 1u);
  const ZORISpecObject_var body = target.ListBodies()[0];
  ExpectVolume(target, 0, body);
  // The second copy goes into the body that the first one made. The slot still cuts the plate,
  // although it was there first: 60000 - 4000 = 56000.
  target.Copy({m_plate});
  ASSERT_EQ(target.ListBodies().size(), 1u);
  ExpectVolume(target, 56000, body);
}

TEST_F(CopyTest, ABodyBringsAllThatItHolds) {
  const ZORISpecObject_var set = m_source->AddSet();
  DesignedPart::MoveInto(set, m_lug);
  ExpectVolume(*m_source, 64000);
  DesignedPart& target = *m_designed;
  // Both parts are up to date here, so a changed stamp can come only from the copying and the
  // updates that follow.
  const int baseStamp = m_base->GetUpdateStamp(), plateStamp = m_plate->GetUpdateStamp();

  // Without a destination, a copied body becomes a further body of the target. It stands behind
  // the body that was there, and the volume of that one stays at 60000.
  const auto copies = target.Copy({m_source->GetBody()});
  ASSERT_EQ(target.ListBodies().size(), 2u);
  const ZORISpecObject_var body = target.ListBodies()[1];
  ExpectVolume(target, 60000);
  ExpectVolume(target, 64000, body);
  EXPECT_EQ(m_base->GetUpdateStamp(), baseStamp);
  EXPECT_EQ(m_plate->GetUpdateStamp(), plateStamp);
  EXPECT_TRUE(m_source->IsUpToDate());

  const auto copied = ListIn(body);
  ASSERT_EQ(copied.Size(), 3);  // the plate, the slot, and the lug in its set
  // These lists count from 1, unlike the vector of bodies above. The lug comes last because it
  // lies in the set.
  const ZORISpecObject_var plate = copied[1], lug = copied[3];
  EXPECT_EQ(In(lug, "Needs"), plate);
  // The lug's father must be a set, and not the one in which the plate lies. Otherwise the copy
  // would have lost the set and put both side by side.
  EXPECT_TRUE(ZORIFunctionalSet_var(FatherOf(lug)) && !(FatherOf(lug) == FatherOf(plate)));
  // The plate now has 72000 and the slot takes 40 * 10 * 12 = 4800 from it. The lug begins at z =
  // 10, so 2 of its 20 lie in the plate and it adds 20 * 20 * 18 = 7200. Together that is 74400.
  SetHeight(plate, 12);
  ExpectVolume(target, 74400, body);
  target.AddBlock("Stud", {10, 10, 10}, {80, 40, 12}, operand::Added, body);
  ExpectVolume(target, 75400, body);
  Reopen();
  EXPECT_TRUE(m_designed->IsUpToDate());
  EXPECT_NEAR(m_designed->GetVolume(m_designed->ListBodies()[1]), 75400, 1e-6);
  EXPECT_NEAR(Volume(), 60000, 1e-6);
}

TEST_F(CopyTest, AllThatACopyHoldsGetsNamesOfItsOwn) {
  // The lug lies two sets deep, so the test also reaches names that the selection itself doesn't
  // contain.
  const ZORISpecObject_var outer = m_source->AddSet(), inner = m_source->AddSet(outer);
  DesignedPart::MoveInto(inner, m_lug);
  const ZORISpecObject_var shown = m_source->AddSubResult(operand::Added, m_lug);
  const std::pair<ZORISpecObject_var, std::string> named[] = {
      {outer, "Outer"}, {inner, "Inner"}, {shown, "Shown"}, {m_lug, "Lug"}};
  for (const auto& [feature, name] : named) ZORIAlias_var(feature)->SetAlias(name);
  m_source->Copy({outer, shown});
  m_source->Copy({m_source->GetBody(), shown});

  // A multiset keeps equal names apart. In a plain set, two features with the same name would look
  // like one.
  std::multiset<std::string> names;
  ZORListValZORBaseUnknown_var all;
  TrevalonBasicServices::GetAllComponents(m_source->GetPart(), ZORISpecObject::ClassId(), all, TRUE, FALSE);
  for (const ZORISpecObject_var feature : all) names.insert(feature->GetDisplayName().GetText());
  // Two rounds of copying must have made ".1" and ".2" of each of the four names, and none of them
  // may occur twice.
  for (const auto& [feature, name] : named) {
    for (const char* number : {"", ".1", ".2"}) EXPECT_EQ(names.count(name + number), 1u) << name << number;
  }
}

TEST_F(CopyTest, APartialResultLiesInTheSamePlaceWhateverWasSelectedFirst) {
  const ZORISpecObject_var shown = m_source->AddSubResult(operand::Added, m_lug);
  std::vector<ZORISpecObject_var> selection{m_lug, shown};
  std::vector<int> places;
  // The selection is reversed after the first round, so the result is selected second at first and
  // then first. A new part in each round keeps the places comparable.
  for (int order = 0; order < 2; ++order, std::ranges::reverse(selection)) {
    DesignedPart target;
    const auto copies = target.Copy(selection, target.AddBody());
    ASSERT_EQ(copies.size(), 2u);
    ZORListValZORISpecObject_var tools;
    ZORIDescendants_var(target.GetPart())->GetDirectChildren(ZORISpecObject::ClassName(), tools);
    // Copies come in the order of the selection, so the result is copies[1] in the first round and
    // copies[0] in the second. The place is that of the tool which holds it among the direct
    // children of the part.
    places.push_back(tools.Locate(FatherOf(copies[order ? 0 : 1])));
  }
  // Locate answers 0 for what it doesn't find. Without the first condition, two tools that were
  // both missing would pass as equal.
  EXPECT_TRUE(places[0] && places[0] == places[1]);
}

TEST_F(CopyTest, ABodyLeavesBehindWhatItsApplicationKeeps) {
  const ZORISpecObject_var kept =
      m_source->AddSpecification("PrivatePrism", "CopyTests.feat", "Kept", operand::Added);
  // The prism has 5 * 5 * 20 = 500, but half of it lies in solid that is there already, so the
  // part grows by just 250.
  DesignedPart::SetSize(kept, {5, 5, 20});
  ExpectVolume(*m_source, 64000 + 250);
  // The body is copied once beside itself and once into the other part. Both copies have 64000,
  // the volume without the prism, and the copying isn't refused because of it.
  for (DesignedPart* const part : {m_source.get(), m_designed.get()}) {
    const auto copies = part->Copy({m_source->GetBody()});
    ASSERT_EQ(copies.size(), 1u);
    ExpectVolume(*part, 64000, copies[0]);
  }
  EXPECT_NE(ReasonOf([&] { DesignedPart::Remove(kept); }), "");
  EXPECT_FALSE(kept->IsNull());
}

TEST_F(CopyTest, AnApplicationRefusesAndTellsWhy) {
  const ZORISpecObject_var unique =
      m_source->AddSpecification("UniquePrism", "CopyTests.feat", "Unique", operand::Added);
  DesignedPart::SetSize(unique, {5, 5, 20});
  ExpectVolume(*m_source, 64000 + 250);
  // One feature that refuses is enough to stop the whole selection. The lug could be copied alone,
  // but the target stays at 60000, as the end of the test shows.
  EXPECT_EQ(ReasonOf([&] { m_designed->Copy({m_lug, unique}); }), "It is unique.");
  EXPECT_EQ(ReasonOf([&] { m_designed->CopyAsResult({unique}); }), "It is unique.");
  EXPECT_EQ(ReasonOf([&] { DesignedPart::FillClipboard({unique}); }), "It is unique.");
  ExpectVolume(*m_designed, 60000);
}

TEST_F(CopyTest, ABodyIsCopiedBesideItselfAgainAndAgain) {
  // Without a feature to show, the result covers what the body adds: 60000 + 8000 = 68000, without
  // the 4000 that the slot takes away.
  const ZORISpecObject_var added = m_source->AddSubResult(operand::Added);
  for (const int copies : {1, 2}) {
    m_source->Copy({m_source->GetBody()});
    ASSERT_EQ(m_source->ListBodies().size(), copies + 1u);
    ExpectVolume(*m_source, 64000, m_source->ListBodies().back());
  }
  ExpectVolume(*m_source, 64000);
  EXPECT_NEAR(DesignedPart::GetVolumeOf(added), 68000, 1e-6);  // the sub result still shows the first body
}

// A lug that is copied together with a body doesn't go into the copy of that body.
TEST_F(CopyTest, ABodyStaysAsItIsWhateverIsCopiedAlong) {
  const ZORISpecObject_var body = m_source->AddBody();
  m_source->AddBlock("Lid", {100, 60, 5}, {0, 0, 50}, operand::Added, body);
  for (const auto& selection : {std::vector{body, m_lug}, {m_lug, body}}) {
    SCOPED_TRACE(testing::PrintToString(selection));
    // The lug goes into the main body and brings it to 68000. The second round puts another lug in
    // the same place, so the volume stays the same.
    m_designed->Copy(selection);
    ExpectVolume(*m_designed, 68000);
    DesignedPart empty;
    // The tool has to be fetched before its body is removed, as it can't be reached through the
    // body afterwards.
    const ZORISpecObject_var tool = FatherOf(empty.GetBody());
    DesignedPart::Remove(empty.GetBody());
    EXPECT_THROW(empty.Copy(selection, tool), std::runtime_error) << "it holds one body";
    // The refused attempt must have left nothing, as exactly two bodies are counted below. One is
    // the copied body with 100 * 60 * 5 = 30000, the other is made for the lug with 8000, in this
    // order for both selections.
    empty.Copy(selection);
    ASSERT_EQ(empty.ListBodies().size(), 2u);
    ExpectVolume(empty, 30000, empty.ListBodies()[0]);
    ExpectVolume(empty, 8000, empty.ListBodies()[1]);
  }
}

TEST_F(CopyTest, BodiesKeepTheirOrderWhateverWasSelectedFirst) {
  const ZORISpecObject_var lid = m_source->AddBody();
  m_source->AddBlock("Lid", {100, 60, 5}, {0, 0, 50}, operand::Added, lid);
  for (const auto& selection : {std::vector{m_source->GetBody(), lid}, {lid, m_source->GetBody()}}) {
    SCOPED_TRACE(testing::PrintToString(selection));
    DesignedPart target;
    target.Copy(selection);
    // The first body is the target's own. The copies follow in the order they have in the source
    // part: 64000 for its main body, then 30000 for the lid.
    ASSERT_EQ(target.ListBodies().size(), 3u);
    ExpectVolume(target, 64000, target.ListBodies()[1]);
    ExpectVolume(target, 30000, target.ListBodies()[2]);
  }
}

TEST_F(CopyTest, ABodyWithoutResultIsCopiedAndCutToo) {
  const ZORISpecObject_var plans = m_designed->AddBody({"PlanPrtCFS", "Plans.feat"});
  ZORIDescendants_var(plans)->Append(Make("FunctionalSpecification", "TrevalonFeatures.feat"));
  // This copy must come before the cut, as the body is gone from its part after that. The cut then
  // fills the clipboard anew for the paste.
  m_source->Copy({plans});
  DesignedPart::Cut({plans});
  ASSERT_EQ(m_designed->ListBodies().size(), 1u);
  m_designed->Paste();
  for (DesignedPart* part : {m_source.get(), m_designed.get()}) {
    ASSERT_EQ(part->ListBodies().size(), 2u);
    EXPECT_EQ(ListIn(part->ListBodies()[1]).Size(), 1);
  }
}

// The copied lug needs the copy of the plate, whichever was selected first, also when the plate comes with a
// copied set.
TEST_F(CopyTest, WhatIsCopiedAlongIsNeededInAnyOrder) {
  for (const bool lugFirst : {true, false}) {
    // The copies come back in the order of the selection, so the indices below change with it
    // while the need must lead from lug to plate both times.
    const auto copies = lugFirst ? m_designed->Copy({m_lug, m_plate}, m_designed->GetBody())
                                 : m_designed->Copy({m_plate, m_lug}, m_designed->GetBody());
    ASSERT_EQ(copies.size(), 2u);
    EXPECT_EQ(In(copies[lugFirst ? 0 : 1], "Needs"), copies[lugFirst ? 1 : 0]);
  }
  const ZORISpecObject_var set = m_source->AddSet();
  DesignedPart::MoveInto(set, m_plate);
  const auto copies = m_designed->Copy({m_lug, set}, m_designed->GetBody());
  ASSERT_EQ(copies.size(), 2u);
  EXPECT_EQ(FatherOf(In(copies[0], "Needs")), copies[1]);
}

TEST_F(CopyTest, WhatWasCutComesBack) {
  m_source->AddBlock("Peg", {10, 10, 20}, {60, 30, 10});
  const ZORISpecObject_var idle = m_source->AddBlock("Idle", {5, 5, 5}, {0, 0, 10});
  // An inactive block adds nothing. With the slot switched off too, the part has 60000 + 8000 for
  // the lug + 2000 for the peg = 70000.
  DesignedPart::SetActive(idle, false);
  DesignedPart::SetActive(m_slot, false);
  ExpectVolume(*m_source, 70000);
  DesignedPart::Cut({m_lug});
  ExpectVolume(*m_source, 62000);
  // The plate wasn't cut and is still in this part, so the pasted lug needs it again. A copy in
  // another part loses this need.
  const auto back = m_source->Paste(m_source->GetBody());
  ASSERT_EQ(back.size(), 1u);
  EXPECT_EQ(In(back[0], "Needs"), m_plate);
  ExpectVolume(*m_source, 70000);
  // The copy is as inactive as its source, so the volume stays. Once it is switched on, it adds 5
  // * 5 * 5 = 125.
  const auto idleCopy = m_source->Copy({idle}, m_source->GetBody());
  ExpectVolume(*m_source, 70000);
  ZORIInstance_var(idleCopy.at(0))->SetValue("Activity", ZORKeshValue::OfBoolean(true));
  ExpectVolume(*m_source, 70125);
}

TEST_F(CopyTest, ARefusedPasteChangesNothing) {
  const ZORISpecObject_var fragile =
      m_source->AddSpecification("FragilePrism", "CopyTests.feat", "Fragile", operand::Added);
  // A current editor with something selected is set up here to show that a refused paste leaves
  // the selection alone, too.
  ZORFrmEditor editor;
  ZORFrmEditor::SetCurrentEditor(&editor);
  const auto selected = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(m_base));
  TrevalonBaseUIServices::PutInCSO(editor.GetCSO(), selected);
  const int features = CountFeatures();
  const std::string message = ReasonOf([&] { m_designed->Copy({m_lug, fragile}, m_designed->GetBody()); });
  // The editor is a local object, so it must be taken back before an ASSERT can leave the test.
  // ReasonOf catches the refusal, so this line is reached.
  ZORFrmEditor::SetCurrentEditor(nullptr);
  EXPECT_NE(message.find("\"Fragile\""), std::string::npos) << "as it is called there: " << message;
  EXPECT_EQ(CountFeatures(), features);
  EXPECT_TRUE(m_designed->IsUpToDate());
  EXPECT_NEAR(Volume(), 60000, 1e-6);
  ASSERT_EQ(editor.GetCSO()->GetSelection().Size(), 1);
  EXPECT_EQ(editor.GetCSO()->GetSelection()[1], selected);
  m_designed->Copy({m_lug}, m_designed->GetBody());
  ExpectVolume(*m_designed, 68000);
}

TEST_F(CopyTest, ACopyGoesWhereTheDesignerPoints) {
  DesignedPart& target = *m_designed;
  const ZORISpecObject_var set = target.AddSet(), inner = target.AddSet(set);
  const ZORISpecObject_var block = target.AddBlock("Inside", {5, 5, 5}, {0, 0, 0}, operand::Added, inner);
  const ZORISpecObject_var copiedSet = m_source->AddSet();
  DesignedPart::MoveInto(copiedSet, m_lug);
  // A body as destination means its root set, a set means itself, and a feature means the set in
  // which it lies.
  const struct {
    ZORISpecObject_var destination, father;
  } cases[] = {{target.GetBody(), FatherOf(m_base)}, {m_base, FatherOf(m_base)}, {set, set}, {block, inner}};
  for (const auto& each : cases) {
    for (const ZORISpecObject_var& copied : {m_lug, copiedSet})
      EXPECT_EQ(FatherOf(target.Copy({copied}, each.destination).at(0)), each.father) << &each - cases;
  }
  // Eight lugs were pasted, all in the same place, so they count once: 60000 + 8000. The small
  // block lies inside the base and adds nothing.
  ExpectVolume(target, 68000);
}

// A feature on the lug's contribution keeps the colour of a face. Each copy of the lug gets such a feature,
// too, however the lug was selected.
TEST_F(CopyTest, ColoursOfFacesComeAlong) {
  const auto coloursIn = [](const DesignedPart& part) {
    ZORListValZORBaseUnknown_var colours;
    TrevalonBasicServices::GetAllComponents(part.GetPart(), ZORIMfBRep::ClassId(), colours, TRUE, FALSE);
    return colours;
  };
  const ZORISpecObject_var set = m_source->AddSet();
  DesignedPart::MoveInto(set, m_lug);
  ExpectVolume(*m_source, 64000);
  // The point is the middle of the lug's top: it reaches from 10 to 30 in x, from 30 to 50 in y,
  // and up to z = 30.
  const ZORISpecObject_var face =
      DesignedPart::Keep(m_source->Pick(2, {20, 40, 30}), MfFunctionalFeaturization, m_lug);
  DesignedPart::SetNeeded(m_lug, nullptr);
  ZORIProperty_var(face)->SetProperty("FeatureForColor", CORBAAny());
  std::vector<BroughtResult> brought;
  ASSERT_EQ(ReadContributions(m_lug, ZORFmSearch_Std, brought), S_OK);
  // The face feature moves below the lug's contribution. The checks further down look for exactly
  // this father, in the copies as well as in the source.
  ASSERT_EQ(TrevalonBasicServices::AppendChild(brought.at(0).contribution, face), S_OK);
  ExpectVolume(*m_source, 64000);

  using Selection = std::vector<ZORISpecObject_var>;
  // The selection {set, m_lug} names the lug twice, once through its set. Still, one colour is
  // expected for each selection.
  for (const Selection& copied : {Selection{m_lug}, {set}, {set, m_lug}, {m_source->GetBody()}}) {
    SCOPED_TRACE(testing::PrintToString(copied));
    DesignedPart target;
    const auto copies = target.Copy(copied);
    EXPECT_EQ(target.Update(), "");
    const auto colours = coloursIn(target);
    ASSERT_EQ(colours.Size(), 1);
    EXPECT_TRUE(ZORIContribution_var(FatherOf(colours[1])));
    ZORListValZORBaseUnknown_var cells;
    ZORIMfBRep_var(colours[1])->GetBRepAccesses({}, cells);
    EXPECT_EQ(cells.Size(), 1);
  }
  EXPECT_EQ(coloursIn(*m_source).Size(), 1);
  EXPECT_TRUE(m_source->IsUpToDate());
  // A lug that removes instead of adding has another contribution. The colour has to move to it,
  // or it would be lost with the old one.
  DesignedPart::SetOperand(m_lug, operand::Removed);
  EXPECT_TRUE(ZORIContribution_var(FatherOf(coloursIn(*m_source)[1]))) << "also with what it newly does";
  DesignedPart::SetOperand(m_lug, operand::Added);

  const ZORISpecObject_var copy = m_designed->Copy({m_lug}).at(0);
  // The colour must also come along from a copy, and from one that is inactive. The copy and its
  // own copy make two.
  DesignedPart::SetActive(copy, false);
  m_designed->Copy({copy});
  EXPECT_EQ(coloursIn(*m_designed).Size(), 2);

  const ZORISpecObject_var pin = m_source->AddBlock("Pin", {1, 1, 1}, {0, 0, 90});
  const ZORISpecObject_var madeTemplate = DesignedPart::MakeTemplate("Pins", {pin});
  // The template can't be copied. The lug, which would come next, keeps its colour all the same.
  DesignedPart::MoveInto(m_source->AddBody(), m_lug);
  EXPECT_THROW(m_source->Copy({madeTemplate, m_lug}), std::runtime_error);
  EXPECT_EQ(coloursIn(*m_source).Size(), 1);
}

TEST_F(CopyTest, WhatIsCopiedStaysSelected) {
  ZORFrmEditor editor;
  ZORFrmEditor::SetCurrentEditor(&editor);
  const auto selected = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(m_lug));
  const ZORHandle<ZORIBRepAccess> face = m_source->Pick(2, {20, 40, 30});
  // The path now leads from the lug on to its face. Filling the clipboard with the lug must not
  // shorten this path, which is checked at the end.
  selected->AddChildElement(face, nullptr);
  TrevalonBaseUIServices::PutInCSO(editor.GetCSO(), selected);
  DesignedPart::FillClipboard({m_lug});
  ZORFrmEditor::SetCurrentEditor(nullptr);
  EXPECT_TRUE(selected->FindElement(face.Get()));
}
