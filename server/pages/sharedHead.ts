import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { getFullName, getShortName } from '@/core/personNames';
import { plainLine } from '@/core/text/plainText';
import { GAMES } from '../arcade/dailyGame';
import { catalog } from '../catalog/catalog';
import type { EventRecord } from '../data/liveTypes';
import type { World } from '../data/World';
import { isLink } from '../records/clubs';
import { recordsOf } from '../records/items';
import { groupPicture, reviewBy, reviewPicture } from '../records/sharePictures';
import { type VisibleWorld, visibleTo } from '../records/visible';
import { drawn } from '../routes/sharePictures';
import type { Service } from '../Service';

dayjs.extend(utc);

interface Preview {
  title: string;
  description?: string;
  image?: string;
}

const ABOUT = 'Get personalized daily picks for TV, movies, books, podcasts, and more.';
/** The preview for pages that don't have their own, such as Home. */
const APP: Preview = { title: 'Korvanta', description: ABOUT };

const picture = (words: string) => drawn('horizontal', words);
const lastPart = (text = '') => text.slice(text.lastIndexOf('-') + 1);

function item(world: VisibleWorld, category: string, name: string, userId = ''): Preview | undefined {
  const known = catalog.find(category, name) ?? catalog.find(category, lastPart(name));
  // Web pages that users have saved aren't in the catalog.
  const found = known?.item ?? recordsOf(world, category, name, ({ club }) => !club)[0];
  if (!found?.title) return undefined;
  const { title, description, thirdPartyId } = found;
  const review = reviewBy(world, userId, category, String(thirdPartyId));
  const reviewImage = reviewPicture(world, { userId, category, thirdPartyId: String(thirdPartyId) });
  const author = review && world.users.get(userId);
  return {
    title: author ? `${title}, reviewed by ${getShortName(author)}` : title,
    // The picture already contains the review.
    description: reviewImage ? undefined : review?.comment || (description && plainLine(description)),
    // With the emoji of a catalog title, the picture shows the same drawing as its poster.
    image: reviewImage ?? picture(`${title} ${known?.picture ?? ''}`.trim()),
  };
}

/** Returns the preview for a user's post about an item. `id` is the id of the user's record of the item. */
function post(world: VisibleWorld, id = '') {
  const found = world.items.get(id);
  return found && item(world, found.categories[0] ?? '', String(found.thirdPartyId), found.userId);
}

// Previews of private records reveal nothing, not even whether the link is valid. The exception is a member's
// invitation to a private group.

function list(world: VisibleWorld, id: string): Preview {
  const found = world.lists.get(id);
  if (!found) return { title: 'A list on Korvanta' };
  return { title: found.title, description: found.description, image: picture(found.title) };
}

function ask(world: VisibleWorld, id: string): Preview {
  const found = world.asks.get(id);
  if (!found) return { title: 'A conversation on Korvanta' };
  const request = found.poll ? 'Cast your vote!' : 'Can you help?';
  const description = found.open ? request : undefined;
  return { title: found.askText, description, image: picture(found.askText) };
}

/** Returns an event's start time in its host's time zone, such as "Sat, Jan 9, 8:00 PM GMT+01:00". */
const hostTimeOf = ({ startTime }: EventRecord, timezoneOffset = new Date(startTime).getTimezoneOffset()) =>
  dayjs(startTime).utcOffset(-timezoneOffset).format('ddd, MMM D, h:mm A [GMT]Z');

function event(world: VisibleWorld, id: string): Preview {
  const found = world.events.get(id);
  if (!found) return { title: 'A live event on Korvanta' };
  const time = hostTimeOf(found, world.users.get(found.owner)?.timezoneOffset);
  return {
    title: found.name,
    description: [time, found.description].filter(Boolean).join(' · '),
    image: found.eventImageUrl ?? picture(found.name),
  };
}

function discussion(world: VisibleWorld, id: string): Preview {
  const text = world.discussions.get(id)?.text;
  return text ? { title: text, image: picture(text) } : { title: 'A conversation on Korvanta' };
}

