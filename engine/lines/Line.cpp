/*
 * Keeps a line's points and turns them into a mesh when it is asked for one. MeshToDraw compares
 * the camera's view and the look with those of the last writing, and writes again only if they
 * differ or ChangePoints was called.
 */
#include "Line.h"
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/drawing/Camera.h>

namespace Engine
{

REGISTER(Line)

void Line::OnWake()
{
	static PerRun<Ref<Material>> s_Plain;
	if (!*s_Plain) *s_Plain = Material::New();
	if (!SharedMaterial()) SetSharedMaterial(*s_Plain);
	// Points may also come from the fields, past SetPoints, so they are checked here too.
	CheckPoints();
}

void Line::SetPoints(const std::vector<glm::vec3>& newPoints)
{
	ChangePoints().assign(newPoints.begin(), newPoints.end());
	CheckPoints();
}

void Line::SetPoints(std::initializer_list<glm::vec3> newPoints)
{
	ChangePoints().assign(newPoints);
	CheckPoints();
}

void Line::CheckPoints()
{
	// Not-a-number fails the comparison as well, so it is caught like a place too far off.
	const bool isSound = points.size() != 1 && std::all_of(points.begin(), points.end(), [](glm::vec3 point) { return glm::length(point) < 1e9f; });
	if (isSound) return;
	points.clear();
	Log::Error(Owner().Path() + ": a line needs two points or more, all at sensible places, or none to show nothing", {}, this);
}

Line::View Line::FindView() const
{
	const Camera* camera = Camera::ThatShows(Owner().Layer());
	if (!camera || points.empty()) return {};
	const glm::mat4 placed = PlaceToDraw();
	const glm::vec3 middle = points[points.size() / 2];
	// The length of the first column is the growth along x. A pixel of 0.5 in the world at scale 2
	// is 0.25 in the line's own units.
	const float scale = glm::length(glm::vec3(placed[0]));
	const float pixel = camera->PixelSizeAt(glm::vec3(placed * glm::vec4(middle, 1)));
	return {isLocal ? glm::quat(1, 0, 0, 0) : camera->Owner().Rotation(), scale > 0 ? pixel / scale : 0};
}

const Mesh* Line::MeshToDraw() const
{
	const View view = FindView();
	const LineLook look{startWidth, endWidth, startColor, endColor, hasRoundEnds, picture, view.pixel};
	if (!m_IsWritten || view != m_View || look != m_Look) WriteMesh(view, look);
	return &m_Mesh;
}

void Line::WriteMesh(const View& view, const LineLook& look) const
{
	m_IsWritten = true;
	m_View = view;
	m_Look = look;
	const Mesh::Lists to = m_Mesh.Rewrite();
	if (view.turn == glm::quat(1, 0, 0, 0)) return WriteLine(points, look, to);
	m_Turned.clear();
	// Brings the points into the camera's axes; the finished corners are turned back below.
	for (const glm::vec3& point : points) m_Turned.push_back(glm::inverse(view.turn) * point);
	WriteLine(m_Turned, look, to);
	for (glm::vec3& point : to.points) point = view.turn * point;
}

glm::mat4 Line::PlaceToDraw() const { return isLocal ? Renderer::PlaceToDraw() : glm::mat4(1); }

Bounds Line::LocalBounds() const
{
	const Bounds bounds = MeshToDraw()->GetBounds();
	// World points are brought into the object's space, as the bounds are local.
	return isLocal ? bounds : bounds.Moved(glm::inverse(Owner().WorldMatrix()));
}

}
