import { traces } from '@/platform/analytics';
import { probe } from '@/platform/probe';
import { TraceHelper } from './TraceHelper';

afterEach(() => jest.restoreAllMocks());

test('records attributes as strings of up to 100 characters, and metrics as numbers', async () => {
  const most = 'x'.repeat(100);
  const trace = await TraceHelper.startTrace('save', { long: `${most}x`, most, count: 42, ok: true }, { size: '12' });
  await TraceHelper.stopTrace(trace);
  expect(probe.log.at(-1)).toMatchObject({
    call: 'stop',
    args: ['save', { attributes: { most, count: '42', ok: 'true' }, metrics: { size: 12 } }],
  });
});

test("hides the collector's failures from the caller", async () => {
  const fail = () => {
    throw new Error('down');
  };
  const broken = { attr: fail, metric: fail, stop: fail };
  jest.spyOn(traces, 'start').mockResolvedValueOnce(broken).mockRejectedValueOnce(new Error('down'));
  const trace = await TraceHelper.startTrace('first', { a: 1 }, { b: 2 });
  await expect(TraceHelper.stopTrace(trace)).resolves.toBeUndefined();
  expect(trace).toBe(broken);
  expect([await TraceHelper.startTrace('second'), await TraceHelper.startTrace('')]).toEqual([null, null]);
  await TraceHelper.stopTrace(null);
  expect(traces.start).toHaveBeenCalledTimes(2);
});
