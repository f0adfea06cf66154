// Lists what an element offers to imports as sources, and finds the source of an imported piece.
#include "ArgumentError.h"
#include "CallersList.h"
#include "Features.h"
#include "Flags.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "SourceState.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmGlobalFuncSpec.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalDressupSpecification.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"
#include "ZORIUDFFunctionalSpecification.h"
#include "ZOROmxAny.h"

namespace {

using InternalSpecifications = TrevalonFunctionalSpecificationInternalServices;

// Appends what an element offers as sources. Fails when a list can't be read: if a source seemed to have lost
// elements, its imports would delete their copies.
HRESULT AppendSources(ZORBaseUnknown* element, unsigned int kinds, Features& sources);

bool Wants(unsigned int kinds, ZORFmInternalFuncElemType kind) {
  return HasFlags(kinds, ZORFmInternalFuncElemType_All) || HasFlags(kinds, kind);
}

// Runs one of the listing services and adds its entries at the end of `sources`, which changes
// only after a successful read.
HRESULT AppendListed(HRESULT (*list)(ZORBaseUnknown*, Features*&), ZORBaseUnknown* specification,
                     Features& sources) {
  OwnedList<Features> listed;
  if (Failed(list(specification, listed.Receive()))) return E_FAIL;
  sources.Append(*listed);
  return S_OK;
}

HRESULT AppendFromContainer(const Features& specifications, unsigned int kinds, Features& sources) {
  // A dress-up has no shape of its own to offer, only its elementary specifications. It is listed itself only
  // when `kinds` asks for all.
  constexpr unsigned int NotOfDressups = ZORFmInternalFuncElemType_FuncSpec |
                                         ZORFmInternalFuncElemType_InternalFunctionalElement |
                                         ZORFmInternalFuncElemType_InternalGeneratorFeature;
  // Each specification goes back through AppendSources, so an import or an instance of a template
  // inside a body is handled by its own rules, not as a plain specification.
  return ForEach(specifications, [&](ZORBaseUnknown& specification) {
    if (ZORIFmGlobalFuncSpec_var(&specification)) return S_FALSE;  // global ones aren't offered
    const bool isDressup = !!ZORIFunctionalDressupSpecification_var(&specification);
    // With FuncSpec and ElementaryFuncSpec in `kinds`, a dress-up gets ElementaryFuncSpec alone.
    // AppendFromSpecification then skips the dress-up itself, and AppendElementary takes only
    // those of its elementary specifications for which IsDressup holds.
    return AppendSources(&specification, isDressup ? kinds & ~NotOfDressups : kinds, sources);
  });
}

HRESULT AppendFromImport(ZORBaseUnknown* import, unsigned int kinds, Features& sources) {
  if (Wants(kinds, ZORFmInternalFuncElemType_InternalFunctionalElement)) {
    // `sources` may already hold pieces of earlier elements, so only a comparison with the count
    // before the call shows whether this import has pieces. With 3 entries before and 3 after, it
    // has none and may be offered itself.
    const int formerCount = sources.Size();
    if (Failed(AppendListed(&InternalSpecifications::GetListOfInternalFunctionalElements, import, sources))) {
      return E_FAIL;
    }
    // An import without pieces is a source itself, unless it is meant to take a body or set piece by piece.
    ZORFmImportType type = ZORFmImportType_Unknown;
    if (sources.Size() == formerCount && Succeeded(TrevalonImportServices::GetImportType(import, type)) &&
        (type == ZORFmImportType_FunctionalSpecification ||
         !TrevalonImportServices::WithElementaryImport(import))) {
      sources.Append(import);
    }
  }
  return Wants(kinds, ZORFmInternalFuncElemType_ElementaryFuncSpec)
             ? AppendListed(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs, import, sources)
             : S_OK;
}

// Appends the dress-ups when `kinds` asks for elementary specifications, and all other elementary
// specifications when it asks for specifications. An import copies dress-ups with their selections. Of the
// others it takes only the shape, as from a whole specification.
HRESULT AppendElementary(ZORBaseUnknown* specification, unsigned int kinds, Features& sources) {
  const bool withDressups = Wants(kinds, ZORFmInternalFuncElemType_ElementaryFuncSpec);
  const bool withShapes = Wants(kinds, ZORFmInternalFuncElemType_FuncSpec);
  Features elementary;
  // The entries go into a list of their own, because each has to be sorted by IsDressup before it
  // may enter `sources`. An unreadable list fails the call even if `kinds` asks for neither sort.
  if (Failed(AppendListed(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs, specification,
                          elementary)))
    return E_FAIL;
  for (const ZORBaseUnknown_var& efs : elementary) {
    if (IsDressup(efs) ? withDressups : withShapes) sources.Append(efs);
  }
  return S_OK;
}

// Enters the specification first, then what lies inside it. Each kind is tested by itself, so one
// call may add several kinds. After a failure, the entries made so far stay in `sources`.
HRESULT AppendFromSpecification(ZORBaseUnknown* specification, unsigned int kinds, Features& sources) {
  if (Wants(kinds, ZORFmInternalFuncElemType_FuncSpec)) sources.Append(specification);
  if (Wants(kinds, ZORFmInternalFuncElemType_InternalGeneratorFeature) &&
      Failed(TrevalonBasicServices::GetListOfInternalFuncElem(
          specification, sources, ZORFmInternalFuncElemType_InternalGeneratorFeature))) {
    return E_FAIL;
  }
  if (Failed(AppendElementary(specification, kinds, sources))) return E_FAIL;
  return Wants(kinds, ZORFmInternalFuncElemType_InternalFunctionalElement)
             ? AppendListed(&InternalSpecifications::GetListOfInternalFunctionalElements, specification,
                            sources)
             : S_OK;
}

// The first interface that fits decides, so the order of the tests counts. An import can also be a
// functional specification and must be recognised before that test, or it would be offered without
// regard to its import type.
HRESULT AppendSources(ZORBaseUnknown* element, unsigned int kinds, Features& sources) {
  OwnedList<Features> specifications;
  if (ZORIFunctionalSet_var(element)) {
    return Succeeded(ListSpecificationsIn(element, specifications))
               ? AppendFromContainer(*specifications, kinds, sources)
               : E_FAIL;
  }
  if (ZORIFmImportMngt_var(element)) return AppendFromImport(element, kinds, sources);
  if (const ZORIUDFFunctionalSpecification_var userDefined(element); userDefined) {
    constexpr int AllSpecifications = 17;  // nobody reads this filter
    return Succeeded(
               userDefined->GetListOfFunctionalSpecifications(AllSpecifications, specifications.Receive()))
               ? AppendFromContainer(*specifications, kinds, sources)
               : E_FAIL;
  }
  if (const ZORIFunctionalBody_var body(element); body) {
    return Succeeded(body->ListAllFunctionalSpecifications(specifications.Receive()))
               ? AppendFromContainer(*specifications, kinds, sources)
               : E_FAIL;
  }
  if (ZORIFunctionalSpecification_var(element)) return AppendFromSpecification(element, kinds, sources);
  if (const ZORIFunctionalResultToConnect_var frtc(element); frtc) {
    ZORIFunctionalSpecification_var specification;
    ZORIElementaryFunctionalSpecification_var efs;
    // What counts is which of the two comes back. If both do, the elementary one decides, so that
    // only its part is offered and not everything in the specification.
    frtc->GetFunctionalSpecification(&specification.Receive(), &efs.Receive());
    if (efs) return AppendSources(efs, kinds, sources);
    return specification ? AppendSources(specification, kinds, sources) : E_FAIL;
  }
  // An element of no known type fails instead of counting as one without sources, since an empty
  // answer would read as if its elements were gone.
  return E_FAIL;
}

}  // namespace

