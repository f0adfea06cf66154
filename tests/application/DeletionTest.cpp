// What a designer may copy and delete, and what goes along.
#include <cmath>

#include "Ancestors.h"
#include "Bracket.h"
#include "Features.h"
#include "PlaceInPart.h"
#include "TrevalonCCPServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "TrevalonServices.h"
#include "ZOREFmGlobalFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORFormat.h"
#include "ZORICCPable.h"
#include "ZORIContainer.h"
#include "ZORIContribution.h"
#include "ZORICutAndPastable.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIPrtContainer.h"

// The tests set the fixed place that global prisms tell; -1 when they have none. While `s_hasPlace` is false,
// global prisms can't tell their place.
class ZOREFmGlobalPrism : public ZORExtension<ZOREFmGlobalPrism, ZOREFmGlobalFuncSpecAdpt> {
 public:
  // One class serves both type names, so the two static values below hold for both kinds of global
  // prism.
  static constexpr ZORClassInfo Info{
      4, ZORIFmGlobalFuncSpec::MetaObject, {"GlobalPrism", "OtherGlobalPrism"}};
  // These values are static because the tests set them without having the extension object in
  // hand. They outlive a test, so the destructor of Deletion sets them back.
  static inline bool s_hasPlace = true;
  static inline int s_place = -1;

