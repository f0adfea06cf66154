#include "TrevalonCFEServices.h"

#include "Answers.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "KeyNamed.h"
#include "MadeFeature.h"
#include "Says.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonServices.h"
#include "ZORFmSearch.h"
#include "ZORIBooleanOperation.h"
#include "ZORIContainer.h"
#include "ZORIContribution.h"
#include "ZORIGenericBooleanOperationCFS.h"

using InternalCFEs = TrevalonCFEInternalServices;

namespace {

template <class List>
HRESULT AreAllCFEs(const List& elements, ZORBoolean& answer, ZORICFS* cfs, ZORBoolean checkMembership) {
  if (!elements.Size()) return S_FALSE;
  bool all = true;
  const HRESULT tested = ForEach(elements, [&](ZORBaseUnknown& element) {
    ZORBoolean isCFE = FALSE;
    const HRESULT result = TrevalonCFEServices::IsACFE(&element, isCFE, cfs, checkMembership);
    if (!isCFE) all = false;
    return result;
  });
  if (Succeeded(tested) && all) answer = TRUE;
  return tested;
}

bool IsCFEOfAnyKind(ZORBaseUnknown* cfe) { return Says(&InternalCFEs::IsACFE, cfe, ZORFmResultType_Any); }

ZORICFS_var GivenOrOwnCFS(ZORBaseUnknown* cfs, ZORBaseUnknown* element) {
  return cfs ? ZORICFS_var(cfs) : CombiningShapeOf(element);
}

}  // namespace

// --- Elements and their operands ---

