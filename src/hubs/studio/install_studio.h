#pragma once

class Game;

/**
 * The player's account with the studio, and the studio's platform. Others come here by address:
 *
 *     "Studio/Profile", "Studio/Shop", "Studio/Referral"    the platform's pages
 *     "Studio/Link"                                          tells that a clan needs a linked account, and leads to one
 *
 * Whether there is one: `the<VelmoraPlatformManager>().isLinkedToAccount()`.
 */
void installStudio(Game& game);
