// Local work hides elements of a body from the designer who works there, and from nobody else. Who takes
// something from a body holds one of these meanwhile: then nothing in it counts as hidden, and whatever is
// asked for is built like that. These results lie beside the designer's own and go with this object, and
// nothing else changes in the part.
//
//   const ZORAllShown shown(source);
//   if (ZORAllShown::Fails(source)) return ...;  // an element that is hidden can't be built
//
// An update that starts meanwhile is the designer's: it sees the body as he does. One that a build for
// others starts is theirs.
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
  using Results = std::unordered_map<unsigned int, ZORHandle<ZORBrpScope>>;  // null: it has none

  explicit ZORAllShown(ZORBaseUnknown* source);
  ~ZORAllShown();
  ZORAllShown(const ZORAllShown&) = delete;
  ZORAllShown& operator=(const ZORAllShown&) = delete;

  // Whether something was hidden before. Else this object changes nothing.
  bool IsNeeded() const { return !m_whole.empty(); }

  // Whether the feature belongs to a body that is looked at with nothing hidden.
  static bool Includes(const ZORBaseUnknown* feature);
  // Builds the feature with nothing hidden. True when anything has failed that was built like that so far.
  static bool Fails(ZORBaseUnknown* feature);
  // The first feature that couldn't be built, which may show its designer no error; null when there is none.
  static ZORBaseUnknown* GetFailed();
  // Whether a build for others is on its way: it leaves no trace in the part.
  static bool IsBuilding() { return s_current && s_current->m_isBuilding; }

  // The results that others see, which stand in place of those in the graph; null when there are none. The
  // feature with the tag is built for them first.
  static Results* Find(const ZORBrpGraph& graph, unsigned int tag);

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

  std::vector<ZORHandle<ZORFeature>> m_whole;
  ZORBrpGraph* m_graph = nullptr;
  Results m_results;
  std::unordered_set<const ZORFeature*> m_begun, m_built;
  ZORHandle<ZORFeature> m_failed;
  bool m_isBuilding = false;
  ZORAllShown* m_outer = nullptr;
};
