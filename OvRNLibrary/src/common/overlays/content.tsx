import { createElement, type ComponentType, type ReactNode, type Ref } from 'react';
import { isValidArray } from '../../../../src/foundation/values';
import { toolkitHost } from '../base/host';

type ContentOptions = {
  child?: ReactNode;
  childScript?: unknown[];
  Screen?: ComponentType<any>;
  properties?: Record<string, unknown>;
  ref?: Ref<unknown>;
};

/** What an overlay shows: an element, else a list of script nodes, else a screen with its properties. */
export function overlayContent({ child, childScript, Screen, properties, ref }: ContentOptions): ReactNode {
  if (child) return child;
  if (isValidArray(childScript)) {
    return toolkitHost.drawScripts({ scripts: childScript, navigation: toolkitHost.currentNavigation(), ref });
  }
  return Screen ? createElement(Screen, { ...properties, ref }) : undefined;
}
