import { permissions } from '../permissions';
import type { TaskText } from './types';

const tasks = new Set<TaskText>();
let running = false;
let last: Promise<unknown> = Promise.resolve();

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
    return service.stop();
  }
  // Android ends an app that starts a service for positions without the right to them.
  const located = (await permissions.check('location')) === 'granted';
  // The service ends this task itself when it is stopped.
  await service.start(() => new Promise(() => {}), {
    taskName: first.name,
    taskTitle: first.title,
    taskDesc: first.description ?? '',
    taskIcon: { name: 'ic_launcher', type: 'mipmap' },
    foregroundServiceType: [located ? 'location' : 'dataSync'],
  });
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