function profile(world: VisibleWorld, name: string): Preview {
  const user = world.usersByHandle.get(name.toLowerCase())[0] ?? world.users.get(name);
  if (!user) return { title: 'A profile on Korvanta' };
  const title = getFullName(user);
  return { title, description: user.description, image: user.profileImageURL ?? picture(title) };
}

function invitation(world: VisibleWorld, name: string): Preview {
  const { title, image } = profile(world, name);
  return image ? { title: `${title} invites you to Korvanta`, description: ABOUT, image } : APP;
}

function club(world: World, id: string, userId: string, invitation: string): Preview {
  const found = world.clubs.get(id);
  if (!found || found.archived || (found.isPrivate && !isLink(found, invitation, userId)))
    return { title: 'A private group on Korvanta' };
  const description = userId
    ? `${world.users.get(userId)?.firstName || 'A friend'} invites you to this group.`
    : found.description;
  return { title: found.name, description, image: groupPicture(world, found) ?? picture(found.name) };
}

function previewOf(everything: World, path: string): Preview | undefined {
  const world = visibleTo(everything, null);
  const [place = '', one = '', two, three, four] = path.split('/').filter(Boolean);
  // Links from the share sheet, and the app's own paths, which users copy from the address bar.
  switch (place.toLowerCase()) {
    case 'item':
      return two ? item(world, one, two, three) : post(world, one);
    case 'itemdetail':
    case 'itemcomments':
      return item(world, one, two ?? '');
    case 'list':
      return list(world, lastPart(one));
    case 'listdetail':
    case 'listcomments':
      return list(world, two ?? '');
    case 'ask':
    case 'askdetail':
    case 'askcomments':
      return ask(world, lastPart(one));
    case 'club':
      if (one === 'items') return post(world, world.posts.get(three ?? '')?.item);
      return one === 'all' ? club(everything, two ?? '', three ?? '', four ?? '') : undefined;
    case 'event':
    case 'events':
      return event(world, one);
    case 'discussion':
      return discussion(world, one);
    case 'profile':
    case 'profiledetail':
    case 'genrelist':
      return profile(world, one);
    case 'invitedby':
    case 'personalinvite':
      return invitation(world, one);
    case 'games': {
      const title = Object.hasOwn(GAMES, one) && `${one.charAt(0).toUpperCase()}${one.slice(1)}`;
      return title ? { title, description: 'Play today’s round.', image: picture(title) } : undefined;
    }
    case 'bundles': {
      const title = world.shares.get(one)?.title;
      return title ? { title, image: picture(title) } : undefined;
    }
    case 'yearinreview':
      return { title: 'Korvanta Year in Review', image: picture('My year on Korvanta') };
    default:
      return item(world, place, one, two);
  }
}

const escaped = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('"', '&quot;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

/** Returns the width and height of a share card, whether drawn here or uploaded by the app. */
function sizeOf({ uploads }: Service, image: string): [width?: number, height?: number] {
  if (image.startsWith('/pictures/share/horizontal/')) return [1200, 630];
  const { type, data } = uploads.get(image) ?? {};
  return type === 'image/png' && data && data.length >= 24 ? [data.readUInt32BE(16), data.readUInt32BE(20)] : [];
}

/** Returns the meta tags that messengers read for link previews. */
export function sharedHead(service: Service, path: string, origin: string) {
  const { title, description, image } = previewOf(service.world, path) ?? APP;
  // Without the size, Facebook omits the picture when a link is shared for the first time.
  const [width, height] = image ? sizeOf(service, image) : [];
  const said = {
    title,
    description,
    image: image && (image.startsWith('/') ? origin + image : image),
    'image:width': width && String(width),
    'image:height': height && String(height),
    site_name: 'Korvanta',
  };
  const lines = Object.entries(said).map(([name, text]) =>
    text ? `<meta property="og:${name}" content="${escaped(text)}">` : '',
  );
  return `${lines.join('')}${image ? '<meta name="twitter:card" content="summary_large_image">' : ''}`;
}
