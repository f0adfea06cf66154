/*
 * Keeps the result of a feature in the feature's ZORBrpGraph, under the feature's identifier.
 * CopyBodyResultOf stores a moved copy whose faces get new names, whereas CreateScopeAndNodes
 * hands over the body of the other feature as it is. Both replace what GetScope finds afterwards,
 * and DeleteScope takes it away. The slave questions are answered from the references that point
 * at the feature, and the external specification stands in a single attribute.
 */
#include "ZORMf3DGeometricalElement.h"

#include "ModelerCall.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORDocument.h"
#include "ZORFeature.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORKeySetMechMod.h"
#include "ZORMathTransformation.h"
#include "ZORMfBRepServices.h"
#include "ZORMfGNServices.h"

ZOR_REGISTER_BOA(ZORIGeometricalElement, ZORMf3DGeometricalElement)
ZOR_REGISTER_BOA(ZORI3DGeometricalElement, ZORMf3DGeometricalElement)
ZOR_REGISTER_BOA(ZORIMfScopeAccess, ZORMf3DGeometricalElement)

namespace {

// Copies a shape for the feature `target`, which then counts as the maker of its faces. The keys of the faces
// tell their names in the source.
modeler::BodyRef CopyAsMadeBy(const modeler::BodyRef& source, const modeler::Placement& placement,
                              unsigned int target) {
  // ZORMfBRepServices::FindCorrespBRepInCopy depends on these keys: it reads the source name back
  // from them to find a selected face in the copy. When feature 40 copies a face made by feature
  // 12, the new face has generator 40, and its key leads back to the name with generator 12.
  const auto rename = [&](const modeler::OriginRef& origin) {
    return std::make_shared<modeler::Origin>(modeler::Origin{ZORFaceName::KeyOfCopy(*origin), target});
  };
  return modeler::Rename(modeler::Copy(source, placement), rename);
}

}  // namespace

HRESULT ZORMf3DGeometricalElement::CopyBodyResultOf(const ZORISpecObject_var& source,
                                                    const ZORMathTransformation& transformation, int copyMode,
                                                    ZORSoftwareConfiguration*) {
  // The mode is only checked for its range: each value from 0 to 6 gives the same copy.
  if (!source || copyMode < 0 || copyMode > 6) return E_INVALIDARG;
  ZORBrpGraph* const graph = GetGraph();
  ZORBrpScope* const scope = ZORMfGNServices::GetScope(source, nullptr, 0);
  if (!graph || !scope) return E_FAIL;

  const unsigned int target = Feature()->GetIdentifier();
  const modeler::BodyRef copy = CallModeler(graph->GetFactory(), [&] {
    return CopyAsMadeBy(scope->GetBody()->GetShape(), transformation.GetPlacement(), target);
  });
  // These are read before the result is set: `scope` may be the one that is replaced then.
  const unsigned int sourceTag = scope->GetFeatureTag();
  // The source may lie in another document, where the same number can belong to a different
  // feature. So the bridge needs the document besides the tag.
  const ZORUuid sourceDocument = scope->GetGraph()->GetDocument().GetNewestUuid();
  graph->SetResult(target, ZORBody_var::Adopt(new ZORBody(graph->GetFactory(), copy)));
  graph->SetBridge(sourceTag, sourceDocument, target);
  Feature()->RenewStamps();
  return S_OK;
}

int ZORMf3DGeometricalElement::IsSlave() const { return IsSlaveTo() ? 1 : 0; }

// The master is the first other feature that refers to this one from an attribute of quality
// sp_OUT. Without such a reference the answer is null, and IsSlave gives 0.
ZORISpecObject_var ZORMf3DGeometricalElement::IsSlaveTo() const {
  const ZORISpecObject_var feature(static_cast<ZORBaseUnknown*>(Feature()));
  return ZORMfBRepServices::GetMasterFeature(feature, ZORMfMasterType_Owner);
}

ZORBrpScope* ZORMf3DGeometricalElement::GetScope() {
  ZORBrpGraph* const graph = GetGraph();
  return graph ? graph->FindScope(Feature()->GetIdentifier()) : nullptr;
}

// No face is renamed and no bridge is set here, so the faces keep the makers that they have in
// `geometry`. If that has no scope, the answer is null and an earlier result stays.
ZORBrpScope* ZORMf3DGeometricalElement::CreateScopeAndNodes(const ZORISpecObject_var& geometry) {
  ZORBrpGraph* const graph = GetGraph();
  ZORBrpScope* const source = ZORMfGNServices::GetScope(geometry, nullptr, 0);
  if (!graph || !source) return nullptr;
  return graph->SetResult(Feature()->GetIdentifier(), ZORBody_var(source->GetBody()));
}

void ZORMf3DGeometricalElement::DeleteScope() {
  if (ZORBrpGraph* graph = GetGraph()) graph->DeleteScope(Feature()->GetIdentifier());
}

// Appends the feature that the attribute "FromExternalSpecification" holds, if any.
void ZORMf3DGeometricalElement::GetExternalSpecifications(ZORListValZORISpecObject_var& specifications) {
  const ZORISpecAttrAccess_var access(static_cast<ZORBaseUnknown*>(Feature()));
  if (!access) return;
  ZORISpecObject_var specification;
  access->GetSpecObject(ZORKeySetMechMod::GetKeyGeometricalElement3DFromExternalSpecification(access), 0,
                        specification.Receive());
  if (specification) specifications.Append(specification);
}

// An empty list clears the attribute, and a list of one replaces its value. A longer list is
// refused before anything changes.
HRESULT ZORMf3DGeometricalElement::ResetAllExternalSpecifications(
    const ZORListValZORISpecObject_var& specifications) {
  const ZORISpecAttrAccess_var access(static_cast<ZORBaseUnknown*>(Feature()));
  if (!access || specifications.Size() > 1) return E_FAIL;  // the attribute holds only one
  ZORISpecAttrKey* const key = ZORKeySetMechMod::GetKeyGeometricalElement3DFromExternalSpecification(access);
  // These lists count from 1, so this is the first entry.
  return specifications.Size() ? access->SetSpecObject(key, specifications[1]) : access->UnsetValue(key);
}
