// Imports as features: they tell whether they have missed changes of their source, and prepare what lies
// inside before they are built.
#include "HostFrame.h"
#include "Inside.h"
#include "PublishedName.h"
#include "Says.h"
#include "SourceState.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonImportUpdateServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "UpdateInTransaction.h"
#include "ZORESpecObjectFuncSpec.h"
#include "ZORNotification.h"

namespace {

// Repairs hidden imports of older documents, which don't follow their source: shows them, and hides them
// again.
void HideAnew(ZORBaseUnknown* import) {
  if (!Says(&TrevalonBasicServices::IsGhost, import) ||
      !Says(&TrevalonServices::SwappedAttributesCorrupted, import))
    return;
  for (const ZORBoolean isHidden : {FALSE, TRUE}) TrevalonBasicServices::SwapGhostStatus(import, isHidden);
}

}  // namespace

class ZORESpecObjectImportFuncSpec
    : public ZORExtension<ZORESpecObjectImportFuncSpec, ZORESpecObjectFuncSpec> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORESpecObjectFuncSpec::MetaObject, {"ImportFunctionalSpecification"}};

  // The name that was set on the import, else the one taken over from a publication, else an automatic one.
  // The tree shows it, too, unless an application changes the name there.
  ZORUnicodeString GetDisplayName() const override {
    const ZORUnicodeString published = PublishedName(GetImpl());
    return published.IsEmpty() ? ZORESpecObjectFuncSpec::GetDisplayName() : published;
  }

  ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) override {
    if (!m_subscribed) {
      TrevalonBaseUIServices::AddCallBackForUpdateStatus(
          this, TrevalonBaseUIServices::FMUpdateStatusMode_Update,
          &ZORESpecObjectImportFuncSpec::RespondingToUpdateStatus);
      m_subscribed = true;
      HideAnew(this);
    }
    if (const Inside call(m_isAsking); !call.IsAgain()) {
      TrevalonMMLServices::ManageLinkMML(this);
      // True while an update is running that hasn't updated the import yet.
      const bool willBeUpdated = IsItsTurnToCome();
      const bool isLate = willBeUpdated ? HasMissedChanges(this) : HasSourceGoneOffOrOn(this);
      // `m_cantFollow` tells that the last update couldn't follow a source that was switched off or on. Until
      // the next update, that alone doesn't make the import late again.
      m_cantFollow = m_cantFollow && isLate;
      if (isLate && (willBeUpdated || !m_cantFollow)) return FALSE;
    }
    return ZORESpecObjectFuncSpec::IsUpToDate(context);
  }

  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override {
    if (to != ZORComponentState::Living && std::exchange(m_subscribed, false)) {
      TrevalonBaseUIServices::RemoveCallBackForUpdateStatus(this);
    }
    return ZORESpecObjectFuncSpec::ChangeComponentState(from, to, context);
  }

  void BeforeProceduralUpdate(int&) override {
    ZORError* error = nullptr;
    TrevalonImportUpdateServices::ManageAllInternnalElementBeforeProceduralUpdate(this, &error);
    RaiseAsUpdateError(this, error);
  }

  void AfterProceduralUpdate(int&) override { m_cantFollow = HasSourceGoneOffOrOn(this); }

 private:
  void RespondingToUpdateStatus(const char*, void*, ZORNotification*, void*, int) {
    TrevalonBaseUIServices::SendModifyLinkNotification(this);
    // An application that can't tell the state of the source may raise an error here. It mustn't stop the
    // change that is being announced.
    InHostFrame([&] { return TrevalonImportUpdateServices::WhenUpdateStatusChange(this); });
  }

  bool m_subscribed = false;
  bool m_isAsking = false;
  bool m_cantFollow = false;
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectImportFuncSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectImportFuncSpec)
