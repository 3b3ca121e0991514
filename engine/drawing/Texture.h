#pragma once
#include <engine/core/Resources.h>
#include <memory>

namespace Engine
{

class TextureSlot;
struct PageFile;
struct Picture;

// A picture that can be drawn. Its place (0, 0) is the lower left corner, (1, 1) the upper right one.
//
//     Resources::Load<Texture>("Textures/Sky")     assets/data/Textures/Sky.png, a .ramp, or the .page that a tool made
//     Texture::New(picture)                        made at run time, or taken from the web
//
// It reaches the screen's memory before the next frame is drawn. Textures of one size lie there as layers of one array,
// and what is drawn from one array leaves together, whichever layers it uses.
class Texture : public Asset
{
public:
	using Kind = Texture;
	enum class Filter { Linear, Nearest }; // nearest for copies pixel by pixel
	enum class Wrap { Clamp, Repeat };     // what lies beside the picture: its last pixels, or the picture again

	explicit Texture(PageFile page);
	explicit Texture(const Picture& picture);
	~Texture() override;

	// Loads it while the app plays on: another thread reads it, then each frame takes over a piece. After the wait Load has it
	// at once; show it then, or hold it.
	static Wait LoadLater(std::string path);

	static Texture* New(const Picture& picture, std::string name = {});
	static Texture* White();   // one white pixel
	static Texture* Missing(); // stands in for what could not be found, and is hard to overlook

	int Width() const { return m_Width; }
	int Height() const { return m_Height; }
	int Layers() const { return m_Layers; } // pages of letters have several; a mesh chooses by its third coordinate

	void SetPicture(const Picture& picture); // takes the picture's size
	void SetFilmPicture(std::vector<uint8_t> opaquePixels); // of the same size, in the same place: for one that changes all the time
	void SetFilter(Filter filter);
	void SetWrap(Wrap wrap);

	Picture Read(int layer = 0) const;

protected:
	Texture(int width, int height, Filter filter); // to be drawn into
	void SetTargetSize(int width, int height);
	void ReadMultiplied(int layer, uint8_t* to) const; // colours as drawing has them

private:
	friend class TextureArrays;
	void Replace(PageFile page);
	void TakeAnotherPlace();

	int m_Width = 0;
	int m_Height = 0;
	int m_Layers = 1;
	Filter m_Filter = Filter::Linear;
	Wrap m_Wrap = Wrap::Clamp;
	std::shared_ptr<TextureSlot> m_Slot;
};

}
