// The features of a document, a catalog or the clipboard: makes them, numbers and names them, and keeps them
// alive until they are removed.
#pragma once

#include <map>
#include <set>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

#include "ZORFeature.h"
#include "ZORIContainer.h"
#include "ZORINamingContext.h"

class KeptMarks;
class ZORDocument;

class ZORFeatureContainer : public ZORImplementation, public ZORIContainer, public ZORINamingContext {
 public:
  // The late type tells what else the container answers. Catalogs belong to no document.
  explicit ZORFeatureContainer(const char* lateType, ZORDocument* document = nullptr);
  ~ZORFeatureContainer() override;

  static ZORFeatureContainer* Behind(const ZORBaseUnknown* object);

  // A taken name gets a number; an empty one becomes "Type.N". The container keeps the reference.
  ZORFeature& Make(const ZORFeatureType& type, const std::string& name = {});
  // Makes a feature of a document that is read, with its number and name; the reader restores its stamps,
  // too. Null when number or name is taken.
  ZORFeature* Restore(const ZORFeatureType& type, unsigned int identifier, const std::string& name);
  std::string MakeUniqueName(const std::string& base, bool numbered = false);
  // Whoever bears the name gets the feature's old one.
  void Rename(ZORFeature& feature, const std::string& name);

  // A name for the designer that no other feature shows: the given one, with a number if need be. What lies
  // in templates is shown nowhere, nor is a publication whose element is gone. Publications have names of
  // their own, which may be those of elements.
  std::string MakeUniqueShownName(const std::string& name, const ZORFeature& feature);
  // Told by features around each change of their shown names.
  void ForgetShownName(const ZORFeature& feature);
  void NoteShownName(const ZORFeature& feature);

  ZORFeature* Find(unsigned int identifier) const;
  ZORFeature* Find(const std::string& name) const;
  // In the order in which they were made.
  std::vector<ZORFeature*> GetFeatures() const;
  std::size_t GetFeatureCount() const { return m_features.size(); }
  // Those that may be late (ZORFeature.h).
  const std::unordered_set<ZORFeature*>& GetLate() const { return m_late; }
  // Those whose type is asked (ZORISpecUpdate.h).
  const std::unordered_set<ZORFeature*>& GetAsked() const { return m_asked; }
  // By their numbers, as they were made: each import looks through them (ZORMfPubliAnalyse.h).
  const std::map<unsigned int, ZORFeature*>& GetPublications() const { return m_publications; }
  // Called by the feature when its mark has changed.
  void NoteMark(ZORFeature& feature);
  // The innermost KeptMarks; null when there are none. SetKeptMarks answers those before.
  KeptMarks* GetKeptMarks() const { return m_keptMarks; }
  KeptMarks* SetKeptMarks(KeptMarks* marks) { return std::exchange(m_keptMarks, marks); }
  unsigned int GetLastIdentifier() const { return m_lastIdentifier; }
  void SetLastIdentifier(unsigned int identifier) { m_lastIdentifier = identifier; }

  // After a document was closed unsaved, the numbers of its new features are given again. So each opening
  // that makes features marks their numbers, from `first` on. Mark 0: made before there were marks.
  struct Stretch {
    unsigned int first, mark;
  };
  const std::vector<Stretch>& GetStretches() const { return m_stretches; }
  void SetStretches(std::vector<Stretch> stretches) { m_stretches = std::move(stretches); }
  unsigned int GetMark(unsigned int identifier) const;

  // Called by the feature that goes.
  void Forget(ZORFeature& feature);
  // Ends all features at once.
  void Clear();

  // Null for catalogs and the clipboard, and once the document was closed.
  ZORDocument* GetDocument() const { return m_document; }
  void LeaveDocument() { m_document = nullptr; }
  bool IsModified() const { return m_modified; }
  void SetModified(bool modified) { m_modified = modified; }

 private:
  ZORFeature& Enter(const ZORFeatureType& type, unsigned int identifier, std::string name);

  ZORDocument* m_document;
  std::unordered_map<unsigned int, ZORHandle<ZORFeature>> m_features;
  std::unordered_map<std::string_view, ZORFeature*> m_names;
  std::unordered_set<ZORFeature*> m_late, m_asked;
  std::map<unsigned int, ZORFeature*> m_publications;
  KeptMarks* m_keptMarks = nullptr;
  std::unordered_map<std::string, unsigned int> m_numbers;
  std::set<std::pair<std::string, unsigned int>> m_shownNames;  // with their bearers; empty until first asked
  unsigned int m_lastIdentifier = 0;
  std::vector<Stretch> m_stretches;  // by their numbers
  bool m_hasOwnStretch = false;
  bool m_modified = false;
};
