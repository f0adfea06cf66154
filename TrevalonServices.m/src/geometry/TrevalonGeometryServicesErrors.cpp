// Handles bodies on error, which show the designer where an operation failed, and the diagnoses of
// topological operators.
#include "ArgumentError.h"
#include "Attribute.h"
#include "Flags.h"
#include "IsBeingEdited.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORBody.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"
#include "ZORIMbiDebugServices.h"
#include "ZORIMbiGeometryServices.h"
#include "ZORIQORWarningDiagnosisMng.h"
#include "ZORMbiBuildBehavior.h"
#include "ZORMbiColor.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORMbiInternalError.h"
#include "ZORMfTopoServices.h"
#include "ZORPGMCreateTopCreateDomains.h"
#include "ZORTopOpInError.h"
#include "ZORTopOpIntError.h"
#include "ZORTopOperator.h"
#include "ZORVGXDiagnosis.h"

namespace {

using Attributes = TrevalonAttributesServices;
using Geometry = TrevalonGeometryServices;

// The attributes that hold bodies on error. The first two hold the bodies that the error locates, the third
// one holds the inputs of the operation.
constexpr const char* InputBodies = "listErrorGeom3";
// The order matters: CreateBodyOnError takes entries 0 and 1 for the first and second list of
// GetBodyOnError, while DeleteBodyOnError goes through the whole array. A list that is left out
// here would stay on the feature after a deletion.
constexpr const char* ListsOfBodies[] = {"listErrorGeom1", "listErrorGeom2", InputBodies};

// Both SetColors and DeleteList get the name from here, so that the deletion finds what was
// stored: "listErrorGeom3" gives "listErrorGeom3_Color".
ZORUnicodeString ColorAttributeOf(const ZORUnicodeString& list) { return list + "_Color"; }

// Calls the operation of the host's geometry services.
template <class... Parameters, class... Arguments>
HRESULT AskHost(HRESULT (ZORIMbiGeometryServices::*operation)(Parameters...), Arguments&&... arguments) {
  ZORIMbiGeometryServices_var services;
  // The creation may fail or leave the pointer empty; either way the caller gets E_FAIL and the
  // operation isn't called.
  if (Failed(ZORCreateZORIMbiGeometryServices(services.Receive())) || !services) return E_FAIL;
  return (*services.*operation)(std::forward<Arguments>(arguments)...);
}

// --- New bodies on error ---

// Returns the body without the faces that are shown as faulty. When none of its faces is faulty, all of it is
// copied.
ZORBody_var WithoutFaulty(const ZORBody_var& body, const ZORListValZORBaseUnknown_var& faulty) {
  // Cells of dimension 2 are faces, which is why they can be turned into ZORFace_var below.
  ZORListPtrZORCell cells;
  body->GetCells(2, cells);
  ZORListPtrZORCell faultyCells;
  for (const ZORBaseUnknown_var& faultyBody : faulty) ZORBody_var(faultyBody)->GetCells(2, faultyCells);
  ZORListPtrZORFace soundFaces;
  for (ZORCell* const cell : cells) {
    // A face counts as faulty when the same cell also belongs to a faulty body. A face that merely
    // has the same shape is kept.
    if (!faultyCells.Locate(cell)) soundFaces.Append(ZORFace_var(cell));
  }
  ZORBody_var remainder;
  // Equal sizes mean that no face was left out. With 6 faces of which 2 are faulty, 4 differs from
  // 6 and a new body is made; a body without faces has 0 and 0 and is copied too.
  if (soundFaces.Size() == cells.Size()) {
    ZORMfTopoServices::CopyBody(body, remainder);
    return remainder;
  }
  remainder = body->GetFactory()->CreateBody(1, "Unknown", 0, 0);
  try {
    // The handle owns the operator, so it is let go on the normal return as well as when Run
    // throws.
    const auto maker = ZORHandle<ZORTopOperator>::Adopt(
        ZORPGMCreateTopCreateDomains(remainder, soundFaces, ZORRawCollint(), {}));
    maker->Run();
    return maker->GetResult();
  } catch (ZORError* error) {
    // The modeler can't make a body of the sound faces, so the whole body is copied.
    error->Flush();
    ZORMfTopoServices::CopyBody(body, remainder);
    return remainder;
  }
}

// Appends the bodies of the inputs. A feature gives what WithoutFaulty leaves of its result; a body is taken
// as it is.
HRESULT AppendInputs(const ZORListValZORBaseUnknown_var& inputs, const ZORListValZORBaseUnknown_var& faulty,
                     ZORListValZORBaseUnknown_var& bodies) {
  // An input of an unknown kind doesn't end the loop: the others are still appended, and the
  // failure is told at the end. CreateBodyOnError then gives up before it stores anything.
  bool all = true;
  for (const ZORBaseUnknown_var& input : inputs) {
    if (const ZORBody_var given(input); given) {
      bodies.Append(given);
    } else if (ZORISpecObject_var(input)) {
      ZORBody_var result;
      TrevalonGNServices::GetBody(input, result);
      // A feature without a body is passed over and doesn't count as a failure.
      if (result) bodies.Append(WithoutFaulty(result, faulty));
    } else {
      all = false;
    }
  }
  return all ? S_OK : E_FAIL;
}

// Stores the colours of the bodies that the attribute `list` holds. S_FALSE when colours are stored there
// already: these stay.
HRESULT SetColors(ZORBaseUnknown* feature, const ZORUnicodeString& list,
                  const ZORListPtrZORMbiColor& colours) {
  // The texts are gathered before the attribute is added, so a null colour ends in E_FAIL without
  // leaving an empty colour attribute behind.
  ZORListValZORUnicodeString texts;
  for (const ZORMbiColor* const colour : colours) {
    if (!colour) return E_FAIL;
    texts.Append(colour->GetText());
  }
  ZORISpecAttrKey_var key;
  if (Failed(Attributes::AddAttribute(feature, ColorAttributeOf(list), tk_list, tk_string, sp_NEUTRAL,
                                      &key.Receive()))) {
    return E_FAIL;
  }
  const ZORISpecAttrAccess_var access(feature);
  return access->IsValued(key) ? S_FALSE : access->SetListString(key, texts);
}

// Stores the bodies in an attribute of the feature. When the attribute has some already, it stays as it is.
HRESULT SetBodies(ZORBaseUnknown* feature, const ZORUnicodeString& list,
                  const ZORListValZORBaseUnknown_var& bodies,
                  const ZORListPtrZORMbiColor* colours = nullptr) {
  ZORISpecAttrKey_var key;
  if (Failed(Attributes::AddAttribute(feature, list, tk_list, tk_external, sp_NEUTRAL, &key.Receive()))) {
    return E_FAIL;
  }
  const HRESULT code = Attributes::SetListExternalObject(feature, key, bodies, TRUE);
  // Colours are stored only after the bodies, and then the outcome of SetColors is what the caller
  // gets. S_FALSE from there still passes as success in CreateBodyOnError.
  return Failed(code) || !colours ? code : SetColors(feature, list, *colours);
}

// --- Removed bodies on error ---

// Removes the attribute `list` with the bodies that it holds, and the attribute with their colours. A body
// that is the result of a feature stays.
HRESULT DeleteList(ZORBaseUnknown* feature, const char* list, ZORGeoFactory* factory) {
  // The colours are looked up on their own, so they are removed even when the list of bodies is
  // missing.
  if (const Attribute colours(feature, ColorAttributeOf(list)); colours) {
    Attributes::RemoveAttribute(feature, colours.key);
  }
  const Attribute attribute(feature, list);
  // A missing list is a success, which lets DeleteBodyOnError run on a feature that has no bodies
  // on error, or run again.
  if (!attribute) return S_OK;
  ZORListValZORBaseUnknown_var bodies;
  if (Failed(Attributes::GetListExternalObject(feature, attribute.key, FALSE, bodies))) return E_FAIL;
  for (const ZORBaseUnknown_var& body : bodies) {
    // On failure the attribute stays, as it is the way to reach the bodies; it is removed only
    // after the loop has gone through them.
    if (Failed(Geometry::RemoveBody(ZORBody_var(body), factory))) return E_FAIL;
  }
  return Attributes::RemoveAttribute(feature, attribute.key);
}

// --- Diagnoses ---

bool AreWarningsWanted(ZORBaseUnknown* feature, unsigned int behavior) {
  if (!HasFlags(behavior, ZORMbiBuildBehavior_WarningOnlyOnEditionFeature)) return true;
  return Says(&IsBeingEdited, feature);
}

// Takes the pointer by reference, so that the caller's own pointer is null once the error is
// flushed. What is needed from the error has to be read before.
void Discard(ZORTopOpInError*& error) {
  error->Flush();
  error = nullptr;
}

}  // namespace

