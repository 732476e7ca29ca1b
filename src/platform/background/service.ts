import { AppRegistry, Platform } from 'react-native';
import { appState } from '../appState';
import { permissions } from '../permissions';
import { backgroundKit as kit } from './kit';
import type { TaskText } from './types';

const tasks = new Set<TaskText>();
let last: Promise<unknown> = Promise.resolve();
let running: 'plain' | 'located' | undefined;

export const isAnyTaskRunning = () => tasks.size > 0;

/** Android's timers go on in the background as long as such a task has not ended. */
let endTask = () => {};
if (Platform.OS === 'android') {
  const task = () =>
    new Promise<void>((resolve) => {
      endTask = resolve;
      // The work was done before the system had begun.
      if (tasks.size === 0) void adjustInTurn();
    });
  AppRegistry.registerHeadlessTask('KivoBackground', () => task);
}

/** All tasks share one service, which starts with the first of them and stops after the last. */
async function adjust(): Promise<void> {
  const [first] = tasks;
  if (!first) {
    running = undefined;
    endTask();
    await kit?.stop();
    return;
  }
  // Android refuses a service for positions without the right to them, which an app behind another window lacks.
  const located = appState.current() === 'active' && (await permissions.check('location')) === 'granted';
  if (running === 'located' || (running && !located)) return;
  await kit?.start(first.title, first.description ?? '', located);
  running = located ? 'located' : 'plain';
}

// Where the system refuses the service, the work still goes on while the app is open.
const adjustInTurn = () => (last = last.then(adjust).catch(() => {}));

// A ride that began under a question of the system gets its positions now.
appState.onChange((state) => {
  if (state === 'active' && tasks.size > 0) void adjustInTurn();
});

export function hold(text: TaskText): { started: Promise<unknown>; end: () => void } {
  const task = { ...text };
  tasks.add(task);
  return {
    started: adjustInTurn(),
    end() {
      tasks.delete(task);
      void adjustInTurn();
    },
  };
}
