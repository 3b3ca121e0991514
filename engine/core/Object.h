#pragma once
namespace Engine { class Object {}; }