HRESULT TrevalonGeometryServices::CreateBodyOnError(ZORBaseUnknown* feature, ZORError* error,
                                                    ZORListValZORBaseUnknown_var* bodies,
                                                    ZORListPtrZORMbiColor* colours, ZORBoolean force) {
  if (!feature) return ArgumentError();
  ZORListValZORBaseUnknown_var first, second, inputs;
  // S_FALSE isn't a failure here: for an error of a kind that isn't searched, the work goes on
  // with two empty lists.
  if (Failed(GetBodyOnError(error, first, second))) return E_FAIL;
  // The inputs are only stored when the caller or the host's settings ask for it, and not twice.
  const bool wantsInputs = bodies && (force || BodiesINOnErrorActivated());
  // The test comes before AppendInputs because that one makes new bodies. If the attribute had
  // some already, SetBodies would keep those and the new ones would be stored nowhere.
  if (wantsInputs && !Attribute(feature, InputBodies).IsValued()) {
    // Works on a copy, since `first` is stored by itself below and must not receive the bodies of
    // `second`.
    ZORListValZORBaseUnknown_var faulty = first;
    for (const ZORBaseUnknown_var& body : second) faulty.Append(body);
    if (Failed(AppendInputs(*bodies, faulty, inputs))) return E_FAIL;
  }
  // Stops at the first list that fails; the lists stored before it stay on the feature.
  const bool stored = Succeeded(SetBodies(feature, ListsOfBodies[0], first)) &&
                      Succeeded(SetBodies(feature, ListsOfBodies[1], second)) &&
                      Succeeded(SetBodies(feature, InputBodies, inputs, colours));
  return stored ? S_OK : E_FAIL;
}

