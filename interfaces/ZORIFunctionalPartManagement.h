// The part's current functional body, moves of functional elements, and which tools take a functional body.
#pragma once

#include "ZORInterface.h"
#include "ZORMbiPositionForInsertion.h"
#include "ZORUnicodeString.h"

class ZORICFS;
class ZORIFunctionalBody;

class ZORIFunctionalPartManagement : public ZORInterface<ZORIFunctionalPartManagement> {
 public:
  // Whether a functional body may lie in a tool.
  enum ValidateTool {
    ValidateTool_None = 0,
    ValidateTool_Valid = 1,
    // The tool belongs to a combining shape already.
    ValidateTool_ToolOfCFS = 2,
    ValidateTool_NotEmpty = 3,
    ValidateTool_Refused = 4,
  };
  // Makes the functional body of the element current: the tool that holds its result becomes the part's
  // current tool. For a surfacic main functional set, the set itself becomes the current feature instead. A
  // body without result is refused with error 0040, unless `element` is the current body itself.
  virtual HRESULT SetCurrentFunctionalBody(ZORBaseUnknown* element) = 0;
  // Gives the functional body that the part's current feature lies in, else the one that has its solid in the
  // current tool. E_FAIL when there is neither.
  virtual HRESULT GetCurrentFunctionalBody(ZORIFunctionalBody** body) = 0;
  virtual HRESULT IsCurrentFunctionalBody(ZORBaseUnknown* body, ZORBoolean& current) = 0;
  // Moves an element to a place beside or in the target. A move that isn't allowed fails, and leaves an
  // error. S_FALSE when the element is the target itself.
  virtual HRESULT ChangePosition(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                 ZORMbiPositionForInsertion position) = 0;
  // Does what ChangePosition does.
  virtual HRESULT ChangePositionEx(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                   ZORMbiPositionForInsertion position) = 0;
  // Tells whether a functional body with a combining shape of the type "ThinPrtCFS" may lie in the tool.
  // ValidateFmTool explains the arguments.
  virtual HRESULT ValidateToolWithDefaultCFSType(ZORBaseUnknown* tool, int kind, ValidateTool& verdict,
                                                 ZORICFS** cfs) = 0;
  // Tells whether a functional body with this type of combining shape may lie in the tool; null means the
  // current tool. `kind` tells the result of the body: 0 the usual one, 1 solid, 2 surfacic, 3 none; 4 means
  // a body of the old form. With ValidateTool_ToolOfCFS, `cfs` gets the combining shape of the tool.
  virtual HRESULT ValidateFmTool(ZORBaseUnknown* tool, const ZORUnicodeString& type, int kind,
                                 ValidateTool& verdict, ZORICFS** cfs) = 0;
};
using ZORIFunctionalPartManagement_var = ZORHandle<ZORIFunctionalPartManagement>;
