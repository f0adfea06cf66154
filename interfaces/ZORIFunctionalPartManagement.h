// The part's current functional body, moves of functional elements, and which tools take a functional body.
#pragma once

#include "ZORInterface.h"
#include "ZORMbiPositionForInsertion.h"
#include "ZORUnicodeString.h"

class ZORICFS;
class ZORIFunctionalBody;

class ZORIFunctionalPartManagement : public ZORInterface<ZORIFunctionalPartManagement> {
 public:
  // Verdict on a tool as father of a functional body.
  enum ValidateTool {
    ValidateTool_None = 0,
    ValidateTool_Valid = 1,
    ValidateTool_ToolOfCFS = 2,  // the tool of a combining shape already
    ValidateTool_NotEmpty = 3,
    ValidateTool_Refused = 4,
  };
  // Makes the tool that holds the body's result current; S_OK when it is already.
  virtual HRESULT SetCurrentFunctionalBody(ZORBaseUnknown* element) = 0;
  // Body of the part's current tool.
  virtual HRESULT GetCurrentFunctionalBody(ZORIFunctionalBody** body) = 0;
  virtual HRESULT IsCurrentFunctionalBody(ZORBaseUnknown* body, ZORBoolean& current) = 0;
  // Moves an element to a place beside or in the target; stops at the first invalid element.
  virtual HRESULT ChangePosition(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                 ZORMbiPositionForInsertion position) = 0;
  // The same.
  virtual HRESULT ChangePositionEx(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                   ZORMbiPositionForInsertion position) = 0;
  // Like ValidateFmTool, for the combining-shape type "ThinPrtCFS".
  virtual HRESULT ValidateToolWithDefaultCFSType(ZORBaseUnknown* tool, int kind, ValidateTool& verdict,
                                                 ZORICFS** cfs) = 0;
  // Null tool: the current one. Kinds 0 to 4: any, solid, surfacic, without result, functional body. With
  // ToolOfCFS the combining shape is handed out, too.
  virtual HRESULT ValidateFmTool(ZORBaseUnknown* tool, const ZORUnicodeString& type, int kind,
                                 ValidateTool& verdict, ZORICFS** cfs) = 0;
};
using ZORIFunctionalPartManagement_var = ZORHandle<ZORIFunctionalPartManagement>;
