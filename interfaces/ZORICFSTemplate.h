// Describes a type of combining shape by a template file: its elements, its boolean operations and the body
// that it needs. Asked on the combining shape, which it fills.
#pragma once

#include "ZORICFS.h"

class ZORICFSTemplate : public ZORInterface<ZORICFSTemplate> {
 public:
  // Template file, relative to the installation.
  virtual HRESULT GetTemplateFilePath(ZORUnicodeString& path) = 0;
  // Makes all elements and boolean operations that are missing. With the switch FM_DYNAMIC_CFS only those of
  // the operands, which can't be null then.
  virtual HRESULT Load(const ZORListValZORUnicodeString* operands) = 0;
  // The next three fail when the template doesn't tell what is asked for.
  virtual HRESULT GetDesignMode(ZORFmDesignMode& mode) = 0;
  virtual HRESULT GetFunctionalBodyStartupData(ZORUnicodeString& catalog, ZORUnicodeString& startup) = 0;
  virtual HRESULT GetFunctionalBodyType(ZORFmFuncBodyType& type) = 0;
  // Empty with S_OK when the template has none for the mode.
  virtual HRESULT GetFunctionalBodyIconName(const ZORICFS::FuncBodyIconMode& mode,
                                            ZORUnicodeString& name) = 0;
};
using ZORICFSTemplate_var = ZORHandle<ZORICFSTemplate>;
