// An application may raise an error whenever it is asked or told something. Then most steps of a designer are
// refused and change nothing, or are done as if there had been no error.
#include <gtest/gtest.h>

#include <functional>
#include <optional>
#include <utility>

#include "Ancestors.h"
#include "Attribute.h"
#include "CORBAAny.h"
#include "DesignedPart.h"
#include "OwnedList.h"
#include "PrismShape.h"
#include "ReasonOf.h"
#include "ScratchFolder.h"
#include "Traces.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonServices.h"
#include "ZORECFSAdpt.h"
#include "ZOREElementaryFunctionalSpecificationAdpt.h"
#include "ZOREFmGhostStatusFuncSpecAdpt.h"
#include "ZOREFmInitElementaryFuncSpecAdpt.h"
#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZOREFmLocalModifierAdpt.h"
#include "ZOREFmLocalModifierMngtFuncSpecAdpt.h"
#include "ZOREFunctionalSpecificationAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZOREMechanicalActivityFMAdpt.h"
#include "ZORESpecObjectFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORIBRepAccess.h"
#include "ZORIContribution.h"
#include "ZORIFmInit3DGeoVisu.h"
#include "ZORIFmUIData.h"
#include "ZORIFmVisuUpdate.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIProperty.h"
#include "ZORISpecUpdate.h"
#include "ZORLastError.h"
#include "ZORMbiInputError.h"
#include "ZORMfFeaturization.h"

// How many calls of applications are left until one raises an error; 0: none does, -1: each one does.
static int g_callsLeft = 0;
// Counts one call of an application down and raises the error in the call that brings the count to
// 0. With 3, the first two calls leave 2 and 1, and the third one throws. The count then stays at
// 0, so such a round raises a single error, and a test that finds 0 afterwards knows that the
// error came up, even when it was caught on the way. A negative count isn't changed, so the error
// comes again in each further call until a test sets another value.
static void MayRaise() {
  if (g_callsLeft < 0 || (g_callsLeft && !--g_callsLeft))
    ZORError::Throw(new ZORMbiInputError("HeightNotPositive", "Prisms"), __FILE__, __LINE__);
}
// For overrides that do nothing but count as a call. Where the base class must still do its work,
// the override calls MayRaise first and the base class after it, so an error comes before that
// work has begun.
static HRESULT Answer() {
  MayRaise();
  return S_OK;
}

// Describes a prism as its base class does, but counts three of the questions as calls that may
// fail. The type name in `Info` ties it to features such as the pegs that AddPeg makes; the other
// classes below are tied to their types in the same way.
class ZOREFunctionalSpecificationDescriptionTouchy
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTouchy,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"TouchyPrism"}};

  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override {
    MayRaise();
    return ZOREFunctionalSpecificationDescriptionPrism::GetDefaultCFS(catalog, type);
  }
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    MayRaise();
    return ZOREFunctionalSpecificationDescriptionPrism::GetOperandsToConnect(operands);
  }
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override {
    MayRaise();
    return ZOREFunctionalSpecificationDescriptionPrism::GetOutShapeAttrKey(operand, key);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTouchy)

class ZOREFunctionalSpecificationTouchy
    : public ZORExtension<ZOREFunctionalSpecificationTouchy, ZOREFunctionalSpecificationAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecification::MetaObject, {"TouchyPrism"}};

  HRESULT ManageAllContributions() override {
    MayRaise();
    return ZOREFunctionalSpecificationAdpt::ManageAllContributions();
  }
  HRESULT GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& elements) override {
    MayRaise();
    return ZOREFunctionalSpecificationAdpt::GetListOfElementaryFuncSpecs(elements);
  }
};
ZOR_REGISTER_TIE(ZORIFunctionalSpecification, ZOREFunctionalSpecificationTouchy)

class ZOREFmGhostStatusTouchy : public ZORExtension<ZOREFmGhostStatusTouchy, ZOREFmGhostStatusFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmGhostStatus::MetaObject, {"TouchyPrism"}};

  HRESULT GetGhostStatus(ZORBoolean& ghost) const override {
    MayRaise();
    return ZOREFmGhostStatusFuncSpecAdpt::GetGhostStatus(ghost);
  }
};
ZOR_REGISTER_BOA(ZORIFmGhostStatus, ZOREFmGhostStatusTouchy)

