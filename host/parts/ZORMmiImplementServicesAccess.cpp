/*
 * Answers what kind of tool an object is, from its late type and, where two kinds share a type,
 * from a boolean attribute. The object that CreateMmiSetServices makes keeps no state, so each
 * question reads the attributes afresh and sees changes at once. Just IsPrivateTool goes another
 * way, through an interface of the object.
 */
#include "ZORMmiImplementServicesAccess.h"

#include "ZORIMbiInternalMngt.h"
#include "ZORIMmiSetServices.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

namespace {

// S_FALSE is a success code, too, so callers have to compare with S_OK: a test for success would
// take a no for a yes.
HRESULT Answer(bool yes) { return yes ? S_OK : S_FALSE; }

// A null object is of no kind, which makes the answer S_FALSE rather than an error.
bool IsKind(const ZORBaseUnknown_var& object, const char* lateType) {
  const ZORBaseUnknown* const feature = object ? object->GetImpl() : nullptr;
  return feature && feature->IsAKindOf(lateType);
}

// A missing attribute counts as FALSE: a GeometricalSet without "_Ordered" is an unordered set, a
// Body without "_Hybrid" a mechanical tool.
bool IsFlagSet(const ZORBaseUnknown_var& object, const char* attribute) {
  const ZORISpecAttrAccess_var access(object);
  ZORISpecAttrKey_var key;
  if (access) access->GetAttrKey(attribute, key.Receive());
  return key && access->GetBoolean(key);
}

// Sets are features of the type GeometricalSet, bodies of the type Body; in each of these types an attribute
// tells two kinds apart.
class SetServices : public ZORIMmiSetServices {
 public:
  HRESULT IsAGeometricalSet(const ZORBaseUnknown_var& object, ZORBoolean) override {
    return Answer(IsKind(object, "GeometricalSet") && !IsFlagSet(object, "_Ordered"));
  }
  HRESULT IsAnOrderedGeometricalSet(const ZORBaseUnknown_var& object, ZORBoolean) override {
    return Answer(IsKind(object, "GeometricalSet") && IsFlagSet(object, "_Ordered"));
  }
  // Doesn't read "_Ordered", and so agrees with IsASurfacicSet for every object.
  HRESULT IsAGeometricalSetOrAnOrderedGeometricalSet(const ZORBaseUnknown_var& object, ZORBoolean) override {
    return Answer(IsKind(object, "GeometricalSet"));
  }
  HRESULT IsASurfacicSet(const ZORBaseUnknown_var& object, ZORBoolean) override {
    return Answer(IsKind(object, "GeometricalSet"));
  }
  HRESULT IsAMechanicalTool(const ZORBaseUnknown_var& object) override {
    return Answer(IsKind(object, "Body") && !IsFlagSet(object, "_Hybrid"));
  }
  HRESULT IsAnHybridBody(const ZORBaseUnknown_var& object) override {
    return Answer(IsKind(object, "Body") && IsFlagSet(object, "_Hybrid"));
  }
  HRESULT IsASolidBody(const ZORBaseUnknown_var& object) override { return Answer(IsKind(object, "Body")); }
  // The application that the tool belongs to is asked.
  HRESULT IsPrivateTool(const ZORBaseUnknown_var& object) override {
    const ZORIMbiInternalMngt_var application(object);
    // An object without this interface, or a call that fails, counts as not private.
    ZORBoolean isPrivate = FALSE;
    return Answer(application && Succeeded(application->IsAnApplicativePrivateTool(object, isPrivate)) &&
                  isPrivate);
  }
};

}  // namespace

HRESULT ZORMmiImplementServicesAccess::CreateMmiSetServices(ZORIMmiSetServices*& services) {
  services = new SetServices;
  return S_OK;
}