  // The position is written even when the call fails, so a caller has to look at the result first.
  HRESULT GetPositionInSpecTree(int& position) override {
    position = s_place;
    return s_hasPlace ? S_OK : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIFmGlobalFuncSpec, ZOREFmGlobalPrism)

namespace {

using Copies = TrevalonCCPServices;

// Keeps the order of the objects. The list counts from 1, so the first one given is list[1].
Features ListOf(std::initializer_list<ZORISpecObject_var> objects) {
  Features list;
  for (const ZORISpecObject_var& object : objects) list.Append(object);
  return list;
}

// Answers "1" when the feature may be deleted, else "0" and the message that tells why not.
std::string AskToDelete(const ZORISpecObject_var& feature, const Features& selection) {
  // Starts with a value that is neither yes nor no. If the call leaves it as it is, the text
  // begins with "-1" and no comparison below matches.
  int answer = -1;
  ZORUnicodeString message;
  // A refusal is an answer, not a failure: the call has to return S_OK also when the feature may
  // not be deleted.
  EXPECT_EQ(ZORICCPable_var(feature)->CanBeDeleted(selection, answer, message), S_OK);
  return std::to_string(answer) + (message.IsEmpty() ? "" : std::string(" ") + message.GetText());
}

// The volumes that partial results show, from small to large. Each result lies in a tool of its own.
std::vector<double> ListPartialResults(const DesignedPart& part) {
  ZORListValZORBaseUnknown_var all;
  TrevalonBasicServices::GetAllComponents(part.GetPart(), ZORIFunctionalSubResult::ClassId(), all, TRUE,
                                          FALSE);
  std::vector<double> volumes;
  for (const ZORBaseUnknown_var& each : all) {
    EXPECT_TRUE(Says(&TrevalonBasicServices::IsASolidBody, FatherOf(each)));
    // Rounded to whole numbers, the volumes can be compared with == as whole vectors. The father
    // is checked before, as each result has to lie in a solid body.
    volumes.push_back(std::round(DesignedPart::GetVolumeOf(each)));
  }
  // Sorting makes the comparison independent of the order in which the part lists its results,
  // which changes when they are cut and pasted.
  std::ranges::sort(volumes);
  return volumes;
}

class Deletion : public Bracket {
 protected:
  // Sets the static values back after each test, also when an ASSERT ended it early. Otherwise a
  // later test would start with a fixed place or without any.
  ~Deletion() override {
    ZOREFmGlobalPrism::s_hasPlace = true;
    ZOREFmGlobalPrism::s_place = -1;
  }
  // Moves a global specification into a set, as applications can. For designers, it stays in the root set.
  static void PutInto(const ZORISpecObject_var& set, const ZORISpecObject_var& element) {
    EXPECT_EQ(TrevalonChangePositionBasicServices::ChangePositionInOtherFather(
                  FatherOf(element), element, set, nullptr, ZORMbiPositionForInsertion_Default, nullptr,
                  nullptr, TrevalonPrepareFuncBody_Default),
              S_OK);
  }
};

// The set holds a global specification. When the set is deleted while others need this specification, it
// moves into the root set.
TEST_F(Deletion, AGlobalSpecificationThatIsNeededLeavesTheSetThatGoes) {
  const ZORISpecObject_var set = m_designed->AddSet();
  const ZORISpecObject_var global =
      m_designed->AddSpecification("GlobalPrism", "DeletionTests.feat", "Global", operand::Added);
  PutInto(set, global);
  Features boundary = ListOf({set});
  // Nothing needs the specification yet, so it may go with the set. The next call therefore finds
  // nothing to move and leaves it where it is.
  EXPECT_EQ(AskToDelete(global, boundary), "1");
  EXPECT_EQ(Copies::ManageGlobalFuncSpecsBeforeBoundaryRemove(boundary), S_OK);
  EXPECT_EQ(FatherOf(global), set);

  DesignedPart::SetNeeded(m_boss, global);
  // The boss isn't in the list, so it would stay and lose what it needs. With the boss in the
  // list, as in the next line, nothing that stays needs the specification and it may go.
  EXPECT_EQ(AskToDelete(global, boundary), "0 \"Global\" can't be deleted.");
  EXPECT_EQ(AskToDelete(global, ListOf({set, m_boss})), "1");

  ZOREFmGlobalPrism::s_hasPlace = false;  // so it can't leave the set, and both stay
  TrevalonBasicServices::RemoveFeature(set);
  EXPECT_FALSE(set->IsNull());
  EXPECT_EQ(FatherOf(global), set);

  ZOREFmGlobalPrism::s_hasPlace = true;
  // The same call as before, but now the specification can tell its place. It moves to the root
  // set first, and then the set can go.
  TrevalonBasicServices::RemoveFeature(set);
  EXPECT_TRUE(set->IsNull());
  EXPECT_TRUE(IsARootSet(FatherOf(global)));
}

TEST_F(Deletion, AGlobalSpecificationStaysAsLongAsWhatStaysNeedsIt) {
  const struct {
    const char* user;                   // what needs the global specification; "Inside" lies in the set
    std::vector<const char*> goingToo;  // what is deleted together with the set
    bool stays;                         // whether the global specification stays
  } cases[] = {{"Inside", {}, false},    {"Inside", {"Pin"}, false}, {"Boss", {}, true},
               {"Boss", {"Pin"}, true},  {"Boss", {"Boss"}, false},  {"Boss", {"Global"}, true},
               {"Other", {"Pin"}, true}, {"Other", {"Other"}, false}};
  // In the second round, the user needs a sub result that shows the global specification instead
  // of the specification itself. The outcome must be the same.
  for (const bool asShape : {false, true}) {
    for (const auto& [user, goingToo, stays] : cases) {
      // Each of the eight cases starts with a new part in both rounds, as the deletion changes it
      // for good.
      DesignedPart part;
      const ZORISpecObject_var set = part.AddSet(), other = part.AddBody();
      // The blocks all lie in the same place. That does no harm, as this test reads no volumes and
      // asks just what still exists.
      for (const char* name : {"Boss", "Pin"}) part.AddBlock(name, {20, 20, 20}, {0, 0, 0});
      part.AddBlock("Inside", {20, 20, 20}, {0, 0, 0}, operand::Added, set);
      part.AddBlock("Other", {20, 20, 20}, {0, 0, 0}, operand::Added, other);
      const ZORISpecObject_var global =
          part.AddSpecification("GlobalPrism", "DeletionTests.feat", "Global", operand::Added);
      PutInto(set, global);
      // The user is found by its name from the table. "Inside" goes with the set, so its need
      // doesn't count. "Other" lies in another body, and its need counts as much as that of the
      // boss.
      DesignedPart::SetNeeded(part.Find(user), asShape ? part.AddSubResult(operand::Added, global) : global);
      Features going = ListOf({set});
      for (const char* name : goingToo) going.Append(part.Find(name));
      TrevalonBasicServices::RemoveFeatures(going);
      EXPECT_TRUE(set->IsNull());
      // For {"Boss", {"Global"}} the specification is even in the list of what goes, but the boss
      // stays and needs it, so it stays too. With {"Boss", {"Boss"}} its user goes, and so does
      // the specification.
      EXPECT_EQ(!global->IsNull(), stays) << user << " with " << goingToo.size() << (asShape ? " shape" : "");
    }
  }
}

// The two global specifications need each other. When the boss needs the second one, both stay; when nothing
// else needs them, both go.
TEST_F(Deletion, GlobalSpecificationsStayForEachOther) {
  for (const bool isNeeded : {true, false}) {
    DesignedPart part;
    const ZORISpecObject_var boss = part.AddBlock("Boss", {20, 20, 20}, {0, 0, 0});
    const ZORISpecObject_var sets[] = {part.AddSet(), part.AddSet()};
    // Two types are used, as a body has a global specification of one type only once.
    const ZORISpecObject_var globals[] = {
        part.AddSpecification("GlobalPrism", "DeletionTests.feat", "First", operand::Added),
        part.AddSpecification("OtherGlobalPrism", "DeletionTests.feat", "Second", operand::Added)};
    for (const int each : {0, 1}) {
      PutInto(sets[each], globals[each]);
      // The index 1 - each is the other one of the pair, so the needs form a ring. Counting users
      // alone would keep both for ever.
      DesignedPart::SetNeeded(globals[each], globals[1 - each]);
    }
    // The boss needs just the second one. The first one has to stay because the second one, which
    // stays, needs it.
    if (isNeeded) DesignedPart::SetNeeded(boss, globals[1]);
    TrevalonBasicServices::RemoveFeatures(ListOf({sets[0], sets[1]}));
    for (const int each : {0, 1}) EXPECT_EQ(!globals[each]->IsNull(), isNeeded);
  }
}

TEST_F(Deletion, AGlobalSpecificationWithAFixedPlaceIsCopiedInsteadOfMoved) {
  // A place other than -1 counts as fixed. It must be set before the steps below, which ask for
  // it.
  ZOREFmGlobalPrism::s_place = 1;
  const ZORISpecObject_var other = m_designed->AddBody();
  const ZORISpecObject_var global =
      m_designed->AddSpecification("GlobalPrism", "DeletionTests.feat", "Global", operand::Added);
  const std::string reason = ReasonOf([&] { DesignedPart::MoveInto(other, global); });
  EXPECT_NE(reason.find("has a fixed place"), std::string::npos) << reason;
  // Copying into the other body is allowed, as the original keeps its place.
  EXPECT_EQ(ReasonOf([&] { m_designed->Copy({global}, other); }), "");
}

TEST_F(Deletion, AGlobalSpecificationLiesInTheRootSetWhicheverSetItIsAimedAt) {
  DesignedPart other;
  const ZORISpecObject_var global =
      other.AddSpecification("GlobalPrism", "DeletionTests.feat", "Global", operand::Added);
  // Neither the new set nor the body is the root set, yet both have to lead there.
  for (const ZORISpecObject_var& aimedAt : {m_designed->AddSet(), ZORISpecObject_var(m_body)}) {
    SCOPED_TRACE(testing::PrintToString(aimedAt));
    ZORBaseUnknown_var destination;
    ZORBoolean fromPath = FALSE, isRootSet = FALSE;
    int position = 0;
    // The last four arguments are answers of the call. The flag starts as FALSE, so the check
    // below can't pass on its initial value.
    EXPECT_EQ(TrevalonServices::GetValidTargetDestination(
                  aimedAt, global, nullptr, TRUE, &destination.Receive(), fromPath, isRootSet, position),
              S_OK);
    // The object and the flag are checked together, so that they can't contradict each other.
    EXPECT_TRUE(IsARootSet(destination) && isRootSet);
  }
}

// The boss needs the global specification, which a body has only once, and the sub result shows the boss.
TEST_F(Deletion, AndCopiesDontDependOnWhatWasSelectedFirst) {
  for (const bool bossFirst : {true, false}) {
    SCOPED_TRACE(bossFirst);
    DesignedPart part, target;
    const ZORISpecObject_var boss = part.AddBlock("Boss", {20, 20, 30}, {0, 0, 0});
    const ZORISpecObject_var shown = part.AddSubResult(operand::Added, boss), set = part.AddSet();
    const ZORISpecObject_var global =
        part.AddSpecification("GlobalPrism", "DeletionTests.feat", "Global", operand::Added);
    DesignedPart::SetNeeded(boss, global);
    std::vector<ZORISpecObject_var> selection{boss, shown, global};
    if (!bossFirst) std::ranges::reverse(selection);
    // All three come along in both orders, although the boss needs the one that is selected last
    // in the first round.
    EXPECT_EQ(target.Copy(selection, target.GetBody()).size(), 3u);

    PutInto(set, global);
    // The set takes the global specification with it, as its user is deleted in the same call. If
    // the list were worked off one by one, the order {set, boss} could leave the specification
    // behind.
    TrevalonBasicServices::RemoveFeatures(bossFirst ? ListOf({boss, set}) : ListOf({set, boss}));
    EXPECT_EQ(part.ListSpecifications().Size(), 0);
  }
}

// The list of what is deleted gets the sub results that go with each element. When it has them already,
// nothing is added.
TEST_F(Deletion, SubResultsGoWithWhatTheyShow) {
  const ZORISpecObject_var ofBody = m_designed->AddSubResult(operand::Added);
  const ZORISpecObject_var ofBoss = m_designed->AddSubResult(operand::Added, m_boss);
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_boss);
  const struct {
    ZORISpecObject_var element;
    // A body brings the results of itself and of what lies in it, so it has two here. A set brings
    // that of the boss it holds, and the pin has none.
    Features subResults;
  } cases[] = {{m_boss, ListOf({ofBoss})},
               {set, ListOf({ofBoss})},
               {m_body, ListOf({ofBody, ofBoss})},
               {m_pin, Features()}};
  for (const auto& each : cases) {
    SCOPED_TRACE(testing::PrintToString(each.element));
    Features boundary;
    // Both rounds use the same boundary. The first one adds the results, the second one finds them
    // there and answers 0.
    for (const int added : {each.subResults.Size(), 0})
      EXPECT_EQ(Copies::AppendFunctionalSubResults(each.element, boundary), added);
    for (const ZORBaseUnknown_var& subResult : each.subResults) EXPECT_TRUE(boundary.Locate(subResult));
  }

