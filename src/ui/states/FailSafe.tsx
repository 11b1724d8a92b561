import { Component, type ReactNode } from 'react';
import { appLogger } from '../../core/log.ts';

interface FailSafeProps {
  /** What the log calls the content. */
  what: string;
  /** What is drawn: after a failure, another one is tried. */
  item?: unknown;
  onFailure?: () => void;
  children: ReactNode;
}

/** What cannot be drawn is left out, and everything around it stays. */
export class FailSafe extends Component<FailSafeProps, { item?: unknown; failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromProps({ item }: FailSafeProps, state: { item?: unknown }) {
    return state.item === item ? null : { item, failed: false };
  }

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown): void {
    appLogger().severe(`Unable to draw ${this.props.what}.`, error);
    this.props.onFailure?.();
  }

  override render(): ReactNode {
    return this.state.failed ? null : this.props.children;
  }
}
