// The shape of a prism specification, made from its attributes.
#pragma once

#include "ZORISpecAttrAccess.h"
#include "ZORLists.h"
#include "ZORMathPoint.h"

class ZORBody;
class ZORGeoFactory;
class ZORMathTransformation;
class ZORTopData;

// Attributes of PrismSpecification, as resources/Prisms.feat describes them.
namespace prism {
inline constexpr const char* Profile = "Profile";
inline constexpr const char* Height = "Height";
inline constexpr const char* Placement = "Placement";
inline constexpr const char* Operand = "Operand";
inline constexpr const char* Shape = "Shape";
inline constexpr const char* RemovedShape = "RemovedShape";  // of PrismModifier
inline constexpr const char* DrilledShape = "DrilledShape";  // of PrismModifier, too
}  // namespace prism

// Where the prism stands; the identity when the specification doesn't tell.
ZORMathTransformation ReadPlacement(const ZORISpecAttrAccess_var& specification);

// What the prism does with the solid; it adds when the specification doesn't tell.
ZORUnicodeString ReadOperand(const ZORISpecAttrAccess_var& specification);

// Makes the solid between two polygons with the same number of corners, which run counterclockwise seen from
// above. The names of its faces begin with the prefix. Raises a ZORError when the points make no solid.
ZORHandle<ZORBody> MakePrism(const ZORListValZORMathPoint& bottom, const ZORListValZORMathPoint& top,
                             const ZORHandle<ZORGeoFactory>& factory, ZORTopData* data,
                             const ZORUnicodeString& prefix = "");

// Makes the solid that the attributes of a specification describe. Raises a ZORError when they describe none.
ZORHandle<ZORBody> MakePrism(const ZORISpecAttrAccess_var& specification,
                             const ZORHandle<ZORGeoFactory>& factory, ZORTopData* data);

// Makes the solid that the attributes describe, for `frtc`, a result of the specification. Refuses a height
// that isn't positive, and a block with a side of length 0.
HRESULT BuildPrism(const ZORISpecAttrAccess_var& specification, ZORBaseUnknown* frtc, ZORTopData* data,
                   ZORHandle<ZORBody>& body);
