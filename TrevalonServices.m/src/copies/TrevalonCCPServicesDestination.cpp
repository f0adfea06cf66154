// Where an instance or the content of a template goes. The part's container keeps the place that the designer
// chose. While a template's content is copied in, the container also keeps the place for the next feature.
#include <array>

#include "ArgumentError.h"
#include "CallersList.h"
#include "HostFrame.h"
#include "LateTypes.h"
#include "OwnedList.h"
#include "PointingLinks.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonUDFServices.h"
#include "ZORIContainer.h"
#include "ZORIPrtContCCPManagement.h"
#include "ZORIUdfFeature.h"

namespace {

using Position = ZORMbiPositionForInsertion;

// The positions that the container knows by the codes 0, 1 and 2.
constexpr std::array PositionsByCode{ZORMbiPositionForInsertion_Default, ZORMbiPositionForInsertion_After,
                                     ZORMbiPositionForInsertion_Inside};

int CodeOf(Position position) {
  const auto found = std::ranges::find(PositionsByCode, position);
  return found == PositionsByCode.end() ? 0 : static_cast<int>(found - PositionsByCode.begin());
}

Position PositionOf(int code) {
  const bool isCode = code >= 0 && code < static_cast<int>(PositionsByCode.size());
  return isCode ? PositionsByCode[static_cast<std::size_t>(code)] : ZORMbiPositionForInsertion_Default;
}

struct InsertionPlace {
  ZORISpecObject_var feature;
  int code = 0;
};

InsertionPlace ChosenPlace(const ZORIPrtContCCPManagement_var& management) {
  InsertionPlace chosen;
  management->GetTessaplexDestination(chosen.feature.Receive(), chosen.code);
  return chosen;
}

// Finds the place for the next feature. The container keeps one, beside `next.feature` or inside it.
// - If the designer chose `next.feature`, or the solid body around it, the chosen place is taken instead.
// - Once the topmost copies are made, the solid body only matters when `next.feature` is one of them.
// - If this copy is a solid body, or lies in a copied one, there is no place.
InsertionPlace NextPlace(const ZORIPrtContCCPManagement_var& management, const InsertionPlace& chosen) {
  InsertionPlace next;
  management->GetPositionForInsertion(next.feature.Receive(), next.code);
  if (!next.feature) return next;
  if (next.feature == chosen.feature) return chosen;
  OwnedList<ZORListValZORBaseUnknown_var> madeFeatures;
  management->GetListOfFeatures(madeFeatures.Receive());
  if (madeFeatures.Get() && !madeFeatures.Get()->Locate(next.feature)) return next;
  ZORISpecObject_var tool;
  TrevalonBasicServices::GetMasterFatherTool(next.feature, &tool.Receive(), ZORMbiToolType_SolidBody);
  if (!tool) return next;
  if (madeFeatures.Get() && madeFeatures.Get()->Locate(tool)) return {};
  return tool == chosen.feature ? chosen : next;
}

}  // namespace

// Sets the place for the next feature: relative to `destination` or, without one, to the feature
// that the designer chose. Does nothing for the very place that the designer chose. Where the
// container keeps no places, `destination` becomes the current feature instead.
HRESULT TrevalonCCPServices::SetDestinationForTessaplex(ZORBaseUnknown* feature, ZORISpecObject* destination,
                                                        Position position) {
  if (!feature) return ArgumentError();
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(feature);
  if (!container) return E_FAIL;
  const ZORIPrtContCCPManagement_var management(container);
  if (!management) return destination ? TrevalonBasicServices::SetCurrentFeature(destination, feature) : S_OK;
  const InsertionPlace chosen = ChosenPlace(management);
  const ZORISpecObject_var next = destination ? ZORISpecObject_var(destination) : chosen.feature;
  if (next && (next != chosen.feature || CodeOf(position) != chosen.code)) {
    management->SetPositionForInsertion(next, CodeOf(position));
  }
  return S_OK;
}

// Tells the places for the content of a template that is being copied in without a feature around it
// (Tessaplex). `tessaplex` gets the place that the designer chose for all of it, `destination` the place for
// the next feature; E_FAIL when there is none. When no such template is being copied in, `destination` gets
// the current feature.
HRESULT TrevalonCCPServices::GetDestinationForTessaplex(ZORBaseUnknown* feature, ZORISpecObject** destination,
                                                        Position& position, ZORISpecObject** tessaplex,
                                                        Position& tessaplexPosition) {
  position = tessaplexPosition = ZORMbiPositionForInsertion_Default;
  if (!feature || !destination || !tessaplex) return ArgumentError();
  *destination = *tessaplex = nullptr;
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(feature);
  if (!container) return E_FAIL;
  const ZORIPrtContCCPManagement_var management(container);
  InsertionPlace chosen;
  if (management) chosen = ChosenPlace(management);
  if (!chosen.feature) return TrevalonBasicServices::GetCurrentFeature(feature, destination);
  tessaplexPosition = PositionOf(chosen.code);
  InsertionPlace next = NextPlace(management, chosen);
  *tessaplex = chosen.feature.Detach();
  if (!next.feature) return E_FAIL;
  position = PositionOf(next.code);
  *destination = next.feature.Detach();
  return S_OK;
}

