// Finds what the designer has selected as destination of a paste. This can replace the copy's favourites: the
// sketches and selections that it is built on.
#include <optional>

#include "ArgumentError.h"
#include "Features.h"
#include "HostFrame.h"
#include "Pointed.h"
#include "ReturnNewError.h"
#include "SupportOf.h"
#include "TrevalonCCPServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIBRepAccess.h"
#include "ZORIFunctionalBody.h"

namespace {

using Judge = HRESULT (*)(ZORBaseUnknown*, ZORPathElement*, ZORBoolean&);

// Appends the elements that the paths lead to, each one once. `valid` gets for each whether the copy accepts
// its path.
template <class Find>
HRESULT ListInPaths(ZORBaseUnknown* copy, const Features* paths, Features& elements, ZORRawCollint* valid,
                    Judge judge, const Find& find) {
  if (!copy) return ArgumentError();
  if (!paths) return S_OK;
  for (const ZORBaseUnknown_var& each : *paths) {
    const ZORPathElement_var path = AsPath(each);
    const ZORBaseUnknown_var element(path ? find(path) : nullptr);
    if (!element || element->IsNull() || elements.Locate(element)) continue;
    ZORBoolean fits = TRUE;
    if (valid && Failed(judge(copy, path, fits))) continue;
    elements.Append(element);
    if (valid) valid->Append(fits ? 1 : 0);
  }
  return S_OK;
}

// The selected elements of one kind. Only the first one is used, a point only when it is the only one.
struct SelectedElements {
  Features elements;
  ZORRawCollint valid;

  ZORBaseUnknown_var First() const { return elements.Size() ? elements[1] : ZORBaseUnknown_var(); }
  bool IsTaken() const { return elements.Size() && valid[1]; }
  bool IsRefused() const { return elements.Size() && !valid[1]; }
};

// Whether the face, edge or vertex was selected on a functional body or on a feature in one. Yes also when
// that feature isn't known. No value is returned when its body can't be looked for.
std::optional<bool> IsInFunctionalBody(const ZORIBRepAccess_var& cell) {
  ZORISpecObject_var holder;
  InHostFrame([&] { return cell->GetSelectingFeature(holder.Receive()); });
  if (!holder || ZORIFunctionalBody_var(holder)) return true;
  ZORBoolean isInBody = FALSE;
  if (Failed(TrevalonFunctionalBodyServices::IsInFunctionalBody(holder, isInBody))) return std::nullopt;
  return isInBody;
}

HRESULT InvalidDestination(ZORBaseUnknown* copy, ZORBaseUnknown* selected) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0058_InvalidDestinationForPaste, copy, selected,
                        " invalid Destination Path");
}

}  // namespace

HRESULT TrevalonCCPServices::Get3DSketchedGeometriesInPathList(ZORBaseUnknown* copy, Features* paths,
                                                               Features& sketches, ZORRawCollint* valid) {
  return ListInPaths(copy, paths, sketches, valid, &IsElementValidForPaste, [](ZORPathElement* path) {
    ZORI3DSketchedGeometry_var sketch;
    TrevalonBaseUIServices::Get3DSketchedGeometryInPath(path, &sketch.Receive());
    return sketch;
  });
}

HRESULT TrevalonCCPServices::GetBRepsInPathList(ZORBaseUnknown* copy, Features* paths, int type,
                                                Features& breps, ZORRawCollint* valid) {
  return ListInPaths(copy, paths, breps, valid, &IsElementValidForPaste, [type](ZORPathElement* path) {
    ZORIBRepAccess_var brep;
    TrevalonBaseUIServices::GetBRepInPath(path, type, &brep.Receive());
    return brep;
  });
}

HRESULT TrevalonCCPServices::GetFuncElemsInPathList(ZORBaseUnknown* copy, Features* paths, Features& elements,
                                                    ZORRawCollint* valid) {
  return ListInPaths(copy, paths, elements, valid, &IsElementValidForPaste, [](ZORPathElement* path) {
    ZORISpecObject_var element;
    TrevalonBaseUIServices::GetSelectedFuncElem(path, &element.Receive());
    return element;
  });
}

HRESULT TrevalonCCPServices::GetGEIsInPathList(ZORBaseUnknown* copy, Features* paths, Features& points,
                                               ZORRawCollint* valid) {
  return ListInPaths(copy, paths, points, valid, &IsElementValidForPaste, [](ZORPathElement* path) {
    ZORBaseUnknown* point = nullptr;
    TrevalonBaseUIServices::GetGEIInPath(path, &point);
    return point;
  });
}

// Finds what the designer has selected to take the place of the copy's favourites. S_FALSE means that the
// copy can use nothing of the selection, and doesn't need it either.
HRESULT TrevalonCCPServices::AnalysePathSelection(ZORBaseUnknown* copy,
                                                  ZORBaseUnknown_Associations& associations, Features* paths,
                                                  ZORBaseUnknown* sketchCopy, ZORIMfBRep* brepCopy,
                                                  ZORBaseUnknown** selectedSketch,
                                                  ZORIBRepAccess** selectedCell,
                                                  ZORBaseUnknown** pickedPoint) {
  SelectedElements sketches, cells, points;
  // With -1, faces, edges and vertices are found alike.
  if (Failed(Get3DSketchedGeometriesInPathList(copy, paths, sketches.elements, &sketches.valid)) ||
      Failed(GetBRepsInPathList(copy, paths, -1, cells.elements, &cells.valid)) ||
      Failed(GetGEIsInPathList(copy, paths, points.elements, &points.valid)))
    return E_FAIL;

  ZORBaseUnknown_var sketch = sketches.First(), point = points.First();
  ZORIBRepAccess_var cell(cells.First());
  const std::optional<bool> inBody = cell ? IsInFunctionalBody(cell) : std::nullopt;
  const bool takesCell = cells.IsTaken() && inBody.value_or(false);
  if (takesCell) HandOut(cell, selectedCell);
  if (takesCell && points.elements.Size() == 1 && points.IsTaken()) HandOut(point, pickedPoint);
  if (sketches.IsTaken()) return HandOut(sketch, selectedSketch);

  if (!inBody.value_or(true))
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0059_InvalidFunctionalContextForPaste, copy,
                          " invalid Destination Path");
  if (takesCell) return S_OK;
  if (sketches.IsRefused() && sketchCopy) return InvalidDestination(copy, sketch);
  if (cells.IsRefused() && brepCopy) return InvalidDestination(copy, cell);

  // The copied selection needs no other place when the feature that it stands on was copied along.
  const ZORISpecObject_var support = SupportOf(ZORIMfBRep_var(associations.WasAssociatedTo(brepCopy)));
  if (support && associations.IsAssociatedTo(support)) return S_FALSE;
  ZORBoolean needsNone = FALSE;
  if (Failed(IsElementValidForPaste(copy, nullptr, needsNone))) return E_FAIL;
  return needsNone ? S_FALSE : InvalidDestination(copy, nullptr);
}
