// What the library asks of the user interface.
#pragma once

#include "ZORBaseUnknown.h"

class ZORIFunctionalBody;
class ZORIPrtPart;
class ZORPathElement;
class ZORUnicodeString;

class TrevalonBaseUIServices {
 public:
  // The object as path, with a reference; null when it is none.
  static ZORPathElement* CastToPathElement(ZORBaseUnknown* object);
  // Names of the path's elements from the top down, with "/" between them.
  static void ConvertPathElementToString(ZORPathElement* path, ZORUnicodeString& text);
  // The first part or functional body of the path, from the top; E_POINTER when it was deleted. With
  // `orPartOf`, a path without part has that of its first feature.
  static HRESULT GetPartInPath(ZORPathElement* path, ZORIPrtPart** part, ZORBoolean orPartOf);
  static HRESULT GetFunctionalBodyInPath(ZORPathElement* path, ZORIFunctionalBody** body);

  // Tells the tree that the child came under the father.
  static HRESULT SendAppendNotification(ZORBaseUnknown* father, ZORBaseUnknown* child);
  // Draws the feature's node in the tree again.
  static HRESULT RedrawNode(ZORBaseUnknown* feature);
};
