import { RegisterItemPresenter } from '../../../../src/foundation/refresh';

export const COLOR_BUTTON = 'COLOR_BUTTON';

type Updatable = { forceUpdate(record?: unknown): void };

/** All mounted buttons of one key. The registry holds one presenter for each key and name, and this is it. */
class ButtonGroup {
  readonly buttons = new Set<Updatable>();

  forceUpdate(record?: unknown): void {
    for (const button of this.buttons) button.forceUpdate(record);
  }
}

const groups = new Map<string, { group: ButtonGroup; remove: () => void }>();

/** Lets refreshes under `itemKey` reach the button; the result takes out just this button. */
export function joinButtonGroup(itemKey: string, button: Updatable): () => void {
  let entry = groups.get(itemKey);
  if (!entry) {
    const group = new ButtonGroup();
    entry = { group, remove: RegisterItemPresenter({ reference: group, itemKey, componentName: COLOR_BUTTON }) };
    groups.set(itemKey, entry);
  }
  const { group, remove } = entry;
  group.buttons.add(button);
  return () => {
    group.buttons.delete(button);
    if (group.buttons.size > 0 || groups.get(itemKey)?.group !== group) return;
    groups.delete(itemKey);
    remove();
  };
}
