// Where the results of an import stand. Three transformations make up their place: the one between the
// products at the ends of its link, the one that an application gives, and the designer's move.
#pragma once

#include <optional>

#include "ZORBaseUnknown.h"
#include "ZORMathTransformation.h"

struct ZORFmIsTransformationsData;

// Reads the transformation of the link and the designer's move, and combines them with `user`, which comes
// from the application and may be null. The combination, `frtcTransformation`, is what places the results.
// Without `withPositioning`, the designer's move is left out of it.
HRESULT FindTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                            ZORBoolean withPositioning, ZORFmIsTransformationsData& transformations);
// Stores in the import the transformations of the link and of the application that place its
// results. When the link later gives another transformation, the import was moved.
HRESULT RememberTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                                const ZORFmIsTransformationsData& transformations);
// Keeps a pasted import at the place where the copied one stood in its part. Does nothing when its link leads
// through the instances of an assembly: then its next synchronisation finds the place.
HRESULT KeepPlace(ZORBaseUnknown* pasted);
// Reads the transformation that places the results of the import. The application needs it for
// technological results.
HRESULT ReadPlace(ZORBaseUnknown* import, ZORFmIsTransformationsData& transformations);

template <class Optional>
auto* PointerTo(Optional& value) {
  return value ? &*value : nullptr;
}
