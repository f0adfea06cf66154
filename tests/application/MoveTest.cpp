// Elements that a designer moves from one functional body to another.
#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <map>
#include <utility>

#include "Ancestors.h"
#include "Attribute.h"
#include "BodyOf.h"
#include "Bracket.h"
#include "FeaturesIn.h"
#include "PlainBody.h"
#include "SpecificationsIn.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonServices.h"
#include "ZORBody.h"
#include "ZOREBuildPrism.h"
#include "ZOREFmFuncSpecWithInternalAdpt.h"
#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORExtension.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORIBRepAccess.h"
#include "ZORIDescendants.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORLastError.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMbiInputError.h"
#include "ZORMfFeaturization.h"

// An application that refuses raises an error while `g_raises` is set. Else it answers an error code.
static bool g_raises = false;
// Static and outside the fixture, so the flag outlasts a test. The refusing overrides below end
// here, which lets one test loop check both ways to refuse. When the flag is set, Throw leaves by
// an exception and E_FAIL isn't reached.
static HRESULT Refuse() {
  if (g_raises) ZORError::Throw(new ZORMbiInputError("HeightNotPositive", "Prisms"), __FILE__, __LINE__);
  return E_FAIL;
}

// What modifiers, shelves and homely prisms do in these tests when they or others are moved.
class ZOREFmInitRefusing : public ZORExtension<ZOREFmInitRefusing, ZOREFmInitFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInit::MetaObject, {"PrismModifier", "HomelyPrism", "Shelf"}};
  // One value for the whole class, so it holds for each element of these three types at once. It
  // also outlasts a test. Whoever sets it must put FMAggregation_None back, or later tests get
  // refusals that they don't expect.
  static inline FMAggregation refused = FMAggregation_None;  // these types refuse this kind of change
  // Names the features that have moved while elements of these types pointed at them, each with the attribute
  // that points at it.
  static inline std::string movedAway;
  // When the move of one element unsets a link, the link gets this feature instead. That happens only once,
  // and not to a link that led to this feature before.
  static inline ZORISpecObject_var substitute;

  // Refuses before the adapter has done its part. The override for several elements further down
  // lets the adapter work first and refuses afterwards.
  HRESULT ManageAfterAggregation(ZORBaseUnknown* body, const FMAggregation& kind) override {
    return kind == refused ? Refuse() : ZOREFmInitFuncSpecAdpt::ManageAfterAggregation(body, kind);
  }
  HRESULT ForceReconnectAttributeAfterAggregation(ZORBaseUnknown* body, ZORBaseUnknown* needed,
                                                  const ZORUnicodeString& attribute,
                                                  ZORBaseUnknown* otherBody,
                                                  const FMAggregation& kind) override {
    // The adapter runs first, since it is the one that unsets the link. Writing the substitute
    // before this call would let the adapter take it away again.
    const HRESULT unset = ZOREFmInitFuncSpecAdpt::ForceReconnectAttributeAfterAggregation(
        body, needed, attribute, otherBody, kind);
    const ZORISpecAttrAccess_var access(this);
    // `needed` is the feature that the link led to before. If it is the substitute itself, the
    // link stays unset and the substitute is kept for another link. Otherwise std::exchange hands
    // the substitute over and empties the static in one step, so a second link finds nothing to
    // take.
    return substitute && !substitute->IsEqual(needed)
               ? access->SetSpecObject(KeyNamed(access, attribute), std::exchange(substitute, nullptr))
               : unset;
  }
  HRESULT ManageAfterMultiSelChangePosition(ZORListValZORISpecObject_var* selected,
                                            ZORListValZORISpecObject_var* stays,
                                            ZORListValZORISpecObject_var* modified,
                                            ZORListValZORISpecObject_var* modifiers,
                                            FMMoveContext context) override {
    // The adapter does its whole work before the refusal below, even when the outcome is already
    // settled. So the refusal comes as late as this callback allows, and the caller has a finished
    // move to take back.
    const HRESULT adapted = ZOREFmInitFuncSpecAdpt::ManageAfterMultiSelChangePosition(
        selected, stays, modified, modifiers, context);
    return refused == FMAggregation_AppendOtherFuncBody ? Refuse() : adapted;
  }
  // Called on the element that points at `moved`, with the keys of the attributes that do so. Here
  // FMAggregation_Modify serves as the switch that makes this callback refuse.
  HRESULT InitAfterChangeFuncBodyOfPointedFuncSpec(ZORBaseUnknown* moved,
                                                   const ZORListValZORISpecAttrKey_var& keys,
                                                   const ZORListValZORBaseUnknown_var&, ZORIFunctionalBody*,
                                                   ZORIFunctionalBody*) override {
    // One entry for each key, so an element that points at the boss twice gives "Boss in Needs,
    // Boss in Neighbour". The entries are added to what is there already, so a test has to empty
    // the string first.
    for (const ZORISpecAttrKey_var& key : keys) {
      if (!movedAway.empty()) movedAway += ", ";
      movedAway +=
          std::string(ZORISpecObject_var(moved)->GetName().GetText()) + " in " + key->GetName().GetText();
    }
    return refused == FMAggregation_Modify ? Refuse() : S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitRefusing)

// A homely prism can work out its operands only while it lies in the body `home`.
class ZOREFunctionalSpecificationDescriptionHomely
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionHomely,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"HomelyPrism"}};
  // Static, so it still names the body of an earlier test. A test with homely prisms sets it
  // before it adds the first one, as they would otherwise refuse in their own body, too.
  static inline ZORISpecObject_var home;

  // Compares the body where the prism lies at this moment. So a move to another body fails once
  // the operands are worked out there, after the prism has already changed its place.
  HRESULT ComputeOperandsToConnect() override { return BodyOf(this) == home ? S_OK : Refuse(); }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionHomely)

class ZOREBuildMoulding : public ZORExtension<ZOREBuildMoulding, ZOREBuildPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"Moulding"}};

  using ZOREBuildPrism::GetFRTCContextForReport;
  // Adds one input and one key, so that both lists stay in step. The using declaration above is
  // needed because this override would otherwise hide the overloads of the same name in the base
  // class.
  HRESULT GetFRTCContextForReport(ZORBaseUnknown*, const ZORMbiBuildType&,
                                  ZORListValZORBaseUnknown_var& inputs,
                                  ZORListValZORUnicodeString& keys) override {
    inputs.Append(Mould());
    keys.Append("Mould");
    return S_OK;
  }
  // Hands out the result of the mould and builds no prism. The moulding's own size has no
  // influence on this shape.
  HRESULT CreateFRTCBody(ZORBaseUnknown*, const ZORMbiBuildType&, ZORTopData*,
                         const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
                         ZORMfStoreProcReportType&, ZORBody_var& body) override {
    return TrevalonGNServices::GetBody(TrevalonBasicServices::GetResultOut(Mould(), FALSE), body);
  }

 private:
  // Reads the link anew at each call, so a changed link counts from the next build on.
  ZORISpecObject_var Mould() { return Attribute(this, "Mould").GetFeature(); }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildMoulding)

class ZOREBuildMouldingPiece : public ZORExtension<ZOREBuildMouldingPiece, ZOREBuildMoulding> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"MouldingPiece"}};

  // Cuts the piece's own prism out of the copied shape. With a mould of 20 x 20 x 20 at the origin
  // and an own prism of the same size at x = 10, the part from x = 10 to 20 goes away, and 10 x 20
  // x 20 = 4000 stays.
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override {
    ZORBody_var whole, own;
    // Named with its class, since a plain call would come back to this override and never end.
    ZOREBuildMoulding::CreateFRTCBody(frtc, type, data, inputs, bodies, store, whole);
    BuildPrism(ZORISpecAttrAccess_var(this), frtc, data, own);
    // The order of the two bodies matters: `own` is removed from `whole`, not the other way round.
    return TrevalonBuildServices::CreateBooleanOperation(
        frtc, data, whole, own, ZORMbiBooleanOperationType_Remove, GetTopoOperatorMode(), store, body);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildMouldingPiece)

