// Copying and deleting as the designer does it, in two steps. First the boundary is gathered: the selected
// features, and all that must go along. Then these are copied or deleted. Features answer for themselves,
// containers for the selected features, by asking each of them. The format may be null, but not for a paste.
#pragma once

#include "ZORFormat.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORBaseUnknown_Associations;

class ZORICutAndPastable : public ZORInterface<ZORICutAndPastable> {
 public:
  // Adds to the boundary what is to be copied for this feature: mostly the feature itself, with all that must
  // go along. Answers 0 or less when nothing was added. Without selection a container adds all its features.
  virtual int BoundaryExtract(ZORListValZORBaseUnknown_var& boundary,
                              const ZORListValZORBaseUnknown_var* selection, const ZORFormat* format) = 0;
  // Does the same for what must be deleted. But without selection a container adds nothing.
  virtual int BoundaryRemove(ZORListValZORBaseUnknown_var& boundary,
                             const ZORListValZORBaseUnknown_var* selection, const ZORFormat* format) = 0;
  // Copies the boundary into the clipboard, and answers the clipboard, which the caller doesn't release. Null
  // while the clipboard isn't open: then nothing is copied. May raise an error.
  virtual ZORBaseUnknown* Extract(ZORListValZORBaseUnknown_var& boundary, const ZORFormat* format) = 0;
  // The formats that a container takes, preferred first.
  virtual const ZORListPtrZORFormat& ListPasteFormats() = 0;
  // Copies the objects, as the clipboard offers them, into this container. The targets are paths; some
  // features can't be pasted without them. Answers a new list of paths to the topmost copies. When it raises
  // an error, the copies have been removed again.
  virtual ZORListValZORBaseUnknown_var* Paste(ZORListValZORBaseUnknown_var& objects,
                                              ZORListValZORBaseUnknown_var* targets,
                                              const ZORFormat* format) = 0;
  // Makes this feature's copy and records the pair; answers the number of copies.
  virtual int Create(ZORBaseUnknown_Associations& associations, const ZORFormat* format) = 0;
  // Makes the links that a copy still lacks, and completes it. Called on each copy once all exist: first on
  // all but results, fathers before what they hold, then on results (ZORMf3DGeometricalElementCCP). A link
  // to a feature that was copied, too, mostly leads to the copy. `objects` are the targets of the paste.
  // Answers 0 on failure, but only a raised error ends the copying.
  virtual int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                     ZORListValZORBaseUnknown_var* objects) = 0;
  // Removes what stands in the boundary. If the part or its main body stands there, it stays with all that it
  // holds. A feature that is gone already does no harm. May raise an error.
  virtual int Remove(ZORListValZORBaseUnknown_var& boundary, const ZORFormat* format) = 0;
};

using ZORICutAndPastable_var = ZORHandle<ZORICutAndPastable>;
