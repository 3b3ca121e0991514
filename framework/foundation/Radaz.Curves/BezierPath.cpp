/*
 * Keeps a path of joined cubic curves and the line of points that is read from it. _points holds
 * four points for the first segment and three more for each further one, which starts at the
 * anchor where the last one ended. PreCalculatePoints samples them into _pathPoints in the way
 * that CurveDefinition chooses. GetPointOnPath reads only that line and _length, so both have to
 * be renewed after _points changes. Adding, extending and reducing change _points and then call
 * OnPathUpdated.
 */
#include "BezierPath.h"
#include <Radaz.Mathematics/Geometry.h>
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <limits>

namespace Radaz::Curves
{

REGISTER(BezierPath)

using Mathematics::Bezier;

namespace
{

constexpr float TooNear = 1e-5f; // for a direction from one to the other

}

void BezierPath::OnWake()
{
	CreateDefaultControlPoints();
	if (_length == 0) UpdateLength(); // who writes a path by hand leaves it out
}

std::vector<glm::vec3> BezierPath::PathWorldPoints() const
{
	std::vector<glm::vec3> points;
	for (const glm::vec3& point : _pathPoints) points.push_back(Owner().ToWorld(point));
	return points;
}

glm::vec3 BezierPath::OnSegment(int start, float t) const
{
	return Bezier::Cubic(t, _points[start], _points[start + 1], _points[start + 2], _points[start + 3]);
}

void BezierPath::PreCalculatePoints()
{
	// The samplers leave out both ends of the path, so they are added here. A path without points
	// throws.
	_pathPoints = {_points.at(0)};
	if (const auto sample = GetCalculationMethod()) sample([&](glm::vec3 point, int, float) { _pathPoints.push_back(point); });
	_pathPoints.push_back(_points.back());
}

glm::vec3 BezierPath::GetPointOnPath(float ratio, Space space) const
{
	const auto result = [&](glm::vec3 local) { return space == Space::World ? Owner().ToWorld(local) : local; };
	if (ratio >= 1) return result(_pathPoints.at(_pathPoints.size() - 1));
	if (ratio <= 0) return result(_pathPoints.at(0));

	// The ratio goes by length, not by number of points. With chords of 1 and 3 and a length of 4,
	// ratio 0.5 aims at 2: the first chord is passed, and the answer lies a third along the
	// second.
	const float target = ratio * _length;
	float travelled = 0;
	for (size_t i = 1; i < _pathPoints.size(); ++i)
	{
		const glm::vec3 a = _pathPoints[i - 1], b = _pathPoints[i];
		const float chord = glm::distance(a, b);
		// Two equal points make a chord of length 0, which must not be divided by.
		if (travelled + chord >= target) return result(a + (b - a) * (chord > 0 ? glm::clamp((target - travelled) / chord, 0.f, 1.f) : 0));
		travelled += chord;
	}
	// _length is measured on the curve and the chords on the sampled line, so the walk can run out
	// before the target; the end then answers.
	return result(_pathPoints.at(_pathPoints.size() - 1));
}

void BezierPath::UpdateLength() { _length = GetSegmentLength(0, int(_points.size()) - 1); }

float BezierPath::GetSegmentLength(int startIndex, int endIndex) const
{
	float total = 0;
	// startIndex has to be an anchor, and a segment counts only if it ends by endIndex: from 0 to
	// 6 are two segments.
	for (; startIndex + BezierIncrement <= endIndex; startIndex += BezierIncrement)
	{
		glm::vec3 previous = _points[startIndex];
		for (int i = 1; i < Precision; ++i) // the last chord isn't counted, and scenes are tuned to that
		{
			const glm::vec3 next = OnSegment(startIndex, float(i) / Precision);
			total += glm::distance(previous, next);
			previous = next;
		}
	}
	return total;
}

std::function<void(const BezierPath::PointAction&)> BezierPath::GetCalculationMethod()
{
	switch (CurveDefinition)
	{
		case CurveDefinition::Legacy: return [this](const PointAction& action) { LegacyForPointPerSegment(action); };
		case CurveDefinition::Segment: return [this](const PointAction& action) { ForPointPerSegment(action); };
		case CurveDefinition::Distance: return [this](const PointAction& action) { ForPointPerDistance(action); };
	}
	return {};
}

// Leaves out the anchors between segments: the line cuts across them.
void BezierPath::LegacyForPointPerSegment(const PointAction& action) const
{
	for (int start = 0; start + BezierIncrement < int(_points.size()); start += BezierIncrement)
		for (int i = 1; i < SegmentCount; ++i) action(OnSegment(start, float(i) / SegmentCount), start, float(i) / SegmentCount);
}

void BezierPath::ForPointPerSegment(const PointAction& action)
{
	// Overwrites PointDistance, so sampling in this way changes the path's own setting.
	// SegmentCount here divides the whole path, where the legacy way divides each segment: a
	// length of 10 and a count of 5 give a point every 2.
	PointDistance = GetSegmentLength(0, int(_points.size()) - 1) / SegmentCount;
	ForPointPerDistance(action);
}

void BezierPath::GeneratePointsForPerDistance(std::vector<glm::vec3>& points) const
{
	// Each segment stops short of its end, which is the next one's start, so no anchor comes
	// twice. The caller adds the very last.
	for (int start = 0; start + BezierIncrement < int(_points.size()); start += BezierIncrement)
		for (int i = 0; i < Precision; ++i) points.push_back(OnSegment(start, float(i) / Precision));
}

// Walks along a dense line and reports a point each time it has gone as far as PointDistance.
void BezierPath::ForPointPerDistance(const PointAction& action) const
{
	// Written as a negation so that NaN is refused too. Precision divides below and can't be 0.
	if (!(PointDistance > TooNear) || Precision <= 0) return;
	std::vector<glm::vec3> dense;
	GeneratePointsForPerDistance(dense);
	dense.push_back(_points.at(_points.size() - 1));

	glm::vec3 current = dense[0];
	float carried = 0;
	for (size_t k = 0; k + 1 < dense.size(); ++k)
	{
		const float from = std::fmod(float(k) / Precision, 1.f);
		float to = std::fmod(float(k + 1) / Precision, 1.f);
		// The end of a segment comes out of fmod as 0. With Precision 10, chord 9 runs from 0.9 to
		// 0, which has to read 1.
		if (to == 0) to = 1;
		const float step = glm::distance(dense[k], dense[k + 1]);
		const bool isLast = k + 2 == dense.size();

		// What earlier chords have covered counts: with a distance of 1 and straight chords of
		// 0.4, two chords carry 0.8 and the first point falls 0.2 into the third.
		float needed = PointDistance - carried, left = glm::distance(current, dense[k + 1]);
		// A point that would fall almost on the end of the path is left out, as PreCalculatePoints
		// adds that end itself.
		while (needed <= left && !(isLast && std::abs(left - needed) < TooNear))
		{
			const glm::vec3 next = current + Normalized(dense[k + 1] - current) * needed;
			if (next == current && needed == PointDistance) return; // numbers are too coarse here for a step so short
			current = next;
			const float part = step > 0 ? std::min(glm::distance(current, dense[k]) / step, 1.f) : 0;
			// Each segment has Precision chords, so the whole division gives the segment and the
			// product its first point: with Precision 10, chord 25 belongs to segment 2, which
			// starts at index 6.
			action(current, int(k) / Precision * BezierIncrement, from + (to - from) * part);
			needed = PointDistance;
			carried = 0;
			left = glm::distance(current, dense[k + 1]);
		}
		carried += left;
		current = dense[k + 1];
	}
}

float BezierPath::GetNearestPoint(glm::vec3 point, float ratioIncrement, Space space) const
{
	float nearest = 0, shortest = std::numeric_limits<float>::max();
	// Runs up to one step beyond 1, so that the end is tried even if the steps don't meet it
	// exactly; the result is cut back to 1. A step of 0 or less tries nothing and answers 0.
	for (float ratio = 0; ratioIncrement > 0 && ratio < 1 + ratioIncrement; ratio += ratioIncrement)
	{
		const glm::vec3 away = GetPointOnPath(ratio, space) - point;
		if (glm::dot(away, away) >= shortest) continue;
		shortest = glm::dot(away, away);
		nearest = ratio;
	}
	return std::min(nearest, 1.f);
}

float BezierPath::GetPointDistance(float ratio, float ratioIncrement) const
{
	float distance = 0;
	for (float at = ratioIncrement; ratioIncrement > 0 && at <= ratio; at += ratioIncrement)
		distance += glm::distance(GetPointOnPath(at, Space::World), GetPointOnPath(at - RatioIncrement, Space::World));
	return distance;
}

void BezierPath::CreateDefaultControlPoints()
{
	if (!_points.empty()) return;
	_points = {{0, 0, 0}, {0.25f, 1, 0}, {0.75f, 1, 0}, {1, 0, 0}};
	UpdateLength();
}

int BezierPath::GetIndexBeforePoint(glm::vec3 point, float& pointQuadRatio)
{
	// Stays -1 when the sampler reports no point; Add relies on that to leave the path alone.
	int index = -1;
	float shortest = std::numeric_limits<float>::max();
	pointQuadRatio = 0;
	const auto sample = GetCalculationMethod();
	if (sample) sample([&](glm::vec3 sampled, int segmentStart, float t)
	{
		const float distance = glm::distance(sampled, point);
		if (distance >= shortest) return;
		shortest = distance;
		index = segmentStart;
		pointQuadRatio = t;
	});
	return index;
}

BezierPath::Halves BezierPath::SplitBezier(glm::vec3 p0, glm::vec3 p1, glm::vec3 p2, glm::vec3 p3, float t)
{
	// Mixes neighbours again and again until one point is left, the split; together both halves
	// trace the same curve. With 0, 4, 8, 12 and t = 0.5 they are 0, 2, 4, 6 and 6, 8, 10, 12.
	const glm::vec3 l1 = glm::mix(p0, p1, t), middle = glm::mix(p1, p2, t), r2 = glm::mix(p2, p3, t);
	const glm::vec3 l2 = glm::mix(l1, middle, t), r1 = glm::mix(middle, r2, t), split = glm::mix(l2, r1, t);
	return {{p0, l1, l2, split}, {split, r1, r2, p3}};
}

void BezierPath::Add(glm::vec3 point)
{
	float t = 0;
	// The new anchor goes to the sampled place nearest to the point, not to the point itself, so
	// the path keeps its shape.
	const int start = GetIndexBeforePoint(point, t);
	if (start < 0 || int(_points.size()) <= start + BezierIncrement) return;
	const Halves halves = SplitBezier(_points[start], _points[start + 1], _points[start + 2], _points[start + 3], glm::clamp(t, 0.f, 1.f));
	// The outer handles are replaced first, while their indices still hold. The insertion then
	// puts the inner handles and the new anchor between them, giving seven points for the former
	// four.
	_points[start + 1] = halves.curve0[1];
	_points[start + 2] = halves.curve1[2];
	_points.insert(_points.begin() + start + 2, {halves.curve0[2], halves.curve0[3], halves.curve1[1]});
	OnPathUpdated();
}

void BezierPath::Extend()
{
	if (_points.size() < MinPointCount) return;
	// Goes on in the direction from the last handle to the last anchor, so the new segment leaves
	// the old end without a bend before the offset is taken off.
	const glm::vec3 last = _points.back(), direction = Normalized(last - _points[_points.size() - 2]), offset(ExtendOffset, 0, 0);
	const glm::vec3 first = last + direction - offset, second = first + direction, anchor = second + direction - offset;
	_points.insert(_points.end(), {first, second, anchor});
	OnPathUpdated();
}

void BezierPath::Extend(float distance)
{
	if (_points.size() < MinPointCount) return;
	// The distance is used as a ratio here, from 0 at the start to 1 at the end.
	const glm::vec3 anchor = GetPointOnPath(distance, Space::Local), offset(ExtendOffset, 0, 0);
	// Goes in before the last handle and the last anchor, so the path still ends where it did and
	// the new anchor gets a handle on either side.
	_points.insert(_points.end() - 2, {anchor - offset, anchor, anchor + offset});
	OnPathUpdated();
}

void BezierPath::Reduce()
{
	// Refuses when fewer than MinPointCount points would remain.
	if (_points.size() < MinPointCount + BezierIncrement) return;
	_points.resize(_points.size() - BezierIncrement);
	OnPathUpdated();
}

// One segment, equal to the arc from the first node over the apex to the last.
void BezierPath::GenerateFourPointBezier(const std::vector<glm::vec3>& nodes, float apexHeight, Space space)
{
	if (nodes.size() < 2)
	{
		Log::Error("There are not enough nodes in the list to generate a bezier curve (minimum of 2 nodes required).");
		return;
	}
	if (nodes.size() > 3)
	{
		Log::Warning("The node list has a valid count for a bezier curve; no node generation is required.");
		return;
	}
	const glm::vec3 offset = space == Space::World ? Owner().Position() : glm::vec3(0);
	const glm::vec3 start = nodes.front(), end = nodes.back();
	// With three nodes the middle one is the apex and apexHeight isn't used; with two it lies
	// halfway between them, raised from the height of the start.
	const glm::vec3 apex = nodes.size() == 3 ? nodes[1] : glm::vec3((start.x + end.x) / 2, start.y + apexHeight, (start.z + end.z) / 2);
	constexpr float twoThirds = 0.6666667f;
	// Handles two thirds of the way to the apex make a cubic equal to the quadratic curve with the
	// apex as its control point. For heights 0, 3, 0 both handles are at 2 and the curve itself
	// rises to 1.5.
	_points = {start - offset, start + (apex - start) * twoThirds - offset, end + (apex - end) * twoThirds - offset, end - offset};
	// Only the length is renewed here; PreCalculatePoints has to run before GetPointOnPath follows
	// the new curve.
	UpdateLength();
}

}