class ZOREFmFuncSpecWithInternalCasting
    : public ZORExtension<ZOREFmFuncSpecWithInternalCasting, ZOREFmFuncSpecWithInternalAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmFuncSpecWithInternal::MetaObject, {"Casting"}};

  // The generator is the feature that the attribute "Core" leads to. Without one the call fails
  // and `generator` isn't written.
  HRESULT GetInternalGeneratorFeature(ZORISpecObject*, ZORISpecObject** generator) const override {
    ZORISpecObject_var core = Attribute(GetImpl(), "Core").GetFeature();
    return core ? HandOut(core, generator) : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIFmFuncSpecWithInternal, ZOREFmFuncSpecWithInternalCasting)

namespace {

// The volumes in these tests follow from a few parts. The plate has 100000, the boss 12000, and
// the rib and the pin have 8000 together. The slot takes 1000 away, which gives 119000. The base
// in the other body has 50 x 50 x 10 = 25000.
class AMove : public Bracket {
 protected:
  // Resets the flag that an earlier test may have left set. The call of Volumes also builds both
  // bodies, so a test starts with shapes that are up to date. TakeError then clears away what the
  // set-up may have left.
  void SetUp() override {
    g_raises = false;
    EXPECT_EQ(Volumes(), "119000 25000");
    TakeError();
  }

  // Moves an element into the other body.
  HRESULT MoveOver(const ZORISpecObject_var& element) { return MoveTo(element, m_other); }
  // Takes the way through the part, for a single element. MoveTogether takes the way through the
  // service for selections, even when it gets one element, so the two can answer with different
  // error codes.
  HRESULT MoveTo(const ZORISpecObject_var& element, const ZORISpecObject_var& target) {
    return ZORIFunctionalPartManagement_var(m_part)->ChangePosition(element, target,
                                                                    ZORMbiPositionForInsertion_Default);
  }
  // The answer is S_OK when the whole selection has moved, S_FALSE when a part of it had to stay,
  // and E_FAIL when nothing has moved. Without a target, the elements go to the other body.
  HRESULT MoveTogether(std::initializer_list<ZORISpecObject_var> elements,
                       const ZORISpecObject_var& target = {}) {
    ZORListValZORBaseUnknown_var selection;
    for (const ZORISpecObject_var& element : elements) selection.Append(element);
    ZORListValZORISpecObject_var oldBodies;
    ZORFMChangePositionInfos infos;
    return TrevalonChangePositionServices::ChangePosition(selection, target ? target : m_other, FALSE,
                                                          oldBodies, nullptr,
                                                          ZORMbiPositionForInsertion_Default, infos);
  }
  // Reads the message and leaves the error in place, so a TakeError after it still gets the code.
  // Without an error the text is empty.
  static std::string LastMessage() {
    const auto error = ZORLastError::Latest();
    const std::string message = error ? error->GetNLSMessage().GetText() : "";
    return message;
  }
  // The volumes of both bodies, once they are up to date.
  std::string Volumes() {
    // Volumes are measured on built shapes, so the update has to come first. It also checks that
    // the last change left nothing that fails to build.
    EXPECT_EQ(Update(), "");
    std::string volumes;
    for (const ZORISpecObject_var& body : m_designed->ListBodies()) {
      // The bodies come in the order of the part, so the first number belongs to the body with the
      // plate. Rounding to whole numbers keeps small errors of the geometry out of the comparison
      // of texts.
      volumes += (volumes.empty() ? "" : " ") + std::to_string(std::lround(m_designed->GetVolume(body)));
    }
    return volumes;
  }
  // Lists the names in the order in which the set holds them, which is what the tests on positions
  // compare. A set inside it appears by its own name, without its content.
  static std::string HeldBy(const ZORISpecObject_var& set) {
    ZORListValZORISpecObject_var held;
    set->ListComponents(held);
    std::string names;
    for (const ZORISpecObject_var& each : held) {
      names += (names.empty() ? "" : " ") + std::string(each->GetDisplayName().GetText());
    }
    return names;
  }
  // The stamps of all specifications, by their names. One that is built again gets another stamp.
  std::map<std::string, int> Stamps() const {
    // The names are the keys, so two specifications of the same name share one entry and the later
    // one wins.
    std::map<std::string, int> stamps;
    for (const ZORISpecObject_var& each : m_designed->ListSpecifications()) {
      stamps[each->GetName().GetText()] = each->GetUpdateStamp();
    }
    return stamps;
  }

  // Set when the fixture is constructed, after Bracket, whose `m_designed` it uses. It must stay
  // above `m_base`, which is put into this body.
  ZORISpecObject_var m_other = m_designed->AddBody();
  // Starts at x = 200, away from the bracket, so that moved blocks and the base don't share
  // material and the volumes simply add up.
  const ZORISpecObject_var m_base =
      m_designed->AddBlock("Base", {50, 50, 10}, {200, 0, 0}, operand::Added, m_other);
};

TEST_F(AMove, TakesTheShapeAlongAndBuildsNothingAgain) {
  // SetUp has brought the part up to date, so these stamps are those of finished shapes, and
  // another stamp later on can only come from the move.
  const auto before = Stamps();
  EXPECT_EQ(MoveOver(m_boss), S_OK);
  // The 12000 of the boss change sides: 119000 - 12000 = 107000 and 25000 + 12000 = 37000.
  EXPECT_EQ(Volumes(), "107000 37000");
  EXPECT_EQ(Stamps(), before);

  Reopen();
  // After reopening, the boss is looked up by its name again. The way back shows that the move was
  // stored completely.
  EXPECT_EQ(MoveTo(Find("Boss"), m_designed->GetBody()), S_OK);
  EXPECT_EQ(Volumes(), "119000 25000");
  // The slot finds nothing to cut in the other body, so that volume stays at 25000, while the
  // first body gets its 1000 back.
  DesignedPart::MoveInto(m_designed->ListBodies()[1], Find("Slot"));
  EXPECT_EQ(Volumes(), "120000 25000");
}

TEST_F(AMove, IsWhatEachInsertionIntoAnotherBodyDoes) {
  m_designed->AddBlock("Cap", {10, 10, 10}, {200, 0, 10}, operand::Added, m_other);
  const ZORIDescendants_var other(m_other);
  // The first pair spells out its type, so that the lambdas become std::function and the list has
  // one element type. Position 2 in AddChild puts the boss second, so positions count from 1.
  for (const auto& [insert, order] :
       {std::pair<std::function<void()>, const char*>{[&] { other->Append(m_boss); }, "Base Cap Boss"},
        {[&] { other->Prepend(m_boss); }, "Boss Base Cap"},
        {[&] { other->AddChild(m_boss, 2); }, "Base Boss Cap"}}) {
    insert();
    EXPECT_EQ(HeldBy(FatherOf(m_base)), order);
    // The cap adds 10 x 10 x 10 = 1000 here: 25000 + 1000 + 12000 = 38000.
    EXPECT_EQ(Volumes(), "107000 38000");
    // Brings the boss back, so that the next kind of insertion starts from the same state.
    EXPECT_EQ(MoveTo(m_boss, m_body), S_OK);
  }
}

// The first chamfer cuts an edge of the bar, and the second one an edge that the first one makes. So the bar
// and its chamfers can go to another body only together.
TEST_F(AMove, LeavesNoChamferWithoutItsEdge) {
  DesignedPart part(DressedBody);
  const ZORISpecObject_var set = part.AddSet(),
                           bar = part.AddBlock("Bar", {70, 30, 20}, {0, 0, 0}, operand::Added, set),
                           peg = part.AddBlock("Peg", {5, 5, 5}, {10, 10, 20}),
                           other = part.AddBody(DressedBody);
  // Pick looks for an edge on the built shape. So the part is updated before each pick, here and
  // after the first chamfer.
  part.Update();
  const ZORISpecObject_var first = part.AddChamfer("First", part.Pick(1, {35, 0, 20}), 4);
  part.Update();
  // The first chamfer is 4 wide, so it moves the upper edge from y = 0 to y = 4. That new edge is
  // the one picked here.
  const ZORISpecObject_var onFirst = part.AddChamfer("OnFirst", part.Pick(1, {35, 4, 20}), 1);
  EXPECT_EQ(part.Update(), "");
  // Takes off the peg with its 5 x 5 x 5 = 125. What remains is the bar with both chamfers, the
  // amount that has to arrive in the other body at the end.
  const double chamfered = part.GetVolume() - 125;

  // The set holds just the bar, so sending the set must fail for the same reason as sending the
  // bar.
  for (const ZORISpecObject_var& element : {bar, set}) {
    SCOPED_TRACE(testing::PrintToString(element));
    EXPECT_EQ(MoveTogether({element}, other), E_FAIL);
    EXPECT_EQ(TakeError(), "0022B");
  }
  // The plain insertion has to refuse like the service does, or it would be a way around the rule.
  EXPECT_EQ(TrevalonBasicServices::AppendChild(other, bar), E_FAIL);
  EXPECT_EQ(TakeError(), "0022B");
  // The bar and the first chamfer would fit together, but the second chamfer needs an edge that
  // the first one makes, and it isn't selected.
  EXPECT_EQ(MoveTogether({bar, first}, other), E_FAIL);
  EXPECT_EQ(TakeError(), "0022B");
  // Now both chamfers are selected, by way of their set, and the bar is missing. The message has
  // to name what stays behind and is needed.
  const ZORISpecObject_var chamfers = part.AddSet();
  for (const ZORISpecObject_var& chamfer : {first, onFirst}) DesignedPart::MoveInto(chamfers, chamfer);
  EXPECT_EQ(MoveTogether({chamfers}, other), E_FAIL);
  EXPECT_NE(LastMessage().find("shares geometry with: Bar."), std::string::npos) << LastMessage();
  EXPECT_EQ(TakeError(), "0022B");
  DesignedPart::SetActive(onFirst, false);  // what is switched off can't go to another body
  EXPECT_EQ(MoveTogether({bar, first, onFirst}, other), E_FAIL);
  DesignedPart::SetActive(onFirst, true);
  // The peg shares no edge with the chamfers, so it goes alone while the bar stays. That is why
  // the answer is S_FALSE, and the other body then has 125.
  EXPECT_EQ(MoveTogether({bar, peg}, other), S_FALSE);
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), chamfered, 1e-6);
  EXPECT_NEAR(part.GetVolume(other), 125, 1e-6);
  EXPECT_EQ(MoveTogether({bar, first, onFirst}, other), S_OK);
  EXPECT_EQ(part.Update(), "");
  // The peg has been in the other body since the partial move, so its 125 add to the chamfered
  // bar.
  EXPECT_NEAR(part.GetVolume(other), chamfered + 125, 1e-6);
}

