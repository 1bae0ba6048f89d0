#pragma once

class Server;

/** Tells of new posts, and on request advertises in the place of the blog. */
void installBlog(Server& server);
