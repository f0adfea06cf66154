// Value kind of an attribute. The numbers are stored in documents.
#pragma once

enum TCKind : int {
  tk_none = 0,  // no element kind, as the attribute is no list
  tk_double = 7,
  tk_boolean = 8,
  tk_octet = 10,  // element kind only: a byte stream is a list of octets
  tk_string = 18,
  tk_specobject = 23,  // reference that only points at a feature
  tk_external = 24,    // object outside the feature model, or link to a feature of any document
  tk_list = 25,        // the element kind tells what is listed
  tk_component = 26,   // feature held by the owner, which becomes its father
  tk_integer = 28,
};
