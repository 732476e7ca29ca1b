/** The notification sound: two soft bell tones, a fourth apart, computed and encoded as mp3. */
import { createMp3Encoder } from 'wasm-media-encoders';

const RATE = 44100;
const SECONDS = 0.9;
/** Start in seconds, pitch in hertz, loudness. */
const TONES = [
  [0, 784, 0.32],
  [0.13, 1046.5, 0.36],
] as const;

function samples(): Float32Array {
  const wave = new Float32Array(RATE * SECONDS);
  for (const [start, pitch, loudness] of TONES) {
    for (let index = Math.round(start * RATE); index < wave.length; index++) {
      const time = index / RATE - start;
      const attack = Math.min(1, time / 0.004);
      const ringing = Math.exp(-time * 6.5);
      const turn = 2 * Math.PI * pitch * time;
      // Overtones that fade sooner than the tone itself make it sound struck, not hummed.
      const bell = Math.sin(turn) + 0.35 * Math.sin(2 * turn) * ringing + 0.12 * Math.sin(5.4 * turn) * ringing ** 3;
      wave[index] += loudness * attack * ringing * bell;
    }
  }
  const fadeOut = RATE * 0.05;
  for (let index = 0; index < fadeOut; index++) wave[wave.length - 1 - index] *= index / fadeOut;
  return wave;
}

export async function notificationSound(): Promise<Uint8Array> {
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: RATE, channels: 1, bitrate: 64 });
  // The encoder hands out its own memory and uses it again: copy at once.
  const body = encoder.encode([samples()]).slice();
  const end = encoder.finalize().slice();
  return Buffer.concat([body, end]);
}
