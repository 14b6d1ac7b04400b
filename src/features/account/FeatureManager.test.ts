import { telemetry } from '@/analytics/telemetry';
import { UserService } from '@/api/UserService';
import { session } from '@/session/session';
import { FeatureManager } from './FeatureManager';

const cohort = (name: string, assigned: boolean, enabled: boolean) => ({ assigned, feature: { name, enabled } });

function setUp(reply: unknown, error: object | null = null) {
  jest.spyOn(UserService, 'getUserFeatures').mockImplementation((done) => done(error, reply as never));
  const done = jest.fn();
  FeatureManager.setup(done);
  expect(done).toHaveBeenCalledTimes(1);
}

test('enables features that are assigned and enabled, and ignores a malformed response', () => {
  session.setUser({ _id: 'me' });
  const cohorts = [
    cohort('a', true, true),
    cohort('b', true, false),
    cohort('c', true, true),
    cohort('c', false, true),
  ];
  const told = jest.spyOn(telemetry, 'setMixpanelCommonProperty');
  setUp({ cohorts });
  expect(told).toHaveBeenCalledWith({ a: true, b: false, c: false });
  const on = () => ['a', 'b', 'c', 'unknown'].filter(FeatureManager.isActive);
  expect(on()).toEqual(['a']);
  setUp({ cohorts: 'none' });
  setUp({});
  setUp(null, { code: 1 });
  expect(on()).toEqual(['a']);
});
