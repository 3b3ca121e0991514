#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Routine.h>
#include <memory>
#include <string>
#include <vector>

namespace Radaz::Sprites
{

class AtlasDataResolution;
struct SpriteData;
namespace Legacy { struct LegacySpriteData; }

// The sprites of one atlas at all resolutions, as the art tool packs them: Resources::Load<RadazSpriteAtlasData>(
// "SpriteAtlases/hub/hubData"), or that path in a scene file. A sprite's index is its place in Sprites().
class RadazSpriteAtlasData : public Component
{
public:
	static constexpr int InvalidResolutionIndex = -1;

	using ResolutionList = std::vector<std::shared_ptr<AtlasDataResolution>>;

	RadazSpriteAtlasData();
	~RadazSpriteAtlasData() override;

	const std::string& AtlasName() const { return _atlasName; }
	void SetAtlasName(std::string name) { _atlasName = std::move(name); }
	const std::vector<std::string>& Sprites() const { return _sprites; }
	void SetSprites(std::vector<std::string> sprites);
	int SpriteCount() const { return int(_sprites.size()); }
	const ResolutionList& Resolutions() const { return _resolutions; } // the largest scale first
	void SetResolutions(ResolutionList resolutions);
	const std::vector<Legacy::LegacySpriteData>& LegacySpriteDataList() const { return _spriteDataList; }
	void SetLegacySpriteDataList(std::vector<Legacy::LegacySpriteData> list);
	const std::string& CreatedVersion() const { return _createdVersion; }     // of the tool that made it
	const std::string& GeneratedVersion() const { return _generatedVersion; }

	// The resolution that suits the screen: the largest whose scale does not exceed RadazSprite::ScreenScale.
	virtual std::shared_ptr<SpriteData> GetCurrentResolutionSpriteDataByIndex(int index);
	virtual std::vector<std::shared_ptr<SpriteData>> GetCurrentResolutionSpriteDatas() const;
	virtual int GetCurrentResolutionIndex() const;
	std::vector<std::shared_ptr<SpriteData>> SpriteDataList() const;

	// Brings the pictures of these sprites into memory while the app plays on, so that showing them afterwards costs nothing:
	//     co_await atlas->LoadLater({"GameCard_ZadoZuz", "Title_ZadoZuz_en"});
	Wait LoadLater(const std::vector<std::string>& sprites) const;

	std::shared_ptr<SpriteData> GetSpriteDataByIndex(int resolution, int index) const;
	std::shared_ptr<SpriteData> GetSpriteDataByIndex(int index) const; // at the smallest scale

private:
	ResolutionList _resolutions;
	std::vector<std::string> _sprites;
	std::string _atlasName;
	int _currentResolutionIndex = InvalidResolutionIndex; // kept from the first time it is needed
	std::string _createdVersion;
	std::string _generatedVersion;
	std::vector<Legacy::LegacySpriteData> _spriteDataList;

	FIELDS(_resolutions, _sprites, _atlasName, _createdVersion, _generatedVersion, _spriteDataList)
};

}
