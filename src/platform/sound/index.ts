import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { SOUNDS } from './sounds';
import type { Sound } from './types';

let prepared: Promise<unknown> | undefined;

async function play(name: string) {
  const source = SOUNDS[name];
  if (source === undefined) return;
  // A message must not stop the rider's music, nor sound while the phone is set to silent.
  await (prepared ??= setAudioModeAsync({ playsInSilentMode: false, interruptionMode: 'mixWithOthers' }).catch(
    () => {},
  ));
  const player = createAudioPlayer(source);
  const subscription = player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
    if (!didJustFinish) return;
    subscription.remove();
    player.remove();
  });
  player.play();
}

export const sound: Sound = {
  play(name) {
    play(name).catch(() => {});
  },
  playNotification: () => sound.play('notification'),
};
