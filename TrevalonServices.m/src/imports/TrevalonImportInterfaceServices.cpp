#include "TrevalonImportInterfaceServices.h"

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "ForEach.h"
#include "OptionalStep.h"
#include "Says.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonImportOldServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORIActivateInternal.h"
#include "ZORIFmInit.h"
#include "ZORIFmInternalImportFuncFtr.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORLastError.h"

namespace {

using Link = TrevalonMMLServices;
using OldLink = ZORIMechanicalImportInternal;

// How an import is linked to its source: by itself, or, in the oldest generation, by features inside it.
enum class Linked { Unknown, ByItself, ByFeatures };

Linked HowLinked(ZORBaseUnknown* import) {
  short level = 0;
  if (!import || Failed(TrevalonImportServices::GetSoftVersion(import, level))) return Linked::Unknown;
  return level ? Linked::ByItself : Linked::ByFeatures;
}

// Returns the first linked feature inside an import of the oldest generation. Its link is asked about the
// whole import.
ZORIMechanicalImportInternal_var FirstFeature(ZORBaseUnknown* import) {
  return TrevalonImportOldServices::GetFirstInternalImportFeature(import);
}

// Calls `handle` for the link of each feature inside the import. Fails when a call fails, or when a feature
// has no link.
template <class Handle>
HRESULT ForEachLinkIn(ZORBaseUnknown* import, Handle&& handle) {
  ZORListValZORBaseUnknown_var features;
  if (Failed(TrevalonImportServices::GetAllInternalImportFeatures(import, features))) return E_FAIL;
  return ForEach(features, [&](ZORBaseUnknown& feature) {
    const ZORIMechanicalImportInternal_var link(&feature);
    return link ? handle(*link) : E_FAIL;
  });
}

// Asks about the import, and returns the answer; null when the question fails.
template <class Answer>
ZORHandle<Answer> AskAbout(HRESULT (*question)(ZORBaseUnknown*, Answer**), ZORBaseUnknown* import) {
  ZORHandle<Answer> answer;
  return Succeeded(question(import, &answer.Receive())) ? answer : nullptr;
}

// Asks the link of the import by `question`. In an import of the oldest generation, the first feature inside
// is asked by `old` instead.
template <class Answer>
ZORHandle<Answer> AskLink(ZORBaseUnknown* import, HRESULT (*question)(ZORBaseUnknown*, Answer**),
                          ZORHandle<Answer> (OldLink::*old)()) {
  const Linked how = HowLinked(import);
  if (how == Linked::ByItself) return AskAbout(question, import);
  const ZORIMechanicalImportInternal_var first = how == Linked::ByFeatures ? FirstFeature(import) : nullptr;
  return first ? (first.Get()->*old)() : nullptr;
}

ZORISpecObject_var SourceOf(ZORBaseUnknown* import) {
  ZORISpecObject_var source;
  return import && Succeeded(Link::GetSourceMML(import, &source.Receive(), FALSE)) ? source : nullptr;
}

HRESULT CutLink(ZORBaseUnknown* import) {
  switch (HowLinked(import)) {
    case Linked::ByItself: {
      const HRESULT broken = Link::BreakLinkMML(import);
      // Tells the import that it needn't listen for changes of its source any more.
      const ZORIFmInit_var init(import);
      return init && IsDone(init->RazInternalContext("XUMCallBack_DeleteSource")) ? broken : E_FAIL;
    }
    case Linked::ByFeatures:
      return ForEachLinkIn(import, [](OldLink& link) { return link.BreakLink(); });
    default:  // the element may be a linked feature inside an import
      return Link::HasMML(import) ? Link::BreakLinkMML(import) : E_FAIL;
  }
}

// Lets the application take over the data of the source, and remembers the source's stamp. A feature that is
// in step with its source is left alone, also with `force`, which only goes to the application.
HRESULT FollowSourceOfFeature(ZORBaseUnknown* element, ZORBoolean force) {
  ZORBoolean inStep = FALSE;
  if (Failed(TrevalonImportInterfaceServices::IsResultSynchronizedIGFF(element, inStep))) return E_FAIL;
  if (inStep) return S_OK;
  // A feature whose link is switched off keeps its result.
  const ZORIActivateInternal_var link(element);
  int isInactive = 0;
  if (link && Succeeded(link->ActivateStatus(isInactive)) && isInactive == 1) return S_OK;
  const ZORISpecObject_var source = SourceOf(element);
  return !source || Failed(TrevalonImportInterfaceServices::SynchronizeDataIGFF(element, source, force)) ||
                 Failed(Link::InitUpdateStampMML(element, source))
             ? E_FAIL
             : S_OK;
}

// Returns the host's last error, or a general one when there is none. The caller owns it.
ZORError* TakeFailureReason(ZORBaseUnknown* element) {
  if (ZORLastError last = ZORLastError::Latest()) {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return last.Detach();
  }
  ZORError* inconsistent = TrevalonErrorServices::CreateErrSynchroInconsistent(element);
  return inconsistent ? inconsistent
                      : TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, "Synchro IGFF KO");
}

}  // namespace