HRESULT TrevalonCFEServices::IsACFE(ZORBaseUnknown* element, ZORBoolean& answer, ZORICFS* cfs,
                                    ZORBoolean checkMembership) {
  answer = FALSE;
  if (!element) return ArgumentError();
  if (!checkMembership) return InternalCFEs::IsACFE(element, answer, ZORFmResultType_Any);

  if (!IsCFEOfAnyKind(element)) return E_FAIL;
  const ZORICFS_var shape = GivenOrOwnCFS(cfs, element);
  ZORListValZORISpecObject_var members;
  if (!shape || Failed(TrevalonCFSServices::GetCFSTools(shape, members, ZORFmSearch_Std)) ||
      !members.Size()) {
    return E_FAIL;
  }
  answer = members.Locate(element) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCFEServices::AreCFEs(const ZORListValZORBaseUnknown_var* elements, ZORBoolean& answer,
                                     ZORICFS* cfs, ZORBoolean checkMembership) {
  answer = FALSE;
  return elements ? AreAllCFEs(*elements, answer, cfs, checkMembership) : ArgumentError();
}

HRESULT TrevalonCFEServices::AreCFEs(const ZORListValZORISpecObject_var* elements, ZORBoolean& answer,
                                     ZORICFS* cfs, ZORBoolean checkMembership) {
  answer = FALSE;
  return elements ? AreAllCFEs(*elements, answer, cfs, checkMembership) : ArgumentError();
}

ZORUnicodeString TrevalonCFEServices::GetCFEOperandName(ZORBaseUnknown* cfe) {
  const ZORISpecObject_var feature(cfe);
  const ZORISpecAttrAccess_var access(cfe);
  if (!feature || !access || !IsCFEOfAnyKind(cfe)) return "";
  const ZORISpecAttrKey_var key = KeyNamed(access, "_OperandName");
  const ZORUnicodeString operand = key ? access->GetString(key) : "";
  // An element that doesn't store its operand is named after it.
  return operand.IsEmpty() ? feature->GetName() : operand;
}

HRESULT TrevalonCFEServices::SetCFEOperandName(ZORBaseUnknown* cfe, const ZORUnicodeString& operand) {
  if (!cfe) return ArgumentError();
  const ZORISpecAttrAccess_var access(cfe);
  const ZORISpecAttrKey_var key = KeyNamed(access, "_OperandName");
  if (!key || operand.IsEmpty() || !IsCFEOfAnyKind(cfe)) return E_FAIL;
  return access->SetString(key, operand);
}

HRESULT TrevalonCFEServices::GetListOfCFE(ZORBaseUnknown* owner, ZORListValZORBaseUnknown_var*& cfes,
                                          ZORListValZORUnicodeString* operands) {
  cfes = nullptr;
  if (!owner) return ArgumentError();
  const ZORISpecAttrAccess_var access(owner);
  const ZORISpecAttrKey_var key = KeyNamed(access, "_ListOfCFE");
  if (!key) return E_FAIL;
  access->GetListSpecObject(key, nullptr, cfes);
  if (!cfes) return S_FALSE;
  if (!operands) return S_OK;

  return ForEach(*cfes, [&](ZORBaseUnknown& cfe) {
    operands->Append(GetCFEOperandName(&cfe));
    return S_OK;
  });
}

HRESULT TrevalonCFEServices::GetCFEByName(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                          ZORISpecObject** cfe) {
  if (!owner || !cfe) return ArgumentError();
  *cfe = nullptr;
  OwnedList<ZORListValZORBaseUnknown_var> cfes;
  const HRESULT listed = GetListOfCFE(owner, cfes.Receive());
  if (listed != S_OK) return listed;
  for (const ZORBaseUnknown_var& candidate : cfes) {
    if (!candidate || !(GetCFEOperandName(candidate) == operand)) continue;
    ZORISpecObject_var found(candidate);
    return HandOut(found, cfe);
  }
  return S_FALSE;
}

HRESULT TrevalonCFEServices::CreateOrRetrieveCFE(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                                 ZORISpecObject** cfe) {
  const HRESULT found = GetCFEByName(element, operand, cfe);
  if (found != S_FALSE) return found;
  // `element` has none for this operand. So its combining shape gives one, and makes it first if necessary.
  const ZORICFS_var shape = CombiningShapeOf(element);
  ZORListValZORUnicodeString wantedOperands;
  wantedOperands.Append(operand);
  return shape && Succeeded(shape->Init(&wantedOperands)) ? GetCFEByName(shape, operand, cfe) : S_FALSE;
}

HRESULT TrevalonCFEServices::GetListOfCFEOperandName(const ZORListValZORBaseUnknown_var* cfes,
                                                     ZORListValZORUnicodeString& operands) {
  if (!cfes) return ArgumentError();
  return ForEach(*cfes, [&](ZORBaseUnknown& cfe) {
    const ZORUnicodeString operand = GetCFEOperandName(&cfe);
    if (operand.IsEmpty()) return E_FAIL;
    operands.Append(operand);
    return S_OK;
  });
}

HRESULT TrevalonCFEServices::GetListOfCFEFromOperandName(const ZORListValZORUnicodeString& operands,
                                                         ZORListValZORISpecObject_var& cfes,
                                                         const ZORListValZORBaseUnknown_var* candidates) {
  if (!candidates) return ArgumentError();
  ZORListValZORUnicodeString candidateOperands;
  if (!operands.Size() || !candidates->Size() ||
      Failed(GetListOfCFEOperandName(candidates, candidateOperands))) {
    return E_FAIL;
  }
  bool all = true;
  for (const ZORUnicodeString& operand : operands) {
    const int position = operand.IsEmpty() ? 0 : candidateOperands.Locate(operand);
    if (position) cfes.Append((*candidates)[position]);
    if (!position) all = false;
  }
  return all ? S_OK : E_FAIL;
}

// --- New elements ---

HRESULT TrevalonCFEServices::InstanciateCFEAndHide(ZORISpecObject* owner, ZORISpecObject* startup,
                                                   ZORIContainer* container, const ZORUnicodeString& operand,
                                                   ZORISpecObject** cfe) {
  if (!cfe) return ArgumentError();
  *cfe = nullptr;
  ZORISpecObject_var made;
  const HRESULT code = InternalCFEs::InstanciateCFE(owner, startup, container, operand, &made.Receive());
  return Failed(code) ? code : NameAndHide(made, operand, cfe);
}

HRESULT TrevalonCFEServices::InstanciateCFEAndHide(ZORISpecObject* owner, ZORFmCFEType type,
                                                   const ZORUnicodeString& operand, ZORISpecObject** cfe) {
  if (!cfe) return ArgumentError();
  *cfe = nullptr;
  ZORISpecObject_var made;
  const HRESULT code = InternalCFEs::InstanciateCFE(owner, type, operand, &made.Receive());
  return Failed(code) ? code : NameAndHide(made, operand, cfe);
}

HRESULT TrevalonCFEServices::NameAndHide(const ZORISpecObject_var& cfe, const ZORUnicodeString& operand,
                                         ZORISpecObject** result) {
  MadeFeature made(cfe);
  if (Failed(SetCFEOperandName(cfe, operand)) || Failed(TrevalonServices::HideParms(cfe))) return E_FAIL;
  made.Keep();
  *result = ZORISpecObject_var(cfe).Detach();
  return S_OK;
}

HRESULT TrevalonCFEServices::InstanciateCFEAndHide(ZORBaseUnknown* owner, ZORBaseUnknown* cfs,
                                                   const ZORUnicodeString& operand, ZORISpecObject** cfe) {
  if (!owner || !cfe || operand.IsEmpty()) return ArgumentError();
  *cfe = nullptr;
  const ZORISpecObject_var feature(owner);
  const ZORICFS_var shape = GivenOrOwnCFS(cfs, owner);
  if (!feature || !shape) return E_FAIL;

  ZORFmCFEType type = ZORFmCFEType_None;
  ZORISpecObject_var startup;
  const HRESULT told = shape->GetCFEType(operand, type, &startup.Receive());
  if (told == E_NOTIMPL) {
    // The combining shape's own element for this operand serves as model. If it is missing, the combining
    // shape makes it first.
    ZORISpecObject_var model;
    if (Failed(CreateOrRetrieveCFE(shape, operand, &model.Receive())) || !model) return E_FAIL;
    if (Failed(model->GetStartUp(startup.Receive())) || !startup) return E_FAIL;
  } else if (Failed(told)) {
    return E_FAIL;
  }
  if (!startup) return InstanciateCFEAndHide(feature, type, operand, cfe);
  ZORIContainer_var container;
  feature->GetFeatContainer(container.Receive());
  return InstanciateCFEAndHide(feature, startup, container, operand, cfe);
}

HRESULT TrevalonCFEServices::IsAValidElemToAggregateInCFE(ZORBaseUnknown* element, ZORBaseUnknown*,
                                                          ZORBoolean& valid) {
  valid = FALSE;
  if (!element) return ArgumentError();
  if (!AnswersAny<ZORIContribution, ZORIGenericBooleanOperationCFS, ZORIBooleanOperation>(element)) {
    return E_FAIL;
  }
  valid = TRUE;
  return S_OK;
}
