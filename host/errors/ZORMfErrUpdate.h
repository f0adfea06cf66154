// Update error of a feature. A build raises it or hands it out, and it stays on the feature until the next
// build. It keeps no feature alive: one that was removed since reads as null, or is missing in lists. To tell
// the class of an error, ask for ZORMfErrUpdateCycle first, which derives from this one.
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

  // The feature whose update failed: the first that carried the error. Copies, and errors that take the place
  // of this one, keep it.
  ZORISpecObject_var GetOrigin() const;
  void SetOrigin(const ZORISpecObject_var& feature);

  // Text shown to the designer: the diagnostic, else the message of the error.
  ZORUnicodeString GetDiagnostic() const;
  void SetDiagnostic(const ZORUnicodeString& text) { m_diagnostic = text; }
  // Whether the error has a text of its own, beside that of its class.
  bool HasText() const { return !m_diagnostic.IsEmpty() || *GetMsgId() != '\0'; }
  ZORUnicodeString GetNLSMessage() const override;

  // Features that explain the error, in order, each once; appended to the list.
  void GetSickFeatures(ZORListValZORISpecObject_var& features) const;
  void AddSickFeature(const ZORISpecObject_var& feature);
  void RemoveSickFeature(const ZORISpecObject_var& feature);
  // The same features, and those of the errors that were merged into this one.
  void GetAllSickFeatures(ZORListValZORISpecObject_var& features) const;

  // Takes over from the other error the features and the text that this one lacks, and its sick features. If
  // this error has sick features already, only GetAllSickFeatures lists those of the other.
  void Merge(const ZORMfErrUpdate& from);

 private:
  using Features = std::vector<ZORBaseUnknown_WR>;

  ZORBaseUnknown_WR m_feature;
  ZORBaseUnknown_WR m_origin;
  ZORUnicodeString m_diagnostic;
  Features m_sickFeatures;
  Features m_mergedSickFeatures;
};
