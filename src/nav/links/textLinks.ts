import { linkEvents } from '@/analytics/events/links';
import { isOwnLink } from '@/core/constants/links';
import { withoutFullStop } from '@/core/MentionHelper';
import { push } from '../navigationRef';
import { openLink } from '../openLink';
import { appLinks } from './appLinks';
import { openWithSystem } from './openWithSystem';
import { webLinks } from './webLinks';

/** Opens a path on top of the current page, so that Back returns to that page. */
function openHere(path: string) {
  linkEvents.trackAppLink({ url: path });
  openLink(appLinks.asAppLink(path));
}

export const textLinks = {
  tag: (text: string) => push('Find', { searchValue: text, defaultCategory: 'Tags' }),
  mention: (text: string) => push('ProfileDetail', { userId: withoutFullStop(text.replace(/^@/, '')) }),
  address(text: string) {
    const url = /^https?:\/\//i.test(text) ? text : `https://${text}`;
    linkEvents.trackPressedUrl(url);
    if (isOwnLink(url)) webLinks.openWebURLContent(url, openHere);
    else void openWithSystem(url);
  },
};
