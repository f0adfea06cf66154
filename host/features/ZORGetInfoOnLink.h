// Reads the bytes of ZORILinkableObject::GetLink: which element of which document they designate. The
// document is null while it isn't open. Bytes that are no link give a failure.
#pragma once

#include "ZORDocument.h"
#include "_SEQUENCE_octet.h"

HRESULT ZORGetInfoOnLink(const _SEQUENCE_octet& link, ZORUnicodeString& documentName, ZORIDocument*& document,
                         int& element);