// A moulding copies the shape of another body, a casting makes its own. A second block of the same type lies
// in another body, and must not be taken for the block that has the chamfer.
TEST_F(AMove, TakesBlockAndChamferTogetherOrNeither) {
  for (const char* type : {"Moulding", "Casting"}) {
    DesignedPart part(DressedBody);
    const ZORISpecObject_var mould = part.AddBody(DressedBody), other = part.AddBody(DressedBody);
    part.AddBlock("Plate", {100, 60, 10}, {0, 0, -10});
    part.AddBlock("Form", {20, 20, 20}, {0, 0, 0}, operand::Added, mould);
    ZORISpecObject_var block;
    // The main body comes last, so after the loop `block` is the one that lies there. The chamfer
    // is put on this one, and the other block is the double that mustn't be mistaken for it.
    for (const ZORISpecObject_var& body : {part.AddBody(DressedBody), part.GetBody()}) {
      block = part.AddSpecification(type, "MoveTests.feat", type, operand::Added, body);
      DesignedPart::SetSize(block, {20, 20, 20});
      // Where the type has no attribute "Mould", the condition is false and nothing is linked.
      if (const Attribute of(block, "Mould"); of) of.access->SetSpecObject(of.key, FatherOf(mould));
    }
    EXPECT_EQ(part.Update(), "");
    // The edge at x = 20, z = 20 is 20 long, so a chamfer of 2 takes 20 x 2 x 2 / 2 = 40 away.
    // That gives the 8000 - 40 at the end.
    const ZORISpecObject_var chamfer = part.AddChamfer("Chamfer", part.Pick(1, {20, 10, 20}), 2);
    EXPECT_EQ(part.Update(), "");
    for (const ZORISpecObject_var& alone : {block, chamfer}) {
      EXPECT_EQ(MoveTogether({alone}, other), E_FAIL) << type;
      // If the block goes alone, the chamfer stays, and the other way round. The message must name
      // the one that stays.
      const std::string stays = alone == block ? "Chamfer" : type;
      EXPECT_NE(LastMessage().find("shares geometry with: " + stays + "."), std::string::npos)
          << LastMessage();
      // Compares the number alone, as the letter behind it isn't what matters here.
      EXPECT_EQ(TakeError().substr(0, 4), "0022");
    }
    EXPECT_EQ(MoveTogether({block, chamfer}, other), S_OK) << type;
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(other), 8000 - 40, 1e-6);
  }
}

// Two blocks copy one half each of a mould, with the names of the mould's faces. The chamfer's edge lies on
// the right half only, or on both.
TEST_F(AMove, LeavesAChamferOnTheOtherHalfOfAShape) {
  for (const bool isOnBoth : {false, true}) {
    SCOPED_TRACE(isOnBoth);
    DesignedPart part(DressedBody);
    const ZORISpecObject_var mould = part.AddBody(DressedBody), other = part.AddBody(DressedBody);
    part.AddBlock("Form", {20, 20, 20}, {0, 0, 0}, operand::Added, mould);
    // Adds a copy of the mould's shape, from which a block is cut that begins at `cutStart`.
    const auto addHalf = [&](double cutStart) {
      // The piece copies the whole mould and cuts a prism of the mould's own size out of it,
      // shifted along x. So `cutStart` decides which half is left.
      const ZORISpecObject_var piece =
          part.AddSpecification("MouldingPiece", "MoveTests.feat", "Piece", operand::Added);
      DesignedPart::SetSize(piece, {20, 20, 20});
      DesignedPart::SetCorner(piece, {cutStart, 0, 0});
      const Attribute of(piece, "Mould");
      of.access->SetSpecObject(of.key, FatherOf(mould));
      return piece;
    };
    // The cut from 10 to 30 leaves x = 0 to 10 for the left piece, and the cut from -10 to 10
    // leaves x = 10 to 20 for the right one. Together they fill the cube of 8000 again.
    const ZORISpecObject_var left = addHalf(10), right = addHalf(-10);
    EXPECT_EQ(part.Update(), "");
    // The edge through {10, 0, 20} runs along x and crosses both halves. The one through {20, 10,
    // 20} runs along y at x = 20, where just the right half lies. Both are 20 long, so the chamfer
    // takes 40 either way.
    part.AddChamfer("Chamfer", part.Pick(1, isOnBoth ? Triple{10, 0, 20} : Triple{20, 10, 20}), 2);
    EXPECT_EQ(part.Update(), "");
    EXPECT_EQ(MoveTogether({right}, other), E_FAIL);
    EXPECT_EQ(TakeError(), "0022B");
    // The left half may go if the chamfer's edge lies wholly on the right one. TakeError has
    // emptied the error above, so an empty code here shows that this move reported nothing.
    EXPECT_EQ(MoveTogether({left}, other), isOnBoth ? E_FAIL : S_OK);
    EXPECT_EQ(TakeError(), isOnBoth ? "0022B" : "");
    EXPECT_EQ(part.Update(), "");
    // If the left half has gone, 10 x 20 x 20 = 4000 remain, else the full 8000. The chamfer is in
    // this body in both cases.
    EXPECT_NEAR(part.GetVolume(), (isOnBoth ? 8000 : 4000) - 40, 1e-6);
  }
}

