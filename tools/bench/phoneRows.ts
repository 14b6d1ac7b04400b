import { startService } from '../../server/start';
import { signIn } from '../phone/day';
import { Phone } from '../phone/Phone';
import { isFlat } from '../phone/screen/touch';
import { isScroll, isText, type View } from '../phone/screen/view';
import type { Figure } from './figure';

const SCROLLED_SCREENS = 10;

/** Returns the views that a phone creates natively. Leaves out layout-only boxes and parts of text. */
const nativeViews = (view: View): View[] => [
  ...(isFlat(view) ? [] : [view]),
  ...(isText(view) ? [] : view.children.flatMap(nativeViews)),
];

/** Returns the feed's rendered rows. React Native only renders those near the screen. */
function rowsOf(phone: Phone) {
  const [feed] = phone.screen.eachView().find(([view]) => isScroll(view) && !view.props.horizontal) ?? [];
  return { feed: feed!, rows: feed?.children.at(-1)?.children.filter(({ children }) => children.length) ?? [] };
}

async function scrollFeed(phone: Phone) {
  await phone.press('Friends');
  await phone.passPrompts();
  const known = new Set(rowsOf(phone).rows.map(({ tag }) => tag));
  const calls = phone.calls.length;
  let rows = 0;
  let views = 0;
  for (let screen = 0; screen < SCROLLED_SCREENS; screen++) {
    const { feed } = rowsOf(phone);
    phone.screen.scroll(feed, { y: feed.offset!.y + feed.frame!.height });
    await phone.settle();
    for (const row of rowsOf(phone).rows.filter(({ tag }) => !known.has(tag))) {
      known.add(row.tag);
      rows++;
      views += nativeViews(row).length;
    }
  }
  return { views: views / rows, calls: (phone.calls.length - calls) / rows };
}

/**
 * Measures how many native views and calls each new row of the Friends feed requires while scrolling. Returns the
 * larger of the values for iOS and Android.
 */
export async function measureRows(): Promise<Figure[]> {
  const service = await startService({ test: true, large: true });
  try {
    const measure = async (platform: 'ios' | 'android') => {
      const phone = new Phone(platform, service.url);
      await phone.start();
      await signIn(phone, 'ann');
      const figures = await scrollFeed(phone);
      await phone.end();
      return figures;
    };
    const phones = [await measure('ios'), await measure('android')];
    const most = (what: 'views' | 'calls') => Math.max(...phones.map((phone) => phone[what]));
    return [
      { name: 'Native views for a row of Friends on a phone', value: most('views'), unit: 'views', goal: 20 },
      { name: 'Native calls for a row of Friends on a phone', value: most('calls'), unit: 'calls', goal: 1.3 },
    ];
  } finally {
    await service.stop();
  }
}
