import { appLinks } from './appLinks';
import { linkParts } from './linkParts';
import { linkPreviews } from './linkPreviews';
import { webLinks } from './webLinks';

export const URLHelper = { ...appLinks, ...webLinks, ...linkPreviews, ...linkParts };