class ZOREFmLocalModifierMngtTouchy
    : public ZORExtension<ZOREFmLocalModifierMngtTouchy, ZOREFmLocalModifierMngtFuncSpecAdpt> {
 public:
  // A TouchySlot stands in this list and in that of ZOREFmLocalModifierTouchy, since it modifies a
  // block and can itself be modified by the next slot of a chain.
  static constexpr ZORClassInfo Info{4, ZORIFmLocalModifierMngt::MetaObject, {"TouchyPrism", "TouchySlot"}};

  HRESULT GetLocalModifiers(ZORListValZORBaseUnknown_var*& list) override {
    MayRaise();
    return ZOREFmLocalModifierMngtFuncSpecAdpt::GetLocalModifiers(list);
  }
  HRESULT StatusLocallyModifiedMayChange() override {
    MayRaise();
    return ZOREFmLocalModifierMngtFuncSpecAdpt::StatusLocallyModifiedMayChange();
  }
};
ZOR_REGISTER_BOA(ZORIFmLocalModifierMngt, ZOREFmLocalModifierMngtTouchy)

static bool g_tellsModified = true;  // when false, touchy modifiers can't tell what they modify

class ZOREFmLocalModifierTouchy : public ZORExtension<ZOREFmLocalModifierTouchy, ZOREFmLocalModifierAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmLocalModifier::MetaObject, {"TouchyCap", "TouchySlot"}};

  HRESULT GetModifiedFeatures(ZORListValZORBaseUnknown_var*& modified) override {
    MayRaise();
    // Answers a failure code rather than raising an error when `g_tellsModified` is false. The
    // count has gone down before that in both cases, so the flag and the count can be used apart.
    return g_tellsModified ? ZOREFmLocalModifierAdpt::GetModifiedFeatures(modified) : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIFmLocalModifier, ZOREFmLocalModifierTouchy)

class ZORECFSTouchy : public ZORExtension<ZORECFSTouchy, ZORECFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORECFSAdpt::MetaObject, {"DressedPrtCFS"}};

  using ZORECFSAdpt::IsCompatible;
  using ZORECFSAdpt::ManageContributions;
  using ZORECFSAdpt::PrepareFunctionalBody;
  // The using lines above keep other overloads of these three names visible, which the overrides
  // would hide otherwise.
  HRESULT IsCompatible(ZORICFS* other, ZORBoolean& is) const override {
    MayRaise();
    return ZORECFSAdpt::IsCompatible(other, is);
  }
  HRESULT ManageContributions(ZORIFunctionalSpecification* specification,
                              const ZORListValZORUnicodeString& operands) override {
    MayRaise();
    return ZORECFSAdpt::ManageContributions(specification, operands);
  }
  // Unlike the two methods above, this one doesn't go on to the base class: it answers S_OK with
  // nothing prepared.
  HRESULT PrepareFunctionalBody(ZORIFunctionalSpecification*, unsigned int, ZORIFunctionalBody*) override {
    return Answer();
  }
};
ZOR_REGISTER_BOA(ZORICFS, ZORECFSTouchy)

class ZOREElementaryFunctionalSpecificationTouchy
    : public ZORExtension<ZOREElementaryFunctionalSpecificationTouchy,
                          ZOREElementaryFunctionalSpecificationAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIElementaryFunctionalSpecification::MetaObject, {"TouchyElement"}};

  HRESULT GetInputHandle(ZORIFmInputHandle** handle) const override {
    MayRaise();
    return ZOREElementaryFunctionalSpecificationAdpt::GetInputHandle(handle);
  }
};
ZOR_REGISTER_BOA(ZORIElementaryFunctionalSpecification, ZOREElementaryFunctionalSpecificationTouchy)

class ZOREFmInit3DGeoVisuTouchy : public ZORExtension<ZOREFmInit3DGeoVisuTouchy, ZORIFmInit3DGeoVisu> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInit3DGeoVisu::MetaObject, {"MainFunctionalSetSolid"}};

  HRESULT InitVisu(ZORBaseUnknown*) override { return Answer(); }
};
ZOR_REGISTER_BOA(ZORIFmInit3DGeoVisu, ZOREFmInit3DGeoVisuTouchy)

class ZOREFmInitTouchy : public ZORExtension<ZOREFmInitTouchy, ZOREFmInitFuncSpecAdpt> {
 public:
  // Lists the input and the elements of a chamfer beside the chamfer itself, so an error can also
  // come from what lies inside while the outer feature is being made or copied.
  static constexpr ZORClassInfo Info{
      4, ZORIFmInit::MetaObject, {"TouchyPrism", "TouchyChamfer", "TouchyInput", "TouchyElement"}};

