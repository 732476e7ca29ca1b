import { useEffect, useState, useSyncExternalStore } from 'react';

/**
 * A phone has one camera, and Android turns it off for all views with each of them that goes. So only the last one on the screen
 * has it, and the one below gets it back once that has gone.
 */
const wanting: symbol[] = [];
const listeners = new Set<() => void>();
let holder: symbol | undefined;

/** The system takes a view away a moment after it has left the page. */
const GOES = 100;
let isGoing = false;

function settle(): void {
  const next = wanting.at(-1);
  if (isGoing || next === holder) return;
  isGoing = holder !== undefined;
  if (isGoing) {
    setTimeout(() => {
      isGoing = false;
      settle();
    }, GOES);
  }
  holder = isGoing ? undefined : next;
  for (const tell of listeners) tell();
}

const follow = (tell: () => void) => {
  listeners.add(tell);
  return () => void listeners.delete(tell);
};

/** Whether it is this view's turn to show the camera. */
export function useCameraTurn(): boolean {
  const [id] = useState(() => Symbol('camera'));
  useEffect(() => {
    wanting.push(id);
    settle();
    return () => {
      wanting.splice(wanting.indexOf(id), 1);
      settle();
    };
  }, [id]);
  return useSyncExternalStore(follow, () => holder === id);
}
