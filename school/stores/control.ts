import type { GivenBuild } from '@/config/build';

interface LoggedRequest {
  /** Below the root of the REST interface. */
  path: string;
  body: unknown;
  headers: Record<string, string | string[] | undefined>;
  time: number;
}

/** What the coming calls of a path get. */
export interface Order {
  /** "*" means any path. */
  path: string;
  /** The whole reply, in place of the school's own answer. */
  reply?: unknown;
  /** HTTP status. */
  status?: number;
  /** Milliseconds that the reply waits. */
  delay?: number;
  headers?: Record<string, string>;
  /** The call is carried out, and its reply lost. */
  drop?: boolean;
  /** Calls that the order is for; one when absent. */
  times?: number;
  /** Only every n-th call. */
  every?: number;
}

const longestLog = 10_000;

/** Lets journeys and developers look at requests and decide replies. */
export class Control {
  requests: LoggedRequest[] = [];
  /** Asked for, though the school doesn't have them. */
  readonly unknownPaths = new Set<string>();
  build: GivenBuild = {};
  private orders: (Order & { left: number; seen: number })[] = [];

  reset() {
    this.requests = [];
    this.unknownPaths.clear();
    this.orders = [];
    this.build = {};
  }

  log(request: Omit<LoggedRequest, 'time'>) {
    this.requests.push({ ...request, time: Date.now() });
    if (this.requests.length > longestLog) this.requests.splice(0, longestLog / 10);
  }

  add(order: Order) {
    this.orders.push({ ...order, left: order.times ?? 1, seen: 0 });
  }

  /** The order for this call, if there is one: the oldest that still stands. */
  take(path: string): Order | undefined {
    for (const order of this.orders) {
      if (order.path !== '*' && order.path.replace(/^\/?/, '/') !== path) continue;
      order.seen++;
      if (order.seen % (order.every ?? 1) !== 0) continue;
      order.left--;
      this.orders = this.orders.filter(({ left }) => left > 0);
      return order;
    }
    return undefined;
  }
}