  using ZOREFmInitFuncSpecAdpt::InitAfterAggregation;
  HRESULT InitAfterAggregation(ZORBaseUnknown* body, const FMAggregation& kind,
                               ZORListValZORISpecObject_var* selected) override {
    MayRaise();
    return ZOREFmInitFuncSpecAdpt::InitAfterAggregation(body, kind, selected);
  }
  HRESULT InitAfterCopyPaste(const FMCopyPaste& kind) override {
    MayRaise();
    return ZOREFmInitFuncSpecAdpt::InitAfterCopyPaste(kind);
  }
  // This method and the next one stop at the count, while the two above go on to the base class.
  HRESULT InitAfterInstanciate() override { return Answer(); }
  HRESULT InitAfterRemoveChild(const ZORBaseUnknown_var&, int) override { return Answer(); }
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitTouchy)

class ZOREMechanicalActivityTouchy
    : public ZORExtension<ZOREMechanicalActivityTouchy, ZOREMechanicalActivityFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMechanicalActivity::MetaObject, {"TouchyPrism", "TouchyChamfer", "TouchyElement"}};

  HRESULT ReactWhenActivated() override { return Answer(); }
  HRESULT ReactWhenInActivated() override { return Answer(); }
};
ZOR_REGISTER_BOA(ZORIMechanicalActivity, ZOREMechanicalActivityTouchy)

class ZOREFmVisuUpdateTouchy : public ZORExtension<ZOREFmVisuUpdateTouchy, ZORIFmVisuUpdate> {
 public:
  // ViewedPrism stands in this list alone, so an error that such a peg raises comes from its view
  // and not from what makes its solid. OfTheViewDontHoldUpTheSolid relies on this.
  static constexpr ZORClassInfo Info{4, ZORIFmVisuUpdate::MetaObject, {"ViewedPrism", "TouchyPrism"}};

  HRESULT NotifyCreation(ZORBaseUnknown*, ZORBaseUnknown*) override { return Answer(); }
  HRESULT NotifyModification() override { return Answer(); }
  HRESULT NotifyDeletion(ZORBaseUnknown*) override { return Answer(); }
  HRESULT ConnectToEventTree(ZORBaseUnknown*) override { return Answer(); }
  HRESULT DisconnectAfterDeletion(ZORBaseUnknown*) override { return Answer(); }
};
ZOR_REGISTER_BOA(ZORIFmVisuUpdate, ZOREFmVisuUpdateTouchy)

class ZOREFmUIDataTouchy : public ZORExtension<ZOREFmUIDataTouchy, ZORIFmUIData> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmUIData::MetaObject, {"TouchyPrism"}};

  HRESULT ResetUIData(ZORBoolean) override { return Answer(); }
};
ZOR_REGISTER_BOA(ZORIFmUIData, ZOREFmUIDataTouchy)

class ZORESpecObjectTested : public ZORExtension<ZORESpecObjectTested, ZORESpecObjectFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"TestedPrism"}};

  // Leaves the number that it gets as it is, with or without an error.
  void AfterProceduralUpdate(int&) override { MayRaise(); }
};
// One class gives both interfaces, so the override above is met through either of them.
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectTested)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectTested)

class ZOREFunctionalSpecificationDescriptionTested
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTested,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  // Together with ZORESpecObjectTested, this gives a TestedPrism two places to fail: when it is
  // asked for its exposed attributes, and after its own update.
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestedPrism"}};

  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) override {
    MayRaise();
    return ZOREFunctionalSpecificationDescriptionPrism::GetExposedAttrKeys(keys);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTested)

namespace {

// A part with two bodies and an empty set. `part` has to be declared first, since `other` and
// `set` are made from it and members are initialized in the order of their declaration.
struct Workpiece {
  DesignedPart part{DressedBody};
  const ZORISpecObject_var other = part.AddBody(DressedBody), set = part.AddSet();

