#include "Regions.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <optional>

#include "BoxIndex.h"
#include "Faces.h"

namespace modeler {

SideLinker::SideLinker(std::vector<Side>& sides, const std::vector<Vector>& points)
    : m_sides(sides), m_points(points), m_leaving(points.size(), -1), m_earlier(sides.size(), -1) {}

void SideLinker::Link(std::span<const int> numbers, const View& view) {
  for (const int side : numbers) m_earlier[side] = std::exchange(m_leaving[m_sides[side].from], side);
  for (const int side : numbers) {
    const int following = Following(side, view);
    if (following < 0 || m_sides[following].previous >= 0) throw Unclear();
    m_sides[side].next = following;
    m_sides[following].previous = side;
  }
  for (const int side : numbers) m_leaving[m_sides[side].from] = -1;
}

// The first departure clockwise from the way back bounds the region on the left.
int SideLinker::Following(int side, const View& view) const {
  const int last = m_leaving[m_sides[side].to];
  if (last < 0 || m_earlier[last] < 0) return last;
  const Vector& at = m_points[m_sides[side].to];
  const double back = Angle(view, m_points[m_sides[side].from] - at);
  int found = -1;
  double least = 5;
  for (int other = last; other >= 0; other = m_earlier[other]) {
    double turn = back - Angle(view, m_points[m_sides[other].to] - at);
    if (turn <= 0) turn += 4;
    if (turn >= least) continue;
    least = turn;
    found = other;
  }
  return found;
}

namespace {

class Search {
 public:
  Search(const Contact& contact, const Body& first, const Body& second, double tolerance)
      : m_contact(contact), m_bodies{&first, &second}, m_tolerance(tolerance) {}

  Regions Run() {
    FindSides();
    NumberRegions();
    m_answers.resize(m_count);
    Sets groups(m_count);
    const Lists<int> byEdge = SidesByEdge(m_regions.sides, m_contact.edges);
    for (int edge = 0; edge < m_contact.edges; ++edge)
      if (!byEdge[edge].empty()) Compare(byEdge[edge], groups);
    Decide(groups);
    return std::move(m_regions);
  }

 private:
  // For each place how surely an edge speaks for it: the edge's length, but not more than the region's width.
  using Answers = std::array<float, 4>;
  // A side of the edge that is looked at.
  struct Page {
    int side;
    const NearFace& face;
    bool forward;
    AroundEdge::Direction at;
  };
  struct Longest {
    int side = 0;
    float length = 0;  // but not more than the region's width
  };
  static float& For(Answers& answers, Place place) { return answers[static_cast<int>(place)]; }

  // Small or thin regions may be misjudged, but large ones can't contradict themselves.
  static constexpr float Sure = 1000 * Tolerance;
  static Place Surest(const Answers& answers) {
    if (std::count_if(answers.begin(), answers.end(), [](float answer) { return answer > Sure; }) > 1)
      throw Unclear();
    return static_cast<Place>(std::max_element(answers.begin(), answers.end()) - answers.begin());
  }
  static bool IsSure(const Answers& answers) {
    return *std::max_element(answers.begin(), answers.end()) > Sure;
  }

  const NearFace& FaceOf(int side) const { return m_contact.faces[m_regions.sides[side].face]; }
  const Vector& At(int point) const { return m_contact.points[point]; }

  void FindSides() {
    const std::size_t sides = m_contact.border.Items() + 2 * m_contact.cuts.Items();
    m_regions.sides.reserve(sides);
    m_regions.loop.reserve(sides);
    for (int face = 0; face < static_cast<int>(m_contact.faces.size()); ++face) {
      for (const Segment& segment : m_contact.border[face]) Append(segment, segment.from, segment.to, face);
      for (const Segment& segment : m_contact.cuts[face]) {
        Append(segment, segment.from, segment.to, face);
        Append(segment, segment.to, segment.from, face);
      }
    }
    SideLinker linker(m_regions.sides, m_contact.points);
    std::vector<int> numbers(m_regions.sides.size());
    std::iota(numbers.begin(), numbers.end(), 0);
    std::size_t first = 0;
    for (std::size_t face = 0; face < m_contact.faces.size(); ++face) {
      const std::size_t count = m_contact.border[face].size() + 2 * m_contact.cuts[face].size();
      linker.Link({numbers.data() + first, count}, m_contact.faces[face].view);
      first += count;
    }
  }

  void Append(const Segment& segment, int from, int to, int face) {
    m_regions.sides.push_back({from, to, face, segment.edge});
    m_regions.loop.push_back(segment.loop);
  }

