#pragma once
#include "LineMesh.h"
#include <engine/drawing/Renderer.h>

namespace Engine
{

class Camera;

// A band through a few points that faces the camera: a rope, a beam, a patty. Its corners are round.
//
//     <Line points="0 0, 0 300, 80 340" startWidth="12" endWidth="4" startColor="#FFF1C9" endColor="#FFF1C900" isLocal="true"/>
//     m_Rope->SetPoints({m_Ball->Position(), m_Tip->Position()});
//
// Without points it shows nothing. Points on things that move in physics steps are taken from their DrawnMatrix in
// OnLateFrame, or the line trembles against them. SpriteLine lays a drawing along it.
class Line : public Renderer
{
public:
	float startWidth = 10;
	float endWidth = 10;
	Color startColor, endColor;
	bool isLocal = false;  // the points move, turn and grow with the object; else they lie in the world
	LinePicture picture;   // of the material's texture
	bool hasRoundEnds = true;

	const std::vector<glm::vec3>& Points() const { return points; }
	void SetPoints(const std::vector<glm::vec3>& newPoints);
	void SetPoints(std::initializer_list<glm::vec3> newPoints);
	void Clear() { SetPoints({}); }

	const Mesh* MeshToDraw() const override;
	glm::mat4 PlaceToDraw() const override;

protected:
	void OnWake() override;
	Bounds LocalBounds() const override;
	std::vector<glm::vec3>& ChangePoints() { m_IsWritten = false; return points; }

private:
	struct View // of the camera that shows it
	{
		glm::quat turn{1, 0, 0, 0};
		float pixel = 0;
		bool operator==(const View&) const = default;
	};

	void CheckPoints();
	View FindView() const;
	void WriteMesh(const View& view, const LineLook& look) const;

	std::vector<glm::vec3> points;
	mutable std::vector<glm::vec3> m_Turned; // as the camera sees them
	mutable Mesh m_Mesh;
	mutable bool m_IsWritten = false;
	mutable View m_View;
	mutable LineLook m_Look;

	FIELDS(startWidth, endWidth, startColor, endColor, isLocal, hasRoundEnds, points)
};

}
