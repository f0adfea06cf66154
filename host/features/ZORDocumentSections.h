// The sections that the areas of the host registered, by name.
#pragma once

#include <map>
#include <string>

class ZORDocumentSection;

std::map<std::string, ZORDocumentSection*>& ZORDocumentSections();
