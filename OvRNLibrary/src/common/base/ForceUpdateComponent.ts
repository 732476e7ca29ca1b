import type { ReactNode } from 'react';
import { guarded } from './attempt';
import { SafeMountComponent } from './SafeMountComponent';

export type ForceUpdateProps<U> = {
  /** Draws the piece; `userProps` is absent until the first `forceUpdate`. */
  propsRender?: (userProps?: U) => ReactNode;
  componentDidUpdateFn?: () => void;
};

/**
 * One piece of a screen that anybody holding its reference can draw again with new data, without its surroundings.
 */
export class ForceUpdateComponent<
  U = any,
  P extends ForceUpdateProps<U> = ForceUpdateProps<U>,
> extends SafeMountComponent<P> {
  static componentName = 'ForceUpdateComponent';

  userProps: U | undefined;

  // React fixes the parameters of `forceUpdate`, hence the loose type.
  forceUpdate(userProps?: any, callback?: () => void): void {
    this.userProps = userProps;
    super.forceUpdate(callback);
  }

  componentDidUpdate(): void {
    guarded('componentDidUpdateFn', this.props.componentDidUpdateFn);
  }

  render(): ReactNode {
    return this.props.propsRender?.(this.userProps) ?? null;
  }
}

type Updatable = { forceUpdate?: (userProps?: unknown, callback?: () => void) => void };

export function UpdateForceUpdateComponent(
  ref: Updatable | null | undefined,
  userProps?: unknown,
  callback?: () => void,
): void {
  if (typeof ref?.forceUpdate === 'function') ref.forceUpdate(userProps, callback);
}
