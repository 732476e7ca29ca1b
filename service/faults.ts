import type { Envelope } from '../src/api/answers';
import { envelope } from './api';
import type { Answer } from './http';
import type { Fault, World } from './world';

/** A ride that goes over Bluetooth sends the same requests under names of their own. */
export const isNamed = (name: string, wanted: string): boolean => name === wanted || name === `${wanted}_BLE`;

/** The fault that a tester set for this request, if any; it is used up by the call. */
export function takeFault(world: World, name: string, path: string): Fault | undefined {
  const { faults } = world.state;
  const fault = faults.find((one) => (one.name ? isNamed(name, one.name) : one.path && path.startsWith(one.path)));
  if (!fault) return undefined;
  fault.times -= 1;
  if (fault.times === 0) faults.splice(faults.indexOf(fault), 1);
  return fault;
}

/** Milliseconds after which a request is carried out whose line broke at once. */
const LATE = 4000;

/** Nobody hears the answer: the line is gone long before. A world that was reset meanwhile is left alone. */
function workLater(world: World, work: () => Answer, delay = LATE): void {
  const { state } = world;
  world.later(() => {
    if (world.state !== state) return;
    try {
      work();
    } catch (error) {
      console.error(error);
    }
  }, delay);
}

export function withFault(world: World, fault: Fault, work: () => Answer): Answer {
  const { code, developer, message, status, response, next_action, delay, drop, forGood } = fault;
  const cut = forGood ? 'begun' : 'silent';
  if (drop === 'late') {
    workLater(world, work, delay);
    return { ...envelope({}), cut };
  }
  const namesReason = code !== undefined || developer !== undefined;
  let answer: Answer;
  if (drop === 'before') answer = envelope({});
  else if (status !== undefined && !namesReason) answer = { status, body: message ?? '' };
  else if (namesReason || message !== undefined) {
    const developer_message = { code: developer ?? '', message: '' };
    answer = envelope({ result_code: code ?? 1, message: message ?? '', developer_message });
    answer.status = status ?? answer.status;
  } else answer = work();

  const isEnvelope = answer.headers?.['content-type']?.startsWith('application/json');
  if (isEnvelope && (response !== undefined || next_action)) {
    const body = JSON.parse(String(answer.body)) as Envelope;
    answer = envelope({ ...body, ...(response !== undefined && { response }), ...(next_action && { next_action }) });
  }
  return { ...answer, delay: delay ?? answer.delay, ...(drop && { cut }) };
}
