// Describes a type of combining shape by a template file: its elements, its boolean operations and the body
// that it needs. Asked on the combining shape, which it fills.
#pragma once

#include "ZORICFS.h"

class ZORICFSTemplate : public ZORInterface<ZORICFSTemplate> {
 public:
  // Tells the path of the template file, relative to a folder in ZORInstallPath.
  virtual HRESULT GetTemplateFilePath(ZORUnicodeString& path) = 0;
  // Makes the elements and boolean operations that are still missing. An element is only made if the NODES of
  // the file name it. With FM_DYNAMIC_CFS in the environment, only what the operands need is made; then
  // `operands` can't be null.
  virtual HRESULT Load(const ZORListValZORUnicodeString* operands) = 0;
  // Reads the design mode, which each template has.
  virtual HRESULT GetDesignMode(ZORFmDesignMode& mode) = 0;
  // The following three read what the template says of the functional body, and fail when it says nothing.
  virtual HRESULT GetFunctionalBodyStartupData(ZORUnicodeString& catalog, ZORUnicodeString& startup) = 0;
  virtual HRESULT GetFunctionalBodyType(ZORFmFuncBodyType& type) = 0;
  // The name is empty, with S_OK, when there is no icon for the mode.
  virtual HRESULT GetFunctionalBodyIconName(const ZORICFS::FuncBodyIconMode& mode,
                                            ZORUnicodeString& name) = 0;
};
using ZORICFSTemplate_var = ZORHandle<ZORICFSTemplate>;
