import { Match, matcherFor, searchable } from '@/core/text/matchText';
import type { CatalogItem } from '../data/types';
import { alternate, sortByScore } from './alternate';
import { catalog, genresOf } from './catalog';
import { KINDS } from './kinds';

const STOP_WORDS = new Set(
  (
    'the and for but not you are all any can had has her him his how its let may now off old one our out own put ' +
    'say see she too top try two use was way who why yet got get did day big few set hot end lot bit ask ' +
    'with from that this what about like more want need some something somebody everybody nobody please feel good ' +
    'best great would could should have goes kind nothing never there else after night tonight episode episodes ' +
    'which where when while will make makes made just ever really worth look looking searching find finish finished ' +
    'watched seen heard very much many most someone everyone anyone anybody people guys thing things think know year ' +
    'years week weekend today tomorrow minutes hours help thanks give tell start started next first last again keep ' +
    'gets getting take takes them they their these those then than been being were does doing done still also only ' +
    'even other another every maybe totally super amazing nice cool interesting decent perfect must strong lead easy ' +
    'favorite favourite idea ideas ones genre title titles list lists story stories stuff based into over under ' +
    'between because since enjoy likes loves loved wants wanted needs needed feeling mood home here together ' +
    'adults your right plus recommend recommendation recommendations suggest suggestion suggestions surprise popular ' +
    'rated trending bored whatever random bad ending wife husband girlfriend boyfriend ' +
    'lazy slow beautiful lovely binge'
  ).split(' '),
);

const SCIENCE_FICTION = 'sci(ence fiction|-fi)';
/** Family dramas, such as "The Sopranos", are about families, not for them. */
const FAMILY = '(family(?! drama)|kids|children)';

/** Maps everyday words to genres. The values are parts of regular expressions. */
const GENRES: Record<string, string> = {
  fun: 'comedy',
  funny: 'comedy',
  laugh: 'comedy',
  jokes: 'comedy',
  light: 'comedy',
  happy: '(comedy|family friendly)',
  cheer: 'comedy',
  hilarious: 'comedy',
  silly: 'comedy',
  witty: 'comedy',
  heartwarming: 'family friendly',
  uplifting: 'family friendly',
  wholesome: 'family friendly',
  cozy: 'family friendly',
  quiet: 'family friendly',
  calm: 'family friendly',
  gentle: 'family friendly',
  relaxing: 'family friendly',
  comfort: 'family friendly',
  sad: 'tearjerker',
  depressing: 'tearjerker',
  emotional: 'tearjerker',
  heartbreaking: 'tearjerker',
  cry: 'tearjerker',
  gay: 'lgbtq',
  queer: 'lgbtq',
  lesbian: 'lgbtq',
  scary: 'horror',
  creepy: 'horror',
  spooky: 'horror',
  gory: 'slasher',
  workout: 'fitness',
  renovation: 'home improvement',
  violent: '(slasher|vigilante|dark crime)',
  gripping: 'thriller',
  intense: 'thriller',
  suspenseful: 'thriller',
  inspiring: '(motivation|biopic)',
  biopic: '(biopic|biograph|memoir)',
  romantic: 'romance',
  date: 'romance',
  love: 'romance',
  valentine: 'romance',
  halloween: '(horror|halloween)',
  romcom: 'romance',
  family: FAMILY,
  kid: FAMILY,
  children: FAMILY,
  space: SCIENCE_FICTION,
  scifi: SCIENCE_FICTION,
  musical: 'music',
  foreign: 'international',
  ww2: 'war(?!\\p{L})',
  mafia: 'dark crime',
  gangster: '(gangster|dark crime)',
  pixar: 'disney(?!\\+)',
  cartoon: 'animation',
  poem: 'poetry',
  cooking: '(food|cook)',
  baking: '(food|bak(e|ing))',
  animated: 'animation',
};

