#pragma once
#include <engine/drawing/Camera.h>
#include <engine/drawing/Renderer.h>
#include <optional>

namespace RadazTrovapark::CameraUtilities
{

enum class ePowerOfTwo { CLOSEST, HIGHER, NONE };

// What a snapshot shows and where it goes.
struct CameraUtilityParams
{
	static constexpr const char* SCREENSHOT_LAYER = "Screenshot";

	CameraUtilityParams(Camera& camera, std::string renderTextureName) : ScreenshotCam(&camera), RenderTexName(std::move(renderTextureName)) {}

	Ref<Camera> ScreenshotCam;           // it sees the layer below, and is framed on what is taken
	std::string RenderTexName;
	Ref<SceneObject> RootObject;         // all that is shown below it; else the renderers named here
	std::vector<Ref<Renderer>> Renderers;
	std::optional<int> Layer = Layers::Number(SCREENSHOT_LAYER); // that they are on for the moment
	std::optional<glm::vec3> BoundsCentre;     // the middle of the picture
	std::optional<glm::vec3> ScreenshotOffset; // they are taken there, where nothing else is in the way
	std::optional<Bounds> ForcedBounds;
	float BoundsMultiplier = 1;          // more than 1 leaves a margin
	ePowerOfTwo PowerOfTwo = ePowerOfTwo::CLOSEST;
	bool IsPooled = false;

	Ref<Renderer> TargetRenderer;        // shows the picture in their place, where one is given
	std::string RenderTexProperty = "_MainTex";
	float ResultMultiplier = 1;
	Ref<Texture> ConvertedTexture;       // gets a copy

	bool Initialize(); // finds the renderers; false without any
	void SetRendererLayers();
	void ResetRendererLayers();

private:
	std::vector<std::pair<Ref<SceneObject>, int>> m_LayerDictionary; // where they were before
};

// Takes pictures of things in a scene: a finished puzzle becomes one sheet that can fly away.
//
//     CameraUtilityParams picture(*m_SnapshotCamera, "Puzzle");
//     picture.RootObject = m_Puzzle;
//     picture.TargetRenderer = m_Sheet;
//     TakeScreenshot(m_Texture, picture);
//     ...
//     ReleaseRenderTexture(m_Texture);
//
// Pooled textures are kept for the next snapshot of the same size for five minutes, as long as there is room.
void TakeScreenshot(Ref<RenderTexture>& renderTexture, CameraUtilityParams& parameters); // makes the texture, unless there is one
void AssignRenderTexture(Ref<RenderTexture>& texture, const std::string& label, int width, int height, bool hasDepth, bool isPooled);
void ReleaseRenderTexture(Ref<RenderTexture>& texture);
Bounds GetBounds(const std::vector<Ref<Renderer>>& renderers, const std::optional<glm::vec3>& boundsCentre = {});
void ConvertTexture(const RenderTexture& texture, Texture& convertedTexture);
void ResetCamera(); // the main one, to where it stands before any game

}
