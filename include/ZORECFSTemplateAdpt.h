// Describes a type of combining shape by a template file. An application derives a class from it, which names
// the file, and registers that class for ZORICFSTemplate on its type:
//
//   class ZOREThinTemplate : public ZORExtension<ZOREThinTemplate, ZORECFSTemplateAdpt> {
//    public:
//     static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"ThinPrtCFS"}};
//     HRESULT GetTemplateFilePath(ZORUnicodeString& path) override;
//   };
//   ZOR_REGISTER_BOA(ZORICFSTemplate, ZOREThinTemplate)
//
// Each combining shape reads the file when it first needs it.
#pragma once

#include "ZORICFSTemplate.h"

class ZORFmTplCFSTreeManager;
struct ZORFmTplFunctionalBody;

class ZORECFSTemplateAdpt : public virtual ZORICFSTemplate {
 public:
  ZORECFSTemplateAdpt();
  ~ZORECFSTemplateAdpt() override;

  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override;
  // Fills the combining shape as the template tells. A failure leaves nothing in the document.
  HRESULT Load(const ZORListValZORUnicodeString* operands) override;
  HRESULT GetDesignMode(ZORFmDesignMode& mode) override;
  HRESULT GetFunctionalBodyStartupData(ZORUnicodeString& catalog, ZORUnicodeString& startup) override;
  HRESULT GetFunctionalBodyType(ZORFmFuncBodyType& type) override;
  HRESULT GetFunctionalBodyIconName(const ZORICFS::FuncBodyIconMode& mode, ZORUnicodeString& name) override;

 private:
  // Reads the file. S_FALSE when that was done before.
  HRESULT LoadCFSTreeManager();
  HRESULT LoadPartialCFS(const ZORListValZORUnicodeString* operands);
  static HRESULT GetFullFilePath(const ZORUnicodeString& relativePath, ZORUnicodeString& fullPath);
  const ZORFmTplFunctionalBody* GetFunctionalBody();

  ZORHandle<ZORFmTplCFSTreeManager> m_tree;
};
