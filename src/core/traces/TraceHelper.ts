import { traces, type Trace } from '@/platform/analytics';

type Values = Record<string, string | number | boolean>;

/** The collector takes no longer ones. */
const LONGEST_ATTRIBUTE = 100;

/** Whatever goes wrong with a measurement is no matter of what is measured. */
function quietly(act: () => void) {
  try {
    act();
  } catch {
    // the rest of the record is lost with it
  }
}

/** Measures how long things take. Nothing here fails, and a trace that could not begin is null everywhere. */
export const TraceHelper = {
  async startTrace(name: string, attributes: Values = {}, metrics: Values = {}): Promise<Trace | null> {
    if (!name) return null;
    try {
      const trace = await traces.start(name);
      TraceHelper.addTraceAttributes(trace, attributes);
      TraceHelper.addTraceMetrics(trace, metrics);
      return trace;
    } catch {
      return null;
    }
  },

  /** Leaves out what is too long. */
  addTraceAttributes(trace: Trace | null, attributes: Values) {
    quietly(() => {
      for (const [key, value] of Object.entries(attributes)) {
        const text = String(value);
        if (text.length <= LONGEST_ATTRIBUTE) trace?.attr(key, text);
      }
    });
  },

  addTraceMetrics(trace: Trace | null, metrics: Values) {
    quietly(() => {
      for (const [key, value] of Object.entries(metrics)) trace?.metric(key, Number(value));
    });
  },

  async stopTrace(trace: Trace | null) {
    quietly(() => trace?.stop());
  },
};
