import type { Done, List, Spark } from '@/core/types';
import { session } from '@/session/session';
import { field, nobody } from './answers';
import { request, type Answer } from './CoreService';
import { route } from './route';

type Id = Pick<Spark, '_id'>;

/** Lists that the server proposes from what the user recommends. */
export const SparkService = {
  getSparks(done: Done<Spark[]>) {
    request.get(route('getSparksPath', { userId: session.userId }), field('sparks', done));
  },

  /** Makes a list of the user's own from it. */
  realizeSpark({ _id: sparkId }: Id, done: Answer<{ list: List }>) {
    request.put(route('realizeSparkPath', { sparkId }), {}, done);
  },

  dismissSpark({ _id: sparkId }: Id) {
    request.delete(route('dismissSparkPath', { sparkId }), nobody);
  },
};
