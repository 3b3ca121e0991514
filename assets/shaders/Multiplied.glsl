// The plain picture, for vertex colours that are multiplied with their opacity already. Opacity 0 makes it glow.
blend multiplied