// Appends to both lists without emptying them, so what the caller had in them stays.
HRESULT TrevalonGeometryServices::GetBodyOnError(ZORError* error, ZORListValZORBaseUnknown_var& first,
                                                 ZORListValZORBaseUnknown_var& second) {
  if (!error) return ArgumentError();
  auto* const failedOperator = dynamic_cast<ZORTopOpInError*>(error);
  if (!failedOperator) {
    // Errors of these kinds aren't searched for bodies.
    for (const char* const kind : {ZORTopOpIntError::ClassName(), ZORMbiErrUpdate::ClassName(),
                                   ZORMbiInternalError::ClassName(), ZORMbiInputError::ClassName()}) {
      // S_FALSE tells that there is nothing to locate, while a kind that isn't listed ends in
      // E_FAIL.
      if (error->IsAKindOf(kind)) return S_FALSE;
    }
    return E_FAIL;
  }
  ZORListPtrZORVGXDiagnosis diagnoses;
  failedOperator->GetDiagnosisList(diagnoses, 0);
  for (ZORVGXDiagnosis* const diagnosis : diagnoses) {
    ZORListPtrZORBody firstBodies, secondBodies;
    // The two lists are new for each diagnosis, so no body is carried over to the next one, and a
    // null diagnosis adds nothing.
    if (diagnosis) diagnosis->GetLocation(firstBodies, secondBodies);
    for (ZORBody* const body : firstBodies) first.Append(body);
    for (ZORBody* const body : secondBodies) second.Append(body);
  }
  return S_OK;
}

HRESULT TrevalonGeometryServices::DeleteBodyOnError(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const ZORGeoFactory_var factory = GetGeoFactory(feature);
  // Checked before the loop, because DeleteList needs the factory to remove bodies and nothing
  // should be removed without it.
  if (!factory) return E_FAIL;
  for (const char* const list : ListsOfBodies) {
    if (Failed(DeleteList(feature, list, factory))) return E_FAIL;
  }
  return S_OK;
}

HRESULT TrevalonGeometryServices::DuplicateBodyOnError(ZORBaseUnknown* source, ZORBaseUnknown* target) {
  if (!source || !target) return ArgumentError();
  using Copy = HRESULT (ZORIMbiGeometryServices::*)(ZORISpecObject*, ZORISpecObject*);
  // The host's method is overloaded, so the cast picks the version; AskHost couldn't deduce its
  // parameters from the bare name.
  return AskHost(Copy(&ZORIMbiGeometryServices::DuplicateBodyOnError), ZORISpecObject_var(source),
                 ZORISpecObject_var(target));
}

// Mind the order: the target comes first here, but last in the overload for a single source.
HRESULT TrevalonGeometryServices::DuplicateBodyOnError(ZORBaseUnknown* target,
                                                       const ZORListValZORISpecObject_var& sources) {
  if (!target) return ArgumentError();
  using Copy = HRESULT (ZORIMbiGeometryServices::*)(ZORISpecObject*, const ZORListValZORISpecObject_var&);
  return AskHost(Copy(&ZORIMbiGeometryServices::DuplicateBodyOnError), ZORISpecObject_var(target), sources);
}

