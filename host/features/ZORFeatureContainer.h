// Holds the features of a document, those in the clipboard, or the startups of all catalogs. It makes,
// numbers and names these features, and keeps them alive until they are removed.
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
  // The late type decides which extensions serve the container. Catalogs and the clipboard belong to no
  // document.
  explicit ZORFeatureContainer(const char* lateType, ZORDocument* document = nullptr);
  ~ZORFeatureContainer() override;

  static ZORFeatureContainer* Behind(const ZORBaseUnknown* object);

  // Makes a feature, which the container owns. A name that is taken gets a number, an empty one becomes
  // "Type.N".
  ZORFeature& Make(const ZORFeatureType& type, const std::string& name = {});
  // Makes a feature of a document that is being read, with its stored number and name. Null when one of them
  // is taken. The reader has to restore the stamps of the feature, too.
  ZORFeature* Restore(const ZORFeatureType& type, unsigned int identifier, const std::string& name);
  // Returns a name that no feature has: the base, with a number if need be. With `numbered`, it always gets
  // one.
  std::string MakeUniqueName(const std::string& base, bool numbered = false);
  // Gives the feature this name. If another feature has it, that one gets the feature's old name.
  void Rename(ZORFeature& feature, const std::string& name);

  // Returns a name that no other feature has as GetShownName: the given one, with a new number if need be.
  // Names of features in templates don't count as taken, nor do those of publications whose element is gone.
  // A publication may have the same name as an element.
  std::string MakeUniqueShownName(const std::string& name, const ZORFeature& feature);
  // Called before and after the feature gets another shown name through ZORIAlias. ForgetShownName is also
  // called when the feature is deleted, NoteShownName when it is new.
  void ForgetShownName(const ZORFeature& feature);
  void NoteShownName(const ZORFeature& feature);

  ZORFeature* Find(unsigned int identifier) const;
  ZORFeature* Find(const std::string& name) const;
  // In the order in which they were made.
  std::vector<ZORFeature*> GetFeatures() const;
  std::size_t GetFeatureCount() const { return m_features.size(); }
  // The features that may be out of date (see ZORFeature::MayBeLate).
  const std::unordered_set<ZORFeature*>& GetLate() const { return m_late; }
  // The features that tell updates themselves whether they are up to date (see ZORISpecUpdate.h).
  const std::unordered_set<ZORFeature*>& GetAsked() const { return m_asked; }
  // The publications by their numbers, in the order in which they were made.
  const std::map<unsigned int, ZORFeature*>& GetPublications() const { return m_publications; }
  // Called when the feature is new, or was marked as up to date or out of date.
  void NoteMark(ZORFeature& feature);
  // The newest KeptMarks object that is in use, or null. SetKeptMarks returns the one that was set before.
  KeptMarks* GetKeptMarks() const { return m_keptMarks; }
  KeptMarks* SetKeptMarks(KeptMarks* marks) { return std::exchange(m_keptMarks, marks); }
  unsigned int GetLastIdentifier() const { return m_lastIdentifier; }
  void SetLastIdentifier(unsigned int identifier) { m_lastIdentifier = identifier; }

  // When a document is closed without saving, the numbers of its new features are given again later. So all
  // numbers that are given during one opening, from `first` on, share a random mark. A link compares it to
  // tell whether its number still means the same feature. Mark 0: the feature is older than these marks.
  struct Stretch {
    unsigned int first, mark;
  };
  const std::vector<Stretch>& GetStretches() const { return m_stretches; }
  void SetStretches(std::vector<Stretch> stretches) { m_stretches = std::move(stretches); }
  unsigned int GetMark(unsigned int identifier) const;

  // Called by a feature that is being deleted.
  void Forget(ZORFeature& feature);
  // Removes all features at once.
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
  std::unordered_map<std::string, unsigned int> m_numbers;      // the last number that each base name got
  std::set<std::pair<std::string, unsigned int>> m_shownNames;  // with feature numbers; empty until needed
  unsigned int m_lastIdentifier = 0;
  std::vector<Stretch> m_stretches;  // in the order of `first`
  // Whether features were made since the document was opened: the last stretch is then that of their numbers.
  bool m_hasOwnStretch = false;
  bool m_modified = false;
};
