// Names of the instances of a user-defined feature.
#pragma once

#include "ZORLists.h"

class TrevalonUDFAliasServices {
 public:
  // Names an instance after its template, as "Hole.7" after "Hole", when the user gave the template this
  // name; else after the instance's own internal name.
  static HRESULT SetUdfName(ZORBaseUnknown* source, ZORBaseUnknown* specification);
  // Names a pasted instance after its own internal name. When the user named its source, the instance keeps
  // its name, with S_FALSE. The paths aren't read.
  static HRESULT SetUdfNameForCCPAS(ZORBaseUnknown* source, ZORBaseUnknown* sourcePath,
                                    ZORBaseUnknown* targetPath, ZORBaseUnknown* specification);

 private:
  static HRESULT ManageUdfName(ZORBaseUnknown* specification);
  static HRESULT ManageUdfNameFromTemplate(ZORBaseUnknown* specification, ZORBaseUnknown* source);
};