HRESULT TrevalonCCPServices::GetDestinationForTessaplexOrUDFInstanceCreation(ZORBaseUnknown* created,
                                                                             ZORBaseUnknown* context,
                                                                             ZORISpecObject** destination,
                                                                             Position& position) {
  position = ZORMbiPositionForInsertion_Default;
  if (!created || !context || !destination) return ArgumentError();
  *destination = nullptr;
  ZORBoolean answer = FALSE;
  if (Failed(IsTessaplex(context, answer))) return E_FAIL;
  if (answer) {
    ZORISpecObject_var chosen;
    Position chosenPosition;
    return GetDestinationForTessaplex(context, destination, position, &chosen.Receive(), chosenPosition);
  }
  if (Failed(TrevalonUDFServices::IsAnUDFOrInternalOfUdf(created, answer, ZORFmUdfFuncSpecType_InSolidBody)))
    return E_FAIL;
  if (!answer) return S_FALSE;
  ZORBaseUnknown_var remembered;
  TrevalonUDFServices::GetUDFDestinationInCache(created, &remembered.Receive(), position);
  ZORISpecObject_var found(remembered);
  return found ? HandOut(found, destination) : E_FAIL;
}

HRESULT TrevalonCCPServices::IsTessaplexOrUDFInstanceCreation(ZORBaseUnknown* created,
                                                              ZORBaseUnknown* context, ZORBoolean& answer) {
  answer = FALSE;
  if (!created || !context) return ArgumentError();
  if (Failed(IsTessaplex(context, answer))) return E_FAIL;
  if (answer) return S_OK;
  const HRESULT asked =
      TrevalonUDFServices::IsAnUDFOrInternalOfUdf(created, answer, ZORFmUdfFuncSpecType_InSolidBody);
  return Failed(asked) ? E_FAIL : S_OK;
}

HRESULT TrevalonCCPServices::IsDestinationValidForTessaplex(ZORBaseUnknown* feature,
                                                            ZORBaseUnknown* destination, Position, int& valid,
                                                            ZORUnicodeString& message) {
  valid = 0;
  message = "";
  return feature && destination ? E_NOTIMPL : ArgumentError();
}

HRESULT TrevalonCCPServices::IsATessaplexUdfTemplate(ZORBaseUnknown* feature, ZORBoolean& answer) {
  answer = FALSE;
  if (!feature) return ArgumentError();
  if (!ZORIUdfFeature_var(feature)) return S_FALSE;
  if (!feature->GetImpl()) return E_FAIL;
  answer = IsAKindOf(feature, "UdfTemplate") ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::IsAFuncElemPointedByTessaplexUdfTemplate(
    ZORBaseUnknown* element, ZORBoolean& answer, ZORListValZORBaseUnknown_var** templates) {
  answer = FALSE;
  if (templates) *templates = nullptr;
  if (!element) return ArgumentError();
  const ZORISpecObject_var feature(element);
  PointingLinks links;
  if (!feature || Failed(links.Read(*feature))) return E_FAIL;
  for (const PointingLink& link : links) {
    if (Says(&IsClipboardSourceOrUDFTemplateSource, link.access) ||
        !Says(&IsATessaplexUdfTemplate, link.access)) {
      continue;
    }
    answer = TRUE;
    if (!templates) break;
    CallersList(*templates).Append(link.access);
  }
  return S_OK;
}

HRESULT TrevalonCCPServices::SetPositionForInsertion(ZORBaseUnknown* container, ZORBaseUnknown* feature,
                                                     const Position& position) {
  if (!container || !feature) return ArgumentError();
  const ZORIPrtContCCPManagement_var management(container);
  const ZORISpecObject_var next(feature);
  if (!management || !next) return E_FAIL;
  const HRESULT set =
      InHostFrame([&] { return management->SetPositionForInsertion(next, CodeOf(position)); });
  if (Failed(set)) RazPositionForInsertion(container);
  return Failed(set) ? E_FAIL : S_OK;
}

HRESULT TrevalonCCPServices::GetPositionForInsertion(ZORBaseUnknown* container, ZORBaseUnknown** feature,
                                                     Position& position) {
  position = ZORMbiPositionForInsertion_Default;
  if (!container || !feature) return ArgumentError();
  *feature = nullptr;
  const ZORIPrtContCCPManagement_var management(container);
  if (!management) return E_FAIL;
  InsertionPlace next;
  const HRESULT told =
      InHostFrame([&] { return management->GetPositionForInsertion(next.feature.Receive(), next.code); });
  if (Failed(told)) RazPositionForInsertion(container);
  if (!next.feature) return E_FAIL;
  position = PositionOf(next.code);
  *feature = next.feature.Detach();
  return S_OK;
}

HRESULT TrevalonCCPServices::RazPositionForInsertion(ZORBaseUnknown* container) {
  if (!container) return ArgumentError();
  const ZORIPrtContCCPManagement_var management(container);
  if (!management) return E_FAIL;
  return InHostFrame([&] { return management->RazPositionForInsertion(); });
}
