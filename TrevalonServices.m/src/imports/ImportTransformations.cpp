#include "ImportTransformations.h"

#include <memory>

#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmIsTransformationsData.h"

namespace {

using ImportAttributes = TrevalonImportAttributesServices;

// Transformations are handed out new; none stands for no move.
template <class Ask>
bool Take(std::optional<ZORMathTransformation>& transformation, const Ask& ask) {
  ZORMathTransformation* given = nullptr;
  const HRESULT code = ask(&given);
  const std::unique_ptr<ZORMathTransformation> owned(given);
  transformation.reset();
  if (owned) transformation = *owned;
  return Succeeded(code);
}

}  // namespace

HRESULT FindTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                            ZORBoolean withPositioning, ZORFmIsTransformationsData& transformations) {
  const auto takeLink = [&](const auto& ask) { return Take(transformations.mmlTransformation, ask); };
  // While the assembly isn't open, its instances stand where they stood.
  const bool found =
      (takeLink([&](auto** given) { return TrevalonMMLServices::GetMMLTransfo(import, given); }) ||
       takeLink(
           [&](auto** given) { return ImportAttributes::GetMMLTransfoForFRTCInCache(import, given); })) &&
      Take(transformations.positioningTransformation,
           [&](auto** given) { return ImportAttributes::GetPositioningMatrix(import, given); }) &&
      Take(transformations.frtcTransformation, [&](auto** given) {
        return TrevalonImportMoveServices::CalculateFRTCTransfo(
            user, PointerTo(transformations.mmlTransformation),
            PointerTo(transformations.positioningTransformation), given, withPositioning);
      });
  return found ? S_OK : E_FAIL;
}

HRESULT RememberTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                                const ZORFmIsTransformationsData& transformations) {
  const bool kept = Succeeded(ImportAttributes::SetMMLTransfoForFRTCInCache(
                        import, PointerTo(transformations.mmlTransformation))) &&
                    Succeeded(ImportAttributes::SetUserTransfoForFRTCInCache(import, user));
  return kept ? S_OK : E_FAIL;
}

HRESULT KeepPlace(ZORBaseUnknown* pasted) {
  if (Says(&TrevalonMMLServices::IsAContextualImportMML, pasted)) return S_OK;
  std::optional<ZORMathTransformation> user, former, place;
  const bool found =
      Take(user,
           [&](auto** given) { return ImportAttributes::GetUserTransfoForFRTCInCache(pasted, given); }) &&
      Take(former,
           [&](auto** given) { return ImportAttributes::GetMMLTransfoForFRTCInCache(pasted, given); }) &&
      Take(place, [&](auto** given) {
        return TrevalonBasicServices::ComposeTransfo(PointerTo(user), PointerTo(former), given);
      });
  return found ? RememberTransformations(pasted, PointerTo(place), {}) : E_FAIL;
}

HRESULT ReadPlace(ZORBaseUnknown* import, ZORFmIsTransformationsData& transformations) {
  const bool read = Take(transformations.frtcTransformation, [&](auto** given) {
    return TrevalonImportMoveServices::GetTransfoOfResults(import, given);
  });
  return read ? S_OK : E_FAIL;
}
