// Bodies on error and the diagnoses of topological operators.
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

constexpr const char* InputBodies = "listErrorGeom3";
constexpr const char* ListsOfBodies[] = {"listErrorGeom1", "listErrorGeom2", InputBodies};

ZORUnicodeString ColorsOf(const ZORUnicodeString& list) { return list + "_Color"; }

// Hands the call to the host's services.
template <class... Parameters, class... Arguments>
HRESULT AskHost(HRESULT (ZORIMbiGeometryServices::*operation)(Parameters...), Arguments&&... arguments) {
  ZORIMbiGeometryServices_var services;
  if (Failed(ZORCreateZORIMbiGeometryServices(services.Receive())) || !services) return E_FAIL;
  return (*services.*operation)(std::forward<Arguments>(arguments)...);
}

// --- New bodies on error ---

// What is left of a body without the faces that are shown as faulty; all of it when nothing is.
ZORBody_var WithoutFaulty(const ZORBody_var& body, const ZORListValZORBaseUnknown_var& faulty) {
  ZORListPtrZORCell cells;
  body->GetCells(2, cells);
  ZORListPtrZORCell shown;
  for (const ZORBaseUnknown_var& other : faulty) ZORBody_var(other)->GetCells(2, shown);
  ZORListPtrZORFace rest;
  for (ZORCell* const cell : cells) {
    if (!shown.Locate(cell)) rest.Append(ZORFace_var(cell));
  }
  ZORBody_var left;
  if (rest.Size() == cells.Size()) {
    ZORMfTopoServices::CopyBody(body, left);
    return left;
  }
  left = body->GetFactory()->CreateBody(1, "Unknown", 0, 0);
  try {
    const auto maker =
        ZORHandle<ZORTopOperator>::Adopt(ZORPGMCreateTopCreateDomains(left, rest, ZORRawCollint(), {}));
    maker->Run();
    return maker->GetResult();
  } catch (ZORError* error) {
    error->Flush();
    ZORMfTopoServices::CopyBody(body, left);
    return left;
  }
}

// Features give what they show, bodies come as they are.
HRESULT AppendInputs(const ZORListValZORBaseUnknown_var& inputs, const ZORListValZORBaseUnknown_var& faulty,
                     ZORListValZORBaseUnknown_var& bodies) {
  bool all = true;
  for (const ZORBaseUnknown_var& input : inputs) {
    if (const ZORBody_var given(input); given) {
      bodies.Append(given);
    } else if (ZORISpecObject_var(input)) {
      ZORBody_var result;
      TrevalonGNServices::GetBody(input, result);
      if (result) bodies.Append(WithoutFaulty(result, faulty));
    } else {
      all = false;
    }
  }
  return all ? S_OK : E_FAIL;
}

HRESULT SetColors(ZORBaseUnknown* feature, const ZORUnicodeString& list,
                  const ZORListPtrZORMbiColor& colours) {
  ZORListValZORUnicodeString texts;
  for (const ZORMbiColor* const colour : colours) {
    if (!colour) return E_FAIL;
    texts.Append(colour->GetText());
  }
  ZORISpecAttrKey_var key;
  if (Failed(Attributes::AddAttribute(feature, ColorsOf(list), tk_list, tk_string, sp_NEUTRAL,
                                      &key.Receive()))) {
    return E_FAIL;
  }
  const ZORISpecAttrAccess_var access(feature);
  return access->IsValued(key) ? S_FALSE : access->SetListString(key, texts);
}

// What the attribute holds already stays.
HRESULT SetBodies(ZORBaseUnknown* feature, const ZORUnicodeString& list,
                  const ZORListValZORBaseUnknown_var& bodies,
                  const ZORListPtrZORMbiColor* colours = nullptr) {
  ZORISpecAttrKey_var key;
  if (Failed(Attributes::AddAttribute(feature, list, tk_list, tk_external, sp_NEUTRAL, &key.Receive()))) {
    return E_FAIL;
  }
  const HRESULT code = Attributes::SetListExternalObject(feature, key, bodies, TRUE);
  return Failed(code) || !colours ? code : SetColors(feature, list, *colours);
}

// --- Removed bodies on error ---

HRESULT DeleteList(ZORBaseUnknown* feature, const char* list, ZORGeoFactory* factory) {
  if (const Attribute colours(feature, ColorsOf(list)); colours) {
    Attributes::RemoveAttribute(feature, colours.key);
  }
  const Attribute attribute(feature, list);
  if (!attribute) return S_OK;
  ZORListValZORBaseUnknown_var bodies;
  if (Failed(Attributes::GetListExternalObject(feature, attribute.key, FALSE, bodies))) return E_FAIL;
  for (const ZORBaseUnknown_var& body : bodies) {
    if (Failed(Geometry::RemoveBody(ZORBody_var(body), factory))) return E_FAIL;
  }
  return Attributes::RemoveAttribute(feature, attribute.key);
}

// --- Diagnoses ---

