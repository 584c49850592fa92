/** News of one kind for all who listen. */
export class Signal<T> {
  private readonly listeners = new Set<(news: T) => void>();

  on(listener: (news: T) => void): () => void {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }
  emit(news: T) {
    this.listeners.forEach((listener) => listener(news));
  }
}