TEST_F(AMove, OfSeveralInstancesTakesTheirChamfersAlong) {
  DesignedPart part(DressedBody);
  const ZORISpecObject_var bar = part.AddBlock("Bar", {70, 30, 20}, {0, 0, 0}),
                           other = part.AddBody(DressedBody);
  part.Update();
  const ZORISpecObject_var chamfer = part.AddChamfer("Chamfer", part.Pick(1, {35, 0, 20}), 4);
  const ZORISpecObject_var made = DesignedPart::MakeTemplate("Edged bar", {bar, chamfer});
  // The chamfer is removed before the bar, because it depends on the bar's edge.
  for (const ZORISpecObject_var& each : {chamfer, bar}) DesignedPart::Remove(each);
  const ZORISpecObject_var first = part.Instantiate(made), second = part.Instantiate(made);
  ZORListValZORISpecObject_var inside;
  second->ListComponents(inside);
  for (const ZORISpecObject_var& each : inside) {
    // Moves the bar of the second instance to y = 100, so that the two instances lie apart. Its
    // chamfer follows the edge.
    if (each->IsSubTypeOf("PrismSpecification")) DesignedPart::SetCorner(each, {0, 100, 0});
  }
  EXPECT_EQ(part.Update(), "");
  // The second bar reaches from y = 100 to 130, and its own chamfer is at y = 100. So the rim cuts
  // the edge on the far side, which belongs to that instance alone.
  const ZORISpecObject_var rim = part.AddChamfer("Rim", part.Pick(1, {35, 130, 20}), 4);
  EXPECT_EQ(part.Update(), "");
  EXPECT_EQ(MoveTogether({rim}, other), E_FAIL);  // the rim cuts an edge in the second instance
  // The message names the instance as a whole, not the bar inside it.
  const std::string stays = second->GetDisplayName().GetText();
  EXPECT_NE(LastMessage().find("shares geometry with: " + stays + "."), std::string::npos) << LastMessage();
  DesignedPart::Remove(rim);
  EXPECT_EQ(MoveTogether({first, second}, other), S_OK);
  EXPECT_EQ(part.Update(), "");
  EXPECT_EQ(part.GetVolume(), 0);
  // Each bar has 70 x 30 x 20 = 42000, and its chamfer takes 70 x 4 x 4 / 2 = 560 away.
  EXPECT_NEAR(part.GetVolume(other), 2 * (42000 - 560), 1e-6);
}

TEST_F(AMove, OfAnInstanceTakesAllOfItsModifiersAlong) {
  // One modifier for two blocks, then two modifiers for one block. Both cases give the same
  // volume.
  for (const auto& [blocks, modifiers] : {std::pair{2, 1}, {1, 2}}) {
    SCOPED_TRACE(blocks);
    std::vector<ZORISpecObject_var> content;
    for (int i = 0; i < blocks; ++i) content.push_back(Add({10, 10, 10}, {20. * i, 0, 100}));
    for (int i = 0; i < modifiers; ++i) {
      content.push_back(m_designed->AddModifier("Cap", {5, 5, 5}, {0, 0, 100}));
      // Every block is linked to every modifier. Here `content.back()` is the modifier that was
      // just added, and the blocks stand at the front of the list.
      for (int block = 0; block < blocks; ++block) DesignedPart::Modify(content[block], content.back());
    }
    EXPECT_EQ(Update(), "");
    const auto instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Capped", content));
    // The originals go, so that the volumes count the instance alone.
    for (const ZORISpecObject_var& each : content) DesignedPart::Remove(each);
    EXPECT_EQ(MoveOver(instance), S_OK) << LastMessage();
    // A modifier leaves what it shares with a block: 5 x 5 x 5 = 125 of the block at x = 0. The
    // second block, at x = 20, lies outside the cap and adds nothing. Two equal caps on one block
    // leave the same 125.
    EXPECT_EQ(Volumes(), "119000 25125");
    DesignedPart::Remove(instance);
  }
}

TEST_F(AMove, UnsetsLinksThatWouldLeaveTheBody) {
  DesignedPart::SetNeeded(m_boss, m_plate);
  DesignedPart::SetNeeded(m_pin, m_rib);
  ASSERT_EQ(Volumes(), "119000 25000");
  auto expected = Stamps();
  // The plate stays, so the boss loses its link. The rib and the pin go in one move, so the link
  // between them stays inside one body and is kept.
  EXPECT_EQ(MoveOver(m_boss), S_OK);
  EXPECT_EQ(MoveTogether({m_rib, m_pin}), S_OK);
  EXPECT_FALSE(In(m_boss, "Needs"));
  EXPECT_EQ(In(m_pin, "Needs"), m_rib);
  EXPECT_EQ(Volumes(), "99000 45000");
  auto after = Stamps();
  EXPECT_NE(after["Boss"], expected["Boss"]);
  // The boss is built again because its link has changed. Taking over its new stamp lets one
  // comparison cover all the others, which must be unchanged.
  expected["Boss"] = after["Boss"];
  EXPECT_EQ(after, expected);
}

TEST_F(AMove, KeepsInListsOnlyWhatComesAlong) {
  const auto addShelf = [&] {
    const auto shelf = m_designed->AddSpecification("Shelf", "MoveTests.feat", "Shelf", operand::Added);
    DesignedPart::SetSize(shelf, {10, 10, 10});
    return shelf;
  };
  const ZORISpecObject_var shelf = addShelf(), twin = addShelf();
  // "Posts" is a list, so each SetSpecObject in the loop below adds one entry. The result is pin,
  // plate, rib, plate, pin.
  const Attribute posts(shelf, "Posts"), postsOfTwin(twin, "Posts");
  for (const ZORISpecObject_var& each : {m_pin, m_plate, m_rib, m_plate, m_pin})
    posts.access->SetSpecObject(posts.key, each);
  // The twin has no posts of its own, its list takes its value from the shelf's list.
  ASSERT_EQ(postsOfTwin.access->SetValuatingAttribute(postsOfTwin.key, shelf, posts.key), S_OK);
  EXPECT_EQ(MoveTogether({twin}), S_OK);
  EXPECT_FALSE(postsOfTwin.IsValued());  // a list that follows another one can't lose some of its posts
  EXPECT_EQ(MoveTogether({shelf, m_pin, m_rib}), S_OK);
  // Both entries of the plate are dropped. The order of the rest is kept, and so is the pin that
  // is listed twice.
  EXPECT_TRUE(std::ranges::equal(FeaturesIn(posts.access, posts.key), std::array{m_pin, m_rib, m_pin}));
}

// After the move, both links of the shelf would lead to other bodies, so the move unsets them. The
// application then gives `datum` to the link that led to the boss, and this link stays. The other link led to
// `datum` before, and is lost.
TEST_F(AMove, KeepsTheLinkThatAnApplicationGivesInstead) {
  const ZORISpecObject_var third = m_designed->AddBody();
  const ZORISpecObject_var datum = m_designed->AddBlock("", {9, 9, 9}, {0, 0, 0}, operand::Added, third);
  // Runs with the two attributes in both roles, since one is a single link and the other a list.
  // So the result can't depend on which of them is treated first.
  for (const auto& [changed, other] : {std::pair{"Needs", "Posts"}, {"Posts", "Needs"}}) {
    const ZORISpecObject_var shelf =
        m_designed->AddSpecification("Shelf", "MoveTests.feat", "Shelf", operand::Added);
    // In the second round, "Needs" first leads to the boss here, and a line below replaces this by
    // `datum`.
    DesignedPart::SetNeeded(shelf, m_boss);
    const Attribute links(shelf, changed), others(shelf, other);
    links.access->SetSpecObject(links.key, m_boss);
    others.access->SetSpecObject(others.key, datum);
    // Has to be set in each round, as the link that takes the substitute empties it.
    ZOREFmInitRefusing::substitute = datum;
    EXPECT_EQ(MoveOver(shelf), S_OK);
    EXPECT_EQ(links.GetFeature(), datum) << changed;
    EXPECT_FALSE(others.IsValued()) << other;
  }
}