  // Copied as specification, a sub result comes along only with what it shows.
  const ZORFormat asSpecification(ZORFormat::AsSpecification), unknown("Other");
  const ZORICutAndPastable_var copied(ofBoss);
  Features alone, together = ListOf({m_boss});
  // An unknown format adds nothing, so the list is still empty for the next question, which asks
  // for the result without what it shows.
  EXPECT_EQ(copied->BoundaryExtract(alone, nullptr, &unknown), 0);
  EXPECT_EQ(copied->BoundaryExtract(alone, nullptr, &asSpecification), 0);
  EXPECT_EQ(copied->BoundaryExtract(together, nullptr, &asSpecification), 1);
}

TEST_F(Deletion, APastedSubResultBelongsToThePastedBody) {
  const ZORISpecObject_var ofBody = m_designed->AddSubResult(operand::Added);
  DesignedPart target;
  ZORIContainer_var container;
  target.GetPart()->GetFeatContainer(container.Receive());
  Features pasted;
  // This goes straight to the service, past the helpers of DesignedPart. The body and its result
  // are pasted together, so the result can be tied to the new body.
  EXPECT_EQ(Copies::CCP(nullptr, ZORFormat::AsSpecification, ListOf({m_body, ofBody}),
                        ZORIPrtContainer_var(container), target.GetPart(), pasted),
            S_OK);
  ASSERT_EQ(target.ListBodies().size(), 2U);
  Features subResults;
  // The answer 1 shows that the result in the target shows the pasted body, not the original one
  // in the other part.
  EXPECT_EQ(Copies::AppendFunctionalSubResults(target.ListBodies()[1], subResults), 1);
  // The size is asked first, because the list has no first element when nothing was added.
  EXPECT_TRUE(subResults.Size() && FatherOf(subResults[1]));
}

TEST_F(Deletion, PartialResultsThatWereCutComeBackWithWhatTheyShow) {
  const ZORISpecObject_var set = m_designed->AddSet(), other = m_designed->AddBody();
  DesignedPart::MoveInto(set, m_rib);
  for (const ZORISpecObject_var& shown : {m_boss, m_rib}) m_designed->AddSubResult(operand::Added, shown);
  m_designed->AddSubResult(operand::Removed);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  const std::vector<double> volumes = ListPartialResults(*m_designed);
  // From small to large, these are what the body takes away, the rib and the boss.
  EXPECT_EQ(volumes, (std::vector<double>{4000, 6000, 12000}));

  DesignedPart::Cut({m_boss, set});
  // The set takes the rib with it. The results of boss and rib go, while the one for what the body
  // removes stays, as its body does.
  EXPECT_EQ(ListPartialResults(*m_designed), std::vector<double>{4000});
  m_designed->Paste(m_body);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  EXPECT_EQ(ListPartialResults(*m_designed), volumes);

  // Cuts a body or its tool, expects that no partial result is left, and pastes it again. The
  // volumes must be the same as before the first cut.
  const auto expectAllBack = [&](const ZORISpecObject_var& cut) {
    DesignedPart::Cut({cut});
    EXPECT_EQ(ListPartialResults(*m_designed), std::vector<double>());
    m_designed->Paste();
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(ListPartialResults(*m_designed), volumes);
  };
  expectAllBack(m_body);
  // The body itself was cut in the line before. What was pasted stands last in the list, so the
  // tool has to be found from there and not from m_body.
  expectAllBack(FatherOf(m_designed->ListBodies().back()));  // the tool that holds the body
}

// An update answers 1 for a feature that is gone.
TEST_F(Deletion, LeavesNothingThatCouldBeUpdated) {
  DesignedPart::Remove(m_boss);
  EXPECT_EQ(m_boss->Update(nullptr), 1);
}

TEST_F(Deletion, PartialResultsGoWithWhatAProgramRemoves) {
  const ZORISpecObject_var set = m_designed->AddSet(), other = m_designed->AddBody();
  DesignedPart::MoveInto(set, m_rib);
  const ZORISpecObject_var cap = m_designed->AddBlock("Cap", {10, 10, 10}, {0, 0, 0}, operand::Added, other);
  // The four results cover a feature, one in a set, one in another body, and that whole body. Each
  // of them has to go with what it shows.
  for (const ZORISpecObject_var& shown : {m_boss, m_rib, cap, other})
    m_designed->AddSubResult(operand::Added, shown);
  TrevalonBasicServices::RemoveFeature(FatherOf(m_body));  // stays, as every part has this tool
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  EXPECT_EQ(ListPartialResults(*m_designed).size(), 4u);
  // These go through the set that holds them, and the tool below goes through Remove. The results
  // must go along on both ways.
  for (const ZORISpecObject_var& each : {m_boss, set})
    TrevalonServices::RemoveFunctionalChild(FatherOf(each), each);
  DesignedPart::Remove(FatherOf(other));  // the tool that holds the other body
  // The boss with 12000 and the rib with 6000 are gone from 119000. The cap lay in the other body
  // and doesn't count here.
  EXPECT_NEAR(UpdatedVolume(), 101000, 1e-6);
  EXPECT_EQ(ListPartialResults(*m_designed), std::vector<double>());
}

TEST_F(Deletion, PartialResultsOfWhatAnInstanceHoldsGoAndComeWithIt) {
  const ZORISpecObject_var made = DesignedPart::MakeTemplate("Foot", {m_boss});
  // After this, "Boss" leads to the block inside the instance, so the result added below shows a
  // part of the instance.
  DesignedPart::Remove(m_boss);
  const ZORISpecObject_var instance = m_designed->Instantiate(made);
  m_designed->AddSubResult(operand::Added, Find("Boss"));
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  DesignedPart::Cut({instance});
  // Without the 12000 of the boss, 107000 are left. The result of the inner block goes although
  // just the instance was cut.
  EXPECT_NEAR(UpdatedVolume(), 107000, 1e-6);
  EXPECT_EQ(ListPartialResults(*m_designed), std::vector<double>());
  m_designed->Paste(m_body);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  EXPECT_EQ(ListPartialResults(*m_designed), std::vector<double>{12000});
}

TEST_F(Deletion, PartialResultsGoWhateverFormatIsAskedFor) {
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_rib);
  for (const ZORISpecObject_var& shown : {m_boss, m_pin, m_rib})
    m_designed->AddSubResult(operand::Added, shown);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  const ZORICutAndPastable_var container(TrevalonBasicServices::GetSpecContainer(m_plate));
  // First collects in `going` what has to be deleted for the selection, then deletes that. Both
  // steps get the same format, and the results have to be in the collected list for each format
  // used here.
  const auto remove = [&](const char* formatName, const Features& selected) {
    const ZORFormat format(formatName);
    Features going;
    container->BoundaryRemove(going, &selected, &format);
    container->Remove(going, &format);
  };
  remove(ZORFormat::AsResult, ListOf({m_boss}));
  remove(ZORFormat::AsResultWithoutLink, ListOf({m_pin, set}));
  // The boss has 12000, the rib in the set 6000 and the pin 2000, so 99000 of 119000 are left.
  EXPECT_NEAR(UpdatedVolume(), 99000, 1e-6);
  EXPECT_EQ(ListPartialResults(*m_designed), std::vector<double>());
}

