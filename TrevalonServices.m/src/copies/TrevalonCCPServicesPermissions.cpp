// Whether elements may be copied or deleted with what the designer has selected.
#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "Features.h"
#include "IsUnder.h"
#include "PlaceInPart.h"
#include "TrevalonCCPServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORICCPable.h"
#include "ZORICFS.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIUDFFunctionalSpecification.h"
#include "ZORIUdfFeature.h"

namespace {

using Copies = TrevalonCCPServices;
using Specifications = TrevalonFunctionalSpecificationServices;

// Whether the element is selected, or something that holds it.
bool IsSelected(ZORISpecObject_var element, const Features& selection) {
  while (element && !selection.Locate(element)) element = FatherOf(element);
  return element;
}

bool HoldsSeveral(const Features& selection) {
  return std::ranges::any_of(selection,
                             [&](const ZORBaseUnknown_var& object) { return !(object == selection[1]); });
}

void ListPointing(ZORBaseUnknown* element, Features& pointing) {
  TrevalonBasicServices::GetPointingSpec(element, ZORIFunctionalSpecification::ClassId(), TRUE, pointing);
}

// Whether others than `besides` need the element. Links from other functional bodies don't count when they
// come from attributes that are meant for that.
bool IsNeeded(ZORBaseUnknown* element, const Features* besides) {
  constexpr unsigned int mode =
      ZORFmSpecLinkAnalyze_BySpecAnalyse | ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink;
  ZORBoolean free = FALSE;
  const HRESULT analysed =
      TrevalonBasicServices::NotPointedSpec(element, free, besides, ZORFmFuncElemType_Specification, mode);
  return Failed(analysed) || !free;
}

// A body has a global specification once. It is copied with others, with all that the body holds, or when
// nothing needs it.
bool GlobalMayBeCopied(ZORBaseUnknown* global, const Features& selection, Features* pointing) {
  if (HoldsSeveral(selection)) return true;
  if (selection.Size()) {
    ZORBoolean isRootSet = FALSE, isInside = FALSE;
    if (Failed(TrevalonFunctionalSetServices::IsARootFunctionalSet(selection[1], isRootSet)) ||
        Failed(TrevalonBasicServices::IsAggregatedBy(global, selection[1], isInside))) {
      return false;
    }
    if (isInside && (isRootSet || ZORIFunctionalBody_var(selection[1]))) return true;
  }
  if (!IsNeeded(global, nullptr)) return true;
  if (pointing) ListPointing(global, *pointing);
  return false;
}

// Specifications that need a face, an edge or a partial result of what this one makes.
Features ListUsersOfShape(ZORBaseUnknown* specification) {
  Features shapes, pointing, users;
  Copies::AppendFunctionalSubResults(specification, shapes);
  TrevalonBasicServices::GetAllComponents(specification, ZORISpecObject::ClassId(), shapes, TRUE, FALSE);
  for (const ZORBaseUnknown_var& shape : shapes)
    TrevalonBasicServices::GetPointingSpec(shape, ZORISpecObject::ClassId(), FALSE, pointing);
  for (const ZORISpecObject_var each : pointing) {
    ZORIFunctionalSpecification_var user(each);
    if (!user) user = AncestorOf<ZORIFunctionalSpecification>(each);
    if (user && !IsOrLiesIn(user, specification) &&
        !Says(&Copies::IsClipboardSourceOrUDFTemplateSource, user))
      Copies::AddThisInBoundary(user, users);
  }
  return users;
}

bool GoesWithBody(ZORBaseUnknown* element, const Features& selection) {
  const ZORIFunctionalBody_var body = BodyOf(element);
  return IsSelected(body, selection) || IsSelected(RootSetOf(body), selection);
}

// A global specification is deleted with its body, or with all that needs it. Other global ones among these
// must be able to go, too.
bool GlobalMayBeDeleted(ZORBaseUnknown* global, const Features& selection) {
  if (GoesWithBody(global, selection)) return true;
  const auto isSelected = [&](const ZORBaseUnknown_var& user) { return IsSelected(user, selection); };
  Features asked;
  asked.Append(global);
  for (int position = 1; position <= asked.Size(); ++position) {
    const ZORBaseUnknown_var needed = asked[position];
    Features users = ListUsersOfShape(needed);
    if (!std::ranges::all_of(users, isSelected)) return false;
    ListPointing(needed, users);
    Features going;
    for (const ZORBaseUnknown_var& user : users) {
      if (isSelected(user)) going.Append(user);
    }
    if (going.Size() < users.Size() && IsNeeded(needed, &going)) return false;
    for (const ZORBaseUnknown_var& user : going) {
      if (Specifications::IsAGlobalFuncSpec(user) && !GoesWithBody(user, selection))
        Copies::AddThisInBoundary(user, asked);
    }
  }
  return true;
}

using Permission = HRESULT (ZORICCPable::*)(const Features&, int&, ZORUnicodeString&);

bool Allows(const ZORICCPable_var& feature, Permission permission, const Features& selection,
            ZORUnicodeString& reason) {
  int answer = 1;
  if (feature) (feature->*permission)(selection, answer, reason);
  return answer;
}

// Asks also the results that lie in what is selected, for they may show what others make.
HRESULT AskAll(const Features& selection, Permission permission, ZORUnicodeString& reason) {
  Features asked = selection;
  for (const ZORBaseUnknown_var& feature : selection)
    TrevalonBasicServices::GetAllComponents(feature, ZORI3DGeometricalElement::ClassId(), asked, TRUE, FALSE);
  const auto allows = [&](ZORBaseUnknown* feature) { return Allows(feature, permission, selection, reason); };
  return std::ranges::all_of(asked, allows) ? S_OK : S_FALSE;
}

// Whether the feature lies in an instance of a template that isn't selected itself: that goes only as a
// whole.
bool LeavesItsInstance(const ZORBaseUnknown_var& feature, const Features& selection) {
  if (!AnswersAny<ZORIFunctionalSet, ZORIFunctionalSpecification>(feature)) return false;
  const auto instance = AncestorOf<ZORIUdfFeature>(feature);
  return instance && !IsSelected(instance, selection);
}

template <class Rule>
bool MayGo(ZORBaseUnknown* element, const Features& selection, const Rule& ruleForGlobals) {
  if (!Says(&Copies::IsVisibleOrAuthorizedHiddenElement, element, &selection)) return false;
  ZORBoolean isTessaplex = FALSE;
  if (Failed(Copies::IsTessaplex(element, isTessaplex))) return false;
  return isTessaplex || !Specifications::IsAGlobalFuncSpec(element) || ruleForGlobals();
}

}  // namespace