  void NumberRegions() {
    m_regions.region.assign(m_regions.sides.size(), -1);
    for (std::size_t first = 0; first < m_regions.sides.size(); ++first) {
      if (m_regions.region[first] >= 0) continue;
      for (int i = static_cast<int>(first); m_regions.region[i] < 0; i = m_regions.sides[i].next)
        m_regions.region[i] = m_count;
      ++m_count;
      m_regions.faces.push_back(m_regions.sides[first].face);
      m_widths.push_back(WidthOf(static_cast<int>(first)));
    }
  }

  // The width of the region behind a loop. What lies around a hole counts as endlessly wide.
  float WidthOf(int first) const {
    const Vector& start = At(m_regions.sides[first].from);
    Vector area;
    double longest = 0;  // squared
    int side = first;
    do {
      const Vector &from = At(m_regions.sides[side].from), &to = At(m_regions.sides[side].to);
      area += Cross(from - start, to - start);
      longest = std::max(longest, SquareLength(to - from));
      side = m_regions.sides[side].next;
    } while (side != first);
    const double width = Dot(area, FaceOf(first).face->normal) / std::sqrt(longest);
    return width > 0 ? static_cast<float>(width) : std::numeric_limits<float>::infinity();
  }

  // Compares all sides along one edge.
  void Compare(std::span<const int> sides, Sets& groups) {
    const bool alone = std::all_of(sides.begin(), sides.end(),
                                   [&](int i) { return FaceOf(i).body == FaceOf(sides[0]).body; });
    if (alone) {
      for (const int i : sides) groups.Join(m_regions.region[i], m_regions.region[sides[0]]);
      return;
    }
    const Side& any = m_regions.sides[sides[0]];
    const Vector &low = At(std::min(any.from, any.to)), &high = At(std::max(any.from, any.to));
    const AroundEdge around(low, high);
    m_pages.clear();
    for (const int i : sides)
      m_pages.push_back({i, FaceOf(i), IsForward(i), around(FaceOf(i).face->normal, IsForward(i))});
    const auto length = static_cast<float>(Distance(low, high));
    for (const Page& page : m_pages) {
      const int region = m_regions.region[page.side];
      float& known = For(m_answers[region], PlaceOf(page));
      known = std::max(known, std::min(length, m_widths[region]));
    }
  }

  bool IsForward(int side) const { return m_regions.sides[side].from < m_regions.sides[side].to; }

  Place PlaceOf(const Page& page) const {
    double nearest = std::numeric_limits<double>::infinity();
    Place place = Place::Outside;
    for (const Page& other : m_pages) {
      if (other.face.body == page.face.body) continue;
      const bool aligned = other.at.x * page.at.x + other.at.y * page.at.y > 0;
      if (aligned && Coplanar(*other.face.face, *page.face.face, m_tolerance))
        return other.forward == page.forward ? Place::OnSame : Place::OnOpposite;
      double turn = other.at.angle - page.at.angle;
      if (turn < 0) turn += 4;
      if (turn >= nearest) continue;
      nearest = turn;
      place = other.forward ? Place::Inside : Place::Outside;  // the material lies before such a face
    }
    return place;
  }

  void Decide(Sets& groups) {
    std::vector<Answers> ofGroup(m_count);
    m_regions.places.resize(m_count);
    m_isOnSkin.resize(m_count);
    for (int region = 0; region < m_count; ++region) {
      const Place own = m_regions.places[region] = Surest(m_answers[region]);
      m_isOnSkin[region] = own == Place::OnSame || own == Place::OnOpposite;
      if (m_isOnSkin[region]) continue;
      for (const Place place : {Place::Inside, Place::Outside}) {
        float& known = For(ofGroup[groups.Of(region)], place);
        known = std::max(known, For(m_answers[region], place));
      }
    }
    for (std::size_t i = 0; i < m_regions.sides.size(); ++i)
      if (!m_contact.isInRegion[m_regions.sides[i].from])
        For(ofGroup[groups.Of(m_regions.region[i])], Place::Outside) = std::numeric_limits<float>::infinity();
    for (int region = 0; region < m_count; ++region) {
      if (m_isOnSkin[region]) continue;
      Answers& answers = ofGroup[groups.Of(region)];
      if (!IsSure(answers)) Ask(groups.Of(region), groups, answers);
      m_regions.places[region] = Surest(answers);
    }
    if (m_contact.isRough) Verify();
  }