// A partial result is copied only together with what it shows.
TEST_F(Deletion, AToolIsCopiedWithoutPartialResultsOfOthers) {
  const ZORISpecObject_var ofBoss = m_designed->AddSubResult(operand::Added, m_boss);
  const ZORISpecObject_var ofBody = m_designed->AddSubResult(operand::Removed);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  for (const ZORISpecObject_var& shown : {ofBoss, ofBody}) {
    SCOPED_TRACE(testing::PrintToString(shown));
    // The tool is copied without the result in it, as what it shows isn't selected. A copied
    // result would show up as a third volume below.
    m_designed->Copy({FatherOf(shown)});
    // The boss grows from 12000 to 16000, and its result follows. In the second round it has this
    // height already, so the numbers stay the same.
    SetHeight(m_boss, 40);
    EXPECT_NEAR(UpdatedVolume(), 123000, 1e-6);
    EXPECT_EQ(ListPartialResults(*m_designed), (std::vector<double>{4000, 16000}));
  }
  // Now the boss is selected too, so its result comes along and 16000 is there twice. The copy
  // lies in a new body, so the volume of the main one doesn't change.
  m_designed->Copy({FatherOf(ofBoss), m_boss}, m_designed->AddBody());
  EXPECT_NEAR(UpdatedVolume(), 123000, 1e-6);
  EXPECT_EQ(ListPartialResults(*m_designed), (std::vector<double>{4000, 16000, 16000}));
}

