/*
 * Serves the library's requests to the user interface when there is no display. Error panels are
 * turned into text panels, and these end in the trace under a kind chosen from the error type.
 * Calls that would change the display or the tree report success and do nothing, while the
 * selection and target paths still work on the host's own objects. Both ways to get a target path
 * search a list from its end and give the caller a path of its own.
 */
#include "ZORIFunctionalUIServices.h"

#include "ZOR3DBagRep.h"
#include "ZOR4x4Matrix.h"
#include "ZORDocument.h"
#include "ZORError.h"
#include "ZORFrmEditor.h"
#include "ZORMfGNServices.h"
#include "ZORPathElement.h"
#include "ZORTrace.h"

namespace {

// Types other than warning and information, even unknown ones, are traced as errors, so none is
// played down.
ZORTraceKind TraceKind(ZORErrorType type) {
  switch (type) {
    case ZORErrorTypeWarning:
      return ZORTraceKind::Warning;
    case ZORErrorTypeInformation:
      return ZORTraceKind::Information;
    default:
      return ZORTraceKind::Error;
  }
}

// Finds the last path in the list. When a document is given, only paths that lead into it count.
ZORPathElement* LastPath(const ZORListValZORBaseUnknown_var& objects, const ZORDocument* document) {
  // Positions count from 1: with three entries the loop reads 3, 2, 1, and with an empty list it
  // doesn't run.
  for (int position = objects.Size(); position > 0; --position) {
    auto* const path = dynamic_cast<ZORPathElement*>(objects[position].Get());
    if (!path) continue;
    ZORBaseUnknown* const leaf = path->SearchObject(ZORISpecObject::ClassName());
    // The path still belongs to the list, so callers clone it before they hand it out.
    if (!document || ZORSpecGetObjectDocument(leaf) == document) return path;
  }
  return nullptr;
}

// Keeps no fields, so separate instances behave alike.
class SessionWithoutDisplay : public ZORIFunctionalUIServices {
 public:
  HRESULT ShowErrorPanel(const char* file, int line, ZORError* error) override {
    // Must come first, since the text and the type are read from the error. The error isn't
    // released here.
    if (!error) return E_FAIL;
    return ShowTextPanel(file, line, error->GetNLSMessage(), error->GetInformationOnErrorType());
  }

  HRESULT ShowTextPanel(const char*, int, const ZORUnicodeString& text, ZORErrorType type) override {
    ZORTrace(TraceKind(type), text);
    return S_OK;
  }

  // Without a display there is nothing to change.
  HRESULT SetShowMode(ZORBaseUnknown*, const ZORShowMode&) override { return S_OK; }
  HRESULT SendModifyLinkNotification(ZORBaseUnknown*) override { return S_OK; }
  HRESULT SendModifyComponentNotification(ZORBaseUnknown*) override { return S_OK; }
  HRESULT SendRemoveNotification(ZORBaseUnknown*, ZORBaseUnknown*) override { return S_OK; }
  HRESULT SendAppendNotification(ZORBaseUnknown*, ZORBaseUnknown*) override { return S_OK; }
  HRESULT UpdateDimensions(ZORBaseUnknown*, ZORBoolean) override { return S_OK; }
  HRESULT Update3DVisu(ZORBaseUnknown*) override { return S_OK; }
  HRESULT ConnectTo(ZORBaseUnknown*, ZORBaseUnknown*) override { return S_OK; }
  HRESULT DeconnectFromAllFathers(ZORBaseUnknown*) override { return S_OK; }
  HRESULT RemoveExplicitConnectToIfNecessary(ZORBaseUnknown*) override { return S_OK; }
  HRESULT SetIcon(ZORBaseUnknown*, const ZORUnicodeString&) override { return S_OK; }
  HRESULT RedrawNode(ZORBaseUnknown*) override { return S_OK; }
  HRESULT RedrawFuncBodyNode(ZORBaseUnknown*) override { return S_OK; }
  HRESULT RedrawAssociatedContributionsNode(ZORBaseUnknown*, ZORBoolean) override { return S_OK; }
  HRESULT RedrawNodeOfModifiedFeatures(ZORBaseUnknown*) override { return S_OK; }
  HRESULT AddRepWithColor(ZOR3DBagRep* bag, ZORBaseUnknown* feature, const ZORMbiColor& colour) override {
    // A feature without a body gives E_FAIL, and the bag stays as it was.
    const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(feature, nullptr, 0));
    if (!bag || !body) return E_FAIL;
    bag->AddChild(ZORHandle<ZORRep>::Adopt(new ZORRep(body, colour)));
    return S_OK;
  }
  HRESULT UpdateCommand(ZORBaseUnknown*, ZORBaseUnknown*) override { return S_OK; }
  HRESULT UpdateCommand(ZORBaseUnknown*) override { return S_OK; }
  ZORPathElement* GetTargetPath(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var* targets) override {
    // A given target wins even when it leads into another document. Null, an empty list or one
    // without paths falls through to the selection.
    if (ZORPathElement* const path = targets ? LastPath(*targets, nullptr) : nullptr) return path->Clone();
    return GetTargetPath(object);
  }
  ZORPathElement* GetTargetPath(ZORBaseUnknown* object) override {
    const ZORDocument* const document = ZORSpecGetObjectDocument(object);
    if (!document) return nullptr;
    if (ZORFrmEditor* const editor = ZORFrmEditor::GetCurrentEditor()) {
      // The current editor may have paths into other documents selected, hence the filter by the
      // object's document.
      if (ZORPathElement* const path = LastPath(editor->GetCSO()->GetSelection(), document))
        return path->Clone();
    }
    // Last resort: a path with the part as its single element. It is new, so the caller releases
    // it just like a clone.
    auto* const path = new ZORPathElement;
    path->AddChildElement(document->GetPart(), nullptr);
    return path;
  }
  // The part is shown where it lies, so nothing is transformed.
  HRESULT Get4x4Matrix(ZORFrmEditor*, ZOR4x4Matrix& matrix) override {
    matrix = {};
    return S_OK;
  }
  int GetInCSO(ZORCSO* selected, ZORListValZORBaseUnknown_var& objects) override {
    // Replaces what the list held before; nothing is appended.
    objects = selected->GetSelection();
    return objects.Size();
  }
  int PutInCSO(ZORCSO* selected, ZORBaseUnknown* object) override {
    ZORListValZORBaseUnknown_var objects;
    objects.Append(object);
    return PutInCSO(selected, objects);
  }
  int PutInCSO(ZORCSO* selected, const ZORListValZORBaseUnknown_var& objects) override {
    selected->SetSelection(objects);
    // Not a count: three selected objects also give 1.
    return 1;
  }
};

}  // namespace

HRESULT ZORCreateZORIFunctionalUIServices(ZORIFunctionalUIServices*& services) {
  // Each call makes a new object and overwrites the pointer without releasing what it held.
  services = new SessionWithoutDisplay;
  return S_OK;
}