TEST_F(AMove, UnsetsTheLinksOfABlockSelectedTogetherWithItsSetOrBody) {
  const ZORISpecObject_var set = m_designed->AddSet(), inner = m_designed->AddSet(set);
  DesignedPart::MoveInto(set, m_rib);
  DesignedPart::MoveInto(inner, m_pin);
  DesignedPart::SetNeeded(m_pin, m_plate);
  // The pin is selected twice, by itself and as content of the inner set. It must lose its link to
  // the plate, which stays, no matter which way it is reached.
  EXPECT_EQ(MoveTogether({set, m_pin}), S_OK);
  EXPECT_FALSE(In(m_pin, "Needs"));

  const ZORISpecObject_var cap = m_designed->AddModifier("Cap", {10, 10, 10}, {220, 20, 10});
  DesignedPart::SetNeeded(m_boss, cap);
  // The target is a block here, so the elements go into the set where this block lies. The cap
  // stays in the first body, so the boss loses its link to it.
  EXPECT_EQ(MoveTogether({m_base, m_body, m_boss}, m_base), S_FALSE);  // the body stays
  EXPECT_EQ(TakeError(), "0041C");
  EXPECT_EQ(FatherOf(m_boss), FatherOf(m_base));
  EXPECT_FALSE(In(m_boss, "Needs"));
}

// None of these elements can go to the other body alone: the pin needs that body, the rib is off, and the cap
// modifies the boss. In the end, the boss and the cap go together.
TEST_F(AMove, IsRefusedAsAWholeWhereItCantEndWell) {
  const ZORISpecObject_var cap = m_designed->AddModifier("Cap", {20, 20, 20}, {10, 10, 10});
  DesignedPart::SetNeeded(m_pin, m_other);
  DesignedPart::SetActive(m_rib, false);
  DesignedPart::Modify(m_boss, cap);
  // The cap leaves 20 x 20 x 20 = 8000 of the boss's 12000, and the rib that is off takes 6000
  // away: 119000 - 4000 - 6000 = 109000.
  ASSERT_EQ(Volumes(), "109000 25000");
  const int features = CountFeatures();
  // Each element is tried alone, and must still lie beside the plate afterwards. The codes tell a
  // dependence on the target body, 0035, from an element that can't go without others or is off,
  // 0022A.
  for (const auto& [element, error] :
       {std::pair{m_pin, "0035"}, {m_rib, "0022A"}, {m_boss, "0022A"}, {cap, "0022A"}}) {
    EXPECT_EQ(MoveOver(element), E_FAIL);
    EXPECT_EQ(TakeError(), error) << element->GetName().GetText();
    EXPECT_EQ(FatherOf(element), FatherOf(m_plate));
  }
  for (const auto& [element, cause] :
       {std::pair{m_rib, "\"Rib\" is switched off"}, {cap, "modified by them: Boss"}}) {
    EXPECT_EQ(MoveOver(element), E_FAIL);
    EXPECT_NE(LastMessage().find(cause), std::string::npos) << cause;
  }
  // A part is no place for a functional element, so the target itself is refused, before any
  // question about the boss.
  EXPECT_EQ(MoveTo(m_boss, m_part), E_FAIL);
  EXPECT_EQ(TakeError(), "0020");
  // Counts the features, so that helper sets or copies made during a refused move would show up.
  EXPECT_EQ(CountFeatures(), features);
  EXPECT_EQ(Volumes(), "109000 25000");

  // A block that is switched off can't go to another body. So its modifier has to stay, too, even when both
  // are selected. The message names the block, whichever of the two was selected first.
  DesignedPart::SetActive(m_boss, false);
  for (const auto& [first, second] : {std::pair{cap, m_boss}, {m_boss, cap}}) {
    SCOPED_TRACE(testing::PrintToString(first));
    EXPECT_EQ(MoveTogether({first, second}), E_FAIL);
    EXPECT_NE(LastMessage().find("\"Boss\" is switched off"), std::string::npos);
  }
  EXPECT_EQ(Volumes(), "109000 25000");
  DesignedPart::SetActive(m_boss, true);
  // Now the cap needs the target body and can't go there. The boss can't leave its modifier
  // behind, so nothing moves.
  DesignedPart::SetNeeded(cap, m_other);
  EXPECT_EQ(MoveTogether({m_boss, cap}), E_FAIL);
  EXPECT_EQ(Volumes(), "109000 25000");
  DesignedPart::SetNeeded(cap, {});
  EXPECT_EQ(MoveTogether({cap, m_boss}), S_OK);
  // The boss takes its remaining 8000 along: 109000 - 8000 = 101000 and 25000 + 8000 = 33000.
  EXPECT_EQ(Volumes(), "101000 33000");
}

// When a block goes to another body, its surfacic partial result goes along. The set that was made for the
// result comes, too, unless it also holds a block that stays.
TEST_F(AMove, TakesPartialResultsAlongWhateverLiesBesideThem) {
  // Makes the partial result of what a block adds, and returns it as a plain object, so that its
  // father and body can be asked for.
  const auto show = [](const ZORIFunctionalSpecification_var& block) -> ZORISpecObject_var {
    ZORIFunctionalSubResult_var made;
    block->GenerateFunctionalSubResult(operand::Added, "TrevalonFeatures.feat", "FunctionalSubResultQORGeom",
                                       &made.Receive());
    return made;
  };
  const ZORISpecObject_var shown = show(m_boss);
  for (const bool pinMovesToo : {true, false}) {
    SCOPED_TRACE(pinMovesToo);
    // Read again in each round, since the partial result may lie in a new set after the moves of
    // the round before.
    const ZORISpecObject_var set = FatherOf(shown);
    DesignedPart::MoveInto(set, m_pin);
    DesignedPart::SetNeeded(m_rib, shown);
    EXPECT_EQ(pinMovesToo ? MoveTogether({m_boss, m_rib, m_pin}) : MoveTogether({m_boss, m_rib}), S_OK);
    EXPECT_EQ(BodyOf(FatherOf(shown)), m_other);
    // With the pin the whole set can go, so the father is the same as before. Without it the set
    // has to stay for the pin, and the partial result gets another one in the other body.
    EXPECT_EQ(FatherOf(shown) == set, pinMovesToo);
    // The rib moves with the boss, and the partial result follows the boss. So the link stays
    // within one body and must not be unset.
    EXPECT_EQ(In(m_rib, "Needs"), shown);
    EXPECT_EQ(MoveTogether({m_boss, m_rib}, m_body), S_OK);
    EXPECT_EQ(BodyOf(FatherOf(shown)), m_body);
  }
  // The old set now survives in the first body because of the pin, while its partial result is
  // removed. A new result for the moved boss must not land in that old set.
  DesignedPart::MoveInto(FatherOf(shown), m_pin);  // the pin stays in this set
  DesignedPart::Remove(shown);
  EXPECT_EQ(MoveOver(m_boss), S_OK);
  EXPECT_EQ(BodyOf(FatherOf(show(m_boss))), m_other);
  EXPECT_EQ(Volumes(), "107000 37000");

  const ZORISpecObject_var instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Pins", {m_pin}));
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  ListSpecificationsInInstance(instance, inside);
  // The partial result belongs to a block inside the instance, and has to follow when the instance
  // is moved as a whole.
  const ZORISpecObject_var shownInside = show(inside[1]);
  EXPECT_EQ(MoveOver(instance), S_OK);
  EXPECT_EQ(BodyOf(FatherOf(shownInside)), m_other);

  const ZORISpecObject_var left = m_designed->AddBody();
  DesignedPart::MoveInto(left, m_rib);
  const ZORISpecObject_var shownAlone = show(m_rib);
  // Without its set, the partial result has no container of its own that could be moved. It still
  // has to follow the rib.
  DesignedPart::Dissolve(FatherOf(shownAlone));
  EXPECT_EQ(MoveTogether({m_rib}, m_body), S_OK);
  EXPECT_EQ(BodyOf(FatherOf(shownAlone)), m_body);
  EXPECT_EQ(MoveTogether({m_rib}, left), S_OK);  // the emptied body still takes blocks

  EXPECT_EQ(MoveTogether({m_boss}, AddPlainBody(*m_designed)), S_OK);
  // A body of the old form holds no sets. So the new partial result goes into the set that the boss had for
  // its earlier ones.
  EXPECT_TRUE(show(m_boss));
}

