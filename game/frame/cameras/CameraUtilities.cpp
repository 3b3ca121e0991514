/*
 * Draws a group of renderers into a texture and can show that picture on another renderer or copy
 * it to a plain texture. TakeScreenshot leads: it finds the renderers, changes their layer and
 * place where asked, frames and renders the camera, then puts them back. Textures are made new or
 * come from a shared pool, which remembers those it lent out, so that ReleaseRenderTexture knows
 * whether to hand one back or destroy it. A callback added with the first pooled texture clears
 * out those that have rested too long.
 */
#include "CameraUtilities.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Utilities/UpdateRunner.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>
#include <engine/drawing/Picture.h>
#include <bit>
#include <set>

namespace RadazTrovapark::CameraUtilities
{

using Radaz::Cameras::CameraManager;
using Radaz::Utilities::UpdateRunner;

namespace
{

constexpr const char* DEBUG_TAG = "CameraUtilities";
constexpr float MAIN_CAMERA_DEFAULT_ORTHO_SIZE = 384;
constexpr glm::vec3 MAIN_CAMERA_DEFAULT_POSITION{0, 0, -800};
constexpr size_t MAX_POOLED_RT_SIZE = 12 * 1048576; // pixels
constexpr float MAX_LIFETIME = 300;

struct RenderTextureContainer
{
	Ref<RenderTexture> texture;
	float start; // of its rest in the pool

	bool IsValid() const { return Time::RealSinceStart() - start <= MAX_LIFETIME; }
	bool IsMatch(int width, int height, bool hasDepth) const
	{
		return texture->Width() == width && texture->Height() == height && texture->HasDepth() == hasDepth;
	}
};

struct RenderTexturePool
{
	std::set<const RenderTexture*> inUse;
	std::vector<RenderTextureContainer> resting; // the oldest first
	bool isWatched = false;

	RenderTexture* Take(int width, int height, bool hasDepth)
	{
		const auto found = std::find_if(resting.begin(), resting.end(), [&](const auto& each) { return each.IsMatch(width, height, hasDepth); });
		if (found == resting.end()) return nullptr;
		RenderTexture* texture = found->texture;
		resting.erase(found);
		return texture;
	}

	// Counts from the newest back and destroys what no longer fits. Three of 2048 by 2048 fill the
	// 12,582,912 pixels exactly and stay; a fourth pushes out the oldest. One that is larger than
	// the limit by itself is destroyed at once, so the caller must drop its reference.
	void Return(RenderTexture& texture)
	{
		inUse.erase(&texture);
		resting.push_back({&texture, Time::RealSinceStart()});
		size_t pixels = 0, kept = 0;
		while (kept < resting.size())
		{
			const RenderTexture& next = *resting[resting.size() - 1 - kept].texture;
			pixels += size_t(next.Width()) * next.Height();
			if (pixels > MAX_POOLED_RT_SIZE) break;
			++kept;
		}
		ReleaseOldest(resting.size() - kept);
	}

	// Textures are added at the end as they come back, so those before the first valid one have
	// all expired.
	void ReleaseExpired() { ReleaseOldest(std::find_if(resting.begin(), resting.end(), [](const auto& each) { return each.IsValid(); }) - resting.begin()); }