  // Makes a cube with sides of 10, so with a volume of 1000. The profile is a list of coordinates
  // in pairs: 0 0, 10 0, 10 10 and 0 10 are the corners of a square. No update is made here, so
  // the caller has to update the part before it picks anything from the peg.
  ZORISpecObject_var AddPeg(const Triple& corner, const ZORISpecObject_var& father = {}) {
    const ZORISpecObject_var made =
        part.AddSpecification("TouchyPrism", "RaisingTests.feat", "Peg", operand::Added, father);
    ZORListValdouble square;
    for (const double each : {0, 0, 10, 0, 10, 10, 0, 10}) square.Append(each);
    ZORISpecAttrAccess_var(made)->SetListDouble(Attribute(made, prism::Profile).key, square);
    DesignedPart::SetHeight(made, 10);
    DesignedPart::SetCorner(made, corner);
    return made;
  }
  // `middle` is a point on the edge to be cut: {50, 0, 10} lies halfway along the upper edge of
  // the plate from (0, 0, 10) to (100, 0, 10). The part must have been updated before, so that the
  // edge is there to be picked. Another `type` changes the chamfer alone; its input and elements
  // stay touchy.
  ZORISpecObject_var AddChamfer(const Triple& middle, const char* type = "TouchyChamfer") {
    return part.AddChamfer("Chamfer", part.Pick(1, middle), 2,
                           {"RaisingTests.feat", type, "TouchyInput", "TouchyElement"});
  }
  // Puts into one text what a refused step has to leave alone: the message of an update, the
  // volume of each body, and each specification with the place where it lies. As it updates the
  // part, it can make calls of applications itself. So `g_callsLeft` has to be 0 before, or the
  // error would come here and not in the step.
  std::string State() {
    std::string state = part.Update();
    for (const ZORISpecObject_var& body : part.ListBodies())
      state += " " + std::to_string(part.GetVolume(body));
    for (const ZORISpecObject_var& each : part.ListSpecifications()) {
      // The specifications' names are compared without numbers, as a refused step uses up a number, too.
      const std::string name = each->GetName().GetText();
      // Peg.3 becomes Peg, and a name without a point stays whole. The father keeps its number, so
      // that a move between two sets shows.
      state += " " + name.substr(0, name.find('.')) + " in " + FatherOf(each)->GetName().GetText();
    }
    return state;
  }
};

// The part on which the entries of `Steps` are taken. The members make the blocks and modifiers in
// the order of their declaration; the constructor then ties modifiers to blocks, updates the part,
// and picks a face and an edge from the solid.
struct Scene : Workpiece {
  // The plate is 10 high, so the pegs whose third coordinate is 10 stand on its top. They lie
  // apart from one another, and their volumes add up.
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var peg = AddPeg({10, 10, 10}), inside = AddPeg({40, 10, 10}, set);
  const ZORISpecObject_var covered = AddPeg({70, 40, 10});
  // Modifies no block at first. The steps "modified" and "modified again" give it one.
  const ZORISpecObject_var cap = part.AddModifier("Cap", {20, 20, 20}, {70, 10, 10});
  const ZORISpecObject_var lid =
      part.AddSpecification("TouchyCap", "RaisingTests.feat", "Lid", operand::Added);
  const ZORISpecObject_var slot = AddSlot(6), lowerSlot = AddSlot(4), upperSlot = AddSlot(2);
  ZORISpecObject_var chamfer, colour;

