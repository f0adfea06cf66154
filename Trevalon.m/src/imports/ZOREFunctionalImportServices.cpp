#include "ZORIFunctionalImportServices.h"

#include <cstdlib>

#include "ArgumentError.h"
#include "ReturnNewError.h"
#include "TrevalonFlags.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORError.h"
#include "ZORExtension.h"
#include "ZORFmFunctionalImportContext.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"

namespace {

// Whether an error is returned as a code instead of raised: programs that can't catch host errors set this
// variable.
bool ReturnsRaisedErrors() {
  static const bool asked = std::getenv("FM_NO_THROW_CREATEFUNCTIONALIMPORT");
  return asked;
}

HRESULT CreateImport(ZORFmIsSelectionImportContext& selection, ZORISpecObject_var& body,
                     ZORISpecObject_var& import) {
  try {
    return TrevalonImportServices::CreateFunctionalImport(selection, &body.Receive(), &import.Receive());
  } catch (ZORError* error) {
    if (!ReturnsRaisedErrors()) throw;
    return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
  }
}

HRESULT CreateTypedImport(ZORFmIsSelectionImportContext& selection, ZORIFunctionalBody** body,
                          ZORIFunctionalSpecification** import) {
  ZORISpecObject_var newBody, newImport;
  const HRESULT code = CreateImport(selection, newBody, newImport);
  if (Failed(code)) return code;
  ZORIFunctionalBody_var asBody(newBody);
  ZORIFunctionalSpecification_var asImport(newImport);
  if ((newBody && !asBody) || !asImport) return E_FAIL;
  *body = asBody.Detach();
  *import = asImport.Detach();
  return code;
}

// The error for features whose type is too old to have an attribute for unique stamps.
HRESULT WithoutUniqueStamp(const char* text) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_Internal, text);
}

}  // namespace

class ZOREFunctionalImportServices
    : public ZORExtension<ZOREFunctionalImportServices, ZORIFunctionalImportServices> {
 public:
  static constexpr ZORClassInfo Info{1, ZORIFunctionalImportServices::MetaObject, {"ZORNull"}};

  HRESULT CreateFunctionalImport(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean keepLink,
                                 ZORIFunctionalBody** body, ZORIFunctionalSpecification** import,
                                 ZORFmFunctionalImportContext* context) override {
    if (!source || !target || !body || !import || !context) return ArgumentError();
    *body = nullptr;
    *import = nullptr;
    ZORFmIsSelectionImportContext selection;
    selection.source = source;
    selection.target = target;
    selection.keepLink = keepLink;
    ZORMathTransformation* transformation = nullptr;
    ZORUnicodeString *catalog = nullptr, *startup = nullptr, *clientId = nullptr;
    ZORListValZORUnicodeString* operands = nullptr;
    ZORBaseUnknown *sourceProduct = nullptr, *targetProduct = nullptr;
    context->GetUserTransfo(transformation);
    context->GetStartupInfoW(catalog, startup, clientId);
    context->GetBehavior(selection.importBehavior, selection.importBehavior2);
    context->GetListOfOperandNameForPartialImport(operands);
    context->GetProductsOccurrences(sourceProduct, targetProduct);
    selection.userTransfo = transformation;
    selection.startupCatalog = catalog;
    selection.startupType = startup;
    selection.clientId = clientId;
    selection.sourceProductOccurrence = sourceProduct;
    selection.targetProductOccurrence = targetProduct;
    if (operands) selection.partialImportOperands = *operands;
    return CreateTypedImport(selection, body, import);
  }

  HRESULT CreateFunctionalImport(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean keepLink,
                                 ZORIFunctionalBody** body, ZORIFunctionalSpecification** import,
                                 ZORMathTransformation* transformation, ZORUnicodeString* catalog,
                                 ZORUnicodeString* startup, ZORUnicodeString* clientId,
                                 const unsigned int& behavior, const unsigned int& behavior2) override {
    ZORFmFunctionalImportContext context;
    context.userTransfo = transformation;
    context.catalog = catalog;
    context.type = startup;
    context.clientId = clientId;
    context.behavior = behavior;
    context.behavior2 = behavior2;
    return CreateFunctionalImport(source, target, keepLink, body, import, &context);
  }

  HRESULT SetUpdateStamp(ZORBaseUnknown* element, ZORBaseUnknown* source, ZORISpecAttrKey* integerKey,
                         ZORISpecAttrKey* uuidKey) override {
    if (!element || !integerKey || !uuidKey) return ArgumentError();
    const ZORISpecAttrAccess_var access(element);
    if (!access) return E_FAIL;
    const bool knowsUnique = access->HasAttribute(uuidKey);
    const bool wantsUnique = TrevalonFlags::XUM_UUID_UPDATESTAMP();
    if (wantsUnique && !knowsUnique) {
      return WithoutUniqueStamp(
          "Impossible to set UpdateStamp  : New UUID UpdateStamp Attribut necessary on your feature "
          "implemnation (Code migration neccessary).");
    }
    // An element that has a unique stamp already keeps to that kind.
    return knowsUnique && (wantsUnique || access->IsValued(uuidKey))
               ? TrevalonMMLServices::SetUUIDUpdateStamp(access, uuidKey, source)
               : TrevalonMMLServices::SetUpdateStamp(access, integerKey, source);
  }

  HRESULT IsSynchronizedUpdateStamp(ZORBaseUnknown* element, ZORBaseUnknown* source,
                                    ZORISpecAttrKey* integerKey, ZORISpecAttrKey* uuidKey,
                                    ZORBoolean& synchronized) override {
    synchronized = FALSE;
    if (!element || !integerKey || !uuidKey) return ArgumentError();
    const ZORISpecAttrAccess_var access(element);
    if (!access) return E_FAIL;
    const bool knowsUnique = access->HasAttribute(uuidKey);
    if (!knowsUnique && TrevalonFlags::XUM_UUID_UPDATESTAMP()) {
      return WithoutUniqueStamp(
          "Impossible to read UpdateStamp : New UUID UpdateStamp Attribut necessary on your feature "
          "implemnation (Code migration neccessary).");
    }
    return knowsUnique && access->IsValued(uuidKey)
               ? TrevalonMMLServices::IsSynchronizedUUIDUpdateStamp(access, uuidKey, source, synchronized)
               : TrevalonMMLServices::IsSynchronizedUpdateStamp(access, integerKey, source, synchronized);
  }
};

ZOR_REGISTER_BOA(ZORIFunctionalImportServices, ZOREFunctionalImportServices)
ZOR_REGISTER_FACTORY(ZOREFunctionalImportServices)
