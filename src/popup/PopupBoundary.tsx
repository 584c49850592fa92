import { Component, type ReactNode } from 'react';
import { openPopups } from './openPopups';

/** A popup that can't be drawn closes, and takes nothing else down with it. */
export class PopupBoundary extends Component<{ name: string; children: ReactNode }, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  componentDidCatch() {
    openPopups.hide(this.props.name);
  }

  render() {
    return !this.state.failed && this.props.children;
  }
}
