// Finds the type and versions of combining shape that functional elements need. A specification tells them in
// its description, or through its elementary specifications; a set or body through its specifications.
#include <algorithm>
#include <limits>
#include <vector>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "RequiredCFS.h"
#include "ReturnNewError.h"
#include "SpecificationsIn.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonServices.h"
#include "WidestCFSType.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORTrace.h"

namespace {

constexpr int AnyVersion = std::numeric_limits<int>::max();

// --- The combining shape that the element has ---

struct PresentCFS {
  ZORUnicodeString catalog;
  ZORUnicodeString type;
  int version = -1;
  bool isKnown = false;
};

HRESULT ReadPresentCFS(ZORBaseUnknown* element, ZORFmCFSCheck check, PresentCFS& present) {
  // With DefaultInfos, the combining shape that the element has doesn't matter.
  if (check == ZORFmCFSCheck_DefaultInfos) return S_OK;
  if (check != ZORFmCFSCheck_WithCFS && check != ZORFmCFSCheck_WithAllSpecs) return E_FAIL;
  const ZORICFS_var cfs = CombiningShapeOf(element);
  if (!cfs) return S_OK;
  int newest = -1;
  if (Failed(TrevalonCFSServices::GetCFSType(cfs, present.type)) ||
      Failed(TrevalonCFSServices::GetVersion(cfs, present.version)) ||
      Failed(TrevalonCFSServices::GetBestSoFarCFSInfos(present.type, present.catalog, newest))) {
    return E_FAIL;
  }
  present.isKnown =
      !present.catalog.IsEmpty() && !present.type.IsEmpty() && present.version != -1 && newest != -1;
  return S_OK;
}

// --- What the element asks for ---

// Asks for the default type in its newest version, or a later one. This is for applications that tell
// nothing.
HRESULT RequireDefaultType(RequiredCFS& required) {
  ZORTrace(ZORTraceKind::Warning, "GetDefaultCFS return E_NOTIMPL ");
  ZORTrace(ZORTraceKind::Warning,
           " *** Neccessary migration *** Please implement ZORIFunctionalSpecificationDescription -> "
           "GetDefaultCFSInfos in your application ");
  required.type = TrevalonCFSServices::GetDefaultCFSType();
  if (Failed(
          TrevalonCFSServices::GetBestSoFarCFSInfos(required.type, required.catalog, required.minVersion))) {
    return E_NOTIMPL;
  }
  required.maxVersion = AnyVersion;
  return S_FALSE;
}

HRESULT AskDescription(ZORIFunctionalSpecificationDescription& description, RequiredCFS& required) {
  const HRESULT result = description.GetDefaultCFSInfos(required.catalog, required.type, required.minVersion,
                                                        required.maxVersion);
  return result == E_NOTIMPL ? RequireDefaultType(required) : result;
}

void TraceMismatch(ZORBaseUnknown* element, const RequiredCFS& needed, const RequiredCFS& reference) {
  const auto trace = [&](const char* what, const ZORUnicodeString& own, const ZORUnicodeString& other) {
    if (own == other) return;
    ZORTrace(ZORTraceKind::Error, ZORUnicodeString(what) + "(" +
                                      ZOREFunctionalDebugServicesAdpt::DumpOBJ(element, 0) + ") " + own +
                                      " != " + what + " Ref " + other);
  };
  trace("catalogName", needed.catalog, reference.catalog);
  trace("CFSType", needed.type, reference.type);
}

// One of several elements, and the combining shape that it asks for.
struct Need {
  ZORBaseUnknown_var element;
  RequiredCFS required;
  HRESULT asked;
};
using Needs = std::vector<Need>;

Needs ReadNeeds(const ZORListValZORBaseUnknown_var& elements, ZORFmCFSCheck check) {
  Needs needs;
  for (const ZORBaseUnknown_var& element : elements) {
    RequiredCFS required;
    const HRESULT asked = required.Read(element, check);
    needs.push_back({element, required, asked});
  }
  return needs;
}

// Returns the need whose type accepts the types of all other needs. When no type accepts all others, returns
// the first need that names a type.
RequiredCFS FindLeadingNeed(const Needs& needs) {
  std::set<std::string> types;
  for (const Need& need : needs) {
    if (need.asked == S_OK) types.insert(need.required.type.GetText());
  }
  const ZORUnicodeString widest = WidestCFSType(types);
  const auto isLeading = [&](const Need& need) {
    return need.asked == S_OK && (widest.IsEmpty() || need.required.type == widest);
  };
  const auto leading = std::ranges::find_if(needs, isLeading);
  return leading == needs.end() ? RequiredCFS() : leading->required;
}

// Whether the leading type accepts the type that the element needs. If it doesn't, this is traced.
bool IsAcceptedBy(const Need& need, const RequiredCFS& leading) {
  if (need.required.catalog == leading.catalog && need.required.type == leading.type) return true;
  ZORUnicodeString catalog = leading.catalog;
  ZORBoolean compatible = FALSE;
  const HRESULT compared = TrevalonCFSServices::IsCompatibleCFSType(need.required.catalog, need.required.type,
                                                                    catalog, leading.type, compatible);
  if (Succeeded(compared) && compatible) return true;
  TraceMismatch(need.element, need.required, leading);
  return false;
}

// Adds what the elementary specifications need. They can widen the range of versions. With `decideType`, they
// also tell the type.
void AddElementaryNeeds(ZORBaseUnknown* specification, ZORFmCFSCheck check, bool decideType,
                        RequiredCFS& required) {
  OwnedList<ZORListValZORBaseUnknown_var> elementary;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, elementary.Receive());
  const Needs needs = ReadNeeds(*elementary, check);
  if (decideType) required = FindLeadingNeed(needs);
  for (const Need& need : needs) {
    if (need.asked != S_OK || !IsAcceptedBy(need, required)) continue;
    required.minVersion = std::min(required.minVersion, need.required.minVersion);
    required.maxVersion = std::max(required.maxVersion, need.required.maxVersion);
  }
}

