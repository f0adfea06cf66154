// Specifications that are made on a face or edge. Pasted, they take the face or edge that the designer points
// at.
#include "Ancestors.h"
#include "Attribute.h"
#include "Designer.h"
#include "Features.h"
#include "OwnedList.h"
#include "TrevalonBaseUIServices.h"
#include "ZORBRepDecode.h"
#include "ZORBody.h"
#include "ZORClipboard.h"
#include "ZORECutAndPastableDressupFuncSpecAdpt.h"
#include "ZOREFmInputHandleAdpt.h"
#include "ZORExtension.h"
#include "ZORFeatureContainer.h"
#include "ZORIBRepAccess.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMechanicalCCP.h"
#include "ZORIMfBRep.h"
#include "ZORMfFeaturization.h"
#include "ZORMfGNServices.h"
#include "ZORPathElement.h"

// This class adds no code. Registering it under ZORICutAndPastable lets the inherited dressup
// adapter answer for the type SeatedPrism.
class ZORECutAndPastableSeatedPrism
    : public ZORExtension<ZORECutAndPastableSeatedPrism, ZORECutAndPastableDressupFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICutAndPastable::MetaObject, {"SeatedPrism"}};
};
ZOR_REGISTER_BOA(ZORICutAndPastable, ZORECutAndPastableSeatedPrism)

class ZOREMechanicalCCPSeatedPrism : public ZORExtension<ZOREMechanicalCCPSeatedPrism, ZORIMechanicalCCP> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMechanicalCCP::MetaObject, {"SeatedPrism"}};

  // The seat is the first value of Needs. The result of GetSpecObject isn't looked at: a seat that
  // stays null leaves the list empty, so a lug without seat offers nothing to replace.
  ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() override {
    const ZORISpecAttrAccess_var access(this);
    ZORListValZORISpecObject_var seats;
    ZORISpecObject_var seat;
    access->GetSpecObject(KeyNamed(access, "Needs"), 0, seat.Receive());
    if (seat) seats.Append(seat);
    return seats;
  }
  // A null path is the one thing refused here. The kind of element at the end of the path plays no
  // part.
  int IsElementValidForPaste(ZORPathElement* target) override { return target ? 1 : 0; }
  ZORMathPoint GetAnchorPoint() override { return {}; }
  ZORMathDirection GetReferenceNormal() override { return {}; }
  int CanBeDeleted(ZORListValZORISpecObject_var) override { return 1; }
  int CanBeCopied() override { return 1; }
};
ZOR_REGISTER_BOA(ZORIMechanicalCCP, ZOREMechanicalCCPSeatedPrism)

class ZOREFmInputHandleSeat : public ZORExtension<ZOREFmInputHandleSeat, ZOREFmInputHandleAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInputHandle::MetaObject, {"Seat"}};

  // Components are listed before Needs, so the seat, which both attributes hold, is met under both
  // keys. The HRESULT is the one for Needs alone.
  HRESULT GetBrepsAttrKeys(ZORListValZORBaseUnknown_var& features,
                           ZORListValZORISpecAttrKey_var& keys) const override {
    ZORIFunctionalSpecification_var owner;
    GetFunctionalSpecification(&owner.Receive());
    const ZORISpecAttrAccess_var access(owner);
    AddSpecAttrKey(access, "Components", keys, &features);
    return AddSpecAttrKey(access, "Needs", keys, &features);
  }
};
ZOR_REGISTER_BOA(ZORIFmInputHandle, ZOREFmInputHandleSeat)

namespace {

class Seats : public Designer {
 protected:
  // Answers the path that selects a face of the block's result.
  static ZORPathElement_var PathToFaceOf(const ZORISpecObject_var& block, const ZORISpecObject_var& body) {
    // The face is taken from the block's result, so the block must have been updated before.
    const ZORISpecObject_var result = In(block, "Shape");
    ZORListPtrZORCell faces;
    ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(result, nullptr, 0))->GetCells(2, faces);
    const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(body));
    // The path starts at the body and ends at the face. The face is decoded against the same
    // result that its cell came from. Which face comes first in the list doesn't matter to the
    // test.
    path->AddChildElement(ZORBRepDecode(faces[1], ZORIGeometricalElement_var(result)), nullptr);
    return path;
  }
  // Pastes the clipboard at the target, and answers how many elements came.
  static int PasteAt(const ZORPathElement_var& target, const DesignedPart& part) {
    const ZORICutAndPastable_var clipboard(&ZORGetClipboard());
    const ZORICutAndPastable_var container(TrevalonBasicServices::GetSpecContainer(part.GetBody()));
    // Extraction and pasting must use the same format, so it is looked up once and handed to both
    // calls.
    const ZORFormat* const asSpecification = container->ListPasteFormats()[1];
    Features offered, targets;
    clipboard->BoundaryExtract(offered, nullptr, asSpecification);
    targets.Append(target);
    OwnedList<Features> pasted;
    pasted.Receive() = container->Paste(offered, &targets, asSpecification);
    return pasted.Size();
  }
};

