// The sections of a document's file in which areas of the host keep data of their own, by name. Each section
// registers itself: see ZORDocumentSection.h.
#pragma once

#include <map>
#include <string>

class ZORDocumentSection;

std::map<std::string, ZORDocumentSection*>& ZORDocumentSections();
