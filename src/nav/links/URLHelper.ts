import { appLinks } from './appLinks';
import { linkParts } from './linkParts';
import { linkPreviews } from './linkPreviews';
import { webLinks } from './webLinks';

/** Links of every kind: the app's own, the web site's, and those in what people write. */
export const URLHelper = { ...appLinks, ...webLinks, ...linkPreviews, ...linkParts };
