// Where the results of an import stand: by the products of its link, by the caller of its creation, and by
// the designer's move.
#pragma once

#include <optional>

#include "ZORBaseUnknown.h"
#include "ZORMathTransformation.h"

struct ZORFmIsTransformationsData;

// Reads what the link and the import give, and works out what the results get. `user` may be null.
HRESULT FindTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                            ZORBoolean withPositioning, ZORFmIsTransformationsData& transformations);
// The import remembers which ones its results have got: later a difference tells that it was moved.
HRESULT RememberTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                                const ZORFmIsTransformationsData& transformations);
// A pasted import stands where the copied one did in its part, unless the instances of its new link tell its
// place: then the next update puts it there.
HRESULT KeepPlace(ZORBaseUnknown* pasted);
// Where its results stand now, for what the application carries over to them.
HRESULT ReadPlace(ZORBaseUnknown* import, ZORFmIsTransformationsData& transformations);

template <class Optional>
auto* PointerTo(Optional& value) {
  return value ? &*value : nullptr;
}
