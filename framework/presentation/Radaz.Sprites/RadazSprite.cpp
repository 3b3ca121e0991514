/*
 * Turns an atlas entry into a coloured mesh with a material on a renderer, and keeps it in step
 * with the screen. Setters change the atlas, name or colour; most changes end in Build, which
 * settles the name, picks a resolution, fills the mesh and then loads the material. The choice of
 * resolution is cached in m_Resolution, so whatever could alter it must clear that first, as
 * Refresh does. Once a frame a late hook compares the screen's scale with the last one, rebuilds
 * all sprites if it differs, and reports sprites that spoil each other's shared material.
 */
#include "RadazSprite.h"
#include "AtlasDataResolution.h"
#include "AtlasSprite.h"
#include <Radaz.Types/Errors.h>
#include <algorithm>
#include <cmath>
#include <engine/bundles/Addresses.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Scenes.h>
#include <engine/drawing/Drawing.h>
#include <fmt/format.h>

namespace Radaz::Sprites
{

REGISTER(RadazSprite)

namespace
{

constexpr float ScreenWidth = 768;                             // in units
constexpr float WidestShape = 3 / 4.f;                         // wider windows have bars at their sides
// In rising order, because ScreenScale takes the first that is large enough.
constexpr std::array AtlasScales{0.46875f, 0.703125f, 1.40625f};

// Not above zero means that none is forced and the window decides.
PerRun<float> s_CustomScreenScale{-1.f};
PerRun<std::map<std::string, Ref<Shader>>> s_ShaderMap;
PerRun<float> s_LastScreenScale;
PerRun<std::vector<Ref<RadazSprite>>> s_PageChangers; // of this frame, that have given another page to a material which others may have too

// The page that the sprite itself wants, which may differ from the one its renderer's material
// shows now.
Texture* PageOf(const RadazSprite& sprite) { return sprite.CurrentLoadedMaterial() ? sprite.CurrentLoadedMaterial()->GetTexture() : nullptr; }

// A material has one texture: of two sprites from different pages that share it, one shows a wrong picture.
void FindTornApart()
{
	if (s_PageChangers->empty()) return;
	const std::vector<RadazSprite*> sprites = Scenes::FindAll<RadazSprite>();
	// The exchange empties the list, so each change is judged once. A changer destroyed since then
	// tests as null and is passed over.
	for (const Ref<RadazSprite>& changer : std::exchange(*s_PageChangers, {}))
	{
		const Material* shared = changer ? changer->MeshRenderer()->SharedMaterial() : nullptr;
		// The changer can't match itself, as its page equals its own. Sprites without data show
		// nothing yet and don't count.
		const auto isTorn = [&](RadazSprite* other) { return other->MeshRenderer()->SharedMaterial() == shared && other->CurrentSpriteData() && PageOf(*other) != PageOf(*changer); };
		const auto found = shared ? std::find_if(sprites.begin(), sprites.end(), isTorn) : sprites.end();
		if (found == sprites.end()) continue;
		Log::Error(fmt::format("{} ({}) and {} ({}) share the material \"{}\", but their sprites lie on different pages: one of them shows a wrong picture. Give each its OwnMaterial()",
			changer->Owner().Path(), changer->CurrentSprite(), (*found)->Owner().Path(), (*found)->CurrentSprite(), shared->Name()), "RadazSprite", changer.Get());
	}
}

void RefreshAll()
{
	*s_LastScreenScale = RadazSprite::ScreenScale();
	for (RadazSprite* sprite : Scenes::FindAll<RadazSprite>()) sprite->Refresh(true, false);
	AtlasSprite::FollowScreen();
}

// A window of another size wants other sprites.
void FollowScreen()
{
	// Refreshing comes first, so that page changes it causes are judged in the same frame.
	if (RadazSprite::ScreenScale() != *s_LastScreenScale) RefreshAll();
	FindTornApart();
}

const LoadHook s_LoadHook(LoadPoint::AfterCodeLoad, [] { FrameLoop::Add<RadazSprite>(FramePhase::Late, &FollowScreen); });

}

// The smallest scale at which no sprite has to be drawn larger than it was cut.
float RadazSprite::ScreenScale()
{
	// Otherwise a 540 by 960 window gives min(540, 720) / 768 = 0.703125 and takes exactly that
	// scale. One 1536 by 2048 wants 2, more than there is, and gets the last, 1.40625.
	if (*s_CustomScreenScale > 0) return *s_CustomScreenScale;
	const glm::vec2 screen = Drawing::ScreenSize();
	const float wanted = std::min(screen.x, screen.y * WidestShape) / ScreenWidth;
	const auto found = std::find_if(AtlasScales.begin(), AtlasScales.end(), [&](float scale) { return scale >= wanted; });
	return found == AtlasScales.end() ? AtlasScales.back() : *found;
}

void RadazSprite::SetScreenScale(float scale)
{
	// Written as a negation so that NaN is turned away along with zero and negative scales.
	if (!(scale > 0) || scale == *s_CustomScreenScale) return;
	*s_CustomScreenScale = scale;
	RefreshAll();
}

void RadazSprite::AddNeeded()
{
	// Build and Clean use the filter without a check, so it has to exist before either runs.
	if (!Get<MeshFilter>()) Add<MeshFilter>();
	if (!Get<Engine::MeshRenderer>()) Add<Engine::MeshRenderer>();
}

void RadazSprite::OnWake()
{
	if (_alpha != m_ShownAlpha) _color.a = m_ShownAlpha = _alpha; // as its file says
	if (!m_Mesh || m_Mesh->Places().empty()) Build(true, false);
}

void RadazSprite::OnEnable() { FollowResolution(); } // hidden ones miss a change
// Without a cached resolution there is nothing to compare: the next Build chooses afresh anyway.
void RadazSprite::FollowResolution() { if (m_Resolution && m_Resolution != GetResolution(false)) Refresh(true, false); }

void RadazSprite::OnDestroy()
{
	m_Resolution = nullptr;
	_currentSprite.atlas = nullptr;
	// The mesh was made by Build for this sprite alone, so it goes with it.
	Destroy(m_Mesh);
	m_CurrentMaterialPath.clear();
}

void RadazSprite::SetAtlasData(RadazSpriteAtlasData* atlas)
{
	if (atlas == _currentSprite.atlas) return;
	_currentSprite.atlas = atlas;
	// The cached resolution belongs to the old atlas. The name stays; if the new atlas lacks it,
	// PreBuild falls back to the first sprite.
	m_Resolution = nullptr;
	Build(true, false);
}

void RadazSprite::SetCurrentSprite(const std::string& name)
{
	if (name == _currentSprite.name) return;
	_currentSprite.name = name;
	// Refresh rather than Build, since a resolution is chosen only if it has the sprite, and
	// another name may need another one.
	Refresh(false, false);
}

int RadazSprite::SpriteId() const
{
	// The cap matters for an atlas without sprites: a lookup gives 0, and min(0, -1) makes it -1.
	return _currentSprite.atlas ? std::min(GetSpriteIdFromName(_currentSprite.name), _currentSprite.atlas->SpriteCount() - 1) : -1;
}

void RadazSprite::SetSpriteId(int id)
{
	// An index out of range is ignored, and the sprite shown stays.
	if (_currentSprite.atlas && id >= 0 && id < _currentSprite.atlas->SpriteCount()) SetCurrentSprite(_currentSprite.atlas->Sprites()[id]);
}

int RadazSprite::GetSpriteIdFromName(const std::string& name) const
{
	if (!_currentSprite.atlas) return 0;
	const auto& names = _currentSprite.atlas->Sprites();
	const std::string& folder = _currentSprite.atlas->AtlasName();
	// With the atlas name "hub", "hub/lamp-cyan" is looked up as "lamp-cyan". The slash is checked
	// so that a sprite called "hubcap" isn't cut.
	const bool isFull = name.size() > folder.size() && name.starts_with(folder) && name[folder.size()] == '/'; // "hub/lamp-cyan", as in files
	const auto found = std::find(names.begin(), names.end(), std::string_view(name).substr(isFull ? folder.size() + 1 : 0));
	if (found != names.end()) return int(found - names.begin());
	// An empty name means that none was chosen yet, so it gives the first sprite without an error.
	if (!name.empty()) Log::Error(SpriteName{_currentSprite.atlas, name}.Fault(), "RadazSprite", this);
	return 0;
}

void RadazSprite::SwitchSprite(const std::string& name) { SetSpriteId(GetSpriteIdFromName(name)); }

void RadazSprite::SwitchCollection(RadazSpriteAtlasData* newAtlas)
{
	if (!newAtlas) throw ArgumentNullError("newAtlas");
	if (newAtlas == _currentSprite.atlas) return;
	_currentSprite.atlas = newAtlas;
	// Clearing the name makes the next SetSpriteId see a change, even if both atlases have a
	// sprite of the same name; otherwise SetCurrentSprite would return early and build nothing.
	_currentSprite.name.clear();
	m_Resolution = nullptr;
	// Any other value would make Build return at once.
	_spriteId = -1;
}

void RadazSprite::SwitchCollectionAndSprite(RadazSpriteAtlasData* newAtlas, int newSpriteId)
{
	SwitchCollection(newAtlas);
	SetSpriteId(newSpriteId);
}

void RadazSprite::SwitchCollectionAndSprite(RadazSpriteAtlasData* newAtlas, const std::string& newSpriteName)
{
	SwitchCollection(newAtlas);
	SetSpriteId(GetSpriteIdFromName(newSpriteName));
}

// ---- colours ----

void RadazSprite::SetColor(const Engine::Color& color)
{
	if (color == _color) return;
	_color = color;
	// Goes through SetAlpha so that _alpha and m_ShownAlpha follow the new colour, and the mesh is
	// coloured once.
	SetAlpha(color.a);
}

void RadazSprite::SetAlpha(float alpha)
{
	// _alpha, m_ShownAlpha and _color.a leave here equal. OnFieldsAnimated relies on that to tell
	// which of them a clip has written.
	_alpha = m_ShownAlpha = alpha;
	_color.a = alpha;
	UpdateColors();
}

void RadazSprite::OnFieldsAnimated()
{
	// Build without Refresh keeps the resolution chosen before.
	if (!m_CurrentSpriteData || m_CurrentSpriteData->Name != _currentSprite.name) Build(false, false);
	// If 1 was shown and a clip sets _color.a to 0.5, _alpha still equals m_ShownAlpha, so 0.5 is
	// taken. If both were written, _alpha wins.
	SetAlpha(_alpha != m_ShownAlpha ? _alpha : _color.a);
}

void RadazSprite::SetUseVertexColor(bool usesIt)
{
	if (usesIt == _useVertexColor) return;
	_useVertexColor = usesIt;
	// UpdateColors leaves a plain mesh's colours alone when vertex colour is off, so the old tint
	// only goes with the mesh. Clean also takes a material of the game's own off the renderer, and
	// Build puts the atlas's there.
	Clean();
	Build(true, false);
}

void RadazSprite::UpdateColors()
{
	if (!m_Mesh) return;
	// Only a gradient sprite has a colour for each point; any other gets one colour all over.
	if (!m_CurrentSpriteData || m_CurrentSpriteData->Colors.size() != m_Mesh->Points().size())
	{
		if (_useVertexColor) m_Mesh->SetColor(_color);
		return;
	}
	// A copy, because the sprite data is shared with other sprites. Tinting multiplies: 0.5 in the
	// data and 0.5 in _color give 0.25.
	std::vector<Engine::Color> colors = m_CurrentSpriteData->Colors;
	if (_useVertexColor) for (Engine::Color& color : colors) color = Engine::Color::From(color.Vector() * _color.Vector());
	m_Mesh->SetColors(std::move(colors));
}

// ---- resolutions ----

std::shared_ptr<AtlasDataResolution> RadazSprite::Resolution()
{
	// A null result isn't kept in effect: the next call tries again.
	if (!m_Resolution) m_Resolution = GetResolution(false);
	return m_Resolution;
}

// The largest one that suits the screen and has the sprite; else the smallest of all.
std::shared_ptr<AtlasDataResolution> RadazSprite::GetResolution(bool getDefaultResolution) const
{
	if (!_currentSprite.atlas || _currentSprite.atlas->Resolutions().empty()) return nullptr;
	const auto& all = _currentSprite.atlas->Resolutions();
	const float screenScale = ScreenScale();
	if (!getDefaultResolution)
	{
		// From the top, so that no texture is loaded only to find a better one.
		for (const auto& each : all) if (each->Scale() <= screenScale && AtlasDataExists(each.get())) return each;
	}
	// Returned even if it lacks the sprite, so callers still have to look for the name in it.
	return all.back();
}

bool RadazSprite::AtlasDataExists(const AtlasDataResolution* resolution) const
{
	// The index operator below throws for a missing key, so this test has to come first.
	if (!resolution || !resolution->SpriteDataList().ContainsKey(_currentSprite.name)) return false;
	const std::string& material = resolution->SpriteDataList()[_currentSprite.name]->Material;
	return !material.empty() && DoesMaterialExsitForResolution(material);
}

bool RadazSprite::DoesMaterialExsitForResolution(const std::string& resourcesPath) const
{
	return Resources::Load<Material>(resourcesPath) != nullptr;
}

// ---- building ----

void RadazSprite::Refresh(bool checkForOriginalMaterial, bool synchronousLoad)
{
	m_Resolution = nullptr;
	Build(checkForOriginalMaterial, synchronousLoad);
}

void RadazSprite::Rebuild()
{
	Clean();
	Build(true, false);
	// The check within Build saw a renderer that Clean had emptied and could answer false, though
	// the material there now is the atlas's.
	UsingOriginalMaterial = true;
}

void RadazSprite::PreBuild()
{
	if (!_currentSprite.atlas) return;
	// Writes the settled name back: a folder in front is dropped, and an unknown or empty name
	// becomes the first sprite's. This precedes Resolution(), which searches by that name.
	if (_currentSprite.atlas->SpriteCount() > 0) _currentSprite.name = _currentSprite.atlas->Sprites()[GetSpriteIdFromName(_currentSprite.name)];
	const auto resolution = Resolution();
	const bool isThere = resolution && resolution->SpriteDataList().ContainsKey(_currentSprite.name);
	m_CurrentSpriteData = isThere ? resolution->SpriteDataList()[_currentSprite.name] : nullptr;
}

void RadazSprite::Build(bool, bool synchronousLoad)
{
	if (_spriteId != -1) return;
	PreBuild();
	// Leaves the mesh and material as they were.
	if (!_currentSprite.atlas || !m_CurrentSpriteData || m_CurrentSpriteData->Vertices.empty()) return;
	if (!m_Mesh)
	{
		m_Mesh = Mesh::New(_currentSprite.name);
		Get<MeshFilter>()->SetMesh(m_Mesh);
	}
	// The old triangles count the old points: going from 9 points to 4 would leave indices up to 8
	// in place until SetTriangles.
	if (m_Mesh->Points().size() != m_CurrentSpriteData->Vertices.size()) m_Mesh->Clear();
	m_Mesh->SetPoints(m_CurrentSpriteData->Vertices);
	m_Mesh->SetPlaces(m_CurrentSpriteData->Uvs);
	m_Mesh->SetTriangles(m_CurrentSpriteData->Indices);
	m_Mesh->SetSolidTriangles(m_CurrentSpriteData->SolidIndices);
	UpdateColors();
	// Has to precede UpdateMaterial, which replaces the m_CurrentLoadedMaterial that the
	// renderer's material is compared with.
	CheckForOriginalMaterial(synchronousLoad); // in any case: the game may have put a material of its own there meanwhile
	UpdateMaterial(synchronousLoad);
}

Mesh* RadazSprite::SpriteMesh()
{
	// Can still give null, when Build finds no atlas or data.
	if (!m_Mesh || m_Mesh->Places().empty()) Build(true, false);
	return m_Mesh;
}

void RadazSprite::Clean()
{
	Destroy(m_Mesh);
	m_Mesh = nullptr;
	Get<MeshFilter>()->SetMesh(nullptr);
	if (MeshRenderer()) MeshRenderer()->SetSharedMaterial(nullptr);
	m_Resolution = nullptr;
}

// ---- materials ----

Engine::MeshRenderer* RadazSprite::MeshRenderer() const
{
	if (!m_MeshRenderer) m_MeshRenderer = Get<Engine::MeshRenderer>();
	return m_MeshRenderer;
}

void RadazSprite::UpdateMaterial(bool synchronousLoad)
{
	// Needs m_CurrentSpriteData; Build has checked it by then.
	GetMaterialAsync(m_CurrentSpriteData->Material, [this](Material* loaded) { UpdateMaterialReceived(loaded); }, synchronousLoad);
}

void RadazSprite::GetMaterialAsync(const std::string& resourcesPath, const MaterialCallback& materialLoaded, bool)
{
	// Path and material are kept as a pair, so sprites changing within one page don't load again.
	if (m_CurrentMaterialPath != resourcesPath || !m_CurrentLoadedMaterial)
	{
		m_CurrentMaterialPath = resourcesPath;
		m_CurrentLoadedMaterial = Resources::Load<Material>(resourcesPath);
	}
	// The callback isn't called on this way; the pack's load hands its result to
	// UpdateMaterialReceived itself.
	if (!m_CurrentLoadedMaterial) LoadAddressableMaterialAsync();
	else if (materialLoaded) materialLoaded(m_CurrentLoadedMaterial);
}

// From a pack that came later than the app. Once it is open, larger pages may be there, too.
void RadazSprite::LoadAddressableMaterialAsync()
{
	m_ComingMaterial = Addresses::Load<Material>(m_CurrentMaterialPath);
	m_ComingMaterial.WhenDone({this, [this, path = m_CurrentMaterialPath]
	{
		// The path is captured by value to tell a late answer from the one awaited now.
		if (!m_ComingMaterial.IsDone() || path != m_CurrentMaterialPath) return; // it shows something else by now
		CheckForOriginalMaterial(false); // the game may have put a material of its own there meanwhile
		m_CurrentLoadedMaterial = m_ComingMaterial.Result();
		if (!m_CurrentLoadedMaterial) return Log::Warning(fmt::format("Could not load material on {} error: {}", Owner().Path(), m_ComingMaterial.Error()), "RadazSprite", this);
		UpdateMaterialReceived(m_CurrentLoadedMaterial);
		FollowResolution();
	}});
}

void RadazSprite::UpdateMaterialReceived(Material* loadedMaterial)
{
	Engine::MeshRenderer* renderer = MeshRenderer();
	if (!renderer || !loadedMaterial) return;
	Material* current = renderer->SharedMaterial();
	if (current == loadedMaterial) return;
	// An empty renderer or one with the atlas's material gets the new one whole. The game's own
	// material stays and only changes its page.
	if (!current || UsingOriginalMaterial) renderer->SetSharedMaterial(loadedMaterial);
	else if (Texture* texture = loadedMaterial->GetTexture(); texture && texture != current->GetTexture())
	{
		current->SetMainTexture(texture);
		if (!renderer->HasOwnMaterial()) s_PageChangers->emplace_back(this);
	}
}

bool RadazSprite::IsUsingOriginalMaterial()
{
	CheckForOriginalMaterial(false);
	return UsingOriginalMaterial;
}

void RadazSprite::CheckForOriginalMaterial(bool synchronousLoad)
{
	// With a loaded material, identity decides; until then the paths are compared.
	if (m_CurrentLoadedMaterial) UsingOriginalMaterial = MeshRenderer()->SharedMaterial() == m_CurrentLoadedMaterial;
	else IsCurrentMaterialOriginal([this](bool isOriginal) { UsingOriginalMaterial = isOriginal; }, synchronousLoad);
}

// Whichever resolution it is of; a renderer without any waits for the atlas's.
void RadazSprite::IsCurrentMaterialOriginal(const std::function<void(bool)>& callback, bool)
{
	const Material* current = _currentSprite.atlas && MeshRenderer() ? MeshRenderer()->SharedMaterial() : nullptr;
	bool isOriginal = !current || current->Path().starts_with("SpriteAtlases/"); // of another atlas, too
	for (const auto& resolution : _currentSprite.atlas ? _currentSprite.atlas->Resolutions() : RadazSpriteAtlasData::ResolutionList())
	{
		const auto& sprites = resolution->SpriteDataList();
		// Without a current material isOriginal is already true, and the short circuit keeps
		// current from being dereferenced.
		isOriginal = isOriginal || (sprites.ContainsKey(_currentSprite.name) && sprites[_currentSprite.name]->Material == current->Path());
	}
	callback(isOriginal);
}

Shader* RadazSprite::FindShader(const std::string& name)
{
	Ref<Shader>& known = (*s_ShaderMap)[name];
	// A shader that wasn't found is looked for again at the next call.
	if (!known) known = Shader::Find(name);
	return known;
}

// The texture stays: other sprites lie on the same page.
void RadazSprite::Unload(bool resourceUnload)
{
	// Asked first, because the answer depends on the loaded material and the atlas, which are both
	// cleared below.
	const bool isOriginal = IsUsingOriginalMaterial();
	if (resourceUnload) m_CurrentLoadedMaterial = nullptr;
	if (resourceUnload && isOriginal && MeshRenderer()) MeshRenderer()->SetSharedMaterial(nullptr); // or it would pass for the game's own
	m_Resolution = nullptr;
	_currentSprite.atlas = nullptr;
	m_CurrentMaterialPath.clear();
	m_CurrentSpriteData = nullptr;
}

}
