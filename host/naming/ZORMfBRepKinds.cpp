// By these classes, a kept selection tells its kind. Each answers an interface without operations, which
// marks a face, edge or vertex.
#include "ZORExtension.h"
#include "ZORIMfBorderRedge.h"
#include "ZORIMfFedge.h"
#include "ZORIMfFsur.h"
#include "ZORIMfFvertex.h"
#include "ZORIMfRedge.h"
#include "ZORIMfRsur.h"

// The type names in these classes must match the strings that TypeFor in ZORMfBRep.cpp returns, or
// a new selection wouldn't get its kind from here.
class ZORMfFsurKind : public ZORExtension<ZORMfFsurKind, ZORIMfFsur> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"BRepFunctionalFace"}};
};
// ZORMfBRep::GetLabel asks for this interface and for ZORIMfFedge to decide whether the label is a
// functional one.
ZOR_REGISTER_BOA(ZORIMfFsur, ZORMfFsurKind)

class ZORMfRsurKind : public ZORExtension<ZORMfRsurKind, ZORIMfRsur> {
 public:
  // TypeFor chooses this type for a face when MfFunctionalFeaturization isn't set.
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"BRepRelimitedFace"}};
};
ZOR_REGISTER_BOA(ZORIMfRsur, ZORMfRsurKind)

class ZORMfFedgeKind : public ZORExtension<ZORMfFedgeKind, ZORIMfFedge> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"BRepFunctionalEdge"}};
};
ZOR_REGISTER_BOA(ZORIMfFedge, ZORMfFedgeKind)

class ZORMfRedgeKind : public ZORExtension<ZORMfRedgeKind, ZORIMfRedge> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"BRepRelimitedEdge"}};
};
ZOR_REGISTER_BOA(ZORIMfRedge, ZORMfRedgeKind)

class ZORMfBorderRedgeKind : public ZORExtension<ZORMfBorderRedgeKind, ZORIMfBorderRedge> {
 public:
  // For an edge whose name has a single face, whether or not a functional selection was asked for.
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"BRepBorderEdge"}};
};
ZOR_REGISTER_BOA(ZORIMfBorderRedge, ZORMfBorderRedgeKind)

class ZORMfFvertexKind : public ZORExtension<ZORMfFvertexKind, ZORIMfFvertex> {
 public:
  // Vertices have just this one type, with no functional variant.
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"BRepVertex"}};
};
ZOR_REGISTER_BOA(ZORIMfFvertex, ZORMfFvertexKind)
