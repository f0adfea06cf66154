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
inline constexpr const char* DrilledShape = "DrilledShape";  // the same
}  // namespace prism

// Where the prism stands; the identity when the specification doesn't tell.
ZORMathTransformation ReadPlacement(const ZORISpecAttrAccess_var& specification);

// What the prism does with the solid; it adds when the specification doesn't tell.
ZORUnicodeString ReadOperand(const ZORISpecAttrAccess_var& specification);

// The solid over a polygon, which runs counterclockwise seen from above. The names of its faces begin with
// the prefix. Raises the modeler's error when the points make no solid.
ZORHandle<ZORBody> MakePrism(const ZORListValZORMathPoint& bottom, const ZORListValZORMathPoint& top,
                             const ZORHandle<ZORGeoFactory>& factory, ZORTopData* data,
                             const ZORUnicodeString& prefix = "");

// Raises the modeler's error when the attributes describe no solid.
ZORHandle<ZORBody> MakePrism(const ZORISpecAttrAccess_var& specification,
                             const ZORHandle<ZORGeoFactory>& factory, ZORTopData* data);

// The same for the result of a specification. Refuses a height or a side of a block that isn't
// positive.
HRESULT BuildPrism(const ZORISpecAttrAccess_var& specification, ZORBaseUnknown* frtc, ZORTopData* data,
                   ZORHandle<ZORBody>& body);