	void ReleaseOldest(size_t count)
	{
		for (size_t i = 0; i < count; ++i) Destroy(resting[i].texture);
		resting.erase(resting.begin(), resting.begin() + count);
	}
};

PerRun<RenderTexturePool> s_Pool;

RenderTexture* TakePooled(int width, int height, bool hasDepth)
{
	if (!std::exchange(s_Pool->isWatched, true)) UpdateRunner::UpdateCallback().Add([] { s_Pool->ReleaseExpired(); });
	RenderTexture* found = s_Pool->Take(width, height, hasDepth);
	RenderTexture* texture = found ? found : RenderTexture::New(width, height, hasDepth);
	s_Pool->inUse.insert(texture);
	return texture;
}

// HIGHER makes 5 into 8. CLOSEST makes it 4, as 8 is 3 away and 4 only 1; 6 lies in the middle and
// goes up to 8. A size of 0.9 becomes 0, which SetRenderTexture refuses.
int SideFor(float size, ePowerOfTwo powerOfTwo)
{
	const int whole = int(size);
	if (whole < 1 || powerOfTwo == ePowerOfTwo::NONE) return whole;
	const int higher = int(std::bit_ceil(unsigned(whole))), lower = higher / 2;
	return powerOfTwo == ePowerOfTwo::HIGHER || higher - whole <= whole - lower ? higher : lower;
}

void SetRenderTexture(Ref<RenderTexture>& texture, const Bounds& bounds, const CameraUtilityParams& parameters)
{
	if (texture) return;
	const int width = SideFor(bounds.Size().x, parameters.PowerOfTwo), height = SideFor(bounds.Size().y, parameters.PowerOfTwo);
	if (width < 1 || height < 1) return Log::Error("Width or Height of rendertexture is 0. Aborting.");
	AssignRenderTexture(texture, parameters.RenderTexName, width, height, false, parameters.IsPooled);
}

void SetupCamera(Camera& camera, const Bounds& bounds, float boundsMultiplier)
{
	camera.isOrthographic = true;
	camera.orthographicSize = bounds.HalfSize().y * boundsMultiplier;
	camera.SetAspect(bounds.Size().x / bounds.Size().y * boundsMultiplier);
	camera.Owner().SetPosition({glm::vec2(bounds.Centre()), camera.Owner().Position().z});
}

// The sheet covers what the camera sees.
void SetupRenderer(const Camera& camera, SceneObject& target, const Bounds& bounds, float multiplier)
{
	// The parent's scale is divided out, so that the sheet keeps its size in the world: with a
	// multiplier of 1, a height of 10 below a parent scaled by 2 becomes 5.
	const float scale = multiplier / (target.Parent() ? target.Parent()->WorldScale().y : 1), height = 2 * camera.orthographicSize;
	target.SetLocalScale({height * camera.Aspect() * scale, height * scale, scale});
	target.SetPosition({glm::vec2(bounds.Centre()), target.Position().z});
}

void MoveAll(const std::vector<Ref<Renderer>>& renderers, glm::vec3 by) { for (const auto& renderer : renderers) renderer->Owner().Move(by); }

}

bool CameraUtilityParams::Initialize()
{
	if (RootObject)
	{
		Renderers.clear();
		for (auto* renderer : RootObject->GetAllBelow<Renderer>()) Renderers.emplace_back(renderer);
	}
	return !Renderers.empty();
}

void CameraUtilityParams::SetRendererLayers()
{
	m_LayerDictionary.clear();
	if (!Layer) return;
	for (const auto& renderer : Renderers)
	{
		m_LayerDictionary.emplace_back(&renderer->Owner(), renderer->Owner().Layer());
		renderer->Owner().SetLayer(*Layer);
	}
}

void CameraUtilityParams::ResetRendererLayers()
{
	// Goes backwards because two renderers may share an object. Its entries are then, say, layer 0
	// and the layer 9 that the first renderer's turn had just set; in reverse, 0 is written last.
	for (auto each = m_LayerDictionary.rbegin(); each != m_LayerDictionary.rend(); ++each) each->first->SetLayer(each->second);
}

void TakeScreenshot(Ref<RenderTexture>& renderTexture, CameraUtilityParams& parameters)
{
	if (!parameters.Initialize()) return Log::Info("CameraUtilityParams failed to initialize.", DEBUG_TAG);
	const glm::vec3 offset = parameters.ScreenshotOffset.value_or(glm::vec3(0));
	parameters.SetRendererLayers();
	MoveAll(parameters.Renderers, offset);
	// Read after the move, so calculated bounds lie at the offset place, where the camera has to
	// look. The sheet is moved back by the same offset below.
	const Bounds bounds = parameters.ForcedBounds ? *parameters.ForcedBounds : GetBounds(parameters.Renderers, parameters.BoundsCentre);
	SetRenderTexture(renderTexture, bounds, parameters);
	if (renderTexture)
	{
		Camera& camera = *parameters.ScreenshotCam;
		SetupCamera(camera, bounds, parameters.BoundsMultiplier);
		camera.target = renderTexture;
		camera.Render();
		camera.target = nullptr;
		if (auto* target = parameters.TargetRenderer.Get())
		{
			target->OwnMaterial()->SetTexture(parameters.RenderTexProperty, renderTexture);
			SetupRenderer(camera, target->Owner(), bounds, parameters.ResultMultiplier);
			target->Owner().Move(-offset);
		}
		if (parameters.ConvertedTexture) ConvertTexture(*renderTexture, *parameters.ConvertedTexture);
	}
	// Done also when no texture could be made, so that the renderers get back their place and
	// layer then too.
	MoveAll(parameters.Renderers, -offset);
	parameters.ResetRendererLayers();
}

void AssignRenderTexture(Ref<RenderTexture>& texture, const std::string& label, int width, int height, bool hasDepth, bool isPooled)
{
	const std::string name = "RenderTexture_" + label;
	// Only another size replaces a texture that is there; isPooled counts just for one that is
	// obtained now.
	if (texture && (texture->Width() != width || texture->Height() != height)) ReleaseRenderTexture(texture);
	if (texture) return texture->SetName(name);
	texture = isPooled ? TakePooled(width, height, hasDepth) : RenderTexture::New(width, height, hasDepth);
	texture->SetName(name);
}

void ReleaseRenderTexture(Ref<RenderTexture>& texture)
{
	if (!texture) return;
	if (s_Pool->inUse.contains(texture)) s_Pool->Return(*texture);
	else Destroy(texture);
	texture = nullptr;
}

Bounds GetBounds(const std::vector<Ref<Renderer>>& renderers, const std::optional<glm::vec3>& boundsCentre)
{
	Bounds all;
	for (const auto& renderer : renderers) all.Add(renderer->WorldBounds());
	if (renderers.empty()) all.Add(glm::vec3(0));
	if (!boundsCentre) return all;
	// Widens the nearer side until the centre is in the middle and all still fits: from 0 to 10
	// around 4 the half is 6, which gives -2 to 10.
	const glm::vec3 half = glm::max(glm::abs(*boundsCentre - all.min), glm::abs(all.max - *boundsCentre));
	return {*boundsCentre - half, *boundsCentre + half};
}

void ConvertTexture(const RenderTexture& texture, Texture& convertedTexture) { convertedTexture.SetPicture(texture.Read()); }

void ResetCamera()
{
	auto& camera = *CameraManager::Instance().MainCamera();
	camera.Owner().SetPosition(MAIN_CAMERA_DEFAULT_POSITION);
	camera.orthographicSize = MAIN_CAMERA_DEFAULT_ORTHO_SIZE;
}

}
