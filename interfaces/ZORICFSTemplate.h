// Describes a type of combining shape by a template file: its elements, its boolean operations and the body
// that it needs. Asked on the combining shape, which it fills.
#pragma once

#include "ZORICFS.h"

class ZORICFSTemplate : public ZORInterface<ZORICFSTemplate> {
 public:
  // Tells the path of the template file, relative to a folder in ZORInstallPath.
  virtual HRESULT GetTemplateFilePath(ZORUnicodeString& path) = 0;
  // Makes all elements and boolean operations that are missing. With FM_DYNAMIC_CFS in the environment, only
  // those that the operands need; then `operands` can't be null.
  virtual HRESULT Load(const ZORListValZORUnicodeString* operands) = 0;
  // The following three read one entry of the template each, and fail when the template lacks it.
  virtual HRESULT GetDesignMode(ZORFmDesignMode& mode) = 0;
  virtual HRESULT GetFunctionalBodyStartupData(ZORUnicodeString& catalog, ZORUnicodeString& startup) = 0;
  virtual HRESULT GetFunctionalBodyType(ZORFmFuncBodyType& type) = 0;
  // Names the icon of the functional body. The name is empty, with S_OK, when the template has none for the
  // mode.
  virtual HRESULT GetFunctionalBodyIconName(const ZORICFS::FuncBodyIconMode& mode,
                                            ZORUnicodeString& name) = 0;
};
using ZORICFSTemplate_var = ZORHandle<ZORICFSTemplate>;
