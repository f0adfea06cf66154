// Finds features by their numbers and interfaces by their names, and tells where a feature lives.
#include "ArgumentError.h"
#include "NumberAsText.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "ZOR4x4Matrix.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIContainer.h"
#include "ZORIMovable.h"
#include "ZORINamingContext.h"
#include "ZORIPrtContainer.h"
#include "ZORIPrtPart.h"
#include "ZORISpecObject.h"
#include "ZORMathTransformation.h"
#include "ZORMbiAttribute.h"
#include "ZORMfBRepServices.h"
#include "ZORPathElement.h"
#include "ZORTrace.h"

namespace {

// Zero stands for an object that is no feature, so callers can test the number itself instead of a
// separate result.
unsigned int NumberOf(ZORBaseUnknown* object) {
  const ZORISpecObject_var feature(object);
  return feature ? ZORGetUniqueIdentifier(feature) : 0;
}

}  // namespace

// The number is written even on failure: it is 0 for a null object and for one without a number,
// and the latter gives E_FAIL.
HRESULT TrevalonBasicServices::GetDiezele(ZORBaseUnknown* object, unsigned int& number) {
  number = 0;
  if (!object) return ArgumentError();
  number = NumberOf(object);
  return number ? S_OK : E_FAIL;
}

HRESULT TrevalonBasicServices::GetDiezeleStr(ZORBaseUnknown* object, ZORUnicodeString& text) {
  return NumberAsText(&GetDiezele, object, "*** Not a SpecObject ***", text);
}

// Gives an order for sorting. Objects without a number come before the numbered ones and are equal
// to each other, and a null first argument is settled before the second is looked at.
int TrevalonBasicServices::CompareDiezele(ZORBaseUnknown* a, ZORBaseUnknown* b) {
  if (!a) return -1;
  if (!b) return 1;
  const unsigned int numberA = NumberOf(a);
  const unsigned int numberB = NumberOf(b);
  if (numberA == numberB) return 0;
  if (!numberA) return -1;
  if (!numberB) return 1;
  // The numbers are compared as signed values, so one with the top bit set comes before the small
  // ones: 0x80000000 sorts ahead of 5.
  return static_cast<int>(numberA) < static_cast<int>(numberB) ? -1 : 1;
}

HRESULT TrevalonBasicServices::GetSpecObjFromDiezele(ZORBaseUnknown* context, unsigned int number,
                                                     ZORISpecObject** feature) {
  if (!context || !feature) return ArgumentError();
  *feature = nullptr;
  // A number is looked up within one container only, the one that holds the context, and this
  // container must answer the naming interface. From here on, each failure leaves the caller with
  // a null feature.
  const ZORINamingContext_var names(GetSpecContainer(context));
  if (!names) return E_FAIL;
  ZORISpecObject_var found = ZORMfBRepServices::FindFeature(names, number, 0, 0);
  return found ? HandOut(found, feature) : E_FAIL;
}

// An id that the dictionary doesn't know yields the name of the base interface, so callers get a
// name in that case too.
const char* TrevalonBasicServices::GetClassIdFromIID(const IID& iid) {
  const char* const name = QueryDicoIIDNameByIID(iid);
  return name ? name : ZORBaseUnknown::ClassName();
}

// The dictionary is asked first. The metaclass is only a fallback, and using it leaves a warning
// in the trace, as the interface lacks its dictionary entry. The result is null when neither knows
// the name.
const IID* TrevalonBasicServices::GetIIDFromClassId(const char* className) {
  if (const IID* const iid = QueryDicoIIDNameByName(className); iid) return iid;
  const ZORMetaClass* const metaClass = QueryMetaObject(className);
  if (!metaClass) return nullptr;
  ZORTrace(ZORTraceKind::Warning, ZORUnicodeString("Interface ") + className +
                                      " isn't in the dictionary: check the definition of its id");
  return metaClass->GetInterfaceId();
}

