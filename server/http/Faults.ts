import type { ServerResponse } from 'node:http';

export interface Fault {
  method?: string;
  /** The path without its query. May end in "*". */
  path: string;
  times?: number;
  status?: number;
  code?: number;
  message?: string;
  /** Delay in milliseconds. */
  delay?: number;
  /** Never responds. */
  hang?: boolean;
  /** Closes the connection instead of responding. */
  cut?: boolean;
  /** Handles the request first, so that only the response is affected. */
  after?: boolean;
  spoil?(answer: string): string;
}

/** Returns the fault for a request. `isDone` tells whether the request was handled before and is now being retried. */
export type Choose = (method: string, path: string, isDone: () => boolean) => Omit<Fault, 'path'> | undefined;

/** Lets tests make requests fail, wait or hang. */
export class Faults {
  private planned: (Fault & { left: number })[] = [];
  private choose?: Choose;
  private readonly hanging = new Set<ServerResponse>();

  plan(fault: Fault | Choose) {
    if (typeof fault === 'function') this.choose = fault;
    else this.planned.push({ ...fault, left: fault.times ?? 1 });
  }

  /** Removes all faults and closes the connections of hanging requests. */
  clear() {
    this.planned = [];
    this.choose = undefined;
    for (const response of this.hanging) response.destroy();
    this.hanging.clear();
  }

  /** Applies the fault's `delay`, `hang` or `cut`. Returns true if the client gets no response. */
  async isEnd({ hang, delay, cut }: Omit<Fault, 'path'>, response: ServerResponse) {
    if (hang) this.hanging.add(response);
    if (delay) await new Promise((resolve) => setTimeout(resolve, delay));
    if (cut) response.destroy();
    return !!(hang || cut);
  }

  /** Returns the fault planned for a request, and counts it as used. */
  take(method: string, path: string, isDone = () => false): Omit<Fault, 'path'> | undefined {
    const fault = this.planned.find((one) => one.left > 0 && (one.method ?? method) === method && fits(one.path, path));
    if (fault) fault.left -= 1;
    return fault ?? this.choose?.(method, path, isDone);
  }
}

const fits = (pattern: string, path: string) =>
  pattern.endsWith('*')
    ? path.startsWith(pattern.slice(0, -1))
    : path.replace(/\/$/, '') === pattern.replace(/\/$/, '');
