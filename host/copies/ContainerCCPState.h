// Remembers for a container what is going on while features are copied, and tells it through
// ZORIIdentifyContext and ZORIPrtContCCPManagement. CopyRun opens a Scope for its source and one for its
// target. Scopes may lie in each other; at the end of the outermost one all is forgotten.
#pragma once

#include <vector>

#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureContainer.h"
#include "ZORIIdentifyContext.h"
#include "ZORIPrtContCCPManagement.h"
#include "ZORISpecObject.h"
#include "ZORSpecIsClipSource.h"

class ContainerCCPState
    : public ZORExtension<ContainerCCPState, ZORIIdentifyContext, ZORIPrtContCCPManagement> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"PartContainer", ZORClipboardContainerType}};

  class Scope {
   public:
    Scope(ZORFeatureContainer& container, MMCCPContext context);
    ~Scope();
    Scope(const Scope&) = delete;
    Scope& operator=(const Scope&) = delete;

    // Ends the contexts of the copies that AddThisForClean has noted, and removes those copies whose context
    // was MMCCPContext_Suppress.
    void Clean();

   private:
    ContainerCCPState* State() const;

    ZORIIdentifyContext_var m_state;
    MMCCPContext m_before = MMCCPContext_None;
  };

  static ContainerCCPState* Of(ZORFeatureContainer& container);
  // While a template is copied without a feature around its content, these two functions store where the
  // content goes, and its topmost copies. ZORIPrtContCCPManagement tells both.
  void SetTessaplexDestination(const ZORISpecObject_var& destination, int code) {
    m_tessaplex = {destination, code};
  }
  void SetMadeFeatures(std::vector<ZORISpecObject_var> features) { m_made = std::move(features); }

  HRESULT GetCCPContext(MMCCPContext& context) override;
  HRESULT SetCCPContext(MMCCPContext context) override;

  HRESULT AddThisInCaseOfAccident(ZORISpecObject* feature) override;
  HRESULT AddThisForClean(ZORISpecObject* feature) override;
  HRESULT GetTessaplexDestination(ZORISpecObject*& destination, int& code) override;
  HRESULT SetPositionForInsertion(ZORISpecObject* feature, int code) override;
  HRESULT GetPositionForInsertion(ZORISpecObject*& feature, int& code) override;
  HRESULT RazPositionForInsertion() override;
  HRESULT GetListOfFeatures(ZORListValZORBaseUnknown_var*& features) override;

 private:
  struct Place {
    ZORISpecObject_var feature;
    int code = 0;
  };
  static HRESULT Tell(const Place& place, ZORISpecObject*& feature, int& code);

  MMCCPContext m_context = MMCCPContext_None;
  Place m_tessaplex;
  Place m_insertion;
  std::vector<ZORISpecObject_var> m_made;
  std::vector<ZORISpecObject_var> m_toClean;
};
