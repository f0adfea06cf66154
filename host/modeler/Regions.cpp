#include "Regions.h"

#include <algorithm>
#include <array>
#include <numbers>
#include <numeric>

namespace modeler {

Sets::Sets(std::size_t count) : m_parents(count) { std::iota(m_parents.begin(), m_parents.end(), 0); }

int Sets::Of(int member) {
  while (m_parents[member] != member) member = m_parents[member] = m_parents[m_parents[member]];
  return member;
}

void Sets::Join(int a, int b) {
  a = Of(a);
  b = Of(b);
  m_parents[std::max(a, b)] = std::min(a, b);
}

namespace {

struct Departure {  // a side that leaves a point
  int from;
  double angle;
  int side;
  friend bool operator<(const Departure& a, const Departure& b) {
    return a.from != b.from ? a.from < b.from : a.angle < b.angle;
  }
};

}  // namespace

void LinkSides(std::vector<Side>& sides, const std::vector<int>& numbers, const std::vector<Vector>& points,
               const View& view) {
  std::vector<Departure> departures;
  departures.reserve(numbers.size());
  for (const int i : numbers)
    departures.push_back({sides[i].from, Angle(view, points[sides[i].to] - points[sides[i].from]), i});
  std::sort(departures.begin(), departures.end());

  for (const int i : numbers) {
    // The first departure clockwise from the way back bounds the region on the left.
    const int at = sides[i].to;
    const Departure back{at, Angle(view, points[sides[i].from] - points[at]), -1};
    auto next = std::lower_bound(departures.begin(), departures.end(), back);
    if (next == departures.begin() || (next - 1)->from != at) {
      next = std::upper_bound(departures.begin(), departures.end(), Departure{at, 5, -1});
      if (next == departures.begin() || (next - 1)->from != at) throw Unclear();
    }
    const int following = (next - 1)->side;
    if (sides[following].previous >= 0) throw Unclear();
    sides[i].next = following;
    sides[following].previous = i;
  }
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
    SidesByEdge(m_regions.sides).ForEach([&](const int* begin, const int* end) {
      Compare(begin, end, groups);
    });
    Decide(groups);
    return std::move(m_regions);
  }

 private:
  // For each place how surely an edge speaks for it: the edge's length, but not more than the region's width.
  using Answers = std::array<double, 4>;
  static double& For(Answers& answers, Place place) { return answers[static_cast<int>(place)]; }

  // Small or thin regions may be misjudged, but large ones can't contradict themselves.
  static Place Surest(const Answers& answers) {
    constexpr double sure = 1000 * Tolerance;
    if (std::count_if(answers.begin(), answers.end(), [](double answer) { return answer > sure; }) > 1)
      throw Unclear();
    return static_cast<Place>(std::max_element(answers.begin(), answers.end()) - answers.begin());
  }

  const NearFace& FaceOf(int side) const { return m_contact.faces[m_regions.sides[side].face]; }
  const Vector& At(int point) const { return m_contact.points[point]; }
  void FindSides() {
    std::vector<Side>& sides = m_regions.sides;
    std::vector<int> numbers;
    for (int face = 0; face < static_cast<int>(m_contact.faces.size()); ++face) {
      const NearFace& near = m_contact.faces[face];
      const std::size_t first = sides.size();
      for (const Segment& segment : near.border) sides.push_back({segment.from, segment.to, face});
      for (const Segment& segment : near.cuts) {
        sides.push_back({segment.from, segment.to, face});
        sides.push_back({segment.to, segment.from, face});
      }
      numbers.resize(sides.size() - first);
      std::iota(numbers.begin(), numbers.end(), static_cast<int>(first));
      LinkSides(sides, numbers, m_contact.points, near.view);
    }
  }

  void NumberRegions() {
    m_regions.region.assign(m_regions.sides.size(), -1);
    for (std::size_t first = 0; first < m_regions.sides.size(); ++first) {
      if (m_regions.region[first] >= 0) continue;
      for (int i = static_cast<int>(first); m_regions.region[i] < 0; i = m_regions.sides[i].next)
        m_regions.region[i] = m_count;
      ++m_count;
      m_widths.push_back(WidthOf(static_cast<int>(first)));
    }
  }

  // Of the region behind a loop. What lies around a hole is as wide as can be.
  double WidthOf(int first) const {
    const Vector& start = At(m_regions.sides[first].from);
    Vector area;
    double longest = 0;
    int side = first;
    do {
      const Vector &from = At(m_regions.sides[side].from), &to = At(m_regions.sides[side].to);
      area += Cross(from - start, to - start);
      longest = std::max(longest, Distance(from, to));
      side = m_regions.sides[side].next;
    } while (side != first);
    const double width = Dot(area, FaceOf(first).face->normal) / longest;
    return width > 0 ? width : std::numeric_limits<double>::infinity();
  }

