// Makes, finds and lists the functional bodies of a part.
#include "ArgumentError.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "ZORExtension.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalPart.h"
#include "ZORISpecObject.h"

namespace {

// Whether a body with this type of combining shape must be a main functional set, even while others get the
// old form. The name of the type tells.
bool NeedsMainFunctionalSet(const ZORUnicodeString* catalog, const ZORUnicodeString* type) {
  const auto has = [&](const char* word) { return type->SearchSubString(word) >= 0; };
  return catalog && type && !catalog->IsEmpty() && has("CFS") && (has("Sfd") || has("Stf"));
}

}  // namespace

class ZOREFunctionalPart : public ZORExtension<ZOREFunctionalPart, ZORIFunctionalPart> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalPart::MetaObject, {"MechanicalPart"}};

  HRESULT CreateFunctionalBody(ZORBaseUnknown* destinationTool, ZORIFunctionalBody** body,
                               ZORBaseUnknown* source, ZORUnicodeString* catalog, ZORUnicodeString* type,
                               ZORUnicodeString* clientId, const unsigned int& status) override {
    if (!body) return ArgumentError();
    *body = nullptr;
    // While the new tree is switched off, most bodies get the old form.
    if (!NeedsMainFunctionalSet(catalog, type) && !TrevalonDynamicFlagsServices::NewTreeForDebug()) {
      return TrevalonFunctionalBodyInternalServices::CreateFuncBody(this, destinationTool, body);
    }
    return TrevalonFunctionalBodyInternalServices::CreateMainFuncSet(
        this, destinationTool, source, catalog, type, clientId, status, ZORFmCreationMode_RetrieveOrCreate,
        body);
  }

  HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* destination, ZORBaseUnknown* source,
                                         unsigned int status, ZORIFunctionalBody** body, ZORBoolean& created,
                                         ZORUnicodeString* catalog, ZORUnicodeString* type) override {
    return TrevalonFunctionalBodyServices::CreateOrRetrieveFunctionalBody(
        this, destination, source, status, ZORFmCreationMode_RetrieveOrCreate, body, created, catalog, type);
  }

  HRESULT ListFunctionalBodies(ZORListValZORBaseUnknown_var*& bodies) override {
    bodies = nullptr;
    const ZORIDescendants_var descendants(this);
    if (!descendants) return E_FAIL;
    ZORListValZORISpecObject_var found;
    descendants->GetAllChildren(ZORIFunctionalBody::ClassName(), found);
    if (found.Size() == 0) return S_FALSE;
    bodies = new ZORListValZORBaseUnknown_var;
    for (const ZORISpecObject_var& body : found) bodies->Append(body);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalPart, ZOREFunctionalPart)
