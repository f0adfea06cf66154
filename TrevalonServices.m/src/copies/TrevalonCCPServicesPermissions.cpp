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

void ListPointingSpecifications(ZORBaseUnknown* element, Features& pointing) {
  TrevalonBasicServices::GetPointingSpec(element, ZORIFunctionalSpecification::ClassId(), TRUE, pointing);
}

// Whether specifications other than `besides` point at the element. A reference from another functional body
// doesn't count when it is the only one in an attribute that may lead to other bodies.
bool IsNeeded(ZORBaseUnknown* element, const Features* besides) {
  constexpr unsigned int mode =
      ZORFmSpecLinkAnalyze_BySpecAnalyse | ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink;
  ZORBoolean free = FALSE;
  const HRESULT analysed =
      TrevalonBasicServices::NotPointedSpec(element, free, besides, ZORFmFuncElemType_Specification, mode);
  return Failed(analysed) || !free;
}

// Whether a global specification may be copied. It may when several elements are selected, when its whole
// body is selected, or when no other specification points at it. Otherwise `pointing` gets those that do.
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
  if (pointing) ListPointingSpecifications(global, *pointing);
  return false;
}

// Lists the specifications that use something inside the given one, such as a face of its result, or one of
// its sub results. Users in the clipboard or in templates are left out.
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

// Whether a global specification may be deleted. It may if its body is deleted as well, or all specifications
// that need it. Those among them that are global must be deletable, too.
bool GlobalMayBeDeleted(ZORBaseUnknown* global, const Features& selection) {
  if (GoesWithBody(global, selection)) return true;
  const auto isSelected = [&](const ZORBaseUnknown_var& user) { return IsSelected(user, selection); };
  Features toCheck;
  toCheck.Append(global);
  for (int position = 1; position <= toCheck.Size(); ++position) {
    const ZORBaseUnknown_var neededFeature = toCheck[position];
    Features users = ListUsersOfShape(neededFeature);
    if (!std::ranges::all_of(users, isSelected)) return false;
    ListPointingSpecifications(neededFeature, users);
    Features deletedUsers;
    for (const ZORBaseUnknown_var& user : users) {
      if (isSelected(user)) deletedUsers.Append(user);
    }
    if (deletedUsers.Size() < users.Size() && IsNeeded(neededFeature, &deletedUsers)) return false;
    for (const ZORBaseUnknown_var& user : deletedUsers) {
      if (Specifications::IsAGlobalFuncSpec(user) && !GoesWithBody(user, selection))
        Copies::AddThisInBoundary(user, toCheck);
    }
  }
  return true;
}

using Permission = HRESULT (ZORICCPable::*)(const Features&, int&, ZORUnicodeString&);

// Asks the feature for its permission. A feature that doesn't know the question allows everything.
bool Allows(const ZORICCPable_var& feature, Permission permission, const Features& selection,
            ZORUnicodeString& reason) {
  int answer = 1;
  if (feature) (feature->*permission)(selection, answer, reason);
  return answer;
}

// Asks the selected features for their permission, and also the results that lie in them: these may be made
// by a functional body or specification elsewhere.
HRESULT AskAllForPermission(const Features& selection, Permission permission, ZORUnicodeString& reason) {
  Features toAsk = selection;
  for (const ZORBaseUnknown_var& feature : selection)
    TrevalonBasicServices::GetAllComponents(feature, ZORI3DGeometricalElement::ClassId(), toAsk, TRUE, FALSE);
  const auto allows = [&](ZORBaseUnknown* feature) { return Allows(feature, permission, selection, reason); };
  return std::ranges::all_of(toAsk, allows) ? S_OK : S_FALSE;
}

// Whether the feature is a specification or set in a template or instance that isn't selected. The designer
// can delete such a feature only together with its template or instance.
bool LeavesItsInstance(const ZORBaseUnknown_var& feature, const Features& selection) {
  if (!AnswersAny<ZORIFunctionalSet, ZORIFunctionalSpecification>(feature)) return false;
  const auto instance = AncestorOf<ZORIUdfFeature>(feature);
  return instance && !IsSelected(instance, selection);
}

// Whether the element may be copied or deleted. The designer must see it or its parameters, or have selected
// what is shown in its place. A global specification must also pass its rule, except while the content of a
// template is being copied in without a feature around it.
template <class Rule>
bool MayBeCopiedOrDeleted(ZORBaseUnknown* element, const Features& selection, const Rule& ruleForGlobals) {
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
  allowed = format != FMCCP_Format_AsSpec || MayBeCopiedOrDeleted(element, selection, rule) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::CanBeDeleted(ZORBaseUnknown* element, const Features& selection,
                                          FMCCP_Format format, ZORBoolean& allowed) {
  allowed = FALSE;
  if (!element) return ArgumentError();
  const auto rule = [&] { return GlobalMayBeDeleted(element, selection); };
  allowed = format != FMCCP_Format_AsSpec || MayBeCopiedOrDeleted(element, selection, rule) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::IsVisibleOrAuthorizedHiddenElement(ZORBaseUnknown* element, ZORBoolean& answer,
                                                                const Features* selection) {
  answer = FALSE;
  if (!element) return ArgumentError();
  ZORBoolean parametersShown = FALSE;
  answer = TrevalonBasicServices::IsVisibleFeature(element, parametersShown);
  if (answer) return S_OK;
  ZORBaseUnknown_var shownFeature;
  TrevalonBasicServices::GetVisibleFeature(element, &shownFeature.Receive());
  if (!shownFeature) return S_OK;
  if (selection) {
    answer = IsSelected(shownFeature, *selection) ? TRUE : FALSE;
    return S_OK;
  }
  // Without a selection, a hidden element is refused when a functional template or an instance of one is
  // shown in its place, except in the clipboard.
  if (Failed(IsClipboardSource(shownFeature, answer))) return E_FAIL;
  if (!ZORIUDFFunctionalSpecification_var(shownFeature)) answer = TRUE;
  return S_OK;
}

// Whether the sub result may be copied: only together with the specification or body that makes it.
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
    // Whoever selects the root set or the result of a body means the whole body.
    ZORISpecObject_var ownResult;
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
  return AskAllForPermission(selection, &ZORICCPable::CanBeDeleted, reason);
}

// Adds the sub results that can be copied with the selected elements. Sub results that an import has brought
// to the combining shape are left out, as the pasted import makes them again; they are only added when the
// whole body is selected. Then asks whether all that is selected may be copied and deleted.
HRESULT TrevalonCCPServices::CompleteSelectionForCut(Features& selection, ZORUnicodeString& reason) {
  const Features selected = selection;
  Features subResults;
  for (const ZORBaseUnknown_var& feature : selected) AppendFunctionalSubResults(feature, subResults);
  for (const ZORBaseUnknown_var& subResult : subResults) {
    ZORUnicodeString ignored;
    if (Allows(subResult, &ZORICCPable::CanBeCopied, selected, ignored))
      AddThisInBoundary(subResult, selection);
  }
  const HRESULT copied = AskAllForPermission(selection, &ZORICCPable::CanBeCopied, reason);
  return copied == S_OK ? ValidSelectionForDelete(selection, reason) : copied;
}
