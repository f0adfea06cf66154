// Where the results of an import stand. Three transformations make up their place: the one between the
// products at the ends of its link, the one that an application gives, and the designer's move.
#pragma once

#include <optional>

#include "ZORBaseUnknown.h"
#include "ZORMathTransformation.h"

struct ZORFmIsTransformationsData;

// Reads the transformation of the link and the designer's move, and combines them with `user`, which comes
// from the application and may be null. The results get the combined transformation. Without
// `withPositioning`, the designer's move is left out.
HRESULT FindTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                            ZORBoolean withPositioning, ZORFmIsTransformationsData& transformations);
// Stores the transformations of the link and of the application in the import when its results have got them.
// When the link later gives another one, the import was moved.
HRESULT RememberTransformations(ZORBaseUnknown* import, const ZORMathTransformation* user,
                                const ZORFmIsTransformationsData& transformations);
// Keeps a pasted import at the place where the copied one stood in its part. Does nothing when its link leads
// through the instances of an assembly: then the next update finds the place.
HRESULT KeepPlace(ZORBaseUnknown* pasted);
// Reads the transformation that the results of the import have now. The application needs it to copy its own
// data.
HRESULT ReadPlace(ZORBaseUnknown* import, ZORFmIsTransformationsData& transformations);

template <class Optional>
auto* PointerTo(Optional& value) {
  return value ? &*value : nullptr;
}