  // Where no edge or only a tiny one speaks for a group, a ray does.
  void Ask(int group, Sets& groups, Answers& answers) {
    if (m_longest.empty())
      m_longest = FindLongest([&](int side) {
        const int region = m_regions.region[side];
        return m_isOnSkin[region] ? -1 : groups.Of(region);
      });
    if (m_longest[group].length <= Sure && answers != Answers{}) return;
    std::optional<Place> place = Probe(m_longest[group]);
    if (!place) place = Probe(m_longest[group], 1e-4);
    if (!place && answers == Answers{}) throw Unclear();
    if (!place) return;
    answers = {};
    For(answers, *place) = 1;
  }

  // Asks again for each region. Only needed where something almost lies on something: then even a large
  // region may have been compared with the wrong neighbour.
  void Verify() const {
    const std::vector<Longest> longest = FindLongest([this](int side) { return m_regions.region[side]; });
    for (int region = 0; region < m_count; ++region) {
      if (longest[region].length <= Sure) continue;
      const std::optional<Place> place = Probe(longest[region]);
      if (place && *place != m_regions.places[region]) throw Unclear();
    }
  }

  // Where the region beside the side lies, told by a ray from a point inside, as deep as that part of the
  // side's length. Nothing when the region is thin there or the other body's skin too near.
  std::optional<Place> Probe(const Longest& longest, double part = 1e-2) const {
    const Vector &from = At(m_regions.sides[longest.side].from), &to = At(m_regions.sides[longest.side].to);
    const NearFace& near = FaceOf(longest.side);
    const Vector inward = Unit(Cross(near.face->normal, to - from));
    const Vector middle = (from + to) / 2;
    const double depth = longest.length * part;
    const auto isNear = [&](int number) {
      const Side &side = m_regions.sides[number], &own = m_regions.sides[longest.side];
      return side.face == own.face && side.edge != own.edge &&
             DistanceToSegment(middle, At(side.from), At(side.to)) <= depth;
    };
    // Another loop may bound the region, too, so all sides of the face count.
    if (SidesByBox().Any(Grown({middle, middle}, depth), isNear)) return {};  // the region is thin there
    const Vector point = middle + inward * depth;
    const Tree& loops = m_bodies[1 - near.body]->loops;
    if (IsNear(loops, point, std::max(depth / 10, 3 * Almost))) return {};
    return InMaterial(loops, point) ? Place::Inside : Place::Outside;
  }

  const BoxIndex& SidesByBox() const {
    if (!m_sidesByBox)
      m_sidesByBox.emplace(m_contact.region, static_cast<int>(m_regions.sides.size()), [this](int side) {
        return BoxOf(At(m_regions.sides[side].from), At(m_regions.sides[side].to));
      });
    return *m_sidesByBox;
  }

  static bool IsNear(const Tree& loops, const Vector& point, double distance) {
    return std::ranges::any_of(FacesIn(loops, Grown({point, point}, distance)), [&](const FaceRef& face) {
      return std::abs(Height(*face, point)) <= distance &&
             (Inside(*face, point) || DistanceToBorder(*face, point) < distance);
    });
  }

  // The longest side of each set of sides; `setOf` tells the set of a side, or -1.
  template <class SetOf>
  std::vector<Longest> FindLongest(SetOf setOf) const {
    std::vector<Longest> found(m_count);
    for (int i = 0; i < static_cast<int>(m_regions.sides.size()); ++i) {
      const int set = setOf(i);
      if (set < 0) continue;
      const auto side = static_cast<float>(Distance(At(m_regions.sides[i].from), At(m_regions.sides[i].to)));
      const float length = std::min(side, m_widths[m_regions.region[i]]);
      if (length > found[set].length) found[set] = {i, length};
    }
    return found;
  }

  const Contact& m_contact;
  const Body* m_bodies[2];
  double m_tolerance;
  Regions m_regions;
  int m_count = 0;                               // of regions
  std::vector<float> m_widths;                   // of each region
  std::vector<Answers> m_answers;                // for each region
  std::vector<char> m_isOnSkin;                  // each region
  std::vector<Longest> m_longest;                // of each group, once it is asked for
  mutable std::optional<BoxIndex> m_sidesByBox;  // once it is asked for
  std::vector<Page> m_pages;                     // kept only to allocate less
};

}  // namespace

Regions FindRegions(const Contact& contact, const Body& first, const Body& second, double tolerance) {
  return Search(contact, first, second, tolerance).Run();
}

}  // namespace modeler