bool AreWarningsWanted(ZORBaseUnknown* feature, unsigned int behavior) {
  if (!HasFlags(behavior, ZORMbiBuildBehavior_WarningOnlyOnEditionFeature)) return true;
  return Says(&IsBeingEdited, feature);
}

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
  if (Failed(GetBodyOnError(error, first, second))) return E_FAIL;
  const bool wantsInputs = bodies && (force || BodiesINOnErrorActivated());
  if (wantsInputs && !Attribute(feature, InputBodies).IsValued()) {
    ZORListValZORBaseUnknown_var faulty = first;
    for (const ZORBaseUnknown_var& body : second) faulty.Append(body);
    if (Failed(AppendInputs(*bodies, faulty, inputs))) return E_FAIL;
  }
  const bool stored = Succeeded(SetBodies(feature, ListsOfBodies[0], first)) &&
                      Succeeded(SetBodies(feature, ListsOfBodies[1], second)) &&
                      Succeeded(SetBodies(feature, InputBodies, inputs, colours));
  return stored ? S_OK : E_FAIL;
}

HRESULT TrevalonGeometryServices::GetBodyOnError(ZORError* error, ZORListValZORBaseUnknown_var& first,
                                                 ZORListValZORBaseUnknown_var& second) {
  if (!error) return ArgumentError();
  auto* const failedOperator = dynamic_cast<ZORTopOpInError*>(error);
  if (!failedOperator) {
    for (const char* const kind : {ZORTopOpIntError::ClassName(), ZORMbiErrUpdate::ClassName(),
                                   ZORMbiInternalError::ClassName(), ZORMbiInputError::ClassName()}) {
      if (error->IsAKindOf(kind)) return S_FALSE;
    }
    return E_FAIL;
  }
  ZORListPtrZORVGXDiagnosis diagnoses;
  failedOperator->GetDiagnosisList(diagnoses, 0);
  for (ZORVGXDiagnosis* const diagnosis : diagnoses) {
    ZORListPtrZORBody here, there;
    if (diagnosis) diagnosis->GetLocation(here, there);
    for (ZORBody* const body : here) first.Append(body);
    for (ZORBody* const body : there) second.Append(body);
  }
  return S_OK;
}

HRESULT TrevalonGeometryServices::DeleteBodyOnError(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const ZORGeoFactory_var factory = GetGeoFactory(feature);
  if (!factory) return E_FAIL;
  for (const char* const list : ListsOfBodies) {
    if (Failed(DeleteList(feature, list, factory))) return E_FAIL;
  }
  return S_OK;
}

HRESULT TrevalonGeometryServices::DuplicateBodyOnError(ZORBaseUnknown* source, ZORBaseUnknown* target) {
  if (!source || !target) return ArgumentError();
  using Copy = HRESULT (ZORIMbiGeometryServices::*)(ZORISpecObject*, ZORISpecObject*);
  return AskHost(Copy(&ZORIMbiGeometryServices::DuplicateBodyOnError), ZORISpecObject_var(source),
                 ZORISpecObject_var(target));
}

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
  has = FALSE;
  if (!feature) return ArgumentError();
  return AskHost(&ZORIMbiGeometryServices::HasBodyOnError, ZORISpecObject_var(feature), has, first, second,
                 third, colours);
}

HRESULT TrevalonGeometryServices::BuildRepBodyOnError(ZORBaseUnknown* feature,
                                                      const ZORUnicodeString& attribute,
                                                      const ZOR4x4Matrix& matrix, const ZORMbiColor& colour,
                                                      ZOR3DBagRep** representation) {
  if (representation) *representation = nullptr;
  if (!feature || !representation || attribute.IsEmpty()) return ArgumentError();
  return AskHost(&ZORIMbiGeometryServices::BuildRepBodyOnError, ZORISpecObject_var(feature), attribute,
                 matrix, colour, *representation);
}

ZORBoolean TrevalonGeometryServices::BodiesINOnErrorActivated() {
  ZORHandle<ZORIMbiDebugServices> services;
  ZORCreateZORIMbiDebugServices(services.Receive());
  return services ? services->GetBodiesINOnError() : FALSE;
}

HRESULT TrevalonGeometryServices::ManageDiagnosisCreateBodyOnError(ZORBaseUnknown* feature,
                                                                   ZORMfErrUpdate*& updateError,
                                                                   ZORTopOpInError* error) {
  if (!feature || !updateError || !error) return ArgumentError();
  ZORListPtrZORVGXDiagnosis diagnoses;
  error->GetDiagnosisList(diagnoses, 0);
  ZORUnicodeString text = diagnoses.Size() ? "" : error->GetNLSMessage();
  for (int i = 1; i <= diagnoses.Size(); ++i) {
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
    error->GetDiagnosisList(found, 1);
    for (ZORVGXDiagnosis* const diagnosis : found) diagnoses.Append(diagnosis);
  }
  Discard(error);
  return S_OK;
}

HRESULT TrevalonGeometryServices::StoreWarningDiagnosis(ZORTopOpInError*& error, ZORBaseUnknown* feature,
                                                        unsigned int behavior) {
  if (!error || !feature) return ArgumentError();
  const ZORIQORWarningDiagnosisMng_var manager(TrevalonDocumentServices::GetPart(feature));
  if (!manager) return E_FAIL;
  ZORListPtrZORVGXDiagnosis found;
  error->GetDiagnosisList(found, 0);
  if (found.Size() && AreWarningsWanted(feature, behavior)) {
    manager->StoreWarningDiagnosis(ZORISpecObject_var(feature), found);
  }
  Discard(error);
  return S_OK;
}

void TrevalonGeometryServices::RazWarningDiagnosis(ZORTopOpInError* error) {
  if (error) error->CleanData();
}
