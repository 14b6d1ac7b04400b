import { telemetry } from '@/analytics/telemetry';
import type { FeatureCohort } from '@/api/routes/users';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { session } from '@/session/session';

/**
 * Feature flags that the server has set for the user. Loaded at sign-in and not stored, so all are off after a restart.
 */
export const FeatureManager = {
  features: {} as Record<string, boolean>,

  setup(callback?: () => void) {
    if (!session.signedIn) return callback?.();
    UserService.getUserFeatures((error, reply) => {
      if (!error && reply) FeatureManager.take(reply);
      callback?.();
    });
  },

  isActive: (name: string) => FeatureManager.features[name] === true,

  reset() {
    FeatureManager.features = {};
  },

  take(reply: { cohorts: FeatureCohort[] }) {
    try {
      const features: Record<string, boolean> = {};
      reply.cohorts.forEach(({ assigned, feature }) => {
        if (feature?.name) features[feature.name] = Boolean(assigned && feature.enabled);
      });
      FeatureManager.features = features;
      telemetry.setMixpanelCommonProperty(features);
    } catch (error) {
      track('Feature Manager Crash', { Error: error, 'User Features': reply });
    }
  },
};