TEST_F(Deletion, WhatCantGoSaysWhyAndChangesNothing) {
  const ZORISpecObject_var shown = m_designed->AddSubResult(operand::Added, m_boss);
  const ZORISpecObject_var rootSet = FatherOf(m_boss), mainBody = FatherOf(m_body);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  // Puts something else on the clipboard first. The paste at the end brings one feature, which
  // shows that the refused cuts didn't replace it.
  DesignedPart::FillClipboard({m_pin});
  const std::vector<ZORISpecObject_var> withResult{shown, m_pin};
  // The steps run later, in the loop below, and refer to the local variables above, which must
  // still exist then.
  const struct {
    std::function<void()> step;
    const char* reason;
  } cases[] = {
      {[&] { DesignedPart::Cut(withResult); }, "without what it shows"},
      {[&] { DesignedPart::Cut({FatherOf(shown)}); }, "without what it shows"},
      {[&] { DesignedPart::Cut({rootSet}); }, "holds all elements"},
      {[&] { DesignedPart::Remove(rootSet); }, "holds all elements"},
      {[&] { DesignedPart::Dissolve(rootSet); }, "can't be dissolved"},
      {[&] { DesignedPart::Cut({mainBody}); }, "every part"},
      {[&] { DesignedPart::Remove(mainBody); }, "every part"},
      {[&] { DesignedPart::Remove(m_part); }, "every part"},
  };
  const int features = CountFeatures();
  for (const auto& [step, reason] : cases) {
    const std::string told = ReasonOf(step);
    // Just a part of the text is looked for, so the message may name the element around it.
    EXPECT_NE(told.find(reason), std::string::npos) << reason << ": " << told;
    EXPECT_EQ(CountFeatures(), features) << reason;
    EXPECT_TRUE(m_designed->IsUpToDate()) << reason;
  }
  // This call gives no reason. It leaves the root set as it is, which can be seen only by looking
  // at the set and the order of what it holds.
  TrevalonBasicServices::RemoveFeature(rootSet);
  EXPECT_FALSE(rootSet->IsNull());
  const auto specifications = m_designed->ListSpecifications();
  EXPECT_TRUE(specifications[1] == m_plate && specifications[5] == m_slot) << "in their order";
  EXPECT_EQ(m_designed->Paste(m_body).size(), 1u) << "the clipboard is as it was";
}

