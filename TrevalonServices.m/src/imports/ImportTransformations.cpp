/*
 * Reads, combines and stores the transformations that place the results of an import.
 * FindTransformations gathers the parts and calculates the combination, and
 * RememberTransformations stores the parts that came from the link and the application. KeepPlace
 * does both for a pasted import, from stored values alone. Throughout, an empty optional stands
 * for no movement and is passed on as a null pointer.
 */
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

// Takes over the transformation that `ask` hands out; null means that nothing is moved.
template <class Ask>
bool TakeTransformation(std::optional<ZORMathTransformation>& transformation, const Ask& ask) {
  ZORMathTransformation* given = nullptr;
  const HRESULT code = ask(&given);
  // The matrix handed out belongs to this function from here on, so it is freed even when the call
  // failed.
  const std::unique_ptr<ZORMathTransformation> owned(given);
  // An earlier value must not survive: a call that succeeds without a matrix means no movement,
  // not the former one.
  transformation.reset();
  if (owned) transformation = *owned;
  return Succeeded(code);
}

}  // namespace

HRESULT FindTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                            ZORBoolean withPositioning, ZORFmIsTransformationsData& transformations) {
  // Each attempt starts by emptying the link's transformation, so a failed first attempt leaves
  // nothing behind for the second.
  const auto takeLink = [&](const auto& ask) {
    return TakeTransformation(transformations.mmlTransformation, ask);
  };
  // While the assembly isn't open, the link can't tell where its instances stand: the last known place
  // counts.
  const bool found =
      (takeLink([&](auto** given) { return TrevalonMMLServices::GetMMLTransfo(import, given); }) ||
       takeLink(
           [&](auto** given) { return ImportAttributes::GetMMLTransfoForFRTCInCache(import, given); })) &&
      TakeTransformation(
          transformations.positioningTransformation,
          [&](auto** given) { return ImportAttributes::GetPositioningMatrix(import, given); }) &&
      TakeTransformation(transformations.frtcTransformation, [&](auto** given) {
        // This step uses the link's transformation and the designer's move, so both have to be
        // read before it. The chain stops at the first failure, and `frtcTransformation` is then
        // not calculated.
        return TrevalonImportMoveServices::CalculateFRTCTransfo(
            user, PointerTo(transformations.mmlTransformation),
            PointerTo(transformations.positioningTransformation), given, withPositioning);
      });
  return found ? S_OK : E_FAIL;
}

HRESULT RememberTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                                const ZORFmIsTransformationsData& transformations) {
  // The link's transformation is stored first. If that fails, the one of the application isn't
  // written, and the caller gets E_FAIL.
  const bool kept = Succeeded(ImportAttributes::SetMMLTransfoForFRTCInCache(
                        import, PointerTo(transformations.mmlTransformation))) &&
                    Succeeded(ImportAttributes::SetUserTransfoForFRTCInCache(import, user));
  return kept ? S_OK : E_FAIL;
}

HRESULT KeepPlace(ZORBaseUnknown* pasted) {
  if (Says(&TrevalonMMLServices::IsAContextualImportMML, pasted)) return S_OK;
  std::optional<ZORMathTransformation> user, link, place;
  const bool found =
      TakeTransformation(
          user,
          [&](auto** given) { return ImportAttributes::GetUserTransfoForFRTCInCache(pasted, given); }) &&
      TakeTransformation(
          link, [&](auto** given) { return ImportAttributes::GetMMLTransfoForFRTCInCache(pasted, given); }) &&
      TakeTransformation(place, [&](auto** given) {
        // Both stored parts are folded into one, so the place no longer depends on the link. They
        // have to be read before they are overwritten below.
        return TrevalonBasicServices::ComposeTransfo(PointerTo(user), PointerTo(link), given);
      });
  // Stores the combined transformation in place of the application's, and removes that of the link.
  return found ? RememberTransformations(pasted, PointerTo(place), {}) : E_FAIL;
}

HRESULT ReadPlace(ZORBaseUnknown* import, ZORFmIsTransformationsData& transformations) {
  const bool read = TakeTransformation(transformations.frtcTransformation, [&](auto** given) {
    return TrevalonImportMoveServices::GetTransfoOfResults(import, given);
  });
  return read ? S_OK : E_FAIL;
}
