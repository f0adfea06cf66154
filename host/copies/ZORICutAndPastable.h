// Copying and deleting as the designer does it, in two steps: the boundary is what must go along. Features
// answer for themselves; containers for all that they hold, by asking each. Formats may be null.
#pragma once

#include "ZORFormat.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORBaseUnknown_Associations;

class ZORICutAndPastable : public ZORInterface<ZORICutAndPastable> {
 public:
  // Add what must be copied or deleted; answer how many were added. Without selection the clipboard adds all
  // that it offers.
  virtual int BoundaryExtract(ZORListValZORBaseUnknown_var& boundary,
                              const ZORListValZORBaseUnknown_var* selection, const ZORFormat* format) = 0;
  virtual int BoundaryRemove(ZORListValZORBaseUnknown_var& boundary,
                             const ZORListValZORBaseUnknown_var* selection, const ZORFormat* format) = 0;
  // Copies the boundary into the open clipboard, which is the answer, borrowed. May raise.
  virtual ZORBaseUnknown* Extract(ZORListValZORBaseUnknown_var& boundary, const ZORFormat* format) = 0;
  // The formats that a container takes, preferred first.
  virtual const ZORListPtrZORFormat& ListPasteFormats() = 0;
  // Copies what the clipboard offers into this container; the targets are paths, and may be missing. Answers
  // a new list of paths to what was pasted. When it raises, nothing has changed.
  virtual ZORListValZORBaseUnknown_var* Paste(ZORListValZORBaseUnknown_var& objects,
                                              ZORListValZORBaseUnknown_var* targets,
                                              const ZORFormat* format) = 0;
  // Makes this feature's copy and records the pair; answers the number of copies.
  virtual int Create(ZORBaseUnknown_Associations& associations, const ZORFormat* format) = 0;
  // Called on each copy, once all exist, fathers first; `objects` are the targets of the paste. Its links go
  // to copies where there are any, which also gives copied children their father. 0 on failure.
  virtual int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                     ZORListValZORBaseUnknown_var* objects) = 0;
  // Removes what stands in the boundary; a feature that is gone already does no harm. May raise.
  virtual int Remove(ZORListValZORBaseUnknown_var& boundary, const ZORFormat* format) = 0;
};

using ZORICutAndPastable_var = ZORHandle<ZORICutAndPastable>;
