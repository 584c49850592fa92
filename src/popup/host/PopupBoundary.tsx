import { Component, type ReactNode } from 'react';
import { crashReports } from '@/platform/logs/crashReports';

/** A popup that can't be drawn closes, and takes nothing else down with it. */
export class PopupBoundary extends Component<{ close: () => void; children: ReactNode }, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  componentDidCatch(failure: unknown) {
    crashReports.report(failure);
    this.props.close();
  }

  render() {
    return !this.state.failed && this.props.children;
  }
}
