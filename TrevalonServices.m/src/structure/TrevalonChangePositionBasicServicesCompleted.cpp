// Adapts specifications, ghost marks and views when a feature has come under a father, has changed its place
// there, or leaves.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "PlaceInPart.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGhostServices.h"
#include "TrevalonParameterBasicServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "TrevalonServices.h"
#include "ZORICFS.h"
#include "ZORIFunctionalBody.h"

namespace {

using Specifications = TrevalonFunctionalSpecificationServices;
using UI = TrevalonBaseUIServices;

// The combining shape that a father belongs to, and the functional body of this shape.
struct Surroundings {
  ZORICFS_var cfs;
  ZORIFunctionalBody_var body;

  explicit Surroundings(ZORBaseUnknown* father) : cfs(CombiningShapeOf(father)) {
    if (cfs) body = BodyOf(cfs);
  }
};

bool UpdateGhostMarks(ZORBaseUnknown* father, ZORBaseUnknown* element,
                      const ZORIFmInit::FMAggregation& kind) {
  return Succeeded(
             TrevalonGhostServices::ManageAllAggregatedElementGhostStatusCache(father, element, kind)) &&
         Succeeded(UI::ResetUIData(father, TRUE, FALSE));
}

// Lets the element, or the specifications in it, adapt when the element comes, leaves or changes its place.
bool InitSpecifications(ZORBaseUnknown* father, ZORBaseUnknown* element,
                        const ZORIFmInit::FMAggregation& kind, ZORListValZORBaseUnknown_var* selected,
                        unsigned int prepareMode, ZORIFunctionalBody* otherBody) {
  const Surroundings surroundings(father);
  return surroundings.body && Succeeded(UI::ResetUIData(surroundings.body, TRUE, FALSE)) &&
         Succeeded(Specifications::InitAllFuncSpecAfterAggregation(
             father, element, kind, selected, prepareMode, surroundings.cfs, otherBody, surroundings.body));
}

bool InitAfterAppend(ZORBaseUnknown* father, ZORBaseUnknown* element, const ZORIFmInit::FMAggregation& kind,
                     ZORListValZORBaseUnknown_var* selected, unsigned int prepareMode,
                     ZORIFunctionalBody* otherBody) {
  if (!UpdateGhostMarks(father, element, kind)) return false;
  // A specification needs a combining shape around it. Any other element may come to a place without one:
  // then no specification adapts.
  if (!ZORIFunctionalSpecification_var(element) && !CombiningShapeOf(father)) return true;
  return InitSpecifications(father, element, kind, selected, prepareMode, otherBody) &&
         Succeeded(TrevalonServices::InitAllImpactedBrepAfterAggregation(father, element, kind, selected,
                                                                         prepareMode, nullptr, otherBody)) &&
         (!otherBody || Succeeded(UI::ResetUIData(otherBody, TRUE, FALSE)));
}

// Lets ghost marks and specifications adapt when the element leaves its father. If the father belongs to no
// combining shape, no specification adapts.
bool InitBeforeRemoval(ZORBaseUnknown* father, ZORBaseUnknown* element, const ZORIFmInit::FMAggregation& kind,
                       ZORListValZORBaseUnknown_var* selected) {
  if (!UpdateGhostMarks(father, element, kind)) return false;
  if (!CombiningShapeOf(father)) return true;
  return InitSpecifications(father, element, kind, selected, TrevalonPrepareFuncBody_Default, nullptr);
}

}  // namespace

// Called after the element has come to its father: lets the element, its name and the ghost marks adapt, and
// connects the element to the events of its new surroundings. In a combining shape, the element only gets its
// auto-name father, the feature after which it could be named.
HRESULT TrevalonChangePositionBasicServices::AppendSpecCompleted(
    ZORBaseUnknown* father, ZORBaseUnknown* element, ZORISpecObject* autoNameFather,
    ZORISpecObject* connector, const ZORIFmInit::FMAggregation& kind, ZORListValZORBaseUnknown_var* selected,
    unsigned int prepareMode, ZORIFunctionalBody* body) {
  if (!father || !element) return ArgumentError();
  if (kind == ZORIFmInit::FMAggregation_AppendInCFS) {
    return TrevalonCFSInternalServices::AppendSpecCompletedInCFS(father, element, autoNameFather, kind);
  }
  ZORBoolean renamed = FALSE;
  if (Failed(
          TrevalonAliasBasicServices::SetAutoNameFatherIfNeccessary(father, element, autoNameFather, kind)) ||
      Failed(TrevalonAliasBasicServices::UpdateAliasIfNessary(element, renamed))) {
    return E_FAIL;
  }
  ZORBoolean isParameter = FALSE;
  ZORBoolean isLiteral = FALSE;
  TrevalonParameterBasicServices::IsAParameter(element, isParameter, isLiteral);
  // A literal parameter is no feature, it only shows an attribute: nothing adapts to it or is drawn again.
  const HRESULT result =
      isLiteral || InitAfterAppend(father, element, kind, selected, prepareMode, body) ? S_OK : E_FAIL;

  ZORISpecObject_var eventSource(connector);
  if (!eventSource && Failed(GetConnectorFatherEvt(father, &eventSource.Receive()))) return result;
  if (!eventSource) return S_OK;
  if (Failed(UI::ConnectTo(element, eventSource))) return isLiteral ? S_OK : E_FAIL;
  if (!isLiteral) {
    UI::SendAppendNotification(father, element);
    UI::RedrawNode(father);
    UI::Update3DVisu(father);
  }
  return result;
}

HRESULT TrevalonChangePositionBasicServices::ModifySpecCompleted(ZORBaseUnknown* father,
                                                                 ZORBaseUnknown* element,
                                                                 const ZORIFmInit::FMAggregation& kind) {
  if (!father || !element) return ArgumentError();
  const bool initialised =
      Succeeded(UI::ResetUIData(father, TRUE, FALSE)) &&
      InitSpecifications(father, element, kind, nullptr, TrevalonPrepareFuncBody_Default, nullptr);
  const HRESULT sent = UI::SendModifyComponentNotification(father);
  const HRESULT drawn = UI::RedrawNode(father);
  return initialised && Succeeded(sent) && Succeeded(drawn) ? S_OK : E_FAIL;
}

// Called after the element was removed or, in spite of the name, before it moves to another father.
HRESULT TrevalonChangePositionBasicServices::RemoveSpecCompleted(ZORBaseUnknown* father,
                                                                 ZORBaseUnknown* element,
                                                                 const ZORIFmInit::FMAggregation& kind,
                                                                 ZORListValZORBaseUnknown_var* selected) {
  if (!father || !element) return ArgumentError();
  if (kind == ZORIFmInit::FMAggregation_RemoveInCFS) {
    return TrevalonCFSInternalServices::RemoveSpecCompletedInCFS(father, element, kind);
  }
  if (Failed(UI::DeconnectFromAllFathers(element))) return E_FAIL;
  const bool initialised = InitBeforeRemoval(father, element, kind, selected);
  const HRESULT sent = UI::SendRemoveNotification(father, element);
  const HRESULT drawn = UI::RedrawNode(father);
  const HRESULT shown = UI::Update3DVisu(father);
  return initialised && Succeeded(sent) && Succeeded(drawn) && Succeeded(shown) ? S_OK : E_FAIL;
}
