import type { QueryKey } from '@tanstack/react-query';
import { Component, type ReactNode } from 'react';
import { crashReports } from '@/platform/logs/crashReports';
import { DrawnFrom } from '@/store/drawnFrom';
import { dropAnswers } from '@/store/queryClient';
import { NotOpened } from './NotOpened';

/** A screen that can't be drawn takes nothing else down with it, and is tried again without the answers that it had. */
export class ScreenBoundary extends Component<{ children: ReactNode; leave?: () => void }, { failed: boolean }> {
  state = { failed: false };
  private readonly drawnFrom = new Map<string, QueryKey>();

  static getDerivedStateFromError() {
    return { failed: true };
  }

  componentDidCatch(failure: unknown) {
    crashReports.report(failure);
  }

  private readonly retry = () => {
    dropAnswers(this.drawnFrom.values());
    this.drawnFrom.clear();
    this.setState({ failed: false });
  };

  render() {
    if (this.state.failed) return <NotOpened retry={this.retry} leave={this.props.leave} />;
    return <DrawnFrom value={this.drawnFrom}>{this.props.children}</DrawnFrom>;
  }
}
