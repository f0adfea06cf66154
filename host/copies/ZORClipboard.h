// The clipboard: a container outside all documents. What it holds stays until something else was copied,
// whatever happens to the document that it came from.
#pragma once

#include <vector>

#include "ZORISpecObject.h"

class ZORBaseUnknown;
class ZORBaseUnknown_Associations;
class ZORFeature;
class ZORFeatureContainer;

// Features are copied into the clipboard only while it is open. Opening it doesn't change what it holds.
void ZOROpenClipboard();
void ZORCloseClipboard();
bool ZORIsClipboardOpen();

// The clipboard's container. Its features have numbers that those of documents never reach.
ZORFeatureContainer& ZORGetClipboard();
// Remembers the container from which the clipboard was filled.
void ZORSetClipboardSource(ZORFeatureContainer& container);
// Remembers the topmost copies. The clipboard offers them first, and in this order.
void ZORKeepSelection(const std::vector<ZORISpecObject_var>& copies);
const std::vector<ZORISpecObject_var>& ZORGetKeptSelection();
// Whether the names of faces in the copy may keep the numbers of features that weren't copied along. In
// another document, these numbers would mean other features.
bool ZORKnowsUncopied(const ZORFeature& source, const ZORFeature& copy);
// The copy that the clipboard holds of a feature; null when the feature wasn't among those copied last.
ZORBaseUnknown* ZORFindInClipboard(const ZORBaseUnknown* original);
// Finds what a paste has made of a copied feature. `original` is the number that this feature had when it was
// copied. Null when the paste has made nothing of it.
const ZORFeature* ZORFindPasted(unsigned int original, const ZORBaseUnknown_Associations& associations);

// Lists the copies in the clipboard that still refer to this feature, as it wasn't copied along: one entry
// for each reference.
ZORListValZORBaseUnknown_var ZORListReferringInClipboard(const ZORBaseUnknown* feature);

// Keeps the shapes that the copied features had, in place of those that the clipboard kept before.
void ZORKeepResults(const ZORBaseUnknown_Associations& copied);
// Gives a pasted feature, and all that it holds, the results that were kept for them: some can't be built
// anew. A face keeps its key (modeler::Origin) if the feature that made the face was pasted, too.
void ZORRestoreResults(ZORBaseUnknown* pasted, const ZORBaseUnknown_Associations& associations);
