// Compiled once, for the precompiled header.