// Whether the combining shape that the element has is as required.
HRESULT FitsPresentCFS(RequiredCFS& required, PresentCFS& present, bool& fits) {
  ZORBoolean compatible = FALSE;
  if (Failed(TrevalonCFSServices::IsCompatibleCFSType(required.catalog, required.type, present.catalog,
                                                      present.type, compatible))) {
    return E_FAIL;
  }
  fits = compatible && required.Accepts(present.version);
  return S_OK;
}

HRESULT RefusePresentCFS(ZORBaseUnknown* element, const ZORListValZORBaseUnknown_var& failing) {
  constexpr const char* where = " GetDefaultCFSInfos KO 1";
  if (ZORIFunctionalSpecification_var(element) && !failing.Size()) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0071_InvalidVersion, element, where);
  }
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0034_InvalidVersion, element, failing, where);
}

// --- Sets and bodies ---

// Combines what the specifications of a set need. All go into one combining shape, so each can narrow the
// range of versions.
HRESULT CombineAllSpecifications(ZORBaseUnknown* set, ZORFmCFSCheck check, RequiredCFS& required,
                                 ZORListValZORBaseUnknown_var& failing) {
  OwnedList<ZORListValZORBaseUnknown_var> specifications;
  if (Failed(ListSpecificationsIn(set, specifications))) {
    return E_FAIL;
  }
  // An empty set without father needs no particular type. For an empty set that has a father, the question
  // fails.
  if (!specifications.Get()) return FatherOf(set) ? E_FAIL : S_FALSE;

  const Needs needs = ReadNeeds(*specifications, check);
  RequiredCFS combined = FindLeadingNeed(needs);
  combined.minVersion = 0;
  combined.maxVersion = AnyVersion;
  bool all = true;
  for (const Need& need : needs) {
    // S_FALSE: it needs no particular type.
    if (need.asked == S_FALSE) continue;
    if (need.asked != S_OK || !IsAcceptedBy(need, combined)) {
      failing.Append(need.element);
      all = false;
      continue;
    }
    combined.minVersion = std::max(combined.minVersion, need.required.minVersion);
    combined.maxVersion = std::min(combined.maxVersion, need.required.maxVersion);
  }
  if (!all) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0034_InvalidVersion, set, failing,
                          " GetDefaultCFSInfos KO 2");
  }
  required = combined;
  return S_OK;
}

