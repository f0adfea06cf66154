// Whether a selection may be copied or deleted. Whoever copies, deletes, or moves a feature to another body
// asks the feature first.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICCPable : public ZORInterface<ZORICCPable> {
 public:
  // `answer`: 1 allows, 0 refuses, whatever the returned code is; a message may come with either. The
  // selection may be empty: then only the feature itself is meant.
  virtual HRESULT CanBeCopied(const ZORListValZORBaseUnknown_var& selection, int& answer,
                              ZORUnicodeString& message) = 0;
  // The same for delete and cut.
  virtual HRESULT CanBeDeleted(const ZORListValZORBaseUnknown_var& selection, int& answer,
                               ZORUnicodeString& message) = 0;
};

using ZORICCPable_var = ZORHandle<ZORICCPable>;
