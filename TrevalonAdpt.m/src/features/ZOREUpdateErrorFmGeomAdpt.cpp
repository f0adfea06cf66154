#include "ZOREUpdateErrorFmGeomAdpt.h"

#include "TrevalonBaseUIServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonGeometryServices.h"
#include "ZOR3DBagRep.h"
#include "ZORFrmEditor.h"
#include "ZORTrace.h"

namespace {

struct ShownList {
  const char* name;
  int colour;  // its number in the host's palette
};
constexpr ShownList ShownLists[] = {
    {"listErrorGeom1", 247}, {"listErrorGeom2", 244}, {"listErrorGeom3", 245}};

}  // namespace

void ZOREUpdateErrorFmGeomAdpt::BuildErrorRep() {
  ZORISO* iso = nullptr;
  ZOR4x4Matrix matrix;
  HRESULT code = GetVisuContext(iso, matrix);
  for (std::size_t i = 0; i < m_models.size() && Succeeded(code); ++i) {
    if (!m_models[i]) m_models[i] = Model::Adopt(new ZORModelForRep3D);
    const auto& [list, colour] = ShownLists[i];
    code = BuildErrorBodyRepAndPutInISO(m_models[i], iso, list, matrix, ZORMbiColor(colour));
  }
  if (Failed(code)) ZORTrace(ZORTraceKind::Error, "Error in BuildErrorRep");
}

HRESULT ZOREUpdateErrorFmGeomAdpt::BuildErrorBodyRepAndPutInISO(const Model& model, ZORISO* iso,
                                                                const ZORUnicodeString& list,
                                                                const ZOR4x4Matrix& matrix,
                                                                const ZORMbiColor& colour) {
  if (!model || !iso || list.IsEmpty()) return E_INVALIDARG;
  if (model->GiveRep()) {
    iso->RemoveModel(model);
    model->SetRep(nullptr);
  }
  ZORHandle<ZOR3DBagRep> bodies;
  if (Failed(TrevalonGeometryServices::BuildRepBodyOnError(this, list, matrix, colour, &bodies.Receive()))) {
    return E_FAIL;
  }
  if (!bodies) return S_OK;
  model->SetRep(bodies);
  iso->AddModel(model);
  return S_OK;
}

// Finds the 3D view of the current editor. Without an editor, `iso` stays as it is.
HRESULT ZOREUpdateErrorFmGeomAdpt::GetVisuContext(ZORISO*& iso, ZOR4x4Matrix& matrix) {
  ZORFrmEditor* const editor = ZORFrmEditor::GetCurrentEditor();
  if (!editor) return S_OK;
  iso = editor->GetISO();
  return iso ? TrevalonBaseUIServices::Get4x4Matrix(editor, matrix) : E_FAIL;
}

void ZOREUpdateErrorFmGeomAdpt::UnreferenceErrorRep() { RazErrorBodyRepInISO(); }

// Takes the faulty bodies out of the 3D view of the current editor.
HRESULT ZOREUpdateErrorFmGeomAdpt::RazErrorBodyRepInISO() {
  ZORFrmEditor* const editor = ZORFrmEditor::GetCurrentEditor();
  if (!editor) return S_OK;
  ZORISO* const iso = editor->GetISO();
  if (!iso) return E_FAIL;
  for (const Model& model : m_models) {
    if (model) iso->RemoveModel(model);
  }
  return S_OK;
}

void ZOREUpdateErrorFmGeomAdpt::UnsetUpdateError() {
  RazErrorBodyRepInISO();
  TrevalonGeometryServices::DeleteBodyOnError(this);
  m_models = {};
  UnsetUpdateErrorXUM(this);
  ZORMfUpdateError::UnsetUpdateError();
}

HRESULT ZOREUpdateErrorFmGeomAdpt::UnsetUpdateErrorXUM(ZORBaseUnknown* feature) {
  return TrevalonErrorServices::UnsetUpdateErrorXUM(feature);
}
