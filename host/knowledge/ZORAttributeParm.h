// The parameter that stands for one attribute of a feature. The feature keeps it: it lives as long as the
// feature, and a reference to it is one to the feature. Its value is that of the attribute. Its settings are
// properties of the feature, so that they are saved and copied with it.
//
// A user parameter is a feature whose type derives from "KeshParameter" (resources/ZORHost.feat). There the
// object stands for the attribute "Value" and for the whole feature.
#pragma once

#include "ZORFeature.h"
#include "ZORIKeshParm.h"
#include "ZORIParmEvents.h"
#include "ZORIParmTolerance.h"
#include "ZORKeshValueAdapter.h"

class ZORAttributeParm final : public ZORPublisher,
                               public ZORIKeshParm,
                               public ZORKeshValueAdapter,
                               public ZORIParmEvents,
                               public ZORIParmTolerance {
 public:
  // Null when no parameter was made for the attribute yet.
  static ZORAttributeParm* Find(const ZORFeature& feature, ZORFeature::Slot slot);
  // Null for NoSlot, and for attributes with lists, references and the like.
  static ZORAttributeParm* FindOrMake(ZORFeature& feature, ZORFeature::Slot slot);
  // The parameter object of a user parameter; null for any other feature.
  static ZORAttributeParm* OfValue(ZORFeature& parameter);

  ZORAttributeParm(ZORFeature& feature, ZORFeature::Slot slot, bool isWholeFeature);
  ZORFeature::Slot GetSlot() const { return m_slot; }
  bool IsLiteral() const { return !GetImpl(); }
  // Called after each write of the attribute, or of the one that it follows.
  void TellChange();

  unsigned long AddRef() override { return m_feature.AddRef(); }
  unsigned long Release() override { return m_feature.Release(); }
  ZORBoolean IsNull() const override;

  ZORUnicodeString GetName() const override;
  void SetName(const ZORUnicodeString& name) override;
  HRESULT GetType(ZORIType*& type) const override;
  HRESULT GetValue(ZORIValue*& value) const override;
  void SetValue(const ZORIValue_var& value) override;
  ZORKesh::Boolean IsValuated() const override;
  void Unvaluate() override;
  ZORKesh::Boolean IsReadOnly() const override;
  void SetModifiable(ZORKesh::Boolean modifiable) override;
  int GetVisibilityLevel() const override;
  HRESULT SetVisibilityLevel(int level) override;
  ZORKesh::Boolean GetFlagB() const override;
  void SetFlagB(ZORKesh::Boolean flag) override;
  ZORBoolean GetBounds(double& low, int& lowKind, double& high, int& highKind) const override;
  void SetBounds(double low, int lowKind, double high, int highKind) override;

  const char* GetValueChangedEvent() override;

  int HasTolerance() override;
  double GetMinTolerance() override;
  double GetMaxTolerance() override;
  void SetMinTolerance(double value) override;
  void SetMaxTolerance(double value) override;

 private:
  using Numbers = std::vector<double>;

  ZORKeshContent Read() const override;
  std::string AttributeName() const;

  // The setting of the parameter with this name, such as "Bounds"; empty when it was never set.
  ZORUnicodeString Setting(const char* name) const;
  void Set(const char* name, const ZORUnicodeString& value);
  Numbers NumbersIn(const char* name, std::size_t count) const;
  void SetNumbers(const char* name, const Numbers& numbers);
  ZORKesh::Boolean Flag(const char* name) const;
  void SetFlag(const char* name, ZORKesh::Boolean flag);

  ZORFeature& m_feature;
  ZORFeature::Slot m_slot;
  ZORKeshContent m_told;  // the value that the observers know
};