// In the list of what must be deleted together, a contribution stands behind its specification, once.
TEST_F(Deletion, ContributionsGoBehindTheirSpecification) {
  Features boundary = ListOf({m_boss});
  EXPECT_EQ(Copies::AddContributionInBoundary(m_boss, boundary), 1);
  // The list still has the contribution from the first call, so nothing is added a second time.
  EXPECT_EQ(Copies::AddContributionInBoundary(m_boss, boundary), 0);
  EXPECT_EQ(boundary[1], m_boss);
  EXPECT_TRUE(ZORIContribution_var(boundary[2]));
}

// The body can't be built while the pin fails: it keeps its last solid, in which the deleted block is still
// seen.
TEST_F(Deletion, ABlockAndItsSetLeaveTheLastGoodSolid) {
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_boss);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  // A negative height makes the pin fail, so the update after the deletion can't build the body.
  DesignedPart::SetHeight(m_pin, -1);
  // The list names the boss and also the set that holds it. Both must go without a failure,
  // whichever is deleted first.
  TrevalonBasicServices::RemoveFeatures(ListOf({m_boss, set}));
  EXPECT_NE(Update(), "");
  EXPECT_NEAR(Volume(), 119000, 1e-6);
}

// A functional body of the old form, whose result is a feature of its own.
class APlainBody : public testing::Test {
 protected:
  APlainBody() {
    // Must come before the part is made, as the part's body takes its form from this setting. It
    // holds for the whole program, so the destructor switches it back for the tests that follow.
    TrevalonDynamicFlagsServices::SetNewTreeForDebugMode(FALSE);
    m_designed = std::make_unique<DesignedPart>();
    const ZORIFunctionalBody_var body(m_designed->GetBody());
    EXPECT_EQ(body->InitializeCFS("ZORWNTCFS.feat", "ThinPrtCFS", nullptr), S_OK);
    m_designed->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    EXPECT_EQ(m_designed->Update(), "");
    // The result is fetched after the update, when the plate has been built into it. The tests
    // rely on it being another feature than the body.
    TrevalonFunctionalResultServices::GetFunctionalResult(m_designed->GetBody(), &m_result.Receive(), "");
  }
  ~APlainBody() override { TrevalonDynamicFlagsServices::SetNewTreeForDebugMode(TRUE); }