// Asks the element's children one after the other, until one decides. A set decides if it needs a particular
// type, a specification whenever it doesn't fail. If no child decides, the answer is E_FAIL when one of them
// failed, else S_FALSE.
HRESULT AskChildren(ZORBaseUnknown* element, ZORFmCFSCheck check, RequiredCFS& required) {
  OwnedList<ZORListValZORBaseUnknown_var> children;
  if (Failed(TrevalonServices::ListDirectFunctionalChildren(
          element, children.Receive(), ZORISpecObject::ClassName(), ZORFmFuncElemType_SpecOrSet))) {
    return E_FAIL;
  }

  HRESULT undecided = S_FALSE;
  for (const ZORBaseUnknown_var& child : children) {
    const bool isSet = static_cast<bool>(ZORIFunctionalSet_var(child));
    RequiredCFS needed;
    const HRESULT asked =
        isSet || ZORIFunctionalSpecification_var(child) ? needed.Read(child, check) : E_FAIL;
    if (Failed(asked)) {
      undecided = E_FAIL;
    } else if (!isSet || asked == S_OK) {
      required = needed;
      return S_OK;
    }
  }
  return undecided;
}

// Finds what a set or body needs. With ZORFmCFSCheck_WithAllSpecs, the needs of all specifications of a set
// are combined; a body without result or of the old form then answers S_FALSE, whatever its specifications
// need. With any other check, the children are asked, until one decides.
HRESULT AskSpecifications(ZORBaseUnknown* element, ZORFmCFSCheck check, RequiredCFS& required,
                          ZORListValZORBaseUnknown_var& failing) {
  const bool withAll = check == ZORFmCFSCheck_WithAllSpecs;
  if (ZORIFunctionalSet_var(element)) {
    return withAll ? CombineAllSpecifications(element, check, required, failing)
                   : AskChildren(element, check, required);
  }
  if (!ZORIFunctionalBody_var(element)) return E_FAIL;
  // This is a body without result, or one of the old form. The needs of its specifications aren't combined:
  // with `withAll`, the body counts as one that needs no particular type.
  return withAll ? S_FALSE : AskChildren(element, check, required);
}

// Finds out what the element needs. S_FALSE means that it tells no particular type. Unless `check` is
// ZORFmCFSCheck_DefaultInfos, the combining shape that the element has must meet these needs.
HRESULT FindRequiredCFS(ZORBaseUnknown* element, ZORFmCFSCheck check, RequiredCFS& required) {
  PresentCFS present;
  if (Failed(ReadPresentCFS(element, check, present))) return E_FAIL;

  const ZORIFunctionalSpecificationDescription_var description(element);
  if (description && Failed(AskDescription(*description, required))) return E_FAIL;

  ZORListValZORBaseUnknown_var failing;
  if (ZORIFunctionalSpecification_var(element)) {
    AddElementaryNeeds(element, check, !description, required);
  } else if (!ZORIElementaryFunctionalSpecification_var(element)) {
    required = {};
    const HRESULT asked = AskSpecifications(element, check, required, failing);
    if (Failed(asked)) return E_FAIL;
    if (asked == S_FALSE) return S_FALSE;
  }

  // The combining shape that the element has must fit. Then its type is the answer.
  if (present.isKnown) {
    bool fits = false;
    if (Failed(FitsPresentCFS(required, present, fits))) return E_FAIL;
    if (!fits) return RefusePresentCFS(element, failing);
    required.catalog = present.catalog;
    required.type = present.type;
    return S_OK;
  }
  return required.IsComplete() ? S_OK : S_FALSE;
}

}  // namespace

HRESULT TrevalonCFSServices::GetDefaultCFSInfos(ZORBaseUnknown* element, ZORUnicodeString& catalog,
                                                ZORUnicodeString& type, int& minVersion, int& maxVersion,
                                                ZORFmCFSCheck check) {
  catalog = type = "";
  minVersion = maxVersion = -1;
  if (!element) return ArgumentError();
  if (element->IsNull()) return E_FAIL;
  RequiredCFS required;
  const HRESULT result = FindRequiredCFS(element, check, required);
  if (result != S_OK) return result;
  catalog = required.catalog;
  type = required.type;
  minVersion = required.minVersion;
  maxVersion = required.maxVersion;
  return S_OK;
}

HRESULT TrevalonCFSServices::GetDefaultCFSInfosMultiFuncSpecs(ZORBaseUnknown* element, ZORFmCFSCheck check,
                                                              ZORUnicodeString& catalog,
                                                              ZORUnicodeString& type, int& minVersion,
                                                              int& maxVersion,
                                                              ZORListValZORBaseUnknown_var& failing) {
  catalog = type = "";
  minVersion = maxVersion = -1;
  if (!element) return ArgumentError();
  RequiredCFS required;
  const HRESULT result = AskSpecifications(element, check, required, failing);
  catalog = required.catalog;
  type = required.type;
  minVersion = required.minVersion;
  maxVersion = required.maxVersion;
  return result;
}
