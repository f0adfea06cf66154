// Local work hides elements of a body from the designer who works there, and from nobody else. Whoever takes
// something from the body, as an import does, holds a ZORAllShown meanwhile: then nothing in the body counts
// as hidden, and what is asked for is built accordingly. These results are kept apart from the designer's
// own, and go with this object. Nothing else changes in the part.
//
//   const ZORAllShown shown(source);
//   if (ZORAllShown::Fails(source)) return ...;  // an element that is hidden can't be built
//
// An update that starts meanwhile sees the body as its designer does, unless a build with nothing hidden has
// started it.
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

  // Whether the feature belongs to a body that is being looked at with nothing hidden.
  static bool Includes(const ZORBaseUnknown* feature);
  // Builds the feature with nothing hidden. True when anything has failed that was built like that so far.
  static bool Fails(ZORBaseUnknown* feature);
  // The first feature that couldn't be built with nothing hidden; null when there is none. This feature may
  // carry no update error.
  static ZORBaseUnknown* GetFailed();
  // Whether a build with nothing hidden is running. Such a build changes nothing in the part.
  static bool IsBuilding() { return s_current && s_current->m_isBuilding; }

  // The results with nothing hidden, which are used in place of those in the graph; null when nobody looks at
  // the part like that. If the feature with this tag lies in the body, builds it first.
  static Results* Find(const ZORBrpGraph& graph, unsigned int tag);

  // As long as a Pause exists, bodies look again as their designers see them. When the part got new results
  // meanwhile, the results with nothing hidden are dropped, and built anew when they are asked for.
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

  std::vector<ZORHandle<ZORFeature>> m_whole;  // they hold the whole body; none when nothing is hidden
  ZORBrpGraph* m_graph = nullptr;              // of the body's document
  Results m_results;
  std::unordered_set<const ZORFeature*> m_begun;  // features whose inputs are built, or will be next
  std::unordered_set<const ZORFeature*> m_built;
  ZORHandle<ZORFeature> m_failed;
  bool m_isBuilding = false;
  ZORAllShown* m_outer = nullptr;  // the one that was in use before
};
