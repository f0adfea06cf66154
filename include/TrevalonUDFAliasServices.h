// Makes the names that instances of a user-defined feature keep in their attribute _UdfName. The tree doesn't
// show these names.
#pragma once

#include "ZORLists.h"

class TrevalonUDFAliasServices {
 public:
  // Names an instance after its template, as "Hole.7" after "Hole", when this name was set on the template.
  // Else the name comes from the instance's internal name. S_FALSE when no name is made.
  static HRESULT SetUdfName(ZORBaseUnknown* source, ZORBaseUnknown* specification);
  // Removes the name that a pasted instance has from its source, and tries to make one from the instance's
  // internal name. When an alias was set on the source, the instance keeps the old name. S_FALSE when no name
  // is made. The paths aren't read.
  static HRESULT SetUdfNameForCCPAS(ZORBaseUnknown* source, ZORBaseUnknown* sourcePath,
                                    ZORBaseUnknown* targetPath, ZORBaseUnknown* specification);

 private:
  static HRESULT ManageUdfName(ZORBaseUnknown* specification);
  static HRESULT ManageUdfNameFromTemplate(ZORBaseUnknown* specification, ZORBaseUnknown* source);
};
