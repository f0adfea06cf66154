// The clipboard: a container outside all documents. What it holds stays until something else was copied,
// whatever happens to the document that it came from.
#pragma once

#include <vector>

#include "ZORISpecObject.h"

class ZORBaseUnknown;
class ZORBaseUnknown_Associations;
class ZORFeature;
class ZORFeatureContainer;

// Copies are taken into an open clipboard only. Opening it loses nothing.
void ZOROpenClipboard();
void ZORCloseClipboard();
bool ZORIsClipboardOpen();

// The clipboard's container. Its features have numbers that those of documents never reach.
ZORFeatureContainer& ZORGetClipboard();
// Where its content was copied from.
void ZORSetClipboardSource(ZORFeatureContainer& container);
// The copies that it offers first, in the order in which the designer selected their sources.
void ZORKeepSelection(const std::vector<ZORISpecObject_var>& copies);
const std::vector<ZORISpecObject_var>& ZORGetKeptSelection();
// Whether features that the source refers to, and that weren't copied along, are still there for its copy.
bool ZORKnowsUncopied(const ZORFeature& source, const ZORFeature& copy);
// The copy of a feature that the clipboard holds; null when it wasn't copied last.
ZORBaseUnknown* ZORFindInClipboard(const ZORBaseUnknown* original);
// What a paste has made from the feature that had this number when it was copied; null: nothing.
const ZORFeature* ZORFindPasted(unsigned int original, const ZORBaseUnknown_Associations& associations);

// The copies in it that refer to a feature which wasn't copied along.
ZORListValZORBaseUnknown_var ZORListReferringInClipboard(const ZORBaseUnknown* feature);

// The clipboard also keeps what features showed when they were copied, in place of what it kept before.
void ZORKeepResults(const ZORBaseUnknown_Associations& copied);
// Gives a pasted feature, and all that it holds, the results that were kept for them: some can't be built
// anew. Faces keep their keys where their maker was pasted, too.
void ZORRestoreResults(ZORBaseUnknown* pasted, const ZORBaseUnknown_Associations& associations);
