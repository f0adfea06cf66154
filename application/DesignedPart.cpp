#include "DesignedPart.h"

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "OwnedList.h"
#include "PrismShape.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonGhostServices.h"
#include "ZORBody.h"
#include "ZORError.h"
#include "ZORFeatureContainer.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORICFS.h"
#include "ZORIFmFunctionalView.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalProperties.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfGNServices.h"
#include "ZOROsmSUHandler.h"

namespace {

// What must work when the library is installed rightly; else the last error tells why.
void Demand(HRESULT code, const char* what) {
  if (Succeeded(code)) return;
  std::string message = what;
  if (ZORError* error = ZORMbiErrorServices::GetLastError(__FILE__, __LINE__, code)) {
    message += " " + error->GetNLSMessage().GetText();
    ZORMbiErrorServices::ReleaseError(__FILE__, __LINE__, error);
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }
  throw std::runtime_error(message);
}

ZORISpecAttrKey_var Key(const ZORISpecObject_var& feature, const char* name) {
  ZORISpecAttrKey_var key;
  ZORISpecAttrAccess_var(feature)->GetAttrKey(name, key.Receive());
  return key;
}

void Set(const ZORISpecObject_var& feature, const char* name, const char* value) {
  Demand(ZORISpecAttrAccess_var(feature)->SetString(Key(feature, name), value), name);
}

void Set(const ZORISpecObject_var& feature, const char* name, std::initializer_list<double> values) {
  ZORListValdouble list;
  for (const double value : values) list.Append(value);
  Demand(ZORISpecAttrAccess_var(feature)->SetListDouble(Key(feature, name), list), name);
}

}  // namespace

DesignedPart::DesignedPart() : m_document(ZORDocument::New()) {
  if (!m_document) throw std::runtime_error("The host can't make a part: is ZORInstallPath set?");
  const ZORIFunctionalPart_var part(GetPart());
  ZORUnicodeString catalog = "ZORWNTCFS.feat", type = "ThinPrtCFS";
  Demand(part->CreateFunctionalBody(nullptr, &m_body.Receive(), nullptr, &catalog, &type, nullptr, 0),
         "The functional body can't be made.");
}

DesignedPart::DesignedPart(const std::string& path) {
  ZORUnicodeString reason;
  if (Failed(ZORDocument::Open(path, m_document, reason))) throw std::runtime_error(reason.GetText());
  OwnedList<ZORListValZORBaseUnknown_var> bodies;
  ZORIFunctionalPart_var(GetPart())->ListFunctionalBodies(bodies.Receive());
  if (bodies.Size() == 0) {
    m_document->Close();
    throw std::runtime_error(path + " has no functional body.");
  }
  m_body = *std::ranges::min_element(bodies, {}, [](const ZORBaseUnknown_var& body) {
    return ZORGetUniqueIdentifier(ZORISpecObject_var(body));
  });
}

DesignedPart::~DesignedPart() { m_document->Close(); }

ZORISpecObject_var DesignedPart::AddSpecification(const char* type, const char* catalog, const char* name,
                                                  const char* operand) {
  ZORISpecObject_var startup;
  if (Failed(ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup))) {
    throw std::runtime_error(std::string(catalog) + " has no type " + type + " to make specifications of.");
  }
  const auto made =
      ZORISpecObject_var::Adopt(startup->Instanciate(name, ZORIContainer_var(m_document->GetContainer())));
  Set(made, prism::Operand, operand);
  Demand(m_body->AddFunctionalChild(made), "The body refuses the specification.");

  ZORBaseUnknown_var result;
  Demand(ZORIFunctionalSpecification_var(made)->AddFunctionalResultToConnect(
             ZORIFunctionalSpecification::ResultType_Solid, &result.Receive(), TRUE, operand),
         "The specification gets no result.");
  SetOperand(made, operand);
  return made;
}

ZORISpecObject_var DesignedPart::AddBlock(const char* name, const Triple& size, const Triple& corner,
                                          const char* operand) {
  return AddPrism("PrismSpecification", name, size, corner, operand);
}

ZORISpecObject_var DesignedPart::AddModifier(const char* name, const Triple& size, const Triple& corner) {
  return AddPrism("PrismModifier", name, size, corner, operand::Added);
}

void DesignedPart::Modify(const ZORISpecObject_var& block, const ZORISpecObject_var& modifier) {
  ZORIFmLocalModifierMngt_var last;
  Demand(ZORIFmLocalModifier_var(modifier)->AppendInLocalModifierChain(ZORIFmLocalModifierMngt_var(block),
                                                                       &last.Receive()),
         "The block can't be modified.");
}

ZORISpecObject_var DesignedPart::AddPrism(const char* type, const char* name, const Triple& size,
                                          const Triple& corner, const char* operand) {
  const ZORISpecObject_var block = AddSpecification(type, "Prisms.feat", name, operand);
  Set(block, prism::Profile, {0, 0, size.x, 0, size.x, size.y, 0, size.y});
  SetCorner(block, corner);
  SetHeight(block, size.z);
  return block;
}