  std::unique_ptr<DesignedPart> m_designed;
  ZORISpecObject_var m_result;
};

TEST_F(APlainBody, IsDeletedWithItsResultButNotTheResultAlone) {
  const ZORISpecObject_var body = m_designed->GetBody();
  // The rest of the test has a meaning only when the result is a feature of its own, hence the
  // ASSERT.
  ASSERT_TRUE(m_result && !(m_result == body));
  // Nothing, the result itself, and a body that isn't its own: none of these takes the result's
  // own body along, so it would be left without a result.
  for (const Features& selection : {Features(), ListOf({m_result}), ListOf({m_designed->AddBody()})}) {
    const std::string refused = AskToDelete(m_result, selection);
    EXPECT_NE(refused.find("can't be deleted alone"), std::string::npos) << refused;
  }
  EXPECT_EQ(AskToDelete(m_result, ListOf({m_result, body})), "1");
  EXPECT_EQ(AskToDelete(body, ListOf({body})), "1");
  EXPECT_THROW(DesignedPart::Remove(FatherOf(m_result)), std::runtime_error) << "it would come back";
}

TEST_F(APlainBody, LeavesNoErrorAroundItsResultOnceItIsRepaired) {
  const ZORISpecObject_var plate = m_designed->Find("Plate"), around = FatherOf(m_result);
  // The order matters: the plate fails first and is repaired then, so the second round shows that
  // the error around the result is taken away again.
  for (const double height : {-1, 10}) {
    DesignedPart::SetHeight(plate, height);
    EXPECT_EQ(m_designed->Update().empty(), height > 0);
    EXPECT_EQ(ZORMbiErrorServices::HasUpdateError(around) != FALSE, height < 0);
  }
}

