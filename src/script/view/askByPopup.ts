/** Scripts answer a question by running an app function. Here the answer comes back to whoever has asked. */
import { registerWhileMounted } from '../../foundation/appFunctions';
import type { Closer } from '../../navigation/viewers';
import { ShowScriptMessagePopup, type MessagePopupOptions } from './messagePopups';
import { onceLeft } from './otherNavigation';

/** Gives the name of the app function that has answered, by a script or by `ask`; nothing when `ask` says that nobody will. */
export function answerByName<Name extends string>(
  names: readonly Name[],
  ask: (answer: (name?: Name) => void) => void,
): Promise<Name | undefined> {
  return new Promise((resolve) => {
    const answer = (name?: Name) => {
      for (const withdraw of registered) withdraw();
      resolve(name);
    };
    const registered = names.map((name) => registerWhileMounted(name, () => answer(name)));
    ask(answer);
  });
}

/**
 * Shows a popup whose buttons run these app functions, and gives the name of the one that the rider has chosen. Nothing when
 * it does not show, or when something else takes it away.
 */
export const askByPopup = <Name extends string>(
  names: readonly Name[],
  popup: MessagePopupOptions,
  onShown: (close: Closer) => void = () => {},
): Promise<Name | undefined> =>
  answerByName(names, (answer) => {
    let isPressed = false;
    const onPressed = () => {
      isPressed = true;
    };
    const leave = () => {
      // What the button runs waits for the same, and comes first.
      if (isPressed) onceLeft(() => answer());
      else answer();
    };
    // The popup itself goes a moment later.
    const componentWillUnmountFn = () => setTimeout(leave, 0);
    void ShowScriptMessagePopup({ ...popup, onPressed, componentWillUnmountFn }).then((close) =>
      close ? onShown(close) : answer(),
    );
  });
