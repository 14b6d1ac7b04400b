import { linkEvents } from '@/analytics/events/links';
import { isOwnLink } from '@/core/constants/links';
import { withoutFullStop } from '@/core/MentionHelper';
import { push } from '../navigationRef';
import { openLink } from '../openLink';
import { appLinks } from './appLinks';
import { handOver } from './handOver';
import { webLinks } from './webLinks';

/** Over the page that the user reads, so that Back leads to it again. */
function openHere(path: string) {
  linkEvents.trackAppLink({ url: path });
  openLink(appLinks.asAppLink(path));
}

/** What opens when somebody presses a hashtag, a mention or an address in a text. */
export const textLinks = {
  tag: (text: string) => push('Find', { searchValue: text, defaultCategory: 'Tags' }),
  mention: (text: string) => push('ProfileDetail', { userId: withoutFullStop(text.replace(/^@/, '')) }),
  address(text: string) {
    const url = /^https?:\/\//i.test(text) ? text : `https://${text}`;
    linkEvents.trackPressedUrl(url);
    // Pages of the product's own site are screens here.
    if (isOwnLink(url)) webLinks.openWebURLContent(url, openHere);
    else void handOver(url);
  },
};
