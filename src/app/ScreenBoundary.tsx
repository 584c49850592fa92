import { Component, type ReactNode } from 'react';
import { NotOpened } from './NotOpened';

/** A screen that can't be drawn takes nothing else down with it. */
export class ScreenBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  render() {
    return this.state.failed ? <NotOpened retry={() => this.setState({ failed: false })} /> : this.props.children;
  }
}
