import { Sleep, withinTime } from '../foundation/timing';
import { network } from '../platform/network';

const MOST_TRIES = 5;

let connected = false;
let tries = 0;

network.onChange((state) => {
  connected = state.connected === true;
});

// Without this question every start of the app would lose the first second of the wait.
const firstState = network.state().then(
  (state) => {
    connected ||= state.connected === true;
  },
  () => {},
);

/**
 * Waits for a network for about five seconds at most. The tries are counted for the whole client, so many requests that
 * wait together give up sooner than one alone.
 */
export async function connectionComes(): Promise<boolean> {
  if (!connected) await withinTime(firstState, 1000, undefined);
  while (!connected && tries < MOST_TRIES) {
    tries += 1;
    await Sleep(1000);
  }
  tries = 0;
  return connected;
}
