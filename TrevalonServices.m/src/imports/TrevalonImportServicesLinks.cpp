// The link of an import: its kind and names, where it leads, and how it is switched off, frozen and broken.
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "ForEach.h"
#include "LinkInput.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUpdateServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonMMLServices.h"
#include "ZORIFmImportMngt.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

using Link = TrevalonMMLServices;

// Fails unless the element is an import with a link. With `linkedOutside`, the link must also leave the part,
// except for imports of the oldest generation.
HRESULT RequireImport(ZORBaseUnknown* import, ZORBoolean linkedOutside = FALSE) {
  ZORBoolean isImport = FALSE;
  const HRESULT asked = TrevalonImportServices::IsImport(import, linkedOutside, isImport);
  // Both tests are needed: an element that isn't an import can be a valid answer with a success
  // code, and only `isImport` tells it apart.
  return Succeeded(asked) && isImport ? S_OK : E_FAIL;
}

// A link whose state can't be read counts as active, so a failed query alone never reports a
// feature as switched off.
bool IsLinkInactive(ZORBaseUnknown* linked) {
  ZORBoolean active = TRUE;
  return Succeeded(Link::GetActivityStatusMML(linked, active)) && !active;
}

// Answers S_OK when the link stays inside the part, S_FALSE when it doesn't.
HRESULT RequireLinkInside(ZORBaseUnknown* import) {
  ZORBoolean inside = FALSE;
  // The code has to be tested before `inside` is used: after a failure, `inside` was compared with
  // a default mode, not with the mode of the link.
  if (Failed(TrevalonImportServices::IsInputLinkMode(import, ZORFmInputLinkMode_LocalInput, inside)))
    return E_FAIL;
  return inside ? S_OK : S_FALSE;
}

// Marks the import to look at its source again, then touches its contributions. If the marking
// fails, nothing is touched and that code goes back to the caller.
HRESULT FollowSourceAgain(ZORBaseUnknown* import) {
  const HRESULT marked = LookAtSourceAgain(import);
  return Failed(marked) ? marked : TrevalonImportUpdateServices::TouchAllContributions(import);
}

// Freezes or releases a link that stays inside the part. For a link that leaves it, nothing is
// changed and the answer is S_FALSE.
HRESULT SetLinkFrozen(ZORBaseUnknown* import, ZORBoolean freeze) {
  const HRESULT inside = RequireLinkInside(import);
  // The comparison with S_OK stops on S_FALSE as well as on errors. S_FALSE is a success code, so
  // a test with Failed would let links that leave the part through.
  if (inside != S_OK) return inside;
  // Only an import that is released goes out of date, as its source may have changed.
  if (freeze) return Link::SwapActivityStatus(import, FALSE, FALSE);
  const HRESULT released = Link::SwapActivityStatus(import, TRUE, TRUE);
  return Failed(released) ? released : TrevalonImportUpdateServices::TouchAllContributions(import);
}

}  // namespace

// --- Kind and names of the link

HRESULT TrevalonImportServices::GetInputLinkMode(ZORBaseUnknown* import, ZORFmInputLinkMode& mode) {
  mode = {};
  if (!import) return ArgumentError();
  ZORFmMMLLevel level{};
  return Link::GetInputLinkModeMML(import, mode, level);
}

// `answer` only counts when the returned code is a success. GetInputLinkMode resets its result
// before it does anything else, so a failed call still compares `mode` with the default value.
HRESULT TrevalonImportServices::IsInputLinkMode(ZORBaseUnknown* import, const ZORFmInputLinkMode& mode,
                                                ZORBoolean& answer) {
  ZORFmInputLinkMode found{};
  const HRESULT code = GetInputLinkMode(import, found);
  answer = found == mode;
  return code;
}

// Stricter than the getters of path and publication below: TRUE makes RequireImport also refuse an
// import whose link stays inside the part.
HRESULT TrevalonImportServices::GetAssociatedMask(ZORBaseUnknown* import, ZORUnicodeString& mask) {
  if (!import) return ArgumentError();
  return Failed(RequireImport(import, TRUE)) ? E_FAIL : Link::GetAssociatedMaskMML(import, mask);
}

HRESULT TrevalonImportServices::GetPathAndPublication(ZORBaseUnknown* import,
                                                      ZORListValZORUnicodeString& path,
                                                      ZORUnicodeString& publication) {
  // The results are emptied before the checks, so a caller that reuses its variables doesn't keep
  // the path of another import after a refusal.
  path.RemoveAll();
  publication = "";
  if (!import) return ArgumentError();
  return Failed(RequireImport(import)) ? E_FAIL : Link::GetPathAndPublicationMML(import, path, publication);
}

