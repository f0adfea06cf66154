// Publications of a part: names under which other parts may link to its elements.
#pragma once

#include "ZORLists.h"

class ZORIConnector;
class ZORILinkableObject;
class ZORIProduct;
class ZORIPrtPart;

class ZORMfPubliAnalyse {
 public:
  // Publishes the element under this name, as a designer does. The name gets a new number if another
  // publication has it already. Null when the element was deleted.
  static ZORISpecObject_var Publish(const ZORISpecObject_var& element, const char* name);
  // Appends the names, the published elements and the publications to the lists, in the same order.
  static HRESULT ListPublications(ZORIPrtPart* part, ZORListValZORUnicodeString& names,
                                  ZORListValZORBaseUnknown_var& elements,
                                  ZORListValZORBaseUnknown_var& publications, int direct, int option);
};

// Finds the publication of an element; a failure when it has none. This host reads neither the products nor
// the mode.
HRESULT GetProductConnector(ZORILinkableObject* element, ZORIProduct* product, ZORIProduct* root, int mode,
                            ZORIConnector*& connector);