// S_FALSE means that the element was read and offers nothing of these kinds; the caller's list
// then isn't touched. E_FAIL can come along with entries, as what was found before the failure is
// handed over too, so the result tells whether the list is complete.
HRESULT TrevalonImportEFSServices::GetListOfSourceFuncElement(ZORBaseUnknown* element,
                                                              ZORListValZORBaseUnknown_var*& elements,
                                                              const unsigned int& kinds) {
  if (!element) return ArgumentError();
  Features sources;
  const HRESULT listed = AppendSources(element, kinds, sources);
  if (sources.Size()) CallersList(elements).Append(sources);
  if (Failed(listed)) return E_FAIL;
  return sources.Size() ? S_OK : S_FALSE;
}

// Compares the source identifier that is stored in the piece with the identifier of each
// candidate; the first match wins. Not finding a source is no error: the result is S_OK with a
// null `*source`, so callers have to look at `*source`.
HRESULT TrevalonImportEFSServices::GetSourceFuncElem(ZORBaseUnknown* imported, ZORBaseUnknown* root,
                                                     const unsigned int& kinds, ZORBaseUnknown** source,
                                                     const ZORListValZORBaseUnknown_var* candidates) {
  if (!imported || !root || !source) return S_OK;
  *source = nullptr;
  ZOROmxAny wanted;
  if (GetSourceEFSIdentifier(imported, wanted) != S_OK) return S_OK;
  OwnedList<Features> listed;
  // A caller that looks up several pieces under one root can pass the list and spare a new listing
  // for each. `kinds` matters only when the root is listed here.
  if (!candidates) GetListOfSourceFuncElement(root, listed.Receive(), kinds);
  for (ZORBaseUnknown_var candidate : candidates ? *candidates : *listed) {
    ZOROmxAny identifier;
    if (Succeeded(TrevalonOmxAnyBasicServices::GetIdentifier(candidate, identifier)) &&
        identifier == wanted) {
      return HandOut(candidate, source);
    }
  }
  return S_OK;
}