HRESULT TrevalonImportServices::GetPublicationName(ZORBaseUnknown* import,
                                                   const ZORFmPublicationNameMode& mode,
                                                   ZORUnicodeString& name) {
  name = "";
  if (!import) return ArgumentError();
  return Failed(RequireImport(import)) ? E_FAIL : Link::GetPublicationNameMML(import, mode, name);
}

HRESULT TrevalonImportServices::IsAssociatedWithPublication(ZORBaseUnknown* import, ZORBoolean& answer) {
  answer = FALSE;
  if (!import) return ArgumentError();
  ZORBoolean isImport = FALSE;
  // Unlike in the getters above, an element that is no import isn't an error here: the answer is
  // FALSE with S_OK. Only a failed query gives E_FAIL.
  if (Failed(IsImport(import, FALSE, isImport))) return E_FAIL;
  return isImport ? Link::IsAssociatedWithPublication(import, answer) : S_OK;
}

// --- Where the link leads

HRESULT TrevalonImportServices::GetLinkedFuncElem(ZORBaseUnknown* import, ZORBaseUnknown** source,
                                                  ZORFmImportType& type, ZORBoolean& unresolved,
                                                  ZORBaseUnknown** product) {
  // Finds the source of the link. A link whose source isn't found still gives S_OK, with
  // `unresolved` TRUE, a null source and an unknown type, so callers must look at `unresolved` and
  // not only at the code.
  unresolved = FALSE;
  type = ZORFmImportType_Unknown;
  if (!import || !source) return ArgumentError();
  *source = nullptr;
  if (product) *product = nullptr;
  const ZORIMechanicalImportInternal_var link(import);
  if (!link) return E_FAIL;
  // Set only once the link is known to exist. An E_FAIL with `unresolved` FALSE thus means that
  // there is no link to follow, and one with TRUE that the stored type couldn't be read.
  unresolved = TRUE;
  ZORFmImportType stored{};
  if (Failed(GetImportType(import, stored))) return E_FAIL;

  // The stored type is handed out only together with a source. Detach leaves the reference to the
  // caller, who has to release it.
  if (ZORBaseUnknown_var selected(link->GetSelectedFeatureInSourceProduct()); selected) {
    unresolved = FALSE;
    type = stored;
    *source = selected.Detach();
  }
  // The product is optional, and is given even when no source was found in it.
  if (product) *product = ZORBaseUnknown_var(link->GetSourceProduct()).Detach();
  return S_OK;
}

// Lists the features that use `feature` through the link of an import. It starts from everything
// that points to the feature and keeps a user only if the attribute pointing there is a link
// input.
HRESULT TrevalonImportServices::RetreiveImportChildren(ZORBaseUnknown* feature,
                                                       ZORListValZORBaseUnknown_var& children) {
  if (!feature) return ArgumentError();
  ZORListValZORBaseUnknown_var users;
  ZORListValZORISpecAttrKey_var keys;
  if (Failed(
          TrevalonBasicServices::GetPointingSpec(feature, ZORISpecObject::ClassId(), FALSE, users, &keys)) ||
      users.Size() != keys.Size()) {
    return E_FAIL;
  }
  FeatureSet listed(&children);
  bool all = true;
  for (int position = 1; position <= users.Size(); ++position) {
    const ZORBaseUnknown_var& user = users[position];
    const ZORISpecAttrKey_var& key = keys[position];
    if (!user || !key) {
      // An incomplete pair doesn't end the search: the other users are still listed, and E_FAIL at
      // the end tells that the list may lack some.
      all = false;
      continue;
    }
    ZORBaseUnknown_var import;
    Link::GetImportAssociatedToMMLInput(user, &import.Receive());
    // With mode 0, it doesn't matter where the source lies.
    ZORBoolean isLink = FALSE;
    if (ZORIFmImportMngt_var(import)) Link::IsMMLInputLinkAttribute(user, key, isLink, ZORFmInputLinkMode{});
    // A user can come up several times, once for each of its attributes that points to the
    // feature. The set lets it into `children` only once.
    if (isLink && listed.Add(user)) children.Append(user);
  }
  return all ? S_OK : E_FAIL;
}

// --- Links switched on and off, frozen and broken

