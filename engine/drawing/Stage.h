#pragma once
#include <cstdint>
#include <engine/core/Few.h>
#include <glm/glm.hpp>
#include <vector>

namespace Engine
{

class Camera;
class Renderer;
class SceneObject;

// Knows all cameras, and the renderers that are switched on, and draws a frame of them. Only drawing itself needs it.
class Stage
{
public:
	static void Enter(Renderer& renderer);
	static void Leave(Renderer& renderer);
	static void Enter(Camera& camera);
	static void Leave(Camera& camera);

	static void SortAsOne(SceneObject& drawing, bool isOne);
	static void KeepWhatStandsStill(SceneObject& below, bool isKept);

	static Few<Camera*> Cameras(); // in the order of drawing
	static Camera* CameraThatShows(int layer);
	static void DrawFrame();
	static void Draw(Camera& camera); // now, by itself

private:
	static void FindOrder();
	static void FindWhatIsShown();
	static uint64_t StillLookOf(const Renderer& renderer, const class Mesh& mesh, const glm::mat4& placed);
	static void TellWhoIsVisible();
	static void WriteCamera(struct FramePlan& plan, Camera& camera);
	static void RunAfterRender(struct FramePlan& plan, Camera& camera);
};

}
