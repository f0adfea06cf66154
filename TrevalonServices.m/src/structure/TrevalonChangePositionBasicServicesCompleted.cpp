// What follows once a feature came under a father, was reordered there, or leaves it.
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

// The combining shape around a father, and its functional body.
struct Surroundings {
  ZORICFS_var cfs;
  ZORIFunctionalBody_var body;

  explicit Surroundings(ZORBaseUnknown* father) : cfs(CombiningShapeOf(father)) {
    if (cfs) body = BodyOf(cfs);
  }
};

bool FollowGhostStatus(ZORBaseUnknown* father, ZORBaseUnknown* element,
                       const ZORIFmInit::FMAggregation& kind) {
  return Succeeded(
             TrevalonGhostServices::ManageAllAggregatedElementGhostStatusCache(father, element, kind)) &&
         Succeeded(UI::ResetUIData(father, TRUE, FALSE));
}

// The specifications that came, leave or changed their place adapt themselves.
bool InitSpecifications(ZORBaseUnknown* father, ZORBaseUnknown* element,
                        const ZORIFmInit::FMAggregation& kind, ZORListValZORBaseUnknown_var* selected,
                        unsigned int prepareMode, ZORIFunctionalBody* otherBody) {
  const Surroundings around(father);
  return around.body && Succeeded(UI::ResetUIData(around.body, TRUE, FALSE)) &&
         Succeeded(Specifications::InitAllFuncSpecAfterAggregation(
             father, element, kind, selected, prepareMode, around.cfs, otherBody, around.body));
}

bool InitAfterAppend(ZORBaseUnknown* father, ZORBaseUnknown* element, const ZORIFmInit::FMAggregation& kind,
                     ZORListValZORBaseUnknown_var* selected, unsigned int prepareMode,
                     ZORIFunctionalBody* otherBody) {
  if (!FollowGhostStatus(father, element, kind)) return false;
  // Bodies can go where there is no combining shape: a functional one brings its own.
  if (!ZORIFunctionalSpecification_var(element) && !CombiningShapeOf(father)) return true;
  return InitSpecifications(father, element, kind, selected, prepareMode, otherBody) &&
         Succeeded(TrevalonServices::InitAllImpactedBrepAfterAggregation(father, element, kind, selected,
                                                                         prepareMode, nullptr, otherBody)) &&
         (!otherBody || Succeeded(UI::ResetUIData(otherBody, TRUE, FALSE)));
}

// The father may lie outside of any functional body.
bool InitBeforeRemoval(ZORBaseUnknown* father, ZORBaseUnknown* element, const ZORIFmInit::FMAggregation& kind,
                       ZORListValZORBaseUnknown_var* selected) {
  if (!FollowGhostStatus(father, element, kind)) return false;
  if (!CombiningShapeOf(father)) return true;
  return InitSpecifications(father, element, kind, selected, TrevalonPrepareFuncBody_Default, nullptr);
}

}  // namespace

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
  const HRESULT result =
      isLiteral || InitAfterAppend(father, element, kind, selected, prepareMode, body) ? S_OK : E_FAIL;

  ZORISpecObject_var events(connector);
  if (!events && Failed(GetConnectorFatherEvt(father, &events.Receive()))) return result;
  if (!events) return S_OK;
  if (Failed(UI::ConnectTo(element, events))) return isLiteral ? S_OK : E_FAIL;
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