// Orders attribute names by SortCompare, except that the list of children goes behind all others,
// as in GetAllPointedSpecs. Equality is tested first, so that the children's name compared with
// itself gives 0 and not 1.
int TrevalonBasicServices::CompareFunctionalAttributes(const ZORUnicodeString& a, const ZORUnicodeString& b) {
  static const ZORUnicodeString children(ZORMbiAttribute_FtrList);
  if (a == b) return 0;
  if (a == children) return 1;
  if (b == children) return -1;
  return ZORUnicodeString::SortCompare(a, b);
}

HRESULT TrevalonBasicServices::GetPart(ZORBaseUnknown* object, ZORIPrtPart** part) {
  if (!object || !part) return ArgumentError();
  *part = nullptr;
  // An object that is a path, or can be cast to one, gets its part from that path. Only without a
  // path is the document asked, and then finding no part is a failure.
  const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::CastToPathElement(object));
  if (path) return TrevalonBaseUIServices::GetPartInPath(path, part, FALSE);
  ZORIPrtPart_var found(TrevalonDocumentServices::GetPart(object));
  return found ? HandOut(found, part) : E_FAIL;
}

// Tries three sources in turn: the object itself if it is a part container, then the BRep
// services, then the feature's own container. The last is asked only when the services found none.
// The result may be null.
ZORIContainer_var TrevalonBasicServices::GetSpecContainer(ZORBaseUnknown* object) {
  if (!object) return nullptr;
  if (ZORIPrtContainer_var(object)) return object;
  ZORIContainer_var container = ZORMfBRepServices::GetSpecContainer(object);
  if (const ZORISpecObject_var feature(object); !container && feature) {
    feature->GetFeatContainer(container.Receive());
  }
  return container;
}

ZORBoolean TrevalonBasicServices::IsInSameSpecContainer(ZORBaseUnknown* a, ZORBaseUnknown* b) {
  if (!a || !b) return FALSE;
  // The same object counts as sharing a container even if it has none. Two different objects
  // without containers don't, because a null container never matches.
  if (a->IsEqual(b)) return TRUE;
  const ZORIContainer_var container = GetSpecContainer(a);
  return container && container == GetSpecContainer(b) ? TRUE : FALSE;
}

ZORISpecObject_var TrevalonBasicServices::GetMasterFeature(ZORBaseUnknown* object, ZORMfMasterType type) {
  return ZORMfBRepServices::GetMasterFeature(ZORISpecObject_var(object), type);
}

// The caller owns the new transformation. With both given it is the product first * second, in
// this order, as the product isn't commutative. With one given it is a copy of that one, and with
// none the result is null and S_FALSE.
HRESULT TrevalonBasicServices::ComposeTransfo(const ZORMathTransformation* first,
                                              const ZORMathTransformation* second,
                                              ZORMathTransformation** composed) {
  if (!composed) return ArgumentError();
  *composed = nullptr;
  if (!first && !second) return S_FALSE;
  *composed = first && second ? new ZORMathTransformation(*first * *second)
                              : new ZORMathTransformation(first ? *first : *second);
  return S_OK;
}

HRESULT TrevalonBasicServices::Get4x4Matrix(ZORBaseUnknown* object, ZOR4x4Matrix& matrix) {
  if (!object) return ArgumentError();
  // An object that can't be moved keeps this default matrix and still gives S_OK.
  matrix = ZOR4x4Matrix();
  const ZORIMovable_var movable(object);
  if (!movable) return S_OK;
  ZORMathTransformation position;
  movable->GetPosition(position);
  // The coefficients are the three axes, then the origin.
  double c[12];
  position.GetCoefficients(c);
  // Takes three successive coefficients, narrowed from double to float. So vector(3) reads c[3] to
  // c[5], the second axis, and vector(9) reads c[9] to c[11], the origin.
  const auto vector = [&](int from) {
    return ZORMathVectorf{static_cast<float>(c[from]), static_cast<float>(c[from + 1]),
                          static_cast<float>(c[from + 2])};
  };
  matrix = ZOR4x4Matrix(vector(0), vector(3), vector(6), vector(9));
  return S_OK;
}