// --- Cutting and loading

HRESULT TrevalonImportInterfaceServices::BreakLink(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  const HRESULT code = CutLink(import);
  TrevalonBaseUIServices::RedrawNode(import);
  return code;
}

HRESULT TrevalonImportInterfaceServices::BreakLinkStatus(ZORBaseUnknown* element, int& status) {
  status = 0;
  if (!element) return ArgumentError();
  ZORBoolean isImport = FALSE;
  if (Failed(TrevalonImportServices::IsImport(element, FALSE, isImport))) return E_FAIL;
  status = isImport ? 1 : 2;
  return S_OK;
}

void TrevalonImportInterfaceServices::ForceLoad(ZORBaseUnknown* element) {
  if (!element) return;
  const Linked how = HowLinked(element);
  if (how == Linked::ByItself) Link::ForceLoadMML(element);
  if (how == Linked::ByFeatures) {
    ForEachLinkIn(element, [](OldLink& link) {
      link.ForceLoad();
      return S_OK;
    });
  }
  TrevalonBaseUIServices::RedrawNode(element);
}

// --- Where an import comes from

ZORISpecObject_var TrevalonImportInterfaceServices::DirectlyImportedFrom(ZORBaseUnknown* element) {
  const Linked how = HowLinked(element);
  if (how == Linked::ByItself) return AskAbout(&Link::DirectlyImportedFromMML, element);
  if (how == Linked::ByFeatures) {
    // In an import of the oldest generation, the features inside are asked, but their answers aren't used:
    // the import itself answers null.
    ForEachLinkIn(element, [](OldLink& link) {
      link.DirectlyImportedFrom();
      return S_OK;
    });
  }
  return nullptr;
}

ZORISpecObject_var TrevalonImportInterfaceServices::ImportedFrom(ZORBaseUnknown* element) {
  return AskLink(element, &Link::ImportedFromMML, &OldLink::ImportedFrom);
}

ZORBaseUnknown_var TrevalonImportInterfaceServices::GetPointedElement(ZORBaseUnknown* element) {
  return HowLinked(element) == Linked::ByItself ? AskAbout(&Link::GetPointedElementMML, element) : nullptr;
}

ZORBaseUnknown_var TrevalonImportInterfaceServices::GetRelayFeature(ZORBaseUnknown* element) {
  return AskLink(element, &Link::GetRelayFeatureMML, &OldLink::GetRelayFeature);
}

ZORISpecObject_var TrevalonImportInterfaceServices::GetSelectedFeatureInSourceProduct(
    ZORBaseUnknown* element) {
  const Linked how = HowLinked(element);
  if (how == Linked::ByItself) return SourceOf(element);
  const ZORIMechanicalImportInternal_var first = how == Linked::ByFeatures ? FirstFeature(element) : nullptr;
  const ZORISpecObject_var selected = first ? first->GetSelectedFeatureInSourceProduct() : nullptr;
  // Each feature inside follows one element of a combining shape. The import was made from the whole
  // combining shape.
  return CombiningShapeOf(selected);
}

ZORISpecObject_var TrevalonImportInterfaceServices::GetSelectedFeatureInSourceProductIGFF(
    ZORBaseUnknown* element) {
  return SourceOf(element);
}

ZORISpecObject_var TrevalonImportInterfaceServices::GetSourceProduct(ZORBaseUnknown* element) {
  return AskLink(element, &Link::GetSourceProductMML, &OldLink::GetSourceProduct);
}

