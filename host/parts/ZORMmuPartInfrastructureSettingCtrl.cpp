// The user's settings for parts. They hold for this process only: nothing is written to the user's files.
#include "ZORExtension.h"
#include "ZORIMmiPartInfrastructureSettingAtt.h"
#include "ZORIMmiProPartInfrastructureSettingAtt.h"

namespace {

// The initial values hold in each new process until a setter is called; keepLinkSettingValue alone
// starts as TRUE. The fields are independent: nothing here stops newWithGS and newWithOGS from
// both being TRUE.
struct Settings {
  ZORBoolean hybridDesignMode = FALSE;
  ZORBoolean keepLinkSettingValue = TRUE;
  ZORBoolean newWith3DSupport = FALSE;
  ZORBoolean newWithAxisSystem = FALSE;
  ZORBoolean newWithGS = FALSE;
  ZORBoolean newWithOGS = FALSE;
  ZORBoolean onlyCurrentOperatedSolidSetInGeometry = FALSE;
  ZORBoolean onlyCurrentSolidSetInGeometry = FALSE;
  ZORBoolean showModeSettingValue = FALSE;
  ZORBoolean synchroAllColors = FALSE;
  ZORBoolean synchroColorOnFeature = FALSE;
  ZORBoolean synchroColorOnSubElements = FALSE;
  ZORBoolean synchroMMLInUpdate = FALSE;
  ZORBoolean useOnlyPubElemsSettingValue = FALSE;
  ZORPartElementsNamingMode partElementsNamingMode = ZORPartElementsNamingMode_None;
};
// Lies outside the controller class, so that all its instances share the same values, and a
// setting outlives the instance through which it was made.
Settings settings;

// The order of the arguments gives the direction: getters pass the setting first, setters pass it
// second. Both must have the same type, so a naming mode can't end up in a boolean setting.
template <class Value>
HRESULT Copy(const Value& from, Value& to) {
  to = from;
  return S_OK;
}

}  // namespace

// Serves both interfaces from the one `settings` object, so a value set through either is what
// later readers get, whichever instance they hold.
class ZORMmuPartInfrastructureSettingCtrl
    : public ZORExtension<ZORMmuPartInfrastructureSettingCtrl, ZORIMmiPartInfrastructureSettingAtt,
                          ZORIMmiProPartInfrastructureSettingAtt> {
 public:
  static constexpr ZORClassInfo Info{1, ZORBaseUnknown::MetaObject};

  // The getters fill `value` on every call and return S_OK, also before any setter has run: the
  // caller then gets the initial value.
  HRESULT GetHybridDesignMode(ZORBoolean& value) override { return Copy(settings.hybridDesignMode, value); }
  HRESULT GetKeepLinkSettingValue(ZORBoolean& value) override {
    return Copy(settings.keepLinkSettingValue, value);
  }
  HRESULT GetNewWith3DSupport(ZORBoolean& value) override { return Copy(settings.newWith3DSupport, value); }
  HRESULT GetNewWithAxisSystem(ZORBoolean& value) override { return Copy(settings.newWithAxisSystem, value); }
  HRESULT GetNewWithGS(ZORBoolean& value) override { return Copy(settings.newWithGS, value); }
  HRESULT GetNewWithOGS(ZORBoolean& value) override { return Copy(settings.newWithOGS, value); }
  // Differs from the next getter by one word and in its field. Both fields are ZORBoolean, so the
  // compiler wouldn't notice if they were swapped.
  HRESULT GetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean& value) override {
    return Copy(settings.onlyCurrentOperatedSolidSetInGeometry, value);
  }
  HRESULT GetOnlyCurrentSolidSetInGeometry(ZORBoolean& value) override {
    return Copy(settings.onlyCurrentSolidSetInGeometry, value);
  }
  HRESULT GetShowModeSettingValue(ZORBoolean& value) override {
    return Copy(settings.showModeSettingValue, value);
  }
  HRESULT GetSynchroAllColors(ZORBoolean& value) override { return Copy(settings.synchroAllColors, value); }
  HRESULT GetSynchroColorOnFeature(ZORBoolean& value) override {
    return Copy(settings.synchroColorOnFeature, value);
  }
  HRESULT GetSynchroColorOnSubElements(ZORBoolean& value) override {
    return Copy(settings.synchroColorOnSubElements, value);
  }
  // No method of this class writes this field, so the answer is its initial value, FALSE.
  HRESULT GetSynchroMMLInUpdate(ZORBoolean& value) override {
    return Copy(settings.synchroMMLInUpdate, value);
  }
  HRESULT GetUseOnlyPubElemsSettingValue(ZORBoolean& value) override {
    return Copy(settings.useOnlyPubElemsSettingValue, value);
  }
  HRESULT GetPartElementsNamingMode(ZORPartElementsNamingMode& mode) override {
    return Copy(settings.partElementsNamingMode, mode);
  }

  // The setters just store the value: they notify nobody and adjust no other setting. Code that
  // read a setting earlier keeps the old value until it asks again.
  HRESULT SetHybridDesignMode(ZORBoolean value) override { return Copy(value, settings.hybridDesignMode); }
  // Some setters take a reference, others a value. With `override` the signature has to match that
  // of the interface, so the two forms can't be made uniform here alone.
  HRESULT SetKeepLinkSettingValue(const ZORBoolean& value) override {
    return Copy(value, settings.keepLinkSettingValue);
  }
  HRESULT SetNewWith3DSupport(ZORBoolean value) override { return Copy(value, settings.newWith3DSupport); }
  HRESULT SetNewWithAxisSystem(ZORBoolean value) override { return Copy(value, settings.newWithAxisSystem); }
  // After SetNewWithGS(TRUE), GetNewWithGS gives TRUE while GetNewWithOGS still gives what it gave
  // before.
  HRESULT SetNewWithGS(ZORBoolean value) override { return Copy(value, settings.newWithGS); }
  HRESULT SetNewWithOGS(ZORBoolean value) override { return Copy(value, settings.newWithOGS); }
  HRESULT SetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean value) override {
    return Copy(value, settings.onlyCurrentOperatedSolidSetInGeometry);
  }
  HRESULT SetOnlyCurrentSolidSetInGeometry(ZORBoolean value) override {
    return Copy(value, settings.onlyCurrentSolidSetInGeometry);
  }
  HRESULT SetShowModeSettingValue(const ZORBoolean& value) override {
    return Copy(value, settings.showModeSettingValue);
  }
  // Leaves the settings for features and for sub-elements as they are; a reader has to ask for
  // each of the three.
  HRESULT SetSynchroAllColors(ZORBoolean value) override { return Copy(value, settings.synchroAllColors); }
  HRESULT SetSynchroColorOnFeature(ZORBoolean value) override {
    return Copy(value, settings.synchroColorOnFeature);
  }
  HRESULT SetSynchroColorOnSubElements(ZORBoolean value) override {
    return Copy(value, settings.synchroColorOnSubElements);
  }
  HRESULT SetUseOnlyPubElemsSettingValue(const ZORBoolean& value) override {
    return Copy(value, settings.useOnlyPubElemsSettingValue);
  }
  // Stores the mode as given, without a check of its range.
  HRESULT SetPartElementsNamingMode(ZORPartElementsNamingMode mode) override {
    return Copy(mode, settings.partElementsNamingMode);
  }
};

// The class is declared in this source file alone, so other code works with it through its
// interfaces and can't name the type.
ZOR_REGISTER_FACTORY(ZORMmuPartInfrastructureSettingCtrl)
