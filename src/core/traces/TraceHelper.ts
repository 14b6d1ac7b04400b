import { traces, type Trace } from '@/platform/analytics';

type Values = Record<string, string | number | boolean>;

/** Longer attributes are omitted. */
const MAX_ATTRIBUTE_LENGTH = 100;

function quietly(act: () => void) {
  try {
    act();
  } catch {
    // A failed measurement must not affect the code being measured.
  }
}

/** Measures durations. Never throws. A trace is null if it couldn't be started; the functions then do nothing. */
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

  addTraceAttributes(trace: Trace | null, attributes: Values) {
    quietly(() => {
      for (const [key, value] of Object.entries(attributes)) {
        const text = String(value);
        if (text.length <= MAX_ATTRIBUTE_LENGTH) trace?.attr(key, text);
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
