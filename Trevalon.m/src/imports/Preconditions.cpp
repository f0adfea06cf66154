// Some extension classes serve their interfaces only on some features, for example only on imports that have
// a link. Before the host lets such a class answer, it calls the function here that belongs to the class.

#include "Says.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORMfSolidGeomSlaveGeometryPreCond.h"

class ZORIActivateInternal;
class ZORIBreak;
class ZORIExternalLink;
class ZORIMfImport;
class ZORIMmiInternalCopyWithLink;
class ZORIMmiResultFreeze;
class ZORISlaveGeometry;
class ZORISpecImport;
class ZORISynchronize;

namespace {

bool IsImportAnswering(ZORBaseUnknown* object, const IID& iid, ZORBoolean linkedOutside) {
  ZORBoolean isImport = FALSE;
  return Succeeded(TrevalonImportServices::IsImport(object, iid, linkedOutside, isImport)) && isImport;
}
bool IsImport(ZORBaseUnknown* object, const IID& iid) { return IsImportAnswering(object, iid, FALSE); }
bool IsLinkedOutside(ZORBaseUnknown* object, const IID& iid) { return IsImportAnswering(object, iid, TRUE); }
bool IsLinkedInside(ZORBaseUnknown* object, const IID&) {
  return Says(&TrevalonImportServices::IsInputLinkMode, object, ZORFmInputLinkMode_LocalInput);
}
bool IsImportInsideThePart(ZORBaseUnknown* object, const IID&) {
  const ZORIMechanicalImportInternal_var import(object);
  return import && import->IsInternal() == 1;
}
bool IsLinked(ZORBaseUnknown* object, const IID&) { return TrevalonMMLServices::HasMML(object); }
// Whether a feature inside an import has a link. Such a feature stands for a global specification of the
// source.
bool IsImportedFeature(ZORBaseUnknown* object, const IID&) {
  return TrevalonImportInterfaceServices::IsImportIGFF(object);
}
bool MayBeImported(ZORBaseUnknown* object, const IID&) {
  return Says(&TrevalonImportServices::FunctionalImportAuthorizedByAppli, object, nullptr);
}

// Registers a precondition with its class, for these interfaces. `Ask` runs the test of the precondition; for
// any other interface it answers no.
template <class... Interfaces>
struct Guard {
  Guard(const char* extension, ZORMetaClass::Precondition precondition) {
    (fct_FindMetaObject(extension)->SetPrecondition(ZORInterfaceId<Interfaces>, precondition), ...);
  }
  static int Ask(ZORBaseUnknown* object, const IID& iid, bool (*test)(ZORBaseUnknown*, const IID&)) {
    return object && ((iid == ZORInterfaceId<Interfaces>) || ...) && test(object, iid);
  }
};

}  // namespace

#define PRECONDITION(Function, Class, Test, ...)                    \
  extern "C" int Function(ZORBaseUnknown* object, const IID& iid) { \
    return Guard<__VA_ARGS__>::Ask(object, iid, &Test);             \
  }                                                                 \
  static const Guard<__VA_ARGS__> s_##Function(#Class, &Function);

PRECONDITION(ZOREActivateImportFuncSpecPreCond, ZOREActivateImportFuncSpec, IsImport, ZORIActivateInternal)
PRECONDITION(ZOREBreakFuncSpecPreCond, ZOREBreakImportFuncSpec, IsLinkedOutside, ZORIBreak)
PRECONDITION(ZOREExternalLinkImportFuncSpecPreCond, ZOREExternalLinkImportFuncSpec, IsLinkedOutside,
             ZORIExternalLink, ZORISynchronize, ZORIBreak, ZORIActivateInternal)
PRECONDITION(ZOREExternalLinkInternalGlobalFuncFeatPreCond, ZOREExternalLinkInternalGlobalFuncFeat, IsLinked,
             ZORIExternalLink, ZORISynchronize, ZORIBreak, ZORIActivateInternal)
PRECONDITION(ZOREMechanicalImportIGFFPreCond, ZOREMechanicalImportIGFF, IsImportedFeature,
             ZORIMechanicalImportInternal, ZORIMfImport)
PRECONDITION(ZOREMechanicalImportImportFuncSpecPreCond, ZOREMechanicalImportImportFuncSpec, IsImport,
             ZORIMechanicalImportInternal, ZORIMfImport)
PRECONDITION(ZOREMmiInternalCopyWithLinkImportFuncSpecPreCond, ZOREMmiInternalCopyWithLinkImportFuncSpec,
             IsImportInsideThePart, ZORIMmiInternalCopyWithLink)
PRECONDITION(ZOREMmiResultFreezeImportFuncSpecPreCond, ZOREMmiResultFreezeImportFuncSpec, IsLinkedInside,
             ZORIMmiResultFreeze)
PRECONDITION(ZORESpecImportFuncBodyFuncBodyPreCond, ZORESpecImportFuncBody, MayBeImported, ZORISpecImport)
PRECONDITION(ZORESpecImportFuncSpecPreCond, ZORESpecImportFuncSpec, MayBeImported, ZORISpecImport)
PRECONDITION(ZORESynchronizeFuncSpecPreCond, ZORESynchronizeImportFuncSpec, IsLinkedOutside, ZORISynchronize)

extern "C" int ZORESlaveGeometryShapeContributionPreCond(ZORBaseUnknown* object, const IID& iid) {
  return ZORMfSolidGeomSlaveGeometryPreCond(object, iid);
}
static const Guard<ZORISlaveGeometry> s_slaveGeometry("ZORESlaveGeometryShapeContribution",
                                                      &ZORESlaveGeometryShapeContributionPreCond);

// These two would always say yes, so they aren't registered with any class.
extern "C" int ZOREMmiImportForAppliFuncBodyPreCond(ZORBaseUnknown*, const IID&) { return 1; }
extern "C" int ZOREMmiImportFormatFunctionalBodyPreCond(ZORBaseUnknown*, const IID&) { return 1; }
