// Copies features into their own container or another one. All copies are made first, in the order that
// InTreeOrder tells, not in that of the selection. Then they are linked, and each is completed by its Update
// (ZORICutAndPastable). Without Keep, all copies are removed at the end of the run.
//
//   CopyRun run(source, target);
//   run.Copy(features, format, nullptr);
//   run.Keep();
#pragma once

#include <functional>

#include "ContainerCCPState.h"
#include "KeptMarks.h"
#include "ZORBaseUnknown_Associations.h"

class ZORFormat;

class CopyRun {
 public:
  CopyRun(ZORFeatureContainer& source, ZORFeatureContainer& target,
          ZORIIdentifyContext::MMCCPContext context = ZORIIdentifyContext::MMCCPContext_CopyPaste);
  ~CopyRun();

  // The pairs of sources and copies. Callers may add pairs before Copy: then the copies refer to the second
  // feature of such a pair in place of the first.
  ZORBaseUnknown_Associations& GetAssociations() { return m_associations; }
  // Copies the features. May raise an error, as for features that don't lie in the source container.
  // `beforeLinks` is called when all copies are made, before they are linked.
  void Copy(const ZORListValZORBaseUnknown_var& features, const ZORFormat* format,
            ZORListValZORBaseUnknown_var* targets, const std::function<void()>& beforeLinks = {});
  // The copies of those features whose fathers have neither copy nor replacement, in the order in which these
  // features were given.
  const std::vector<ZORISpecObject_var>& GetTopCopies() const { return m_tops; }
  void Keep();

 private:
  void CheckSource(const ZORListValZORBaseUnknown_var& features) const;
  void MakeCopies(const ZORListValZORBaseUnknown_var& features, const ZORFormat* format,
                  ZORListValZORBaseUnknown_var* targets, const std::function<void()>& beforeLinks);
  bool BelongsToCopies(const ZORFeature& made) const;
  void TakeBack();

  ZORFeatureContainer& m_source;
  ZORFeatureContainer& m_target;
  KeptMarks m_marks;
  ContainerCCPState::Scope m_sourceState;
  ContainerCCPState::Scope m_targetState;
  ZORBaseUnknown_Associations m_associations;
  std::vector<ZORISpecObject_var> m_tops;
  ZORISpecObject_var m_currentFeature;
  unsigned int m_lastIdentifier;
  bool m_kept = false;
};
