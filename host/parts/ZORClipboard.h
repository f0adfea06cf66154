// The clipboard: a container outside all documents. What it holds stays until something else was copied,
// whatever happens to the document that it came from.
#pragma once

class ZORFeatureContainer;

// Copies are taken into an open clipboard only. Opening it loses nothing.
void ZOROpenClipboard();
void ZORCloseClipboard();
bool ZORIsClipboardOpen();

ZORFeatureContainer& ZORGetClipboard();