TEST_F(AMove, GivesNoBodyASecondGlobalSpecificationOfAKind) {
  const auto add = [&](const ZORISpecObject_var& body) {
    return m_designed->AddSpecification("GlobalPrism", "DeletionTests.feat", "Global", operand::Added, body);
  };
  const ZORISpecObject_var set = m_designed->AddSet(), global = add(m_body);
  add(m_other);
  // A second global specification is refused when it is created. The same rule has to hold below
  // for the search of a target and for moves.
  EXPECT_NE(ReasonOf([&] { add(m_other); }).find("has one of this kind already"), std::string::npos);
  ZORBaseUnknown_var place;
  ZORBoolean unused = FALSE;
  int position = 0;
  EXPECT_EQ(TrevalonServices::GetValidTargetDestination(m_other, global, nullptr, TRUE, &place.Receive(),
                                                        unused, unused, position),
            E_FAIL);
  EXPECT_EQ(TakeError(), "0033");
  for (const ZORISpecObject_var& element : {global, set}) {
    SCOPED_TRACE(testing::PrintToString(element));
    EXPECT_EQ(MoveTogether({element}), E_FAIL);
    EXPECT_NE(LastMessage().find("has one of this kind already"), std::string::npos) << LastMessage();
    // Within its own body, the global block may change its place. This puts it into the set for
    // the second round, where the set has to be refused because of its content.
    EXPECT_EQ(MoveTogether({global}, set), S_OK);
  }
}

// The base needs a sub result, which shows all that adds material to a body. So the base can't add to this
// body.
TEST_F(AMove, NeverMakesABlockWaitForItself) {
  // The sub result waits for each block that adds to the first body. If the base added to it, too,
  // the base would wait for the sub result and the sub result for the base.
  DesignedPart::SetNeeded(m_base, m_designed->AddSubResult(operand::Added));
  EXPECT_EQ(Volumes(), "119000 25000");
  EXPECT_EQ(MoveTo(m_base, m_body), E_FAIL);
  EXPECT_EQ(TakeError(), "0035");
  const ZORISpecObject_var follower =
      m_designed->AddBlock("Follower", {1, 1, 1}, {0, 0, 0}, operand::Added, m_other);
  DesignedPart::SetNeeded(follower, m_base);
  // The follower depends on the base, so it gives no way out: the base would still be in its own
  // chain.
  EXPECT_EQ(MoveTogether({m_base, follower}, m_body), E_FAIL);
  EXPECT_EQ(TakeError(), "0035");
  DesignedPart::Remove(follower);
  const ZORISpecObject_var set = m_designed->AddSet(m_other);
  // The base stays in the other body this time. The adding block would wait for the base, the base
  // for the sub result, and that for the adding block. The removing one isn't part of what is
  // added, so the set is refused for the second one alone.
  for (const char* operand : {operand::Removed, operand::Added})  // the second block would wait for itself
    DesignedPart::SetNeeded(m_designed->AddBlock("", {1, 1, 1}, {0, 0, 0}, operand, set), m_base);
  EXPECT_EQ(MoveTo(set, m_body), E_FAIL);
  EXPECT_EQ(TakeError(), "0035");
  DesignedPart::Remove(set);
  // A base that removes material is no longer shown by the sub result, so the circle is gone. It
  // cuts nothing at x = 200, so the first volume stays 119000 and the other body is empty.
  DesignedPart::SetOperand(m_base, operand::Removed);
  EXPECT_EQ(MoveTo(m_base, m_body), S_OK);
  EXPECT_EQ(Volumes(), "119000 0");
}

// The boss adds material, and needs what is removed from the other body. The slot and the block `refusing`
// remove material, and need what is added to the other body. So the boss can't lie there with either of them.
// The block `refusing` refuses to move, so the boss can move. Then the slot has to stay.
TEST_F(AMove, OfSeveralMakesNoneWaitForItself) {
  // With this home, the block `refusing` fails in the other body, but can be built where it is.
  ZOREFunctionalSpecificationDescriptionHomely::home = m_body;
  const ZORISpecObject_var refusing =
      m_designed->AddSpecification("HomelyPrism", "MoveTests.feat", "Refusing", operand::Removed);
  DesignedPart::SetSize(refusing, {1, 1, 1});
  m_designed->AddBlock("Hole", {1, 1, 1}, {0, 0, 0}, operand::Removed, m_other);
  for (const ZORISpecObject_var& block : {refusing, m_slot})
    DesignedPart::SetNeeded(block, m_designed->AddSubResult(operand::Added, m_other));
  DesignedPart::SetNeeded(m_boss, m_designed->AddSubResult(operand::Removed, m_other));
  // The order of the selection matters here. The first block fails and must not count as moved, or
  // it would keep the boss back. The boss then arrives, and the slot meets it there.
  EXPECT_EQ(MoveTogether({refusing, m_boss, m_slot}), S_FALSE);
  EXPECT_EQ(BodyOf(m_boss), m_other);
  EXPECT_EQ(BodyOf(m_slot), m_body);
  EXPECT_EQ(Update(), "");
}

TEST_F(AMove, IsRefusedIntoABodyWhoseSolidTheBlockNeeds) {
  const ZORISpecObject_var set = m_designed->AddSet(m_other);
  DesignedPart::MoveInto(set, m_base);
  // The face lies on the solid of the first body. What the base needs depends on how this face is
  // kept: with the first kind it is the solid as a whole, which would then have to contain the
  // base.
  const ZORIBRepAccess_var face = m_designed->Pick(2, {50, 50, 0});
  DesignedPart::Keep(face, MfRelimitedFeaturization, m_base);
  for (const ZORISpecObject_var& element : {m_base, set}) {
    SCOPED_TRACE(testing::PrintToString(element));
    EXPECT_EQ(MoveTo(element, m_body), E_FAIL);
    EXPECT_EQ(TakeError(), "0035");
  }
  DesignedPart::Keep(face, MfInitialFeatureSupport, m_base);  // now the base needs the plate, not the solid
  EXPECT_EQ(MoveTo(set, m_body), S_OK);
  // The base adds its full volume to the first body: 119000 + 25000 = 144000.
  EXPECT_EQ(Volumes(), "144000 0");
}

TEST_F(AMove, OutOfTheSetThatIsWorkedInGoesWhereItIsSent) {
  const ZORISpecObject_var outer = m_designed->AddSet(), inner = m_designed->AddSet(outer),
                           rootSet = FatherOf(outer);
  DesignedPart::MoveInto(inner, m_pin);
  // The rows build on each other: the second one starts from where the first one left the sets,
  // and so on.
  const struct {
    ZORISpecObject_var element, target, father;
  } moves[] = {{m_pin, outer, outer},
               {inner, m_body, rootSet},
               {inner, outer, outer},
               {outer, m_body, rootSet},  // `outer` holds the set that is worked in
               {m_rib, m_body, inner}};   // the rib comes from outside, and goes into that set
  for (const auto& [element, target, father] : moves) {
    // Set before each row, so that every move is made while `inner` is the set that is worked in.
    TrevalonBasicServices::SetCurrentFeature(inner, nullptr);
    DesignedPart::MoveInto(target, element);
    EXPECT_EQ(FatherOf(element), father) << element->GetName().GetText();
  }
}

