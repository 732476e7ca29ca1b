import { Component, createElement, type Key, type ReactNode } from 'react';
import { AddAppLog } from '../../../../src/foundation/appLog';

interface Props {
  children?: ReactNode;
  /** Drawn in place of what cannot be. */
  instead?: ReactNode;
  /** Lets the owner take away a frame that would stand empty over the app. */
  onFailed?: () => void;
}

interface State {
  /** What was drawn last. Anything else gets another try. */
  children?: ReactNode;
  isBroken?: boolean;
}

/** Leaves out what cannot be drawn: one faulty page or script node must not take the whole app with it. */
export class DrawingGuard extends Component<Props, State> {
  state: State = {};

  static getDerivedStateFromError(): State {
    return { isBroken: true };
  }

  static getDerivedStateFromProps({ children }: Props, state: State): State | null {
    return children === state.children ? null : { children, isBroken: false };
  }

  componentDidCatch(error: unknown): void {
    AddAppLog('DrawingGuard', String(error));
    this.props.onFailed?.();
  }

  render(): ReactNode {
    return this.state.isBroken ? this.props.instead : this.props.children;
  }
}

function Drawn({ draw }: { draw: () => ReactNode }): ReactNode {
  return draw();
}

/** For a row or part that a function draws: without a component of its own an error in it would be one of the whole page. */
export const drawGuarded = (key: Key, draw: () => ReactNode): ReactNode =>
  createElement(DrawingGuard, { key }, createElement(Drawn, { draw }));
