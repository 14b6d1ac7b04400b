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
}

/** Lets a test make the next answers of a route fail, wait or stay away. */
export class Faults {
  private planned: (Fault & { left: number })[] = [];

  plan(fault: Fault) {
    this.planned.push({ ...fault, left: fault.times ?? 1 });
  }

  clear() {
    this.planned = [];
  }

  /** The fault planned for this request, used up by one. */
  take(method: string, path: string) {
    const fault = this.planned.find((one) => one.left > 0 && (one.method ?? method) === method && fits(one.path, path));
    if (fault) fault.left -= 1;
    return fault;
  }
}

const fits = (pattern: string, path: string) =>
  pattern.endsWith('*')
    ? path.startsWith(pattern.slice(0, -1))
    : path.replace(/\/$/, '') === pattern.replace(/\/$/, '');