  Scene() {
    // Ties the slots of depth 4 and 2 to the plate and leaves the one of depth 6 free, so 4 shows
    // at first. The step with the new slot brings this to 6, and without `lowerSlot` it is 2. So
    // the volume in State tells each of these steps.
    for (const ZORISpecObject_var& each : {lowerSlot, upperSlot}) DesignedPart::Modify(plate, each);
    // The lid stands where `covered` does and is as wide, but 15 high instead of 10, so the volume
    // tells whether it counts.
    DesignedPart::SetSize(lid, {10, 10, 15});
    DesignedPart::SetCorner(lid, {70, 40, 10});
    DesignedPart::Modify(covered, lid);
    EXPECT_EQ(part.Update(), "");
    // Takes the upper face of the cap. The cap spans 70 to 90 and 10 to 30 and ends at a height of
    // 30, so the middle of this face is (80, 20, 30). The face comes from the solid, hence the
    // update before.
    colour = DesignedPart::Keep(part.Pick(2, {80, 20, 30}), MfFunctionalFeaturization, cap);
    DesignedPart::SetNeeded(cap, nullptr);
    ZORIProperty_var(colour)->SetProperty("FeatureForColor", CORBAAny());
    // Lays `colour` beneath the feature of the cap's shape, from where the next call is to move it
    // to a contribution. State looks at the father of `colour` to tell whether it lies in one.
    TrevalonBasicServices::AppendChild(Attribute(cap, prism::Shape).GetFeature(), colour);
    TrevalonBRepServices::MoveBRepFeaturesForColorOnContributions(cap);
    chamfer = AddChamfer({50, 0, 10});
    // Called for its update, which builds the chamfer before a step begins. The text is dropped.
    State();
  }
  // All slots lie in one place: the deepest one shows.
  ZORISpecObject_var AddSlot(double depth) {
    const ZORISpecObject_var made = part.AddSpecification("TouchySlot", "RaisingTests.feat", "Slot", nullptr);
    ZORISpecAttrAccess_var(made)->SetDouble(Attribute(made, "Depth").key, depth);
    return made;
  }
  // ChangePosition answers a code, but ExpectRefusedOrDone learns of a refusal through an
  // exception, so a code other than S_OK is thrown here with its message. This includes success
  // codes such as S_FALSE: a move that isn't reported as complete counts as refused, and must then
  // have changed nothing.
  void MoveSelection() {
    ZORListValZORBaseUnknown_var selection;
    selection.Append(peg);
    ZORListValZORISpecObject_var oldBodies;
    ZORFMChangePositionInfos infos;
    const HRESULT moved = TrevalonChangePositionServices::ChangePosition(
        selection, other, FALSE, oldBodies, nullptr, ZORMbiPositionForInsertion_Default, infos);
    if (moved != S_OK) throw std::runtime_error(ZORLastError::Of(moved)->GetNLSMessage().GetText());
  }
  // Hides the method of Workpiece, which isn't virtual. ExpectRefusedOrDone knows the type of its
  // scene, so it calls this one for a Scene and the one of Workpiece for a FilledSet.
  std::string State() {
    return Workpiece::State() + (ZORIContribution_var(FatherOf(colour)) ? " coloured" : "");
  }
};

struct FilledSet : Workpiece {
  // Fills the set with a peg, a chamfer on that peg and a second peg. The update has to come
  // before the chamfer, whose edge has its middle at (5, 0, 10). The first peg ends at 10 and the
  // second one starts at 20, so they don't touch.
  FilledSet() {
    AddPeg({0, 0, 0}, set);
    EXPECT_EQ(part.Update(), "");
    DesignedPart::MoveInto(set, AddChamfer({5, 0, 10}));
    AddPeg({20, 0, 0}, set);
  }
};

struct Step {
  const char* name;
  // A plain function pointer: the steps can't capture anything and take all they need from the
  // scene. This also lets `Steps` be constexpr.
  void (*take)(Scene&);
  bool tellsTheReason = true;  // false: a refusal may tell what can't be done, but not why
};
constexpr Step Steps[] = {
    {"a new body", [](Scene& scene) { scene.part.AddBody(DressedBody); }},
    {"a new block",
     [](Scene& scene) {
       scene.AddPeg({10, 40, 10});
     }},
    {"a new chamfer",
     [](Scene& scene) {
       // The edge opposite that of `scene.chamfer`, as the plate is 60 deep.
       scene.AddChamfer({50, 60, 10});
     }},
    {"a move into a set", [](Scene& scene) { DesignedPart::MoveInto(scene.set, scene.peg); }},
    {"a move to another body", [](Scene& scene) { DesignedPart::MoveInto(scene.other, scene.peg); }, false},
    {"a move of a selection", [](Scene& scene) { scene.MoveSelection(); }, false},
    {"a copy", [](Scene& scene) { scene.part.Copy({scene.peg}, scene.set); }},
    {"a copy with a chamfer",
     [](Scene& scene) {
       scene.part.Copy({scene.plate, scene.chamfer}, scene.other);
     }},
    {"an import", [](Scene& scene) { scene.part.Import(scene.part.GetBody(), scene.other); }},
    {"a dissolved set", [](Scene& scene) { DesignedPart::Dissolve(scene.set); }},
    {"another operand", [](Scene& scene) { DesignedPart::SetOperand(scene.peg, operand::Removed); }},
    {"switched off", [](Scene& scene) { DesignedPart::SetActive(scene.peg, false); }},
    {"a chamfer switched off", [](Scene& scene) { DesignedPart::SetActive(scene.chamfer, false); }},
    {"a chamfer switched off and on by its parameter",
     [](Scene& scene) {
       const int left = std::exchange(g_callsLeft, 0);  // no errors until the chamfer is there
       // CalmChamfer is in no list of the touchy classes, so an error doesn't come from the
       // chamfer itself. Its input and elements are still of the touchy types, and can raise one.
       const Attribute activity(scene.AddChamfer({50, 60, 10}, "CalmChamfer"), "_Activity");
       scene.State();
       // Gives the count back just before the switches. The new chamfer is there by now, so a
       // refusal would leave it behind, and State would differ from the one before the step. This
       // step therefore has to be done in spite of an error.
       g_callsLeft = left;
       for (const ZORBoolean active : {FALSE, TRUE}) activity.access->SetBoolean(activity.key, active);
     }},
    {"a modifier switched off", [](Scene& scene) { DesignedPart::SetActive(scene.lid, false); }},
    {"a deleted modifier", [](Scene& scene) { DesignedPart::Remove(scene.lid); }},
    {"modified", [](Scene& scene) { DesignedPart::Modify(scene.peg, scene.cap); }},
    {"modified again", [](Scene& scene) { DesignedPart::Modify(scene.covered, scene.cap); }},
    {"a new slot", [](Scene& scene) { DesignedPart::Modify(scene.plate, scene.slot); }},
    {"a deleted slot", [](Scene& scene) { DesignedPart::Remove(scene.lowerSlot); }},
    {"a cut slot",
     [](Scene& scene) {
       DesignedPart::Cut({scene.lowerSlot});
       const int left = std::exchange(g_callsLeft, 0);  // only the cut may fail
       scene.part.Paste(scene.part.GetBody());
       // If the cut was refused, this line isn't reached and the count is 0 already. After a cut
       // that went through, the count may be above 0, which tells ExpectRefusedOrDone that there
       // is no further call to try. So it must come back unchanged from the paste.
       g_callsLeft = left;
     }},
    {"local work", [](Scene& scene) { scene.part.WorkOn({scene.plate}); }},
    {"a deleted block", [](Scene& scene) { DesignedPart::Remove(scene.inside); }},
    {"a cut block", [](Scene& scene) { DesignedPart::Cut({scene.inside}); }},
    {"a deleted chamfer", [](Scene& scene) { DesignedPart::Remove(scene.chamfer); }}};

// The sentence belongs to the error that MayRaise throws. It may stand anywhere in the message, so
// a step can put words of its own around it.
bool TellsTheReason(const std::string& message) {
  return message.find("The height must be greater than 0.") != std::string::npos;
}

// Takes the step with an error in the first call of an application, then in the second one, and so on, until
// the step has no further call. Each time it must be done fully, or be refused without a change.
template <class Scene>
void ExpectRefusedOrDone(const char* what, void (*step)(Scene&), bool tellsTheReason) {
  // A first round without any error gives the two texts that the later rounds are compared with.
  Scene usual;
  const std::string before = usual.State();
  EXPECT_EQ(ReasonOf([&] { step(usual); }), "") << what;
  const std::string done = usual.State();
  bool isRaised = true;
  int calls = 0;
  std::optional<Scene> scene;
  // With three calls in a step, the rounds raise the error in the first, the second and the third
  // one. The next round starts with a count of 4, of which 1 is left, so the loop ends with
  // `calls` at 4. That last round meets no error and must match `done`.
  while (isRaised) {
    if (!scene) scene.emplace();
    g_callsLeft = ++calls;
    const std::string reason = ReasonOf([&] { step(*scene); });
    // Asks the count and not the reason: an error that was caught within the step gives no reason,
    // but further calls may still follow it.
    isRaised = g_callsLeft == 0;
    // Back to 0 before State is called, as its update could spend what is left of the count.
    g_callsLeft = 0;
    EXPECT_EQ(scene->State(), reason.empty() ? done : before) << what << ", call " << calls << ": " << reason;
    EXPECT_TRUE(reason.empty() || !tellsTheReason || TellsTheReason(reason))
        << what << ", call " << calls << ": " << reason;
    // A step that was done has used its scene up. Keeping the scene after a refusal is stricter
    // than making a new one, as whatever a refused step left behind also shows in the rounds that
    // follow.
    if (reason.empty()) scene.reset();  // after a refusal, the next try goes on with this scene
  }
  // At least one round must have raised the error. Otherwise the step calls no application, and
  // the rounds above prove nothing.
  EXPECT_GT(calls, 1) << what;
}

}  // namespace

