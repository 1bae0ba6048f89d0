#pragma once

#include "wire/server_object.h"

class Player;

// The answers to those who change their name or their avatar

ServerObjectMap answerSetName(Player& player, const ServerObjectMap& request);
ServerObjectMap answerSetAvatarPart(Player& player, const ServerObjectMap& request);
