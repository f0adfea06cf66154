/*
 * Enters each section in a map under its name when constructed.
 */
#include "ZORDocumentSection.h"

#include "ZORDocumentSections.h"

std::map<std::string, ZORDocumentSection*>& ZORDocumentSections() {
  // Made on first use, as static sections in other files may register before this file's statics
  // exist.
  static auto& sections = *new std::map<std::string, ZORDocumentSection*>;
  return sections;
}

ZORDocumentSection::ZORDocumentSection(const char* name) { ZORDocumentSections()[name] = this; }