TEST(ErrorsOfApplications, RefuseAStepAsAWholeOrNotAtAll) {
  const Traces traces;
  for (const auto& [what, step, tellsTheReason] : Steps) ExpectRefusedOrDone(what, step, tellsTheReason);
  // The type of the scene is named because it can't be deduced from a lambda, unlike the function
  // pointers in `Steps`.
  ExpectRefusedOrDone<FilledSet>(
      "a move of a set", [](FilledSet& scene) { DesignedPart::MoveInto(scene.other, scene.set); }, false);
}

TEST(ErrorsOfApplications, LeaveModifiersOnTheBlocksThatTheirLinksTell) {
  std::string states[2];
  for (const bool tells : {false, true}) {
    // Built while the modifiers still tell what they modify. The flag changes after this and is
    // set back before the next scene is made.
    Scene scene;
    g_tellsModified = tells;
    DesignedPart::Modify(scene.plate, scene.slot);
    DesignedPart::Remove(scene.lid);
    // The move has to be refused in both rounds, and State must then be the same in both.
    EXPECT_NE(ReasonOf([&] { DesignedPart::MoveInto(scene.other, scene.lowerSlot); }), "") << tells;
    states[tells] = scene.State();
    g_tellsModified = true;
  }
  // The rounds differ in the flag alone, so equal texts show that the result doesn't hang on the
  // answer of GetModifiedFeatures.
  EXPECT_EQ(states[false], states[true]);
}