// The lug keeps two faces of a plate, of which the last one is its seat. Pasted onto a face of another block,
// the lug takes that face as its seat.
TEST_F(Seats, AreReplacedByTheFaceThatIsPointedAt) {
  Add({100, 60, 10}, {0, 0, 0});
  // The picks below look for faces on the solid, so the plate has to be built first.
  ASSERT_EQ(Update(), "");
  const ZORISpecObject_var lug =
      m_designed->AddSpecification("SeatedPrism", "CopyTests.feat", "Lug", operand::Added);
  DesignedPart::SetSize(lug, {20, 20, 20});
  // These are the middles of the plate's bottom and top: 100 / 2 = 50, 60 / 2 = 30, at the heights
  // 0 and 10.
  for (const Triple& middle : {Triple{50, 30, 0}, Triple{50, 30, 10}})  // the last one is the seat
    DesignedPart::Keep(m_designed->Pick(2, middle), MfFunctionalFeaturization, lug);
  // The handle has the type Seat, for which ZOREFmInputHandleSeat is registered above. It tells
  // which attributes of the lug hold picked faces.
  ZORIFmInputHandle_var handle;
  ASSERT_EQ(
      ZORIFunctionalSpecification_var(lug)->CreateInputHandle("CopyTests.feat", "Seat", &handle.Receive()),
      S_OK);
  DesignedPart::FillClipboard({lug});

  DesignedPart target;
  const ZORISpecObject_var base = target.AddBlock("Base", {50, 50, 5}, {0, 0, 0});
  // PathToFaceOf reads the faces of the block's result, which this update makes.
  ASSERT_EQ(target.Update(), "");
  ASSERT_EQ(PasteAt(PathToFaceOf(base, target.GetBody()), target), 1);
  EXPECT_EQ(target.Update(), "");

  Features seats, supports;
  TrevalonBasicServices::GetAllComponents(target.GetPart(), ZORIMfBRep::ClassId(), seats, TRUE, FALSE);
  // One face was pointed at, but the lug brings both of its faces along. The lists count from 1,
  // so seats[2] is the last one, the seat.
  ASSERT_EQ(seats.Size(), 2);
  const ZORISpecObject_var pasted = FatherOf(seats[2]);
  EXPECT_EQ(In(pasted, "Needs"), seats[2]);
  const Attribute held(pasted, "Components");
  // The seat has to be the same feature in Needs and in Components, and still the second of the
  // two there.
  EXPECT_EQ(held.access->LocateSpecObject(held.key, ZORISpecObject_var(seats[2])), 2);
  ZORIMfBRep_var(seats[2])->GetSupportFeatures(supports);
  // The support shows that the seat now lies on the block Base, no longer on the plate of the
  // first part.
  EXPECT_TRUE(supports.Locate(In(base, "Shape")));
}

TEST_F(Seats, OfChamfersAreTheEdgesThatArePointedAt) {
  DesignedPart source(DressedBody), target(DressedBody);
  source.AddBlock("Plate", {20, 20, 10}, {0, 0, 0});
  ASSERT_EQ(source.Update(), "");
  // The picked point is the middle of the plate's upper front edge, which runs from x = 0 to x =
  // 20. The chamfer takes 2 off both sides.
  DesignedPart::FillClipboard({source.AddChamfer("Chamfer", source.Pick(1, {10, 0, 10}), 2)});
  const ZORISpecObject_var base = target.AddBlock("Base", {100, 60, 10}, {0, 0, 0});
  ASSERT_EQ(target.Update(), "");

  // These are the middles of the two upper edges that are 100 long, at y = 0 and y = 60. One
  // filled clipboard serves both pastes.
  for (const Triple& middle : {Triple{50, 0, 10}, Triple{50, 60, 10}}) {
    const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(target.GetBody()));
    path->AddChildElement(target.Pick(1, middle), nullptr);
    ASSERT_EQ(PasteAt(path, target), 1);
    // The second pass picks on the solid again, so the first pasted chamfer must be built by then.
    EXPECT_EQ(target.Update(), "");
  }
  // A chamfer of 2 cuts off a triangle of 2 * 2 / 2 = 2 along 100, which is 200. The block has 100
  // * 60 * 10 = 60000.
  EXPECT_NEAR(target.GetVolume(), 60000 - 2 * 200, 1e-6);
  // Both edges move up to the height 20. The chamfers must go with them and cut off the same 400
  // as before.
  DesignedPart::SetHeight(base, 20);
  EXPECT_EQ(target.Update(), "");
  EXPECT_NEAR(target.GetVolume(), 120000 - 2 * 200, 1e-6);
}

}  // namespace