void DesignedPart::SetHeight(const ZORISpecObject_var& block, double height) {
  Demand(ZORISpecAttrAccess_var(block)->SetDouble(Key(block, prism::Height), height), prism::Height);
}

void DesignedPart::SetCorner(const ZORISpecObject_var& block, const Triple& corner) {
  Set(block, prism::Placement, {1, 0, 0, 0, 1, 0, 0, 0, 1, corner.x, corner.y, corner.z});
}

void DesignedPart::SetOperand(const ZORISpecObject_var& block, const char* operand) {
  Set(block, prism::Operand, operand);
  Demand(ZORIFunctionalSpecification_var(block)->ManageAllContributions(),
         "The specification can't contribute.");
}

void DesignedPart::SetActive(const ZORISpecObject_var& block, bool active) {
  const ZORIMechanicalProperties_var properties(block);
  active ? properties->Activate() : properties->InActivate();
}

void DesignedPart::SetNeeded(const ZORISpecObject_var& block, const ZORISpecObject_var& other) {
  if (!Key(block, "Needs")) {
    ZORHandle<ZORISpecAttribute> attribute;
    block->AddAttribute("Needs", tk_specobject, sp_IN, attribute.Receive());
  }
  const ZORISpecAttrAccess_var access(block);
  other ? access->SetSpecObject(Key(block, "Needs"), other) : access->UnsetValue(Key(block, "Needs"));
}

void DesignedPart::Remove(const ZORISpecObject_var& feature) {
  ZORISpecObject_var father;
  feature->GetFather(father.Receive());
  father->Remove(feature, 0);
}

void DesignedPart::WorkOn(std::initializer_list<ZORISpecObject_var> blocks) {
  ZORListValZORBaseUnknown_var selection, changed, marked;
  for (const ZORISpecObject_var& block : blocks) selection.Append(block);
  if (!selection.Size()) selection.Append(m_body);
  Demand(TrevalonGhostServices::ManageGhostStatus(&selection, ZORFmGhostActivationPropagation_SelectionLocal,
                                                  ZORFmGhostFuncBodyMngt_OneBody, changed, marked),
         "Local work is refused.");
}

ZORISpecObject_var DesignedPart::AddSet(const ZORISpecObject_var& father) {
  const ZORIFunctionalSet_var outer(father ? father : ZORISpecObject_var(m_body));
  ZORIFunctionalSet_var set;
  Demand(outer->CreateFunctionalSet(&set.Receive(), nullptr, nullptr, FALSE), "The set can't be made.");
  return set;
}

void DesignedPart::MoveInto(const ZORISpecObject_var& set, const ZORISpecObject_var& block) {
  Demand(ZORIFmFunctionalView_var(block)->AddToFunctionalSet(set, TRUE), "The set refuses the block.");
}

void DesignedPart::MoveBefore(const ZORISpecObject_var& reference, const ZORISpecObject_var& block) {
  ZORISpecObject_var father;
  reference->GetFather(father.Receive());
  Demand(TrevalonChangePositionBasicServices::ChangePositionInSameFather(father, block, reference,
                                                                         ZORMbiPositionForInsertion_Before),
         "The block can't go there.");
}

void DesignedPart::Dissolve(const ZORISpecObject_var& set) {
  Demand(TrevalonFunctionalSetServices::RemoveFuncSet(set), "The set can't be dissolved.");
}

bool DesignedPart::IsUpToDate() const { return GetPart()->IsUpToDate(nullptr); }

std::string DesignedPart::Update() {
  try {
    GetPart()->Update(nullptr);
    return "";
  } catch (ZORError* error) {
    std::string message = error->GetNLSMessage().GetText();
    error->Flush();
    return message;
  }
}

ZORBody_var DesignedPart::GetSolid() const {
  ZORICFS_var combiningShape;
  ZORI3DGeometricalElement_var result;
  m_body->GetCFS(&combiningShape.Receive());
  combiningShape->GetCFSResult(&result.Receive());
  ZORBrpScope* const scope = result ? ZORMfGNServices::GetScope(result, nullptr, 0) : nullptr;
  return scope ? ZORMfGNServices::GetBody(scope) : nullptr;
}

void DesignedPart::Save(const std::string& path) const {
  ZORUnicodeString reason;
  if (Failed(m_document->SaveAs(path, reason))) throw std::runtime_error(reason.GetText());
}

ZORListValZORISpecObject_var DesignedPart::ListSpecifications() const {
  ZORListValZORBaseUnknown_var* listed = nullptr;
  m_body->ListAllFunctionalSpecifications(listed);
  ZORListValZORISpecObject_var specifications;
  if (!listed) return specifications;
  for (const ZORBaseUnknown_var& specification : *listed) specifications.Append(specification);
  delete listed;
  return specifications;
}

ZORISpecObject_var DesignedPart::Find(const char* name) const {
  for (const ZORISpecObject_var& specification : ListSpecifications()) {
    if (specification->GetName() == name) return specification;
  }
  return nullptr;
}
