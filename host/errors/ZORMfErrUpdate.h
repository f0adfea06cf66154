// Update error of a feature, which keeps it until its next update. The error refers to features, but doesn't
// keep them alive: for a removed one it answers null, and lists leave it out. To tell the class of an error,
// ask for ZORMfErrUpdateCycle first, which derives from this one.
#pragma once

#include <vector>

#include "ZORBaseUnknown_WR.h"
#include "ZORErrorClass.h"
#include "ZORLists.h"

class ZORMfErrUpdate : public ZORErrorClass<ZORMfErrUpdate, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;

  // The feature concerned; null until it is set.
  ZORISpecObject_var GetAssociatedFeature() const;
  void SetAssociatedFeature(const ZORISpecObject_var& feature);

  // The feature that carried the error first. Copies, and errors that take the place of this one, keep it.
  ZORISpecObject_var GetOrigin() const;
  void SetOrigin(const ZORISpecObject_var& feature);

  // The diagnostic, else the message of the error. Designers see GetNLSMessage, which may also name the
  // feature.
  ZORUnicodeString GetDiagnostic() const;
  void SetDiagnostic(const ZORUnicodeString& text) { m_diagnostic = text; }
  // Whether the error has a text of its own, beside that of its class.
  bool HasText() const { return !m_diagnostic.IsEmpty() || *GetMsgId() != '\0'; }
  ZORUnicodeString GetNLSMessage() const override;

  // Appends to the list the features that explain the error, each once, in the order in which they were
  // added.
  void GetSickFeatures(ZORListValZORISpecObject_var& features) const;
  void AddSickFeature(const ZORISpecObject_var& feature);
  void RemoveSickFeature(const ZORISpecObject_var& feature);
  // Appends what GetSickFeatures lists, and the sick features of the errors that were merged into this one.
  void GetAllSickFeatures(ZORListValZORISpecObject_var& features) const;

  // Takes over the sick features of the other error, and the concerned feature, origin and text that this one
  // lacks. If this error has sick features already, only GetAllSickFeatures lists those of the other.
  void Merge(const ZORMfErrUpdate& from);

 private:
  using Features = std::vector<ZORBaseUnknown_WR>;

  ZORBaseUnknown_WR m_feature;
  ZORBaseUnknown_WR m_origin;
  ZORUnicodeString m_diagnostic;
  Features m_sickFeatures;
  Features m_mergedSickFeatures;
};
