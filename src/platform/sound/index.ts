import { SOUNDS } from './sounds';
import type { Sound } from './types';

async function preparePlayers() {
  const { createAudioPlayer, setAudioModeAsync } = await import('expo-audio');
  // A message must not stop the rider's music, nor sound while the phone is set to silent.
  await setAudioModeAsync({
    allowsRecording: false,
    interruptionMode: 'mixWithOthers',
    playsInSilentMode: false,
    shouldPlayInBackground: false,
    shouldRouteThroughEarpiece: false,
  }).catch(() => {});
  return createAudioPlayer;
}

let prepared: ReturnType<typeof preparePlayers> | undefined;

async function play(name: string) {
  const source = SOUNDS[name];
  if (source === undefined) return;
  const createPlayer = await (prepared ??= preparePlayers());
  const player = createPlayer(source);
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
