// What the designer has selected, and how it is shown.
#include "ArgumentError.h"
#include "TellFrame.h"
#include "TrevalonBaseUIServices.h"
#include "ZOR3DBagRep.h"
#include "ZOR3DRep.h"
#include "ZORFrmEditor.h"
#include "ZORGraphicElementIntersection.h"
#include "ZORPathElement.h"

ZORCSO* TrevalonBaseUIServices::GetCSO() {
  ZORFrmEditor* const editor = ZORFrmEditor::GetCurrentEditor();
  // Without a current editor there is no selection; GetInCSO and PutInCSO accept the null and
  // answer 0.
  return editor ? editor->GetCSO() : nullptr;
}

int TrevalonBaseUIServices::GetInCSO(ZORCSO* selected, ZORListValZORBaseUnknown_var& objects) {
  return selected ? TellFrame(&ZORIFunctionalUIServices::GetInCSO, selected, objects) : 0;
}

int TrevalonBaseUIServices::PutInCSO(ZORCSO* selected, const ZORListValZORBaseUnknown_var& objects) {
  if (!selected) return 0;
  // The frame's PutInCSO is overloaded, so the template arguments are written out to pick the
  // version for lists.
  return TellFrame<int, ZORCSO*, const ZORListValZORBaseUnknown_var&>(&ZORIFunctionalUIServices::PutInCSO,
                                                                      selected, objects);
}

int TrevalonBaseUIServices::PutInCSO(ZORCSO* selected, ZORBaseUnknown* object) {
  if (!selected) return 0;
  return TellFrame<int, ZORCSO*, ZORBaseUnknown*>(&ZORIFunctionalUIServices::PutInCSO, selected, object);
}

ZORPathElement* TrevalonBaseUIServices::GetTargetPath(ZORBaseUnknown* feature) {
  if (!feature) return nullptr;
  // Spelled out for the same reason: the frame also has a GetTargetPath that takes a list of
  // targets.
  return TellFrame<ZORPathElement*, ZORBaseUnknown*>(&ZORIFunctionalUIServices::GetTargetPath, feature);
}

ZORPathElement* TrevalonBaseUIServices::GetTargetPath(ZORBaseUnknown* feature,
                                                      ZORListValZORBaseUnknown_var* targets) {
  if (!feature) return nullptr;
  return TellFrame<ZORPathElement*, ZORBaseUnknown*, ZORListValZORBaseUnknown_var*>(
      &ZORIFunctionalUIServices::GetTargetPath, feature, targets);
}

HRESULT TrevalonBaseUIServices::Get4x4Matrix(ZORFrmEditor* editor, ZOR4x4Matrix& matrix) {
  // Without an editor the frame is not asked, and the matrix keeps its values.
  return !editor ? ArgumentError() : TellFrame(&ZORIFunctionalUIServices::Get4x4Matrix, editor, matrix);
}

HRESULT TrevalonBaseUIServices::GetMathPointFromGEI(ZORBaseUnknown* point, ZORMathPoint& coordinates) {
  if (!point) return ArgumentError();
  // Takes the untyped point as GetGEIInPath delivers it. An object of another class gives E_FAIL
  // and leaves the coordinates as they were.
  const auto* const picked = dynamic_cast<const ZORGraphicElementIntersection*>(point);
  if (!picked) return E_FAIL;
  coordinates = picked->GetMathPoint();
  return S_OK;
}

ZOR3DRep* TrevalonBaseUIServices::CastTo3DRep(ZORBaseUnknown* object) {
  // A plain cast: unlike CastToPathElement it adds no reference, so the caller has none to
  // release.
  return dynamic_cast<ZOR3DRep*>(object);
}

ZORBoolean TrevalonBaseUIServices::LocateRepIn3DBag(ZOR3DBagRep* bag, ZORRep* representation) {
  if (!bag || !representation) return FALSE;
  for (const ZORRep* child : bag->GetChildren()) {
    // Children are compared by IsEqual, not by address, and empty entries are passed over. Only
    // direct children of the bag are looked at, so a representation nested deeper is not searched
    // for.
    if (child && child->IsEqual(representation)) return TRUE;
  }
  return FALSE;
}