// The cap refuses each of these moves half-way. Then all elements must be back in their places, with their
// links.
TEST_F(AMove, ThatIsRefusedHalfWayLeavesAllAsItWas) {
  ZOREFunctionalSpecificationDescriptionHomely::home = m_body;
  const ZORISpecObject_var set = m_designed->AddSet(), inner = m_designed->AddSet(set);
  DesignedPart::MoveInto(set, m_pin);
  // Added after the pin and before the rib, so the cap stands between them. When the set is moved
  // and the cap refuses, there are neighbours on both sides whose order can be checked.
  const ZORISpecObject_var cap =
      m_designed->AddSpecification("HomelyPrism", "MoveTests.feat", "Cap", operand::Added, set);
  DesignedPart::MoveInto(set, m_rib);
  DesignedPart::SetSize(cap, {10, 10, 0});
  DesignedPart::SetCorner(cap, {220, 20, 10});
  const ZORISpecAttrAccess_var access(cap);
  // The cap's height follows the boss's height, which replaces the 0 above. The boss is 30 high,
  // so the cap adds 10 x 10 x 30 = 3000, and 119000 becomes 122000.
  access->SetValuatingAttribute(KeyNamed(access, prism::Height), m_boss,
                                KeyNamed(ZORISpecAttrAccess_var(m_boss), prism::Height));
  for (const ZORISpecObject_var& each : {m_pin, cap}) DesignedPart::SetNeeded(each, m_plate);
  ASSERT_EQ(Volumes(), "122000 25000");

  TrevalonBasicServices::SetCurrentFeature(set, nullptr);
  const auto moveSet = [&] { return MoveOver(set); };
  const auto moveCap = [&] { return MoveOver(cap); };
  // The comma makes these lambdas answer S_OK whatever the helper does. So a refusal of these
  // moves shows up as an exception, which is caught below.
  const auto moveCapBeforePin = [&] { return DesignedPart::MoveBefore(m_pin, cap), S_OK; };
  const auto dissolve = [&] { return DesignedPart::Dissolve(set), S_OK; };
  const auto moveCapInside = [&] { return DesignedPart::MoveInto(inner, cap), S_OK; };
  // With FMAggregation_None, the cap refuses as it can't work out its operands in the other body.
  for (const bool raises : {false, true}) {
    g_raises = raises;
    // Each kind is paired with moves in which the cap is asked for it: changes of the body,
    // changes of the father within the body, and the notice to elements that point at a moved one.
    for (const auto& [refused, move] : {std::pair<ZORIFmInit::FMAggregation, std::function<HRESULT()>>{
                                            ZORIFmInit::FMAggregation_None, moveSet},
                                        {ZORIFmInit::FMAggregation_None, moveCap},
                                        {ZORIFmInit::FMAggregation_RemoveOtherFuncBody, moveSet},
                                        {ZORIFmInit::FMAggregation_AppendOtherFuncBody, moveSet},
                                        {ZORIFmInit::FMAggregation_AppendOtherFuncBody, moveCap},
                                        {ZORIFmInit::FMAggregation_AppendOtherFather, moveCapInside},
                                        {ZORIFmInit::FMAggregation_AppendOtherFather, dissolve},
                                        {ZORIFmInit::FMAggregation_Modify, dissolve},
                                        {ZORIFmInit::FMAggregation_Modify, moveCapBeforePin}}) {
      ZOREFmInitRefusing::refused = refused;
      // If a move unsets a link of the cap before it fails, this puts the base there. Taking the
      // move back has to bring the plate back in its place.
      ZOREFmInitRefusing::substitute = m_base;
      std::string reason;
      try {
        if (Failed(move())) reason = LastMessage();
      } catch (const std::runtime_error& refusal) {
        reason = refusal.what();
      }
      // Switched off before the checks, so that the update in Volumes isn't refused or altered.
      ZOREFmInitRefusing::refused = ZORIFmInit::FMAggregation_None;
      ZOREFmInitRefusing::substitute = nullptr;
      EXPECT_NE(reason, "") << refused;
      EXPECT_EQ(HeldBy(set), "FunctionalSet.2 Pin Cap Rib") << refused;
      ZORISpecObject_var current;
      // The set was the current one before the move, and taking the move back must not leave the
      // work in another place.
      TrevalonBasicServices::GetCurrentFeature(set, &current.Receive());
      EXPECT_EQ(current, set) << refused;
      EXPECT_TRUE(In(m_pin, "Needs") == m_plate && In(cap, "Needs") == m_plate) << refused;
      EXPECT_EQ(Volumes(), "122000 25000") << refused;
    }
  }
  // Shows that the link between the heights has survived. The boss has 20 x 20 as its base, so it
  // loses 4000, and the cap loses 1000: 122000 - 5000 = 117000.
  DesignedPart::SetHeight(m_boss, 20);
  EXPECT_EQ(Volumes(), "117000 25000");
}

TEST_F(AMove, ThatIsRefusedForAnUnknownOperandChangesNoSolid) {
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_boss);
  ZORIElementaryFunctionalSpecification_var element;
  ZORIFunctionalSpecification_var(m_boss)->CreateElementaryFuncSpec(
      "Engraved", "TrevalonFeatures.feat", "ElementaryFunctionalSpecification", &element.Receive());
  // The boss lies in the set, so the set must be refused for what it holds, just like the boss
  // itself.
  for (const ZORISpecObject_var& moved : {m_boss, set}) {
    SCOPED_TRACE(testing::PrintToString(moved));
    EXPECT_EQ(MoveOver(moved), E_FAIL);
    EXPECT_EQ(Volumes(), "119000 25000");
  }
}

// The cap refuses to come into the other body, so the bar and its chamfer go back, too. Later, all three can
// move.
TEST_F(AMove, OfSeveralIsTakenBackWhenOneRefusesInTheEnd) {
  DesignedPart part(DressedBody);
  const ZORISpecObject_var bar = part.AddBlock("Bar", {70, 30, 20}, {0, 0, 0}),
                           cap = part.AddModifier("Cap", {10, 10, 10}, {100, 0, 0}),
                           peg = part.AddBlock("Peg", {5, 5, 5}, {200, 10, 20}),
                           other = part.AddBody(DressedBody);
  part.Update();
  const ZORISpecObject_var chamfer = part.AddChamfer("Chamfer", part.Pick(1, {35, 0, 20}), 4);
  // The peg isn't selected, so the move unsets this link. It has to be back after the refusal.
  DesignedPart::SetNeeded(cap, peg);
  ZORIFunctionalSubResult_var shown;
  EXPECT_EQ(ZORIFunctionalSpecification_var(bar)->GenerateFunctionalSubResult(
                operand::Added, "TrevalonFeatures.feat", "FunctionalSubResultQORGeom", &shown.Receive()),
            S_OK);
  EXPECT_EQ(part.Update(), "");
  const double volume = part.GetVolume();
  const std::string order = HeldBy(FatherOf(bar));

  // This kind refuses in the callback for whole selections, after the adapter's work. So the bar
  // and the chamfer have already moved when the cap says no.
  ZOREFmInitRefusing::refused = ZORIFmInit::FMAggregation_AppendOtherFuncBody;
  for (const bool raises : {false, true}) {
    SCOPED_TRACE(raises);
    g_raises = raises;
    EXPECT_EQ(MoveTogether({bar, chamfer, cap}, other), E_FAIL);
    EXPECT_NE(LastMessage(), "");
  }
  ZOREFmInitRefusing::refused = ZORIFmInit::FMAggregation_None;
  // Asks for the father of the peg, which was never selected. So the bar, the chamfer and the cap
  // must have come back to the same set, in the same order.
  EXPECT_EQ(HeldBy(FatherOf(peg)), order);
  EXPECT_EQ(In(cap, "Needs"), peg);
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), volume, 1e-6);
  EXPECT_EQ(part.GetVolume(other), 0);
  // A bar that only looks restored would fail here. Half of its height is 70 x 30 x 10 = 21000,
  // and the chamfer at the top must follow the lower edge.
  DesignedPart::SetHeight(bar, 10);
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), volume - 21000, 1e-6);
  EXPECT_EQ(MoveTogether({bar, chamfer, cap}, other), S_OK);
  EXPECT_EQ(part.Update(), "");
  // What remains is the peg with 5 x 5 x 5 = 125.
  EXPECT_NEAR(part.GetVolume(), 125, 1e-6);
}

