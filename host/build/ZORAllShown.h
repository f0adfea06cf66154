// Local work hides elements of a body from the designer who works there, and from nobody else. Whoever takes
// something from the body, as an import does, holds a ZORAllShown meanwhile: then nothing in the body counts
// as hidden, and what is asked for is built accordingly. These results are kept apart from the designer's
// own, and are dropped together with the ZORAllShown.
//
//   const ZORAllShown shown(source);
//   if (ZORAllShown::Fails(source)) return ...;  // something can't be built with nothing hidden
//
// An update that starts meanwhile sees the body as its designer does. There is one exception: when a build
// with nothing hidden asks for the update of a feature of the body, this feature is built with nothing
// hidden, too.
#pragma once

#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "ZORHandle.h"

class ZORBrpGraph;
class ZORBrpScope;
class ZORFeature;

class ZORAllShown {
 public:
  // Results by the identifiers of their features; null for a feature without result.
  using Results = std::unordered_map<unsigned int, ZORHandle<ZORBrpScope>>;

  explicit ZORAllShown(ZORBaseUnknown* source);
  ~ZORAllShown();
  ZORAllShown(const ZORAllShown&) = delete;
  ZORAllShown& operator=(const ZORAllShown&) = delete;

  // Whether the body hides anything that isn't shown already. If not, this object changes nothing.
  bool IsNeeded() const { return !m_whole.empty(); }

  // Whether the feature belongs to the body that is looked at with nothing hidden at the moment.
  static bool Includes(const ZORBaseUnknown* feature);
  // Builds the feature with nothing hidden. True when this build has failed, or an earlier one for the same
  // ZORAllShown. When `Includes` is false for the feature, builds nothing and answers false.
  static bool Fails(ZORBaseUnknown* feature);
  // The first feature that couldn't be built with nothing hidden; null when there is none. Such a
  // feature doesn't always have an update error.
  static ZORBaseUnknown* GetFailed();
  // Whether the running build is one with nothing hidden. Such a build must leave alone what the designer's
  // own builds have stored in the part.
  static bool IsBuilding() { return s_current && s_current->m_isBuilding; }

  // The results with nothing hidden, which are used in place of those in the graph; null while the part looks
  // as its designer sees it. If the feature with this tag lies in the body, builds it first.
  static Results* Find(const ZORBrpGraph& graph, unsigned int tag);

  // A Pause suspends the ZORAllShown in use: bodies look again as their designers see them. When the part got
  // new results meanwhile, the results with nothing hidden are dropped, and built anew when they are asked
  // for. But a Pause within a build with nothing hidden drops none.
  class Pause {
   public:
    Pause();
    ~Pause();
    Pause(const Pause&) = delete;
    Pause& operator=(const Pause&) = delete;

   private:
    ZORAllShown* m_paused;
    unsigned int m_lastResult;
  };

 private:
  bool Holds(const ZORFeature& feature) const;
  void Build(ZORFeature& wanted);

  static ZORAllShown* s_current;

  std::vector<ZORHandle<ZORFeature>> m_whole;  // hold the whole body; none if this object changes nothing
  ZORBrpGraph* m_graph = nullptr;              // of the body's document
  Results m_results;
  std::unordered_set<const ZORFeature*> m_begun;  // features whose inputs are built, or will be next
  std::unordered_set<const ZORFeature*> m_built;
  ZORHandle<ZORFeature> m_failed;
  bool m_isBuilding = false;
  ZORAllShown* m_outer = nullptr;  // the one that was in use before
};