HRESULT TrevalonCCPServices::CanBeCopiedOrDeleted(ZORBaseUnknown* element, const Features& selection,
                                                  FMCCP_Format format, ZORBoolean& allowed,
                                                  Features* pointing) {
  allowed = FALSE;
  if (!element) return ArgumentError();
  const auto rule = [&] { return GlobalMayBeCopied(element, selection, pointing); };
  allowed = format != FMCCP_Format_AsSpec || MayGo(element, selection, rule) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::CanBeDeleted(ZORBaseUnknown* element, const Features& selection,
                                          FMCCP_Format format, ZORBoolean& allowed) {
  allowed = FALSE;
  if (!element) return ArgumentError();
  const auto rule = [&] { return GlobalMayBeDeleted(element, selection); };
  allowed = format != FMCCP_Format_AsSpec || MayGo(element, selection, rule) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::IsVisibleOrAuthorizedHiddenElement(ZORBaseUnknown* element, ZORBoolean& answer,
                                                                const Features* selection) {
  answer = FALSE;
  if (!element) return ArgumentError();
  ZORBoolean parametersShown = FALSE;
  answer = TrevalonBasicServices::IsVisibleFeature(element, parametersShown);
  if (answer) return S_OK;
  ZORBaseUnknown_var shown;
  TrevalonBasicServices::GetVisibleFeature(element, &shown.Receive());
  if (!shown) return S_OK;
  if (selection) {
    answer = IsSelected(shown, *selection) ? TRUE : FALSE;
    return S_OK;
  }
  if (Failed(IsClipboardSource(shown, answer))) return E_FAIL;
  if (!ZORIUDFFunctionalSpecification_var(shown)) answer = TRUE;
  return S_OK;
}

HRESULT TrevalonCCPServices::ValidSelectionForFuncSubResultCCP(ZORBaseUnknown* subResult,
                                                               const Features& selection, ZORBoolean& valid) {
  valid = FALSE;
  if (!subResult) return ArgumentError();
  const ZORIFunctionalSubResult_var result(subResult);
  ZORBaseUnknown_var owner;
  if (result) result->GetSubResultOwner(&owner.Receive());
  if (ZORICFS_var(owner)) {
    const ZORIFunctionalBody_var body = BodyOf(result);
    if (!body) return E_FAIL;
    ZORISpecObject_var ownResult;  // who copies it copies its body, too
    TrevalonFunctionalResultServices::GetFunctionalResult(body, &ownResult.Receive(), "");
    for (const ZORISpecObject_var& whole : {ZORISpecObject_var(body), RootSetOf(body), ownResult}) {
      if (IsSelected(whole, selection)) valid = TRUE;
    }
    return S_OK;
  }
  if (!ZORIFunctionalSpecificationDescription_var(owner)) return E_FAIL;
  valid = IsSelected(owner, selection) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::ValidSelectionForDelete(const Features& selection, ZORUnicodeString& reason) {
  for (const ZORBaseUnknown_var& feature : selection) {
    if (!LeavesItsInstance(feature, selection)) continue;
    reason = TrevalonErrorObjServices::NewMsg_0049_CanBeDeleted(__FILE__, __LINE__, feature, "");
    return S_FALSE;
  }
  return AskAll(selection, &ZORICCPable::CanBeDeleted, reason);
}

// Adds the sub results of what is selected, but not those of imports: they come back by themselves, and can't
// be copied.
HRESULT TrevalonCCPServices::CompleteSelectionForCut(Features& selection, ZORUnicodeString& reason) {
  const Features selected = selection;
  Features shown;
  for (const ZORBaseUnknown_var& feature : selected) AppendFunctionalSubResults(feature, shown);
  for (const ZORBaseUnknown_var& each : shown) {
    ZORUnicodeString ignored;
    if (Allows(each, &ZORICCPable::CanBeCopied, selected, ignored)) AddThisInBoundary(each, selection);
  }
  const HRESULT copied = AskAll(selection, &ZORICCPable::CanBeCopied, reason);
  return copied == S_OK ? ValidSelectionForDelete(selection, reason) : copied;
}
