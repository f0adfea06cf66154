/*
 * Keeps lists of bodies as external references in attributes of a feature, and reads, replaces and
 * clears them. Attributes are found by name through KeyNamed, and a list whose attribute is absent
 * or has no value reads as empty. Writing clears the old value first, adds the attribute if the
 * feature lacks it, then hands over the bodies one by one. HasBodiesOnError takes a shorter way
 * and looks straight into the slots of the ZORFeature.
 */
#include "BodiesOnError.h"

#include "KeyNamed.h"
#include "ZORBody.h"
#include "ZORFeature.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"
#include "ZORMfTopoServices.h"
#include "ZORTopOpInError.h"
#include "ZORVGXDiagnosis.h"

namespace {

// An attribute that is absent or has no value is left alone, so callers can clear lists that were
// never set.
void UnsetAttributeNamed(const ZORISpecAttrAccess_var& access, const ZORUnicodeString& name) {
  const ZORISpecAttrKey_var key = KeyNamed(access, name);
  if (key && access->IsValued(key)) access->UnsetValue(key);
}

void AppendBodies(const ZORListPtrZORBody& bodies, ZORListValZORBaseUnknown_var& list) {
  for (ZORBody* const body : bodies) list.Append(body);
}

}  // namespace

ZORUnicodeString ColorsOfBodiesOnError(const ZORUnicodeString& list) { return list + "_Color"; }

bool HasBodiesOnError(const ZORBaseUnknown* feature) {
  // The names are interned once, at the first call. The three entries are written out by hand, so
  // a list added to BodiesOnErrorLists must be added here too.
  static const std::array lists{ZORInternAttributeName(BodiesOnErrorLists[0]),
                                ZORInternAttributeName(BodiesOnErrorLists[1]),
                                ZORInternAttributeName(BodiesOnErrorLists[2])};
  const ZORFeature* const holder = ZORFeature::Behind(feature);
  return holder && std::ranges::any_of(lists, [&](ZORAttributeName list) {
           const ZORFeature::Slot slot = holder->FindSlot(list);
           // Having the slot isn't enough: an attribute without a value holds monostate, and
           // counts as no bodies.
           return slot != ZORFeature::NoSlot &&
                  !std::holds_alternative<std::monostate>(holder->GetOwnValue(slot));
         });
}

ZORListValZORBaseUnknown_var GetBodiesOnError(ZORBaseUnknown* feature, const ZORUnicodeString& list) {
  ZORListValZORBaseUnknown_var bodies;
  const ZORISpecAttrAccess_var access(feature);
  const ZORISpecAttrKey_var key = KeyNamed(access, list);
  if (!key || !access->IsValued(key)) return bodies;
  const int size = access->GetListSize(key);
  // Positions count from 1: a list of size 3 is read at 1, 2 and 3.
  for (int position = 1; position <= size; ++position) {
    ZORBaseUnknown_var body;
    access->GetExternalObject(key, position, 2, body.Receive());  // 2: opens no other document
    // References that yield no object are skipped, so the result can be shorter than the stored
    // list, and its positions can differ.
    if (body) bodies.Append(body);
  }
  return bodies;
}

ZORListValZORBaseUnknown_var CopyBodiesOnError(ZORBaseUnknown* feature, const ZORUnicodeString& list) {
  ZORListValZORBaseUnknown_var copies;
  for (const ZORBody_var body : GetBodiesOnError(feature, list)) {
    ZORBody_var copy;
    // A body that can't be copied is left out without an error, so callers can't count on as many
    // copies as bodies.
    if (Succeeded(ZORMfTopoServices::CopyBody(body, copy))) copies.Append(copy);
  }
  return copies;
}

HRESULT SetBodiesOnError(ZORBaseUnknown* feature, const ZORUnicodeString& list,
                         const ZORListValZORBaseUnknown_var& bodies) {
  const ZORISpecObject_var holder(feature);
  const ZORISpecAttrAccess_var access(feature);
  if (!holder || !access) return E_FAIL;
  // Clearing comes before the test for an empty list, so passing no bodies empties the attribute
  // without adding one.
  UnsetAttributeNamed(access, list);
  if (!bodies.Size()) return S_OK;
  ZORISpecAttribute_var attribute;
  // The attribute is added only if the feature doesn't have it yet; a cleared one is used again.
  if (!KeyNamed(access, list) &&
      Failed(holder->AddAttribute(list, tk_list, tk_external, sp_NEUTRAL, attribute.Receive()))) {
    return E_FAIL;
  }
  const ZORISpecAttrKey_var key = KeyNamed(access, list);
  for (const ZORBaseUnknown_var& body : bodies) {
    if (Failed(access->SetExternalObject(key, body))) return E_FAIL;
  }
  return S_OK;
}

void SetBodiesOnError(ZORBaseUnknown* feature, ZORTopOpInError& error) {
  ZORListPtrZORVGXDiagnosis diagnoses;
  error.GetDiagnosisList(diagnoses, 0);
  ZORListValZORBaseUnknown_var firstBodies, secondBodies;
  // The bodies of all diagnoses are gathered before anything is written, because each write
  // replaces the whole list. Two diagnoses with first locations {A} and {B, C} give a first list
  // of A, B, C.
  for (ZORVGXDiagnosis* const diagnosis : diagnoses) {
    ZORListPtrZORBody firstLocation, secondLocation;
    diagnosis->GetLocation(firstLocation, secondLocation);
    AppendBodies(firstLocation, firstBodies);
    AppendBodies(secondLocation, secondBodies);
  }
  SetBodiesOnError(feature, BodiesOnErrorLists[0], firstBodies);
  SetBodiesOnError(feature, BodiesOnErrorLists[1], secondBodies);
}

void UnsetBodiesOnError(ZORBaseUnknown* feature) {
  const ZORISpecAttrAccess_var access(feature);
  for (const char* const list : BodiesOnErrorLists) {
    UnsetAttributeNamed(access, list);
    // Colours belong to the bodies of their list, so "listErrorGeom1_Color" is cleared together
    // with "listErrorGeom1".
    UnsetAttributeNamed(access, ColorsOfBodiesOnError(list));
  }
}
