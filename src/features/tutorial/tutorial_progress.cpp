#include "tutorial_progress.h"

#include "kit/audio_manager.h"

void TutorialProgress::start()
{
    keyBinded = !awaitsReward();
    move();
}

Routine TutorialProgress::move()
{
    the<AudioManager>().play("OpenGift");
    co_await seconds(0.4);
    m_moved = true;
    emit changed();
    co_await seconds(0.5);
    m_arrived = true;
    emit changed();
}
