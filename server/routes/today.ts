import { type Call, self } from '../http/Call';
import { family } from '../http/family';
import { todayStack } from '../today/stack';

const stack = (call: Call & { query: { includeMiscCards?: string } }) => {
  const user = self(call);
  const cards = todayStack(
    call.visible,
    user,
    call.params.category ?? 'Screenplay',
    call.query.includeMiscCards === '1',
  );
  return { feed: { type: 'item', data: cards } };
};

export const today = family({
  'GET todayCategoryFeed': stack,
  'GET todayCategoryFeedTest': stack,
  'GET todayFeed': stack,
  'GET todayFeedShuffle': stack,
  'GET todayFeedXRec': stack,
});