ZORISpecObject_var TrevalonImportInterfaceServices::GetProductInWork(ZORBaseUnknown* element) {
  return AskLink(element, &Link::GetTargetProductMML, &OldLink::GetProductInWork);
}

// --- What kind of link it is

int TrevalonImportInterfaceServices::IsAContextualImport(ZORBaseUnknown* element) {
  const Linked how = HowLinked(element);
  if (how == Linked::ByItself) return Says(&Link::IsAContextualImportMML, element);
  const ZORIMechanicalImportInternal_var first = how == Linked::ByFeatures ? FirstFeature(element) : nullptr;
  return first ? first->IsAContextualImport() : 0;
}

int TrevalonImportInterfaceServices::IsImported(ZORBaseUnknown* element) {
  const Linked how = HowLinked(element);
  if (how == Linked::ByItself) return Link::HasMML(element);
  const ZORIMechanicalImportInternal_var first = how == Linked::ByFeatures ? FirstFeature(element) : nullptr;
  return first ? first->IsImported() : 0;
}

ZORBoolean TrevalonImportInterfaceServices::IsImportIGFF(ZORBaseUnknown* element) {
  return element ? Link::HasMML(element) : FALSE;
}

HRESULT TrevalonImportInterfaceServices::IsLinkFrozen(ZORBaseUnknown* element, ZORBoolean& frozen) {
  return Link::IsLinkFrozen(element, frozen);
}

HRESULT TrevalonImportInterfaceServices::GetFrozenMask(ZORBaseUnknown*, ZORUnicodeString&) {
  return E_NOTIMPL;
}

// --- Attributes of faces and edges, such as colours

// In an import of the oldest generation, `status` is 1 when the faces and edges of all features inside
// have their attributes in line with the source. For all other imports, it is always 1.
HRESULT TrevalonImportInterfaceServices::GetBRepAttributeStatus(ZORBaseUnknown* import, int* status) {
  if (!import || !status) return ArgumentError();
  *status = 0;
  const Linked how = HowLinked(import);
  if (how == Linked::Unknown) return E_FAIL;
  if (how == Linked::ByItself) return Link::GetBRepAttributeStatusMML(import, *status);
  bool all = true;
  const HRESULT code = ForEachLinkIn(import, [&](OldLink& link) {
    int linkStatus = 0;
    const HRESULT asked = link.GetBRepAttributeStatus(&linkStatus);
    all = all && linkStatus;
    return asked;
  });
  if (Succeeded(code) && all) *status = 1;
  return code;
}

HRESULT TrevalonImportInterfaceServices::SynchronizeBRepAttributes(ZORBaseUnknown* import) {
  if (!import) return S_OK;
  const Linked how = HowLinked(import);
  if (how == Linked::Unknown) return E_FAIL;
  if (how == Linked::ByItself) return Link::SynchronizeBRepAttributesMML(import);
  return ForEachLinkIn(import, [](OldLink& link) {
    link.SynchronizeBRepAttributes();
    return S_OK;
  });
}

// --- Features that an import has inside for the global specifications of its source

HRESULT TrevalonImportInterfaceServices::IsResultSynchronizedIGFF(ZORBaseUnknown* element,
                                                                  ZORBoolean& synchronized) {
  synchronized = FALSE;
  const ZORISpecObject_var source = SourceOf(element);
  ZORBoolean inStep = FALSE, unread = FALSE;
  if (!source || Failed(Link::IsSynchronizedMML(element, source, inStep, unread))) return E_FAIL;
  synchronized = inStep;
  return S_OK;
}

HRESULT TrevalonImportInterfaceServices::SynchronizeDataIGFF(ZORBaseUnknown* element, ZORBaseUnknown* source,
                                                             int force) {
  if (!element || !source) return ArgumentError();
  const ZORIFmInternalImportFuncFtr_var inside(element);
  const ZORISpecObject_var feature(source);
  return inside && feature ? inside->SynchronizeData(feature, force) : E_FAIL;
}

HRESULT TrevalonImportInterfaceServices::SynchronizeResultIGFF(ZORBaseUnknown* element, ZORBoolean force,
                                                               ZORError*& error) {
  if (!element) return E_FAIL;
  error = nullptr;
  if (Succeeded(FollowSourceOfFeature(element, force))) return S_OK;
  error = TakeFailureReason(element);
  return E_FAIL;
}