  // Compares all sides along one edge.
  void Compare(const int* begin, const int* end, Sets& groups) {
    const bool alone = std::all_of(begin, end, [&](int i) { return FaceOf(i).body == FaceOf(*begin).body; });
    if (alone) {
      for (const int* i = begin; i != end; ++i) groups.Join(m_regions.region[*i], m_regions.region[*begin]);
      return;
    }
    const Side& any = m_regions.sides[*begin];
    const Vector low = At(std::min(any.from, any.to)), high = At(std::max(any.from, any.to));
    const AroundEdge angle(low, high);
    m_angles.clear();
    for (const int* i = begin; i != end; ++i)
      m_angles.push_back(angle(FaceOf(*i).face->normal, IsForward(*i)));
    const double length = Distance(low, high);
    for (const int* i = begin; i != end; ++i) {
      double& known = For(m_answers[m_regions.region[*i]], PlaceOf(begin, end, i));
      known = std::max(known, std::min(length, m_widths[m_regions.region[*i]]));
    }
  }

  bool IsForward(int side) const { return m_regions.sides[side].from < m_regions.sides[side].to; }

  Place PlaceOf(const int* begin, const int* end, const int* side) const {
    const double own = m_angles[side - begin];
    double nearest = std::numeric_limits<double>::infinity();
    Place place = Place::Outside;
    for (const int* other = begin; other != end; ++other) {
      if (FaceOf(*other).body == FaceOf(*side).body) continue;
      double turn = m_angles[other - begin] - own;
      const bool aligned = std::cos(turn) > 0;
      if (aligned && Coplanar(*FaceOf(*other).face, *FaceOf(*side).face, m_tolerance))
        return IsForward(*other) == IsForward(*side) ? Place::OnSame : Place::OnOpposite;
      if (turn < 0) turn += 2 * std::numbers::pi;
      if (turn >= nearest) continue;
      nearest = turn;
      place = IsForward(*other) ? Place::Inside : Place::Outside;  // the material lies before such a face
    }
    return place;
  }

  void Decide(Sets& groups) {
    std::vector<Answers> ofGroup(m_count);
    m_regions.places.resize(m_count);
    std::vector<bool> isOnSkin(m_count);
    for (int region = 0; region < m_count; ++region) {
      const Place own = m_regions.places[region] = Surest(m_answers[region]);
      isOnSkin[region] = own == Place::OnSame || own == Place::OnOpposite;
      if (isOnSkin[region]) continue;
      for (const Place place : {Place::Inside, Place::Outside}) {
        double& known = For(ofGroup[groups.Of(region)], place);
        known = std::max(known, For(m_answers[region], place));
      }
    }
    for (std::size_t i = 0; i < m_regions.sides.size(); ++i)
      if (!Holds(m_contact.region, At(m_regions.sides[i].from)))
        For(ofGroup[groups.Of(m_regions.region[i])], Place::Outside) =
            std::numeric_limits<double>::infinity();
    for (int region = 0; region < m_count; ++region) {
      if (isOnSkin[region]) continue;
      Answers& answers = ofGroup[groups.Of(region)];
      if (answers == Answers{}) For(answers, Ask(region, groups)) = 1;
      m_regions.places[region] = Surest(answers);
    }
  }

  Place Ask(int region, Sets& groups) const {
    Vector middle;
    double longest = 0;
    int body = 0;
    for (std::size_t i = 0; i < m_regions.sides.size(); ++i) {
      if (groups.Of(m_regions.region[i]) != groups.Of(region)) continue;
      const Vector &from = At(m_regions.sides[i].from), &to = At(m_regions.sides[i].to);
      if (Distance(from, to) <= longest) continue;
      longest = Distance(from, to);
      middle = (from + to) / 2;
      body = FaceOf(static_cast<int>(i)).body;
    }
    const std::vector<FaceRef>& faces = m_bodies[1 - body]->faces;
    return InMaterial(faces.data(), faces.data() + faces.size(), middle) ? Place::Inside : Place::Outside;
  }

  const Contact& m_contact;
  const Body* m_bodies[2];
  double m_tolerance;
  Regions m_regions;
  int m_count = 0;                 // of regions
  std::vector<double> m_widths;    // of each region
  std::vector<Answers> m_answers;  // for each region
  std::vector<double> m_angles;    // of the sides along the edge that is looked at
};

}  // namespace

Regions FindRegions(const Contact& contact, const Body& first, const Body& second, double tolerance) {
  return Search(contact, first, second, tolerance).Run();
}

}  // namespace modeler
