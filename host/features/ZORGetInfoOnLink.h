// Reads a link, as ZORILinkableObject::GetLink gives it: tells the path that the link keeps for its document,
// and the number of the feature there. `document` becomes the open document that the link leads to, or null.
// Bytes that are no link give a failure.
#pragma once

#include "ZORDocument.h"
#include "_SEQUENCE_octet.h"

HRESULT ZORGetInfoOnLink(const _SEQUENCE_octet& link, ZORUnicodeString& documentName, ZORIDocument*& document,
                         int& element);
