/*
 * Builds solids from blocks in a document of its own, for tests that update them and look at the
 * outcome. Each block is a specification with a shape, brought into the chain by a contribution.
 * Each link of the chain starts from the result of the one before, and `m_last` marks the end,
 * from which updates and results are taken. Attributes are either written as values or linked to
 * those of another feature. A chain needs at least one block before it can be updated or measured,
 * and its blocks are of no use once it is gone.
 */
#include "Chain.h"

#include "FeatureTest.h"
#include "KeyNamed.h"
#include "PrismShape.h"
#include "TrevalonActivityServices.h"
#include "TrevalonGNServices.h"
#include "ZORDocument.h"
#include "ZORError.h"
#include "ZORFeatureContainer.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"
#include "ZOROsmSUHandler.h"

namespace {

// Takes as many numbers as it is given, not just three: a profile has 8 and a placement 12.
void Write(const ZORISpecObject_var& feature, const char* name, const Triple& values) {
  ZORListValdouble list;
  for (const double value : values) list.Append(value);
  const ZORISpecAttrAccess_var access(feature);
  access->SetListDouble(KeyNamed(access, name), list);
}

void Write(const ZORISpecObject_var& feature, const char* name, int value) {
  const ZORISpecAttrAccess_var access(feature);
  access->SetInteger(KeyNamed(access, name), value);
}

void Write(const ZORISpecObject_var& feature, const char* name, const ZORISpecObject_var& value) {
  const ZORISpecAttrAccess_var access(feature);
  access->SetSpecObject(KeyNamed(access, name), value);
}

// Ties the attribute to one of `owner` instead of copying its value, so a later change there is
// seen here.
void Link(const ZORISpecObject_var& feature, const char* name, const ZORISpecObject_var& owner,
          const char* ownerName) {
  const ZORISpecAttrAccess_var access(feature);
  access->SetValuatingAttribute(KeyNamed(access, name), owner,
                                KeyNamed(ZORISpecAttrAccess_var(owner), ownerName));
}

}  // namespace

void Block::Resize(const Triple& size) const {
  // The corners of the rectangle, as pairs, counted round from the origin. A size of {20, 20, 10}
  // gives (0,0), (20,0), (20,20), (0,20) and the height 10. The placement isn't touched, so the
  // block grows away from its corner.
  Write(m_specification, prism::Profile, {0, 0, size[0], 0, size[0], size[1], 0, size[1]});
  const ZORISpecAttrAccess_var access(m_specification);
  access->SetDouble(KeyNamed(access, prism::Height), size[2]);
}

void Block::Activate(bool active) const { TrevalonActivityServices::SwapActivity(m_specification, active); }

void Block::SetFault(testprism::MakeBody fault, testprism::Fault where) const {
  // The function is shared by all blocks; only the number written to the specification says which
  // block fails, and where. A second call with another function thus changes the fault of the
  // first block, too.
  testprism::SetFault(std::move(fault));
  Write(m_specification, "Fault", where);
}

// Only the number is reset. The function stays where it is, for other blocks that may still use
// it.
void Block::Repair() const { Write(m_specification, "Fault", 0); }

std::string Block::GetError() const {
  const ZORMfErrUpdate* const error = ZORMbiErrorServices::GetUpdateError(m_specification);
  return error ? error->GetDiagnostic().GetText() : "";
}

Chain::Chain() : m_document(ZORDocument::New()) {}

// Closing the document ends its features, so no block or result may be used after the chain.
Chain::~Chain() { m_document->Close(); }

ZORISpecObject_var Chain::Make(const char* type, const char* catalog) {
  ZORISpecObject_var startup;
  ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup);
  // Instanciate hands over a reference, which Adopt takes without adding one.
  return ZORISpecObject_var::Adopt(startup->Instanciate("", ZORIContainer_var(m_document->GetContainer())));
}

Block Chain::MakeBlock(const Triple& size, const Triple& corner) {
  Block block;
  block.m_specification = Make("TestPrismSpecification", "ChainTests.feat");
  block.m_frtc = Make("FunctionalSolidToConnect", "TrevalonFeatures.feat");
  Write(block.m_specification, prism::Shape, block.m_frtc);
  // The axes stay unturned, as the first nine numbers say, and the last three move the block to
  // its corner.
  Write(block.m_specification, prism::Placement,
        {1, 0, 0, 0, 1, 0, 0, 0, 1, corner[0], corner[1], corner[2]});
  block.Resize(size);
  return block;
}

// The new shape has a result feature of its own, and starts from that of `previous`, if any.
ZORISpecObject_var Chain::MakeShape(const char* type, const ZORISpecObject_var& previous) {
  // The types of the tests have a catalog of their own and are known by their prefix.
  const bool isOfTests = std::string_view(type).starts_with("Test");
  ZORISpecObject_var shape = Make(type, isOfTests ? "ChainTests.feat" : "TrevalonFeatures.feat");
  Write(shape, ZORMbiAttribute_ResultOUT, Make("MfSolidGeom", "MechMod.feat"));
  // The first shape has nothing before it and starts from nothing.
  if (previous) Link(shape, ZORMbiAttribute_ResultIN, previous, ZORMbiAttribute_ResultOUT);
  return shape;
}

Block Chain::Add(const Triple& size, const Triple& corner, const char* contribution) {
  Block block = MakeBlock(size, corner);
  // The old end of the chain is passed on before `m_last` is replaced, so the new shape starts
  // from it.
  block.m_contribution = m_last = MakeShape(contribution, m_last);
  Link(block.m_contribution, "_FunctionalSpecification", block.m_specification, prism::Shape);
  return block;
}

Block Chain::Remove(const Triple& size, const Triple& corner) { return Combine(2, size, corner); }

Block Chain::Combine(int operation, const Triple& size, const Triple& corner) {
  Block block = MakeBlock(size, corner);
  // This contribution has no previous shape: it stands beside the chain and enters only as the
  // second operand.
  block.m_contribution = MakeShape("ShapeContribution", nullptr);
  Link(block.m_contribution, "_FunctionalSpecification", block.m_specification, prism::Shape);
  // The operation itself becomes the end of the chain. Its first operand is the solid so far,
  // which comes in through the link to the previous shape.
  m_last = MakeShape("BooleanOperationPrtCFS", m_last);
  Write(m_last, "_BooleanOperationType", operation);
  Write(m_last, "_SecondOperandBO", block.m_contribution);
  return block;
}

std::string Chain::Update() {
  try {
    return m_last->Update(nullptr) == 0 ? "" : "not updated";
  } catch (ZORError* error) {
    // Text and kind are copied before Flush, which gives up the error.
    const std::string text = error->GetNLSMessage().GetText();
    const std::string kind = error->IsA();
    error->Flush();
    // An error without text answers its kind instead, so that a failure never looks like the empty
    // text of a success.
    return text.empty() ? kind : text;
  }
}

ZORISpecObject_var Chain::GetResult() const {
  ZORISpecObject_var result;
  ZORIShapeInOutAccess_var(m_last)->GetResultOut(result.Receive());
  return result;
}

ZORBody_var Chain::GetBody() const {
  ZORBody_var body;
  TrevalonGNServices::GetBody(GetResult(), body);
  return body;
}

double Chain::GetVolume() const { return ::VolumeOf(GetResult()); }

int Chain::CountFaces() const {
  int vertices = 0, edges = 0, faces = 0, domains = 0;
  // Without a body the counts stay at 0, and so does the answer.
  if (const ZORBody_var body = GetBody(); body) body->GetNumberOfCells(vertices, edges, faces, domains);
  return faces;
}
