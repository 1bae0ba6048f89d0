#pragma once

class Game;

/** Puts the blog on the home page, or the advertisement that the server wants in its place. */
void installBlog(Game& game);