/** The catalog only knows whether a title is foreign, not its country. "French cooking" must not find foreign films. */
const FOREIGN =
  /\b(?:brazilian|chinese|danish|french|german|indian|italian|japanese|korean|mexican|nordic|norwegian|russian|scandinavian|spanish|swedish)(?= (?:films?|movies?|cinema|shows?|series|dramas?|comed(?:y|ies)|thrillers?|crime|noir|romances?|horror|novels?|books?)\b)/g;

/** Finds phrases such as "toddler", "6-year-old", "my son is 10" and "the little ones". */
const CHILDREN = new RegExp(
  [
    /\b(?:(?:grand)?(?:kids?|child(?:ren)?)|toddlers?|preschoolers?|babysit(?:ting)?|[1-6](?:st|nd|rd|th) grade(?:rs?)?)\b/,
    /\blittle (?:one|boy|girl|brother|sister|son|daughter|cousin)s?\b/,
    /\b(?:\d|1[0-2]|three|four|five|six|seven|eight|nine|ten)[- ]years?[- ]olds?\b/,
    /\b(?:son|daughter|niece|nephew|brother|sister|boy|girl|s?he|who)(?: is | turns |['’]s |, | \()(?:[2-9]|1[0-2])\b/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'g',
);
/**
 * Finds mentions of children for whom the user isn't asking, as in "after the kids are in bed" and "when I was a kid".
 */
const OTHER_CHILDREN =
  /\b(?:after|once|when|while|now that) (?:\p{L}+ ){0,2}(?:kids?|child(?:ren)?|toddler) (?:\p{L}+ ){0,3}(?:bed|asleep|sleep(?:ing)?|school|away|out)\b|\b(?:was|were|as) (?:an? )?(?:kids?|child(?:ren)?)\b/gu;
const TEENAGERS = /\b(?:for|with|my|our) (?:\p{L}+ )?(?:teen|tween)|\b1[3-6][- ]years?[- ]old/u;
const MATURE = /^(R|NC-17|TV-MA)$/;
const NOT_FOR_CHILDREN = /^(R|NC-17|TV-MA|PG-13|TV-14|Not Rated)$/;
/** Words that rule out all titles rated for adults if the user doesn't want them, as in "not too violent". */
const EXPLICIT = /^(sex|sexual|sexy|nudity|violent|violence|gore|gory|blood|bloody|swearing|graphic|disturbing)$/;

const NEGATION = /^(not?|nothing|without)$/;

/**
 * Whether the user may be looking for this title by name, rather than describing what they want. If `wish` contains
 * words such as "no" or "films", the title must contain them, too. Otherwise, "war films" would first find podcasts
 * about films, and "no horror" would first find horror films.
 */
export function canMean(wish: string, title: string) {
  const needed = searchable(wish)
    .split(' ')
    .filter((word) => NEGATION.test(word) || Object.values(KINDS).some((kind) => kind.test(word)));
  return needed.every((word) => ` ${searchable(title)} `.includes(` ${word} `));
}

/**
 * Whether `typed` is an everyday word for what the user wants, perhaps followed by a word such as "films". By name, it
 * would match only with typos: "scary" would find Scarlett Johansson's films.
 */
export function isMood(typed: string) {
  const isKind = (word: string) => Object.values(KINDS).some((kind) => kind.test(word));
  const [word = '', ...others] = searchable(typed)
    .split(' ')
    .filter((one) => !isKind(one));
  if (others.length || word.length < MIN_WORD_LENGTH) return false;
  // Other words may be misspelled titles, such as "friens", which also matches descriptions with "friendly".
  const isCommon = Object.hasOwn(GENRES, word) || STOP_WORDS.has(word);
  return !catalog.knows(word, !isCommon) && matchWish(word, catalog.all()).length > 0;
}

/**
 * Titles below the first limit count as short, and titles above the second as long. The limits are minutes per movie or
 * episode, or pages per book.
 */
const LENGTHS: Record<string, [short: number, long: number]> = {
  Movies: [100, 140],
  Shows: [32, 55],
  Books: [220, 450],
  Podcasts: [30, 60],
};
const SHORT = /^(short|quick|sitting)$/;
const LONG = /^(long|longer|epic)$/;

function fitsLength(item: CatalogItem, word: string) {
  const [category = ''] = item.categories;
  const { runtime, volumeInfo_pageCount: pages } = catalog.find(category, item.thirdPartyId)?.details ?? {};
  const length = Number(runtime ?? pages);
  const [short, long] = LENGTHS[category] ?? [0, Infinity];
  return length > 0 && (SHORT.test(word) ? length < short : length > long);
}

/** Matches "1980s" and "80s". */
const DECADE = /^(1[89]|20)?(\d)0s$/;

const NEW = /^(new(est)?|latest|recent)$/;
const OLD = /^(vintage|classics?)$/;
const newestYear = Math.max(...catalog.all().map(({ releaseDate }) => Number(releaseDate?.slice(0, 4)) || 0));

const COMPANY = /(?:boy|girl)?friends?|wife|husband|partner|parents|mom|mum|dad|mother|father|brother|sister/.source;
const TIME =
  /(?:train|bus|car|plane|drive)(?: ride| to work)?|commute|flight|road trip|walk|gym|weekend|(?:mon|tues|wednes|thurs|fri|satur|sun)day(?: morning| evening)?/
    .source;
/**
 * Finds phrases about company and time, such as "with a friend", which would otherwise match the genre "Family
 * Friendly".
 */
const OCCASION = new RegExp(
  `\\b(?:with|(?:for|to) my)((?: \\p{L}+){0,2}?) (?:${COMPANY})\\b|\\bfor((?: \\p{L}+){0,2}?) (?:${TIME})\\b`,
  'gu',
);
/**
 * Finds phrases about the place and reason, such as "on the train" in "What should I read on the train?". They would
 * otherwise match titles.
 */
const SETTING = new RegExp(
  [
    `(?<=\\b(?:read|watch|hear|listen)\\b[^.?!]*) (?:on|in|at|during) (?:the|my|our|an?) (?:${TIME}|beach|pool)\\b`,
    '\\b(?:book|reading) (?:club|group)\\b',
    '\\b(?:birthday )?(?:present|gift) for\\b',
    '\\bbefore (?:bed|sleep)(?:time|ing)?\\b',
    '\\bfall(?:ing)? asleep\\b',
    '\\bboth\\b',
    '\\bhidden gems?\\b',
    '\\bon (?:holiday|vacation)\\b',
    '\\b(?:long|rainy) (?:satur|sun)?day\\b',
  ].join('|'),
  'g',
);

const MIN_WORD_LENGTH = 3;
const REFUSAL =
  /(?:do(?:es)? not|do(?:es)?n['’]?t)(?: really)? (?:like|want|need|enjoy)|hates?|(?:tired|sick) of|except|other than|apart from|(?:any|every)thing but/
    .source;
const NEGATED = /not?|nothing|without|isn['’]?t|aren['’]?t/.source;
const BETWEEN = /too|very|so|that|an?|another|more|the|any|anything|about|for|on|to|watch|see|read|hear/.source;
/** Finds what the user doesn't want, such as "scary" in "nothing too scary" and "I don't like scary films". */
const UNWANTED = new RegExp(`\\b(?:${REFUSAL}|${NEGATED})(?: (?:${BETWEEN}))* (?!(?:${BETWEEN})\\b)(\\p{L}+)`, 'gu');

/** Repeats the negation in lists, so that "nothing scary or sad" means "nothing scary no sad". */
const UNWANTED_LIST = new RegExp(`(${UNWANTED.source}),? n?or `, 'gu');
const unwantedIn = (wish: string) => Array.from(wish.matchAll(UNWANTED), ([, word = '']) => word);

/**
 * Returns a function that checks whether a title's rating suits the people for whom the user is asking, such as
 * children.
 */
export function suitabilityFor(wish: string) {
  const lower = wish.toLowerCase().replace(OTHER_CHILDREN, '').replace(UNWANTED_LIST, '$1 no ');
  const wanted = lower.replace(UNWANTED, '');
  const isMild = TEENAGERS.test(wanted) || unwantedIn(lower).some((word) => EXPLICIT.test(word));
  const unfit = wanted.search(CHILDREN) >= 0 ? NOT_FOR_CHILDREN : isMild ? MATURE : null;
  return ({ contentRating }: CatalogItem) => !unfit?.test(String(contentRating));
}

function createScorer(word: string) {
  const kinds = Object.keys(KINDS).filter((category) => KINDS[category]!.test(word));
  if (kinds.length) return (item: CatalogItem) => (kinds.includes(item.categories[0]!) ? 3 : 0);
  const [, century, decade] = DECADE.exec(word) ?? [];
  if (decade) {
    const years = `${century ?? (decade < '3' ? 20 : 19)}${decade}`;
    return (item: CatalogItem) => (item.releaseDate?.startsWith(years) ? 2 : 0);
  }
  if (NEW.test(word)) {
    return ({ releaseDate = '' }: CatalogItem) => Math.max(0, 3 - newestYear + Number(releaseDate.slice(0, 4)));
  }
  if (SHORT.test(word) || LONG.test(word)) return (item: CatalogItem) => (fitsLength(item, word) ? 2 : 0);
  if (OLD.test(word)) {
    return ({ releaseDate = '9', tags }: CatalogItem) => (releaseDate < '1980' || tags.includes('Classics') ? 2 : 0);
  }
  const singular = word.replace(/ies$/, '(y|ie)').replace(/s$/, '');
  // Short words must match a whole word, so that "war" doesn't find "Warner".
  const own = singular.length > MIN_WORD_LENGTH ? singular : `${singular}s?(?![\\p{L}\\p{N}])`;
  const start = new RegExp(`(?<![\\p{L}\\p{N}])${GENRES[word] ?? GENRES[singular] ?? own}`, 'iu');
  // Of other names, such as "James Bond 007", only whole words count: "time" must not find the "New York Times".
  const whole = new RegExp(`(?<![\\p{L}\\p{N}])${word}(?![\\p{L}\\p{N}])`, 'iu');
  return (item: CatalogItem) => {
    const [main = '', ...others] = genresOf(item);
    if (start.test(main)) return 3;
    // For books, subcategories are the authors.
    const names = [item.title, ...others, ...item.subcategories, ...item.tags, ...(item.watchAvailability ?? [])];
    const [, ...otherNames] = catalog.namesOf(item);
    if (names.some((name) => start.test(name)) || otherNames.some((name) => whole.test(name))) return 2;
    if (start.test(item.description)) return 1;
    return item.releaseDate?.startsWith(word) ? 0.5 : 0;
  };
}

/** Finds titles by or with a person whose last name is `word`. */
function createSurnameScorer(word: string) {
  const isMeant = (person: string) => person.endsWith(` ${word}`);
  return (item: CatalogItem) => (catalog.searchablePeople(item).some(isMeant) ? 5 : 0);
}

/** Favors titles by or with a person whose full name is in the request, such as "Greta Gerwig films". */
function createNameScorer(wish: string) {
  const words = ` ${searchable(wish)} `;
  const isMeant = (person: string) => person.includes(' ') && words.includes(` ${person} `);
  return (item: CatalogItem) => (catalog.searchablePeople(item).some(isMeant) ? 5 : 0);
}

/**
 * Score bonus for titles in the user's categories. It is only half of what a word such as "films" adds, so that the
 * request matters more.
 */
const OWN_CATEGORY_BONUS = 1.5;

/**
 * Returns titles that match a request in everyday language, best first. If the request doesn't describe what the user
 * wants, returns all titles that it doesn't rule out. `interests` are the user's categories, which rank higher.
 */
export function matchWish(wish: string, items: CatalogItem[], interests: readonly string[] = []) {
  const lower = wish
    .toLowerCase()
    .replace(OTHER_CHILDREN, '')
    .replace(UNWANTED_LIST, '$1 no ')
    .replace(/\b(sci|rom)[- ](fi|com)/g, '$1$2')
    .replace(/(\d0)['’]s\b/g, '$1s')
    .replace(/\bsuper[- ]hero/g, 'superhero')
    .replace(/\bscience fiction\b/g, 'scifi')
    .replace(FOREIGN, 'foreign')
    .replace(/\b(ww ?(2|ii)|world war (2|two|ii)|second world war)\b/g, 'ww2')
    .replace(/\bsitcoms?\b/g, 'comedy shows')
    .replace(/\b(i|we|you|who|they) (really )?love\b/g, '')
    .replace(/\bfeel[- ]good\b/g, 'uplifting')
    .replace(/\bco[sz]y (?=(murder )?(myster|crime|detective))/g, 'whodunit ')
    .replace(/\btrue stor(y|ies)\b/g, 'biopic')
    .replace(/\b(old|black[- ]and[- ]white) (?=movie|film|show|comed|western|musical)/g, 'vintage ')
    .replace(/\b(under|less than) ((\d+|two) (minutes|hours|pages)|(half )?an hour)\b/g, 'short')
    .replace(CHILDREN, 'kids');
  /** Words that otherwise match no title may be last names, as in "the best Tarantino film". */
  const scorersFor = (words: string[], titles: CatalogItem[] = []) =>
    words
      .filter((word) => word === 'tv' || (word.length >= MIN_WORD_LENGTH && !STOP_WORDS.has(word)))
      .map((word) => {
        const score = createScorer(word);
        return titles.length === 0 || titles.some((item) => score(item) > 0) ? score : createSurnameScorer(word);
      });
  const unwanted = scorersFor(unwantedIn(lower));
  const wanted = lower
    .replace(UNWANTED, '')
    .replace(OCCASION, '$1$2')
    .replace(SETTING, '')
    .replace(/\bnew (?=york|orleans)/g, '');
  const isSuitable = suitabilityFor(wish);
  const allowed = items.filter((item) => unwanted.every((score) => score(item) < 2) && isSuitable(item));
  const scorers = scorersFor(wanted.split(/[^\p{L}\p{N}]+/u), allowed);
  if (scorers.length === 0) return allowed;
  const scoreName = createNameScorer(wish);
  const bonusOf = ({ categories: [own = ''] }: CatalogItem) => (interests.includes(own) ? OWN_CATEGORY_BONUS : 0);
  const scores = new Map(
    allowed.map((item) => [item, scorers.reduce((sum, score) => sum + score(item), scoreName(item))]),
  );
  const found = allowed.filter((item) => scores.get(item)! > 0);
  return sortByScore(found, (item) => scores.get(item)! + bonusOf(item));
}

/** Titles that are also everyday phrases, as in "a film about time travel" and "something for the boys". */
const PHRASES = /^(about time|one day|get out|modern romance|the (boys|road|thing|women))$/;

/**
 * Returns the titles mentioned in `text`. A title of one word, such as "Clue", or an everyday phrase counts only if it
 * is capitalized or follows a word such as "like".
 */
export function mentionedIn(text: string, titles: CatalogItem[]) {
  const words = ` ${searchable(text)} `;
  const follows = (name: string) =>
    /\b(like|after|finished|watched|read|liked|loved) $/.test(words.split(`${name} `)[0]!);
  return titles.filter(({ title }) => {
    const name = searchable(title);
    const isClear = title.includes(' ') && !PHRASES.test(name);
    return title.length > 3 && words.includes(` ${name} `) && (isClear || text.includes(title) || follows(name));
  });
}

/** Returns a function that checks whether a whole name is the typed one with a typo, such as "Keanu Reaves". */
function misspelled(typed: string) {
  const match = matcherFor(typed);
  const { length } = searchable(typed);
  return (name: string) => {
    const own = searchable(name);
    return Math.abs(own.length - length) <= 2 && (match(own) ?? Match.Within) < Match.Part;
  };
}

function findByPerson(typed: string, items: CatalogItem[]) {
  const name = searchable(typed);
  const isMeant = (person: string) => name !== '' && ` ${searchable(person)}`.endsWith(` ${name}`);
  // For books, subcategories are the authors.
  const find = (isOne: (person: string) => boolean) =>
    items.filter((item) => [...catalog.people(item), ...item.subcategories].some(isOne));
  const found = find(isMeant);
  return found.length || !/^.{4,} .{4,}$/.test(name) ? found : find(misspelled(typed));
}

/**
 * Returns titles similar to `title`. They are in the category that `wish` names, as in "shows like Inception", or else
 * in the title's own.
 */
export function similarTo(title: CatalogItem, wish: string, items: CatalogItem[]) {
  const words = searchable(wish).replace(searchable(title.title), '').split(' ');
  const categories = [...new Set(items.map((item) => item.categories[0]!))];
  const named = categories.filter((category) => words.some((word) => KINDS[category]?.test(word)));
  const own = categories.filter((category) => category === title.categories[0]);
  const wanted = [named, own].find(({ length }) => length) ?? categories;
  return alternate(wanted.map((category) => catalog.similar(title, undefined, category)));
}

function findSimilar(typed: string, kind: string, items: CatalogItem[]) {
  const allowed = new Set(items);
  const name = searchable(typed);
  // Many people leave out the article: "movies like Godfather".
  const hasName = (isMeant: (own: string) => boolean) => (title: CatalogItem) =>
    catalog
      .namesOf(title)
      .some((own) => isMeant(searchable(own)) || isMeant(searchable(own).replace(/^(the|an?) /, '')));
  // The beginning of a title is enough: "Harry Potter" also means "Harry Potter and the Sorcerer's Stone".
  const starting = catalog.all().filter(hasName((own) => `${own} `.startsWith(`${name} `)));
  const equal = starting.filter(hasName((own) => own === name));
  // "Films that parents like too" isn't about "Too Hot to Handle".
  const isName = name.split(' ').some((word) => !STOP_WORDS.has(word));
  const meant = equal.length || !isName ? equal : starting;
  const exact = [...meant, ...mentionedIn(`like ${typed}`, catalog.all())];
  const named = exact.length || !isName || name.length < 6 ? exact : catalog.all().filter(hasName(misspelled(typed)));
  const similar = named.flatMap((title) => similarTo(title, kind, items));
  return [...new Set(similar)].filter((title) => allowed.has(title) && !named.includes(title));
}

/**
 * Returns a director's or creator's titles for requests such as "Nolan films". Actors count only if their name can't
 * mean anything else: "Hanks films", but not "black films".
 */
function findByMaker(wish: string, items: CatalogItem[]) {
  const [, name = '', word = ''] = /^(.+) (\p{L}+)$/u.exec(searchable(wish)) ?? [];
  const allowed = items.filter((item) => KINDS[item.categories[0]!]?.test(word));
  const made = allowed.filter((item) => catalog.makers(item).some((maker) => searchable(maker).endsWith(` ${name}`)));
  const score = createScorer(name);
  return made.length || allowed.some((item) => score(item) > 0) ? made : findByPerson(name, allowed);
}

/** Returns titles for requests that name a person or title, such as "films by Greta Gerwig" or "shows like Fargo". */
export function matchNamed(wish: string, items: CatalogItem[]) {
  const parts = /^(.*?)\b(by|with|starring|featuring|like|similar to|such as)\s+(.+)$/i.exec(wish);
  if (!parts) return findByMaker(wish, items);
  const [, kind = '', relation = '', typed = ''] = parts;
  const found = /^(like|similar to|such as)$/i.test(relation)
    ? findSimilar(typed, kind, items)
    : findByPerson(typed, items);
  const fitting = matchWish(kind, found);
  return fitting.length ? fitting : found;
}