HRESULT TrevalonImportServices::ActivateStatus(ZORBaseUnknown* import, int& status) {
  // `status` is 0 for an import that is on and 1 for one that is off.
  status = 0;
  short level = 0;
  if (!import || Failed(GetSoftVersion(import, level))) return E_FAIL;
  if (level) {
    ZORBoolean active = TRUE;
    if (Failed(Link::GetActivityStatus(import, active))) return E_FAIL;
    status = active ? 0 : 1;
    return S_OK;
  }
  // An import of the oldest generation is off as soon as one of its links is.
  ZORListValZORBaseUnknown_var features;
  const HRESULT listed = GetAllInternalImportFeatures(import, features);
  const HRESULT asked = ForEach(features, [&](ZORBaseUnknown& feature) {
    // One inactive link is enough, and later active ones don't reset it: with links on, off, on,
    // the status is 1.
    if (IsLinkInactive(&feature)) status = 1;
    return S_OK;
  });
  return Failed(listed) ? E_FAIL : asked;
}

HRESULT TrevalonImportServices::SwapActivity(ZORBaseUnknown* import, ZORBoolean activate) {
  if (!import) return ArgumentError();
  short level = 0;
  if (Failed(GetSoftVersion(import, level))) return E_FAIL;
  if (level) {
    // S_FALSE: the link was in this state already.
    const HRESULT switched = Link::SwapActivityMML(import, activate);
    // Only a link that really changes from off to on makes the import follow its source again.
    // Switching on a link that was on already gives S_FALSE and touches no contributions.
    if (Failed(switched) || (activate && switched == S_OK && Failed(FollowSourceAgain(import))))
      return E_FAIL;
  } else {
    // In an import of the oldest generation, the links belong to the features inside, so each of
    // them is switched, and FollowSourceAgain isn't called.
    ZORListValZORBaseUnknown_var features;
    if (Failed(GetAllInternalImportFeatures(import, features)) ||
        Failed(ForEach(features,
                       [&](ZORBaseUnknown& feature) { return Link::SwapActivityMML(&feature, activate); }))) {
      return E_FAIL;
    }
    TrevalonBaseUIServices::RedrawNode(import);
  }
  // Switching off ends here and leaves the import's geometric activity as it is.
  if (!activate) return S_OK;

  // An import that follows its source again must also take part in the solid.
  ZORBoolean active = FALSE;
  if (Failed(TrevalonActivityServices::IsActive(import, active, ZORMbiActivity_Geometric))) return E_FAIL;
  if (active) return S_OK;
  const ZORISpecAttrAccess_var access(import);
  if (access) {
    TrevalonActivityServices::SwapFmAttrActivity(
        access, TrevalonKeysServices::GetKey_FuncSpec_Activity(access), TRUE);
  }
  TrevalonBaseUIServices::RedrawNode(import);
  return access ? S_OK : E_FAIL;
}

// For a link that leaves the part, the answer is S_FALSE with `frozen` FALSE, as only links inside
// the part can be frozen here. A frozen link is one that is inactive.
HRESULT TrevalonImportServices::IsFrozenInternalImport(ZORBaseUnknown* import, ZORBoolean& frozen) {
  frozen = FALSE;
  if (!import) return ArgumentError();
  const HRESULT inside = RequireLinkInside(import);
  if (inside != S_OK) return inside;
  ZORBoolean active = TRUE;
  const HRESULT code = Link::GetActivityStatus(import, active);
  frozen = !active;
  return code;
}

HRESULT TrevalonImportServices::ManageFreezeInternalImportStatus(ZORBaseUnknown* import, ZORBoolean freeze) {
  if (!import) return ArgumentError();
  const HRESULT code = SetLinkFrozen(import, freeze);
  // The node is redrawn whatever the result, and the caller still gets the code of the freeze or
  // release.
  TrevalonBaseUIServices::RedrawNode(import);
  return code;
}

HRESULT TrevalonImportServices::BreakLinkIfNecessaryForRemove(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                                              int forCloseContext) {
  if (!father || !element) return ArgumentError();
  // Nothing is broken while a context is being closed, or for an element that is no import; both
  // count as success.
  if (forCloseContext || !IsAFunctionalImport(element)) return S_OK;
  constexpr int isImport = 1;
  int status = 0;
  if (Failed(TrevalonImportInterfaceServices::BreakLinkStatus(element, status))) return E_FAIL;
  // S_FALSE tells the caller that the element is an import but its status didn't call for breaking
  // the link, so the link is still there.
  return status == isImport ? TrevalonImportInterfaceServices::BreakLink(element) : S_FALSE;
}
