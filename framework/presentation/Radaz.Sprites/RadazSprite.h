#pragma once
#include "SpriteName.h"
#include <engine/animation/IAnimatedFields.h>
#include <engine/bundles/Loading.h>
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>

namespace Radaz::Sprites
{

// Shows one sprite of an atlas. All pictures in the world (tiles, titles, buttons, pieces of games) are made of these.
//
//     <RadazSprite _currentSprite="hub/lamp-cyan" _color="#FFFFFF80"/>
//
// It takes the resolution that suits the screen, copies the finished mesh, colours it and puts the atlas's material on its
// renderer. A material that a game has put there itself stays; it only gets the atlas's texture.
class RadazSprite : public Component, public IAnimatedFields
{
public:
	// Pixels to a unit on this screen, out of the scales that drawings are cut at. Set it to force another.
	static float ScreenScale();
	static void SetScreenScale(float scale);

	RadazSpriteAtlasData* AtlasData() const { return _currentSprite.atlas; }
	void SetAtlasData(RadazSpriteAtlasData* atlas);
	const std::string& CurrentSprite() const { return _currentSprite.name; }
	void SetCurrentSprite(const std::string& name);
	int SpriteId() const; // its index in the atlas; -1 without one
	void SetSpriteId(int id);
	const Engine::Color& Color() const { return _color; }
	void SetColor(const Engine::Color& color);
	float Alpha() const { return _alpha; }
	virtual void SetAlpha(float alpha);
	bool UseVertexColor() const { return _useVertexColor; }
	void SetUseVertexColor(bool usesIt);

	Engine::MeshRenderer* MeshRenderer() const;
	Mesh* SpriteMesh();
	std::shared_ptr<AtlasDataResolution> Resolution();
	std::vector<std::shared_ptr<SpriteData>> SpriteDataList() const { return _currentSprite.atlas->GetCurrentResolutionSpriteDatas(); }
	const std::shared_ptr<SpriteData>& CurrentSpriteData() const { return m_CurrentSpriteData; }
	const std::string& CurrentMaterialPath() const { return m_CurrentMaterialPath; }
	Material* CurrentLoadedMaterial() const { return m_CurrentLoadedMaterial; }
	bool IsUsingOriginalMaterial(); // or one that the game has put on the renderer

	virtual void SwitchSprite(const std::string& name);
	int GetSpriteIdFromName(const std::string& name) const; // 0 when there is none of that name

	// The first rebuilds nothing: choose a sprite next, or take one of the others.
	virtual void SwitchCollection(RadazSpriteAtlasData* newAtlas);
	void SwitchCollectionAndSprite(RadazSpriteAtlasData* newAtlas, int newSpriteId);
	void SwitchCollectionAndSprite(RadazSpriteAtlasData* newAtlas, const std::string& newSpriteName);

	virtual void Refresh(bool checkForOriginalMaterial, bool synchronousLoad); // after a change of the resolution
	void Rebuild();
	virtual void Unload(bool resourceUnload); // shows nothing any more, and may free the texture

	std::shared_ptr<AtlasDataResolution> GetResolution(bool getDefaultResolution) const;
	bool AtlasDataExists(const AtlasDataResolution* resolution) const;
	bool DoesMaterialExsitForResolution(const std::string& resourcesPath) const;
	static Engine::Shader* FindShader(const std::string& name);

	void OnFieldsAnimated() override;

protected:
	using MaterialCallback = std::function<void(Material* material)>;

	void AddNeeded() override;
	void OnWake() override;
	void OnEnable() override;
	void OnDestroy() override;

	virtual void Clean();
	virtual void Build(bool checkForOriginalMaterial, bool synchronousLoad);
	virtual void PreBuild();
	virtual void UpdateMaterial(bool synchronousLoad);
	void UpdateMaterialReceived(Material* loadedMaterial);
	virtual void UpdateColors();
	void GetMaterialAsync(const std::string& resourcesPath, const MaterialCallback& materialLoaded, bool synchronousLoad);
	void LoadAddressableMaterialAsync();
	void FollowResolution();
	void CheckForOriginalMaterial(bool synchronousLoad);
	virtual void IsCurrentMaterialOriginal(const std::function<void(bool isOriginal)>& callback, bool synchronousLoad);

	Engine::Color _color;
	float _alpha = 1;
	SpriteName _currentSprite;
	bool UsingOriginalMaterial = true;
	int _spriteId = -1; // only in scenes from before sprites went by name; nothing is built until it is converted
	bool _useVertexColor = true;

private:
	float m_ShownAlpha = 1; // clips write _alpha or _color: the one that differs from this
	std::shared_ptr<SpriteData> m_CurrentSpriteData;
	std::shared_ptr<AtlasDataResolution> m_Resolution; // kept until something else may suit better
	std::string m_CurrentMaterialPath;
	Ref<Material> m_CurrentLoadedMaterial;
	Loading<Material> m_ComingMaterial; // from a pack
	Ref<Mesh> m_Mesh;
	mutable Ref<Engine::MeshRenderer> m_MeshRenderer;

	FIELDS(_color, _alpha, _currentSprite, UsingOriginalMaterial, _spriteId, _useVertexColor)
};

}
