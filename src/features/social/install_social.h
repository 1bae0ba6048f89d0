#pragma once

class Game;

/** Friends and private chats. The address "Chat/42" opens the chat with a player, wherever one is. */
void installSocial(Game& game);