TEST_F(AMove, IsToldToThoseWhoUseTheElement) {
  const ZORISpecObject_var user = m_designed->AddModifier("User", {10, 10, 10}, {220, 20, 10});
  DesignedPart::SetNeeded(user, m_boss);
  ZORISpecAttrKey_var key;
  // An attribute added at run time has to be found like the built-in link "Needs".
  TrevalonAttributesServices::AddAttribute(user, "Neighbour", tk_specobject, sp_IN, &key.Receive());
  ZORISpecAttrAccess_var(user)->SetSpecObject(key, m_boss);
  // Emptied first, because the string is static and earlier moves have added to it.
  ZOREFmInitRefusing::movedAway = "";
  EXPECT_EQ(MoveOver(m_boss), S_OK);
  EXPECT_EQ(ZOREFmInitRefusing::movedAway, "Boss in Needs, Boss in Neighbour");
}

TEST_F(AMove, OfAModifierLeavesNoBlockBehind) {
  const ZORISpecObject_var lower = m_designed->AddModifier("Lower", {5, 5, 5}, {70, 70, 10}, m_other);
  const ZORISpecObject_var upper = m_designed->AddModifier("Upper", {5, 5, 9}, {70, 70, 10});
  // The lower modifier lies in the target body already, but also modifies the pin in the first
  // body.
  for (const ZORISpecObject_var& block : {m_base, m_pin}) DesignedPart::Modify(block, lower);
  DesignedPart::Modify(m_base, upper);
  // The upper modifier stands on the lower one, which also modifies the pin. The pin isn't selected, so the
  // upper modifier has to stay.
  EXPECT_EQ(MoveTogether({lower, upper}), S_FALSE);
  EXPECT_EQ(BodyOf(upper), m_body);
}

TEST_F(AMove, LeavesNoModifierBehind) {
  ZOREFunctionalSpecificationDescriptionHomely::home = m_body;
  const ZORISpecObject_var refusing =
      m_designed->AddSpecification("HomelyPrism", "MoveTests.feat", "Refusing", operand::Added);
  DesignedPart::SetSize(refusing, {1, 1, 1});
  const ZORISpecObject_var cap = m_designed->AddModifier("Cap", {5, 5, 5}, {70, 70, 10});
  for (const ZORISpecObject_var& block : {refusing, m_pin}) DesignedPart::Modify(block, cap);
  // One refusal spreads here. The first block can't move, so the cap has to stay with it. The pin
  // can't leave its modifier, so it stays, too, and nothing is left to move.
  EXPECT_EQ(MoveTogether({refusing, m_pin, cap}), E_FAIL);
  EXPECT_EQ(BodyOf(m_pin), m_body);

  const ZORISpecObject_var instance =
      m_designed->Instantiate(DesignedPart::MakeTemplate("Caps", {cap}), m_body, {m_rib, m_boss});
  // The cap in the instance modifies the rib and the boss. The boss isn't selected, so the
  // instance stays, and the rib with it.
  EXPECT_EQ(MoveTogether({m_rib, instance}), E_FAIL);
  EXPECT_EQ(BodyOf(m_rib), m_body);
}

TEST_F(AMove, OfSeveralTellsWhatStays) {
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_pin);
  DesignedPart::MoveInto(set, m_rib);
  DesignedPart::SetActive(m_slot, false);
  EXPECT_EQ(MoveTogether({m_boss, m_slot, set}), S_FALSE);
  // A move of a part is no failure, but still leaves an error for S_FALSE, from which the user
  // learns what stayed.
  const auto error = ZORLastError::Of(S_FALSE);
  ASSERT_TRUE(error);
  EXPECT_EQ(error->GetNLSMessage().GetText(),
            "Only a part of the selection was moved.\nMoved: Boss, \nFunctionalSet.1\nNot moved: Slot");
  EXPECT_EQ(TakeError(), "0041C");
  // The slot is off and cuts nothing, so the plate has its full 100000. The other body gets 12000
  // and 8000: 25000 + 20000 = 45000.
  EXPECT_EQ(Volumes(), "100000 45000");
  EXPECT_EQ(FatherOf(m_slot), FatherOf(m_plate));
  EXPECT_EQ(HeldBy(FatherOf(m_base)), "Base Boss FunctionalSet.1");
}

TEST_F(AMove, OfSeveralNamesWhatIsntFunctional) {
  const ZORISpecObject_var sketches = AddTool(ZORMbiToolType_GeometricalSet),
                           empty = AddTool(ZORMbiToolType_SolidBody);
  EXPECT_EQ(MoveTogether({sketches}), E_FAIL);
  EXPECT_EQ(LastMessage(), "\"GeometricalSet.1\" is no valid functional element for this operation.");
  EXPECT_EQ(TakeError(), "0040");
  EXPECT_EQ(MoveTogether({m_boss}, empty), E_FAIL);  // no functional body there
  EXPECT_EQ(TakeError(), "0020");
  // The geometrical set is left out and the boss still moves, so one unsuitable element doesn't
  // spoil the selection.
  EXPECT_EQ(MoveTogether({sketches, m_boss}), S_FALSE);
  EXPECT_EQ(TakeError(), "0041C");
  EXPECT_EQ(Volumes(), "107000 37000");
}

TEST_F(AMove, OfSeveralPutsThemSideBySide) {
  const ZORISpecObject_var first = m_designed->AddSet(), second = m_designed->AddSet();
  const ZORISpecObject_var global =
      m_designed->AddSpecification("GlobalPrism", "DeletionTests.feat", "Global", operand::Added);
  DesignedPart::MoveInto(first, m_pin);
  for (const ZORISpecObject_var& target : {m_designed->AddSet(), m_designed->AddSet(m_other)}) {
    SCOPED_TRACE(testing::PrintToString(target));
    EXPECT_EQ(MoveTogether({first, m_boss, second, global}, target), S_OK);
    // The elements stand in the order of the selection, except for the global block, which was
    // selected last and goes to the front. This holds for a set in the same body and for one in
    // another.
    EXPECT_EQ(HeldBy(target), "Global FunctionalSet.1 Boss FunctionalSet.2");
  }
  const ZORISpecObject_var whole = FatherOf(m_base);  // there, the global block stands first
  EXPECT_EQ(MoveTogether({m_boss, global}, whole), S_OK);
  // The first 16 characters are just the three names "Global Boss Base". What follows them doesn't
  // matter here.
  EXPECT_EQ(HeldBy(whole).substr(0, 16), "Global Boss Base");
  // A set can't go into itself, so it stays where it is, and this isn't counted as a failure. The
  // boss goes behind the pin.
  EXPECT_EQ(MoveTogether({m_boss, first}, first), S_OK);  // the set itself has been selected, too
  EXPECT_EQ(HeldBy(first), "Pin Boss");
}

}  // namespace
