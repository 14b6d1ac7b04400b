import type { Done, Spark } from '@/core/types';
import { session } from '@/session/session';
import { field, noop } from './callbacks';
import { request, type ReplyCallback } from './CoreService';
import { route } from './route';

type Id = Pick<Spark, '_id'>;

/** Sparks: lists that the server suggests, based on the user's recommendations. */
export const SparkService = {
  getSparks(done: Done<Spark[]>) {
    request.get(route('getSparksPath', { userId: session.userId }), field('sparks', done));
  },

  /** Call when the user has created the spark's list. The server then stops suggesting it. */
  realizeSpark({ _id: sparkId }: Id, done: ReplyCallback<{ success: boolean }>) {
    request.put(route('realizeSparkPath', { sparkId }), {}, done);
  },

  dismissSpark({ _id: sparkId }: Id) {
    request.delete(route('dismissSparkPath', { sparkId }), noop);
  },
};
