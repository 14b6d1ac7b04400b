import type { ServerResponse } from 'node:http';

export interface Fault {
  method?: string;
  /** The address without its query; it may end in "*". */
  path: string;
  times?: number;
  /** Answer this status. */
  status?: number;
  /** Answer status 200 with this error code. */
  code?: number;
  message?: string;
  /** Answer as usual, this many milliseconds later. */
  delay?: number;
  /** Never answer. */
  hang?: boolean;
  /** Break the line off instead of answering. */
  cut?: boolean;
  /** Do first what was asked, so that only the answer meets the fault. */
  after?: boolean;
  /** Send this in place of the answer. */
  spoil?(answer: string): string;
}

/** Says what becomes of each request; `isDone` tells whether it is a repeat of one that the service has done. */
export type Choose = (method: string, path: string, isDone: () => boolean) => Omit<Fault, 'path'> | undefined;

/** Lets a test make the next answers of a route fail, wait or stay away. */
export class Faults {
  private planned: (Fault & { left: number })[] = [];
  private choose?: Choose;
  private readonly hanging = new Set<ServerResponse>();

  plan(fault: Fault | Choose) {
    if (typeof fault === 'function') this.choose = fault;
    else this.planned.push({ ...fault, left: fault.times ?? 1 });
  }

  /** From now on all goes well; what was never answered breaks off. */
  clear() {
    this.planned = [];
    this.choose = undefined;
    for (const response of this.hanging) response.destroy();
    this.hanging.clear();
  }

  /** Whether the fault leaves the request without an answer. */
  async isEnd({ hang, delay, cut }: Omit<Fault, 'path'>, response: ServerResponse) {
    if (hang) this.hanging.add(response);
    if (delay) await new Promise((resolve) => setTimeout(resolve, delay));
    if (cut) response.destroy();
    return !!(hang || cut);
  }

  /** The fault planned for this request, used up by one. */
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
