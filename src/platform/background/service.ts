import { appState } from '../appState';
import { permissions } from '../permissions';
import type { TaskText } from './types';

const tasks = new Set<TaskText>();
let running = false;
let last: Promise<unknown> = Promise.resolve();

/** The service's own task has begun, so its notification shows. */
let begun: Promise<void> = Promise.resolve();
const LONGEST_BEGINNING = 5_000;

export const isAnyTaskRunning = () => tasks.size > 0;

/**
 * The system allows the app a single background service, and a second start would end the first. So all tasks share it:
 * it starts with the first of them and stops after the last.
 */
async function adjust(): Promise<void> {
  const [first] = tasks;
  if (Boolean(first) === running) return;
  // The library looks for its native half as it loads, so it does so only where it is used.
  const { default: service } =
    require('react-native-background-actions') as typeof import('react-native-background-actions');
  if (!first) {
    running = false;
    // Android ends an app that stops such a service before its notification shows.
    await begun;
    return service.stop();
  }
  // Android ends an app that starts a service for positions without the right to them; from the background it has none.
  const located = (await permissions.check('location')) === 'granted' && appState.current() === 'active';
  let begin = () => {};
  begun = new Promise((resolve) => {
    begin = resolve;
  });
  const task = () => {
    begin();
    // The service ends it itself when it is stopped.
    return new Promise<void>(() => {});
  };
  await service.start(task, {
    taskName: first.name,
    taskTitle: first.title,
    taskDesc: first.description ?? '',
    // The white icon of the messages: a coloured one shows as a plain square, and on some systems ends their status bar.
    taskIcon: { name: 'notification_icon', type: 'drawable' },
    color: '#0CB950',
    foregroundServiceType: [located ? 'location' : 'dataSync'],
  });
  // It may also be refused later, without a word.
  const limit = setTimeout(begin, LONGEST_BEGINNING);
  void begun.then(() => clearTimeout(limit));
  running = true;
}

// Where the system refuses the service, the work still goes on while the app is open.
const adjustInTurn = () => (last = last.then(adjust).catch(() => {}));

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
