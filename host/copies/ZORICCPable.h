// Whether a feature may be copied or deleted together with a selection. Commands ask the feature first.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICCPable : public ZORInterface<ZORICCPable> {
 public:
  // `answer`: 1 allows, 0 refuses, both with S_OK; a message may come with either. The selection may be
  // empty: then only the feature itself is meant.
  virtual HRESULT CanBeCopied(const ZORListValZORBaseUnknown_var& selection, int& answer,
                              ZORUnicodeString& message) = 0;
  // The same for delete and cut, and for most moves to another functional body.
  virtual HRESULT CanBeDeleted(const ZORListValZORBaseUnknown_var& selection, int& answer,
                               ZORUnicodeString& message) = 0;
};

using ZORICCPable_var = ZORHandle<ZORICCPable>;
