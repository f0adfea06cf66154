// What the library asks of the user interface: messages, the display, the tree and the selection.
#pragma once

#include "ZORErrorType.h"
#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORShowMode.h"

class ZOR3DBagRep;
class ZOR4x4Matrix;
class ZORCSO;
class ZORError;
class ZORFrmEditor;
class ZORMbiColor;
class ZORPathElement;
class ZORUnicodeString;

class ZORIFunctionalUIServices : public ZORInterface<ZORIFunctionalUIServices> {
 public:
  // Shows an error to the designer. The caller keeps the error.
  virtual HRESULT ShowErrorPanel(const char* file, int line, ZORError* error) = 0;
  virtual HRESULT ShowTextPanel(const char* file, int line, const ZORUnicodeString& text,
                                ZORErrorType type) = 0;
  virtual HRESULT SetShowMode(ZORBaseUnknown* feature, const ZORShowMode& mode) = 0;
  // These two tell the display that links of the feature have changed, or the feature itself.
  virtual HRESULT SendModifyLinkNotification(ZORBaseUnknown* feature) = 0;
  virtual HRESULT SendModifyComponentNotification(ZORBaseUnknown* feature) = 0;
  // These two tell the display that a child leaves its father, or has joined it.
  virtual HRESULT SendRemoveNotification(ZORBaseUnknown* father, ZORBaseUnknown* child) = 0;
  virtual HRESULT SendAppendNotification(ZORBaseUnknown* father, ZORBaseUnknown* child) = 0;
  // These two refresh what is shown of the feature.
  virtual HRESULT UpdateDimensions(ZORBaseUnknown* feature, ZORBoolean flag) = 0;
  virtual HRESULT Update3DVisu(ZORBaseUnknown* feature) = 0;
  // These change how the nodes of the tree hang together, and which icons they have.
  virtual HRESULT ConnectTo(ZORBaseUnknown* element, ZORBaseUnknown* fatherNode) = 0;
  virtual HRESULT DeconnectFromAllFathers(ZORBaseUnknown* element) = 0;
  virtual HRESULT RemoveExplicitConnectToIfNecessary(ZORBaseUnknown* element) = 0;
  virtual HRESULT SetIcon(ZORBaseUnknown* feature, const ZORUnicodeString& icon) = 0;
  // These redraw the nodes of the feature, its functional body, its contributions, and what it modifies.
  virtual HRESULT RedrawNode(ZORBaseUnknown* feature) = 0;
  virtual HRESULT RedrawFuncBodyNode(ZORBaseUnknown* feature) = 0;
  virtual HRESULT RedrawAssociatedContributionsNode(ZORBaseUnknown* feature, ZORBoolean flag) = 0;
  virtual HRESULT RedrawNodeOfModifiedFeatures(ZORBaseUnknown* feature) = 0;
  // Adds a coloured representation of the feature.
  virtual HRESULT AddRepWithColor(ZOR3DBagRep* bag, ZORBaseUnknown* feature, const ZORMbiColor& colour) = 0;
  // Runs the host's update command. Without a display, nothing is updated.
  virtual HRESULT UpdateCommand(ZORBaseUnknown* feature, ZORBaseUnknown* object) = 0;
  virtual HRESULT UpdateCommand(ZORBaseUnknown* feature) = 0;
  // Gives the path to the place where something is pasted or imported: the given target, else the selection
  // in the object's document, else the part. Never null for an object of a part. The caller releases the
  // path.
  virtual ZORPathElement* GetTargetPath(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var* targets) = 0;
  virtual ZORPathElement* GetTargetPath(ZORBaseUnknown* object) = 0;
  // Gives the matrix that leads from coordinates in the part to those in what the editor shows.
  virtual HRESULT Get4x4Matrix(ZORFrmEditor* editor, ZOR4x4Matrix& matrix) = 0;
  // Reads the selected objects, and returns how many there are.
  virtual int GetInCSO(ZORCSO* selected, ZORListValZORBaseUnknown_var& objects) = 0;
  // These two replace the selection by one object, or by several.
  virtual int PutInCSO(ZORCSO* selected, ZORBaseUnknown* object) = 0;
  virtual int PutInCSO(ZORCSO* selected, const ZORListValZORBaseUnknown_var& objects) = 0;
};
using ZORIFunctionalUIServices_var = ZORHandle<ZORIFunctionalUIServices>;

// Gives the services, which the caller releases. Without a display, panels are written to the trace.
HRESULT ZORCreateZORIFunctionalUIServices(ZORIFunctionalUIServices*& services);