HRESULT TrevalonGeometryServices::HasBodyOnError(ZORBaseUnknown* feature, ZORBoolean& has,
                                                 ZORListValZORBaseUnknown_var* first,
                                                 ZORListValZORBaseUnknown_var* second,
                                                 ZORListValZORBaseUnknown_var* third,
                                                 ZORListPtrZORMbiColor* colours) {
  // Set before the checks, so the caller reads FALSE even when the feature is null or the host's
  // services can't be had.
  has = FALSE;
  if (!feature) return ArgumentError();
  return AskHost(&ZORIMbiGeometryServices::HasBodyOnError, ZORISpecObject_var(feature), has, first, second,
                 third, colours);
}

HRESULT TrevalonGeometryServices::BuildRepBodyOnError(ZORBaseUnknown* feature,
                                                      const ZORUnicodeString& attribute,
                                                      const ZOR4x4Matrix& matrix, const ZORMbiColor& colour,
                                                      ZOR3DBagRep** representation) {
  // Cleared first, so that a call that fails early doesn't leave an old pointer with the caller.
  if (representation) *representation = nullptr;
  if (!feature || !representation || attribute.IsEmpty()) return ArgumentError();
  return AskHost(&ZORIMbiGeometryServices::BuildRepBodyOnError, ZORISpecObject_var(feature), attribute,
                 matrix, colour, *representation);
}

ZORBoolean TrevalonGeometryServices::BodiesINOnErrorActivated() {
  ZORHandle<ZORIMbiDebugServices> services;
  ZORCreateZORIMbiDebugServices(services.Receive());
  // Without the debug services the answer is FALSE, and CreateBodyOnError then stores inputs only
  // when it is forced to.
  return services ? services->GetBodiesINOnError() : FALSE;
}

// In spite of the name, no body is made.
HRESULT TrevalonGeometryServices::ManageDiagnosisCreateBodyOnError(ZORBaseUnknown* feature,
                                                                   ZORMfErrUpdate*& updateError,
                                                                   ZORTopOpInError* error) {
  if (!feature || !updateError || !error) return ArgumentError();
  ZORListPtrZORVGXDiagnosis diagnoses;
  error->GetDiagnosisList(diagnoses, 0);
  // Without diagnoses the error's own message becomes the text, and the loop below doesn't run.
  ZORUnicodeString text = diagnoses.Size() ? "" : error->GetNLSMessage();
  for (int i = 1; i <= diagnoses.Size(); ++i) {
    // The list counts from 1, as do the numbers in the text. Two diagnoses "A" and "B" give "1.A"
    // and "2.B" on separate lines; a single one gets no number.
    if (diagnoses.Size() > 1) text.Append(std::to_string(i) + ".");
    text.Append(diagnoses[i]->GetMessageText() + "\n");
  }
  updateError->SetDiagnostic(text);
  ZORMbiErrorServices::ManageInfoError(error, updateError);
  return S_OK;
}

HRESULT TrevalonGeometryServices::GetWarningDiagnosis(ZORTopOpInError*& error, ZORBaseUnknown* feature,
                                                      unsigned int behavior,
                                                      ZORListPtrZORVGXDiagnosis& diagnoses) {
  if (!error || !feature) return ArgumentError();
  if (AreWarningsWanted(feature, behavior)) {
    ZORListPtrZORVGXDiagnosis found;
    // 1: each diagnosis comes with a reference, which the caller has to release.
    error->GetDiagnosisList(found, 1);
    // Appended to what the caller has already. This must come before Discard, which flushes the
    // error that the diagnoses come from.
    for (ZORVGXDiagnosis* const diagnosis : found) diagnoses.Append(diagnosis);
  }
  // Done even when the warnings aren't wanted: after S_OK the caller's pointer is null, whereas
  // after an argument error it is untouched.
  Discard(error);
  return S_OK;
}

HRESULT TrevalonGeometryServices::StoreWarningDiagnosis(ZORTopOpInError*& error, ZORBaseUnknown* feature,
                                                        unsigned int behavior) {
  if (!error || !feature) return ArgumentError();
  const ZORIQORWarningDiagnosisMng_var manager(TrevalonDocumentServices::GetPart(feature));
  // Returns before Discard, so the caller still has the error and must deal with it.
  if (!manager) return E_FAIL;
  ZORListPtrZORVGXDiagnosis found;
  // With 0, unlike the 1 in GetWarningDiagnosis, no references are handed out, so nothing is
  // released here.
  error->GetDiagnosisList(found, 0);
  if (found.Size() && AreWarningsWanted(feature, behavior)) {
    manager->StoreWarningDiagnosis(ZORISpecObject_var(feature), found);
  }
  Discard(error);
  return S_OK;
}

void TrevalonGeometryServices::RazWarningDiagnosis(ZORTopOpInError* error) {
  // Null is accepted. The pointer is passed by value and the error isn't flushed here, so the
  // caller goes on holding it, unlike after the two methods above.
  if (error) error->CleanData();
}