// Each round raises the error in a later call of the application, until the update makes no further call.
TEST(ErrorsOfApplications, AreToldWhenAnImportCantFollow) {
  int failures = 0;
  bool isRaised = true;
  for (int call = 1; isRaised; ++call) {
    // Source and import are made anew in each round, so that each error meets an import that has
    // the same change to follow.
    Scene source;
    DesignedPart part(DressedBody);
    part.Import(source.part.GetBody());
    EXPECT_EQ(part.Update(), "");
    source.AddChamfer({50, 60, 10});
    EXPECT_EQ(source.part.Update(), "");
    // Set after the source has been updated, so the calls that count are those made while the
    // import follows the new chamfer.
    g_callsLeft = call;
    std::string message = part.Update();
    // A problem can be told by the update or be kept as a failure, so both are put into one
    // message.
    for (const std::string& failure : part.TakeFailures()) message += failure;
    isRaised = g_callsLeft == 0;
    g_callsLeft = 0;
    // The last round has no error to tell, and an error may also pass without a message. Such
    // rounds are left out, hence the check at the end that some round did fail.
    if (message.empty()) continue;
    ++failures;
    EXPECT_TRUE(TellsTheReason(message)) << "call " << call << ": " << message;
  }
  EXPECT_GT(failures, 0);
}

// While `g_callsLeft` is -1, each call of an application raises an error. IsUpToDate may then give any
// answer, but must not raise the error. Once `g_callsLeft` is 0, an update brings the import in line.
TEST(ErrorsOfApplications, LeaveItOpenWhetherAnImportIsLate) {
  Scene source;
  DesignedPart part(DressedBody);
  // Imports the lid alone, so switching it in the source is what makes the import late.
  part.Import(source.lid);
  EXPECT_EQ(part.Update(), "");
  for (const bool isActive : {false, true}) {
    SCOPED_TRACE(isActive);
    // The switch and the update of the source are done without errors; what may fail is the
    // question to the import.
    DesignedPart::SetActive(source.lid, isActive);
    EXPECT_EQ(source.part.Update(), "");
    g_callsLeft = -1;
    EXPECT_NO_THROW(part.IsUpToDate());
    g_callsLeft = 0;
    EXPECT_EQ(part.Update(), "");
    EXPECT_TRUE(part.IsUpToDate());
  }
}

TEST(ErrorsOfApplications, AreToldWhenWhatLiesInsideCantFollowAParameter) {
  Scene scene;
  const Attribute activity(scene.AddChamfer({50, 60, 10}, "CalmChamfer"), "_Activity");
  const std::string before = scene.State();
  const auto swap = [&](bool active) { activity.access->SetBoolean(activity.key, active); };
  swap(false);
  g_callsLeft = -1;
  // With -1, a second attempt within the step would meet the error as well, so the switch has to
  // give up and tell why.
  EXPECT_TRUE(TellsTheReason(ReasonOf([&] { swap(true); })));
  g_callsLeft = 0;
  // Goes through false again, so that the next call switches the chamfer on whatever value the
  // failed switch has left.
  swap(false);
  swap(true);
  EXPECT_EQ(scene.State(), before);
}

TEST(ErrorsOfApplications, LeaveElementsOffThatWereOffBefore) {
  Scene scene;
  OwnedList<ZORListValZORBaseUnknown_var> elements;
  ZORIFunctionalSpecification_var(scene.chamfer)->GetListOfElementaryFuncSpecs(elements.Receive());
  // One element is off before the chamfer is switched off. If the refused step undid its work by
  // switching all elements on, this one would come on too, and the volume in State would change.
  DesignedPart::SetActive(elements[1], false);
  const std::string before = scene.State();
  g_callsLeft = 1;
  EXPECT_TRUE(TellsTheReason(ReasonOf([&] { DesignedPart::SetActive(scene.chamfer, false); })));
  EXPECT_EQ(scene.State(), before);
}

