// The link of an import to a source outside the part. Imports of the oldest generation (level 0) hold one
// link for each result.
#include <optional>

#include "TrevalonBaseUIServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORExtension.h"
#include "ZORGetInfoOnLink.h"
#include "ZORICFS.h"
#include "ZORIExternalLink.h"
#include "ZORIFunctionalBody.h"
#include "ZORILinkableObject.h"
#include "ZORISpecObject.h"

namespace {

constexpr int AsBytes = 3;

// The name of the document that the link leads to. Which element of the document it leads to doesn't matter:
// this differs from result to result.
std::optional<ZORUnicodeString> DocumentOf(const _SEQUENCE_octet& link) {
  ZORUnicodeString name;
  ZORIDocument* document = nullptr;
  int element = 0;
  if (Failed(ZORGetInfoOnLink(link, name, document, element))) return {};
  return name;
}

}  // namespace

class ZOREExternalLinkImportFuncSpec : public ZORExtension<ZOREExternalLinkImportFuncSpec, ZORIExternalLink> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIExternalLink::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT GetFather(ZORBaseUnknown*& father) override {
    father = nullptr;
    const HRESULT asked = TrevalonFunctionalSetServices::GetFatherFuncSetForVisuRep(this, &father, FALSE);
    if (Succeeded(asked)) return asked;
    ZORIFunctionalBody_var body;
    TrevalonFunctionalBodyServices::GetFunctionalBody(this, &body.Receive());
    ZORBaseUnknown_var found(body);
    return HandOut(found, father) == S_OK ? S_OK : asked;
  }

  HRESULT GetLinkType(ZORUnicodeString& type) override {
    short level = 0;
    if (Failed(TrevalonImportServices::GetSoftVersion(this, level))) return E_FAIL;
    if (level) return TrevalonMMLServices::GetTypeMML(this, type);
    // At level 0, only the results have links, which are of this type. The import has none itself: E_FAIL.
    type = "CCP";
    return E_FAIL;
  }

  HRESULT GetPointedElement(ZORBaseUnknown*& element, ZORBoolean load) override {
    element = nullptr;
    short level = 0;
    if (Failed(TrevalonImportServices::GetSoftVersion(this, level))) return E_FAIL;
    ZORISpecObject_var source;
    if (level) {
      TrevalonMMLServices::GetSourceMML(this, &source.Receive(), load);
      if (!source) return E_FAIL;
    } else if (!FindCommonShape(load, source)) {
      return E_FAIL;
    }
    if (load) TrevalonBaseUIServices::SendModifyLinkNotification(this);
    ZORBaseUnknown_var found(source);
    return HandOut(found, element) == S_OK ? S_OK : E_FAIL;
  }

  HRESULT GetPointingElement(ZORBaseUnknown*& element) override {
    ZORBaseUnknown_var import(GetImpl());
    return HandOut(import, element) == S_OK ? S_OK : E_FAIL;
  }

  HRESULT Edit() override { return S_OK; }

  HRESULT GetLink(_SEQUENCE_octet& link) override {
    short level = 0;
    if (Failed(TrevalonImportServices::GetSoftVersion(this, level))) return E_FAIL;
    ZORBaseUnknown_var source;
    // An open source tells the link itself. Otherwise the stored link is read.
    if (Succeeded(GetPointedElement(source.Receive(), FALSE)) && source) {
      const ZORILinkableObject_var linkable(source);
      if (linkable) linkable->GetLink(AsBytes, link);
    } else if (level) {
      TrevalonMMLServices::GetSourceModelLinkMML(this, link);
    } else {
      return GetCommonLink(link);
    }
    return link.length() ? S_OK : E_FAIL;
  }

  HRESULT GetProperty(int& value) override {
    // The tree may mark the link.
    value = 1;
    return S_OK;
  }

  HRESULT GetSourceExternalLink(ZORIExternalLink*& link) override {
    link = nullptr;
    short level = 0;
    if (Failed(TrevalonImportServices::GetSoftVersion(this, level)) || !level) return E_FAIL;
    ZORBaseUnknown_var input;
    TrevalonMMLServices::GetInput(this, &input.Receive(), FALSE);
    ZORIExternalLink_var found(input);
    return HandOut(found, link) == S_OK ? S_OK : E_FAIL;
  }

 private:
  // Finds the combining shape that the links of all results lead to. False when they don't all lead to the
  // same one. The shape is null when no link leads to any.
  bool FindCommonShape(ZORBoolean load, ZORISpecObject_var& shape) {
    ZORListValZORBaseUnknown_var results;
    TrevalonImportServices::GetAllInternalImportFeatures(this, results);
    for (int position = 1; position <= results.Size(); ++position) {
      ZORIExternalLink_var link(results[position]);
      ZORIExternalLink_var sourceLink;
      if (link && Succeeded(link->GetSourceExternalLink(sourceLink.Receive())) && sourceLink)
        link = sourceLink;
      ZORBaseUnknown_var pointed;
      if (link) link->GetPointedElement(pointed.Receive(), load);
      ZORICFS_var found;
      if (pointed) TrevalonCFSServices::GetCFS(pointed, &found.Receive(), "");
      if (position == 1) shape = found;
      if (!(shape == found)) return false;
    }
    return true;
  }

  // Gives the link of the first result. Fails when a result has no link, or when the results come from
  // several documents.
  HRESULT GetCommonLink(_SEQUENCE_octet& link) {
    ZORListValZORBaseUnknown_var results;
    TrevalonImportServices::GetAllInternalImportFeatures(this, results);
    std::optional<ZORUnicodeString> common;
    _SEQUENCE_octet first;
    for (const ZORBaseUnknown_var& result : results) {
      const ZORIExternalLink_var external(result);
      _SEQUENCE_octet own;
      if (!external || Failed(external->GetLink(own))) return E_FAIL;
      const std::optional<ZORUnicodeString> document = DocumentOf(own);
      if (!document || (common && common != document)) return E_FAIL;
      if (common) continue;
      common = document;
      first = own;
    }
    link = first;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIExternalLink, ZOREExternalLinkImportFuncSpec)
