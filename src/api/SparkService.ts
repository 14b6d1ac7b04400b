import type { Done, List, Spark } from '@/core/types';
import { session } from '@/session/session';
import { field, nobody } from './answers';
import { type Answer, CoreService } from './CoreService';
import { route } from './route';

type Id = Pick<Spark, '_id'>;

/** Lists that the server proposes from what the user recommends. */
class Sparks extends CoreService {
  getSparks(done: Done<Spark[]>) {
    this.get(route('getSparksPath', { userId: session.userId }), field('sparks', done));
  }

  /** Makes a list of the user's own from it. */
  realizeSpark({ _id: sparkId }: Id, done: Answer<{ list: List }>) {
    this.put(route('realizeSparkPath', { sparkId }), {}, done);
  }

  dismissSpark({ _id: sparkId }: Id) {
    this.delete(route('dismissSparkPath', { sparkId }), nobody);
  }
}

export const SparkService = new Sparks();