TEST(ErrorsOfApplications, KeepOnlyTheirOwnBlockOnWhenItsSetGoesOff) {
  bool isRaised = true;
  for (int call = 1; isRaised; ++call) {
    SCOPED_TRACE(call);
    Workpiece workpiece;
    // Three cubes of 1000 with gaps of 10 between them, so the volume tells how many are on.
    for (const double x : {0, 20, 40}) workpiece.AddPeg({x, 0, 0}, workpiece.set);
    EXPECT_EQ(workpiece.part.Update(), "");
    g_callsLeft = call;
    const HRESULT code = TrevalonServices::ActivateOrDeactivateComponent(workpiece.set, FALSE, TRUE, FALSE);
    isRaised = g_callsLeft == 0;
    g_callsLeft = 0;
    EXPECT_EQ(workpiece.part.Update(), "");
    // A negative code is a failure. One cube must then be left, so an error for one block doesn't
    // keep the other two on. With any other code, all three have to be off.
    EXPECT_NEAR(workpiece.part.GetVolume(), code < 0 ? 1000 : 0, 1e-6);
  }
}

TEST(ErrorsOfApplications, OfTheViewDontHoldUpTheSolid) {
  DesignedPart part;
  const ZORISpecObject_var peg =
      part.AddSpecification("ViewedPrism", "RaisingTests.feat", "Peg", operand::Added);
  for (const double height : {10, 20}) {
    DesignedPart::SetSize(peg, {10, 10, height});
    g_callsLeft = 1;
    EXPECT_EQ(part.Update(), "");
    // At 0, the count proves that the view was called and did raise its error. Otherwise the empty
    // message and the volumes of 1000 and 2000 would say nothing about errors.
    EXPECT_EQ(g_callsLeft, 0);
    EXPECT_TRUE(part.IsUpToDate());
    EXPECT_NEAR(part.GetVolume(), 100 * height, 1e-6);
  }
}

// An error that the application raises for the peg isn't told while the peg is off or hidden.
TEST(ErrorsOfApplications, AreNotToldWhileTheirElementIsOffOrHidden) {
  for (const bool isHidden : {false, true}) {
    SCOPED_TRACE(isHidden);
    DesignedPart part;
    const ZORISpecObject_var plate = part.AddBlock("Plate", {10, 10, 10}, {0, 0, 0});
    const ZORISpecObject_var peg =
        part.AddSpecification("TestedPrism", "RaisingTests.feat", "Peg", operand::Added);
    DesignedPart::SetSize(peg, {10, 10, 10});
    EXPECT_EQ(part.Update(), "");
    // Takes the peg out of the solid in one of two ways: work on the plate alone hides it, or it
    // is switched off.
    isHidden ? part.WorkOn({plate}) : DesignedPart::SetActive(peg, false);
    // The new height gives the next update something to do for the peg while it is out of the
    // solid.
    DesignedPart::SetSize(peg, {10, 10, 20});
    g_callsLeft = 1;
    EXPECT_EQ(part.Update(), "");
    EXPECT_EQ(g_callsLeft, 0);
    EXPECT_TRUE(part.IsUpToDate());
    isHidden ? part.WorkOn({}) : DesignedPart::SetActive(peg, true);
    // Set again, as the first error has used the count up. With the peg back, the error has to be
    // told; the update after that meets none and builds the peg.
    g_callsLeft = 1;
    EXPECT_TRUE(TellsTheReason(part.Update()));
    EXPECT_EQ(part.Update(), "");
    // The peg makes 10 by 10 by 20, so 2000. The 1000 of the plate lie within it and add nothing.
    EXPECT_NEAR(part.GetVolume(), 2000, 1e-6);
  }
}

TEST(ErrorsOfApplications, DontKeepADocumentFromOpening) {
  const ScratchFolder folder;
  const std::string path = folder / "Part";
  {
    // This part lives in a block of its own, so it is gone before the document is opened again.
    DesignedPart part;
    DesignedPart::SetSize(part.AddSpecification("TestedPrism", "RaisingTests.feat", "Peg", operand::Added),
                          {10, 10, 10});
    EXPECT_EQ(part.Update(), "");
    part.Save(path);
  }
  g_callsLeft = 1;
  // The error comes up while the document opens, as the count of 0 shows. The volume is still that
  // of the saved peg, 10 by 10 by 10.
  DesignedPart part(path);
  EXPECT_EQ(g_callsLeft, 0);
  EXPECT_NEAR(part.GetVolume(), 1000, 1e-6);
  // The opened part must also take changes: without the peg, an update leaves nothing.
  DesignedPart::SetActive(part.Find("Peg"), false);
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), 0, 1e-6);
}
