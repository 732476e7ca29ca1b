import { Component, type ReactNode } from 'react';
import { AddAppLog } from '../../foundation/appLog';

interface State {
  /** What was drawn last. Anything else gets another try. */
  children?: ReactNode;
  isBroken?: boolean;
}

/** Leaves out what cannot be drawn: one faulty node of a published script must not take the whole app with it. */
export class NodeGuard extends Component<{ children?: ReactNode }, State> {
  state: State = {};

  static getDerivedStateFromError(): State {
    return { isBroken: true };
  }

  static getDerivedStateFromProps({ children }: { children?: ReactNode }, state: State): State | null {
    return children === state.children ? null : { children, isBroken: false };
  }

  componentDidCatch(error: unknown): void {
    AddAppLog('NodeGuard', String(error));
  }

  render(): ReactNode {
    return this.state.isBroken ? null : this.props.children;
  }
}
