import { catalog } from '../catalog/catalog';
import { drawAvatar } from './avatar';
import { drawLogo, drawServiceLogo, drawSign } from './logo';
import { drawBackdrop, drawPoster } from './poster';
import { drawShareCard } from './shareCard';

function titlePicture(kind: string, category: string, id: string) {
  const title = catalog.find(category, id);
  if (!title) return undefined;
  const { item } = title;
  const facts = {
    title: item.title,
    category: item.categories[0] ?? '',
    genres: [...item.subcategories, ...item.tags],
    picture: title.picture,
  };
  const by =
    item.categories[0] === 'Books' ? item.subcategories[0] : (title.details.artistName ?? catalog.makers(item)[0]);
  return kind === 'poster' ? drawPoster({ ...facts, by: String(by ?? '') }) : drawBackdrop(facts);
}

/** Returns the picture for a path such as "/pictures/poster/movies/512.png" as SVG. */
export function picture(path: string) {
  // Real people get a drawn face instead of a photo.
  const [, person] = /^\/headshots\/([^/]+)\/default\.jpg$/.exec(path) ?? [];
  if (person) return drawAvatar(person);
  const [kind = '', name = '', ...rest] = path
    .replace(/^\/pictures\//, '')
    .replace(/\.png$/, '')
    .split('/');
  // The text on a share card may contain slashes.
  const id = rest.join('/');
  if (kind === 'poster' || kind === 'backdrop') return titlePicture(kind, name, id);
  if (kind === 'avatar') return drawAvatar(name);
  if (kind === 'share') return drawShareCard(name, id);
  if (kind === 'advert') return drawShareCard('horizontal', id, name);
  if (kind === 'logo') return drawLogo(name);
  if (kind === 'sign') return drawSign(name);
  if (kind === 'service') return drawServiceLogo(name, id);
  if (kind === 'cover') return drawBackdrop({ title: name, category: 'cover', genres: [] }, [1200, 500]);
  return undefined;
}
