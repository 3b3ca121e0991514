#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::Curves
{

enum class CurveType { Smooth, Broken };                // how a tool links the two handles of an anchor
enum class CurveDefinition { Legacy, Segment, Distance }; // how the path is sampled
enum class Space { World, Local };

// A path of cubic Bezier curves through anchors and handles, asked by a ratio from 0 (start) to 1 (end). Control points
// are local: anchors at 0, 3, 6, ..., two handles between. Sample it once, then ask:
//
//     path->PreCalculatePoints();
//     tile->SetPosition(path->GetPointOnPath(0.25f, Space::World));
//
// The stored length comes out a little short of the sampled line, and scenes are tuned to that: only the ratio 1 is sure
// to be the end.
class BezierPath : public Component
{
public:
	// Receives a sampled local point, the index of the first control point of its segment, and t within that segment.
	using PointAction = std::function<void(glm::vec3 point, int segmentStart, float t)>;

	static constexpr int MinPointCount = 4;
	static constexpr int BezierIncrement = 3; // control points a segment
	static constexpr int SegmentCountDefault = 50;
	static constexpr int LengthCalculationSegments = 100;
	static constexpr float DefaultDistance = 1;
	static constexpr float ExtendOffsetDefault = 1;
	static constexpr float RatioIncrement = 0.01f;

	Event<> OnBezierUpdated;

	Curves::CurveType CurveType = Curves::CurveType::Smooth;
	Curves::CurveDefinition CurveDefinition = Curves::CurveDefinition::Legacy;
	int SegmentCount = SegmentCountDefault;        // Legacy: samples a segment; Segment: pieces of the whole path
	float PointDistance = DefaultDistance;         // Distance: from one sample to the next
	float ExtendOffset = ExtendOffsetDefault;
	int Precision = LengthCalculationSegments;     // how finely a segment is measured

	const std::vector<glm::vec3>& Points() const { return _points; }
	void SetPoints(std::vector<glm::vec3> points) { _points = std::move(points); OnPathUpdated(); }
	const std::vector<glm::vec3>& PathPoints() const { return _pathPoints; } // empty until PreCalculatePoints
	std::vector<glm::vec3> PathWorldPoints() const;
	float Length() const { return _length; }
	bool IsPreCalculated() const { return !_pathPoints.empty(); }

	virtual void PreCalculatePoints();
	virtual glm::vec3 GetPointOnPath(float ratio, Space space) const;
	virtual void UpdateLength();
	virtual void OnPathUpdated() { UpdateLength(); } // after each change of the control points
	virtual float GetNearestPoint(glm::vec3 point, float ratioIncrement, Space space) const; // its ratio
	virtual float GetPointDistance(float ratio, float ratioIncrement) const;                 // along the path, in the world
	float GetSegmentLength(int startIndex, int endIndex) const;

	// The sampling method in use: call it with what shall be done with each point.
	std::function<void(const PointAction&)> GetCalculationMethod();
	void LegacyForPointPerSegment(const PointAction& action) const;
	void ForPointPerSegment(const PointAction& action);
	void ForPointPerDistance(const PointAction& action) const;

	// Changes of the control points. They update the length, but not the sampled points.
	virtual void CreateDefaultControlPoints();
	int GetIndexBeforePoint(glm::vec3 point, float& pointQuadRatio);
	void Add(glm::vec3 point); // an anchor at the nearest place; the curve keeps its shape
	void Extend();
	void Extend(float distance);
	void Reduce();
	void GenerateFourPointBezier(const std::vector<glm::vec3>& nodes, float apexHeight, Space space);

	struct Halves
	{
		glm::vec3 curve0[4], curve1[4];
	};
	static Halves SplitBezier(glm::vec3 p0, glm::vec3 p1, glm::vec3 p2, glm::vec3 p3, float t);

	void OnBezierFinishedUpdatedInEditor() { OnBezierUpdated(); }

protected:
	void OnWake() override;
	void OnDestroy() override { OnBezierUpdated.Clear(); }
	virtual void GeneratePointsForPerDistance(std::vector<glm::vec3>& points) const;

private:
	glm::vec3 OnSegment(int start, float t) const;

	std::vector<glm::vec3> _points;
	std::vector<glm::vec3> _pathPoints;
	float _length = 0;

	FIELDS(CurveType, CurveDefinition, SegmentCount, PointDistance, ExtendOffset, Precision, _points, _pathPoints, _length)
};

}
