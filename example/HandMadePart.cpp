/*
 * Builds a solid from a chain of shapes, in which each new shape takes the result of the one
 * before as its input. Blocks lie in a functional body, while the contributions and boolean
 * operations that use them lie in the combining shape within it. The end of the chain is kept in
 * m_last, which Update brings up to date and GetSolid reads. So Contribute or TakeOut must have
 * been called before either of them.
 */
#include "HandMadePart.h"

#include <stdexcept>
#include <string>

#include "ZORBody.h"
#include "ZORFeatureContainer.h"
#include "ZORIDescendants.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMbiAttribute.h"
#include "ZORMfGNServices.h"
#include "ZOROsmSUHandler.h"

namespace {

ZORISpecAttrKey_var Key(const ZORISpecObject_var& feature, const char* name) {
  ZORISpecAttrKey_var key;
  ZORISpecAttrAccess_var(feature)->GetAttrKey(name, key.Receive());
  return key;
}

void Set(const ZORISpecObject_var& feature, const char* name, int value) {
  ZORISpecAttrAccess_var(feature)->SetInteger(Key(feature, name), value);
}

void Set(const ZORISpecObject_var& feature, const char* name, std::initializer_list<double> values) {
  ZORListValdouble list;
  for (const double value : values) list.Append(value);
  ZORISpecAttrAccess_var(feature)->SetListDouble(Key(feature, name), list);
}

void Set(const ZORISpecObject_var& feature, const char* name, const ZORISpecObject_var& value) {
  ZORISpecAttrAccess_var(feature)->SetSpecObject(Key(feature, name), value);
}

// From now on the attribute holds what the owner's attribute holds.
void Follow(const ZORISpecObject_var& feature, const char* name, const ZORISpecObject_var& owner,
            const char* ownerName) {
  ZORISpecAttrAccess_var(feature)->SetValuatingAttribute(Key(feature, name), owner, Key(owner, ownerName));
}

}  // namespace

HandMadePart::HandMadePart() : m_document(ZORDocument::New()) {
  if (!m_document) throw std::runtime_error("The host can't make a document: is ZORInstallPath set?");
  m_body = Make("FunctionalBody", "TrevalonFeatures.feat", m_document->GetPart());
  m_combiningShape = Make("ThinPrtCFS", "ZORWNTCFS.feat", m_body);
}

HandMadePart::~HandMadePart() { m_document->Close(); }

ZORISpecObject_var HandMadePart::AddBlock(const char* name, const Triple& size, const Triple& corner) {
  const ZORISpecObject_var block = Make("PrismSpecification", "Prisms.feat", m_body, name);
  // The corners of the rectangle as pairs of x and y, starting at the origin: a size of 100 x 60
  // gives (0, 0), (100, 0), (100, 60), (0, 60).
  Set(block, "Profile", {0, 0, size.x, 0, size.x, size.y, 0, size.y});
  // Three unit axes, so the block isn't turned, and then the point to which its origin moves.
  Set(block, "Placement", {1, 0, 0, 0, 1, 0, 0, 0, 1, corner.x, corner.y, corner.z});
  // MakeContribution refers to this attribute, so the block needs it before it can join the solid.
  Set(block, "Shape", Make("FunctionalSolidToConnect", "TrevalonFeatures.feat"));
  SetHeight(block, size.z);
  return block;
}

void HandMadePart::SetHeight(const ZORISpecObject_var& block, double height) {
  ZORISpecAttrAccess_var(block)->SetDouble(Key(block, "Height"), height);
}

void HandMadePart::Contribute(const ZORISpecObject_var& specification) {
  StartFromLast(MakeContribution(specification));
}

void HandMadePart::TakeOut(const ZORISpecObject_var& specification) {
  const ZORISpecObject_var operation = MakeShape("BooleanOperationPrtCFS");
  Set(operation, "_BooleanOperationType", 2);
  // This contribution stays out of the chain and serves as the second operand. The solid so far
  // comes in through StartFromLast.
  Set(operation, "_SecondOperandBO", MakeContribution(specification));
  StartFromLast(operation);
}

// Starting at the end is enough, since each shape refers back to the one before.
void HandMadePart::Update() { m_last->Update(nullptr); }

ZORBody_var HandMadePart::GetSolid() const {
  ZORISpecObject_var result;
  ZORIShapeInOutAccess_var(m_last)->GetResultOut(result.Receive());
  return ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(result, nullptr, 0));
}

ZORISpecObject_var HandMadePart::Make(const char* type, const char* catalog, const ZORISpecObject_var& father,
                                      const char* name) {
  ZORISpecObject_var startup;
  if (Failed(ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup))) {
    throw std::runtime_error(std::string("There is no type ") + type + " in the catalog " + catalog);
  }
  auto made =
      ZORISpecObject_var::Adopt(startup->Instanciate(name, ZORIContainer_var(m_document->GetContainer())));
  // Without a father the feature is reached through the attribute that holds it, as with the
  // results of the shapes.
  if (father) ZORIDescendants_var(father)->Append(made);
  return made;
}

// Each shape has its result in a feature of its own.
ZORISpecObject_var HandMadePart::MakeShape(const char* type) {
  const ZORISpecObject_var shape = Make(type, "TrevalonFeatures.feat", m_combiningShape);
  Set(shape, ZORMbiAttribute_ResultOUT, Make("MfSolidGeom", "MechMod.feat"));
  return shape;
}

ZORISpecObject_var HandMadePart::MakeContribution(const ZORISpecObject_var& specification) {
  const ZORISpecObject_var contribution = MakeShape("ShapeContribution");
  Follow(contribution, "_FunctionalSpecification", specification, "Shape");
  return contribution;
}

void HandMadePart::StartFromLast(const ZORISpecObject_var& shape) {
  // The first shape has no input and begins the chain. For a later one the link must be made
  // before m_last changes, or the shape would follow its own result.
  if (m_last) Follow(shape, ZORMbiAttribute_ResultIN, m_last, ZORMbiAttribute_ResultOUT);
  m_last = shape;
}