// The result of the copy lies in another tool than the result of the original body.
TEST_F(APlainBody, SharesNoBodyWithItsCopy) {
  m_designed->Copy({m_designed->GetBody()});
  EXPECT_EQ(m_designed->Update(), "");
  ZORISpecObject_var result;
  // The copy stands last in the list of bodies. Its result is asked for anew, as m_result belongs
  // to the original.
  TrevalonFunctionalResultServices::GetFunctionalResult(m_designed->ListBodies().back(), &result.Receive(),
                                                        "");
  EXPECT_NEAR(DesignedPart::GetVolumeOf(result), 60000, 1e-6);
  EXPECT_NE(FatherOf(result), FatherOf(m_result));
}

TEST_F(APlainBody, ComesAlongWhenItsResultIsCopiedAsSpecification) {
  const ZORFormat asSpecification(ZORFormat::AsSpecification), asResult(ZORFormat::AsResult),
      unknown("Other");
  // No format at all counts like a copy as specification. The other two bring nothing.
  const struct {
    const ZORFormat* format;
    bool isCopied;
  } cases[] = {{nullptr, true}, {&asSpecification, true}, {&asResult, false}, {&unknown, false}};
  for (const auto& each : cases) {
    SCOPED_TRACE(&each - cases);
    Features boundary;
    const int added = ZORICutAndPastable_var(m_result)->BoundaryExtract(boundary, nullptr, each.format);
    EXPECT_EQ(added > 0, each.isCopied);
    // The result, its body and the plate in it come together or not at all.
    for (const ZORISpecObject_var& feature : {m_result, m_designed->GetBody(), m_designed->Find("Plate")})
      EXPECT_EQ(boundary.Locate(feature) != 0, each.isCopied);
  }
}

// The whole body is copied, also when only its result or its tool was selected. The partial result comes
// along only when it was selected, too.
TEST_F(APlainBody, IsCopiedWholeWhateverWasSelectedFirst) {
  const ZORISpecObject_var body = m_designed->GetBody(), tool = FatherOf(m_result);
  const ZORISpecObject_var shown = m_designed->AddSubResult(operand::Added);
  EXPECT_EQ(m_designed->Update(), "");
  using Selection = std::vector<ZORISpecObject_var>;
  const Selection cases[] = {
      {m_result},        {tool},        {m_result, body}, {body, m_result}, {m_result, shown},
      {shown, m_result}, {shown, body}, {tool, shown}};
  for (const Selection& selection : cases) {
    const auto number = &selection - cases;
    // The partial result is in the selection once or not at all, so this is 1 or 0 and tells how
    // many are expected in the target.
    const auto partialResults = std::ranges::count(selection, shown);
    DesignedPart target;
    target.Copy(selection);
    EXPECT_EQ(target.Update(), "") << number;
    ZORISpecObject_var result;
    TrevalonFunctionalResultServices::GetFunctionalResult(target.ListBodies().back(), &result.Receive(), "");
    EXPECT_NEAR(DesignedPart::GetVolumeOf(result), 60000, 1e-6) << number;
    // The result has to lie directly in the tool that belongs to it, also when just this tool or
    // the result was selected.
    EXPECT_EQ(FatherOf(result), ToolOfResult(result)) << number;
    // Round brackets make a vector with this many elements of 60000, so it is empty when the
    // partial result wasn't selected. Braces would make a list of two numbers instead.
    EXPECT_EQ(ListPartialResults(target), std::vector<double>(partialResults, 60000.)) << number;
  }
}

}  // namespace
