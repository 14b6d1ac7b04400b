import { mkdirSync, writeFileSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
import { type RunningService, startService, TEST_PASSWORD } from '../../server/start';
import type { Platform } from './messages';
import { Phone } from './Phone';
import { closePictures, takePicture } from './screen/picture';

/** Set by Jest's project: each day is spent on an iPhone and on an Android phone. */
const { PHONE } = globalThis as unknown as { PHONE: Platform };

const ROOT = join(__dirname, '../..');
const GIVEN_UP = /can’t be shown right now/;

/** Signs in as a user would, from the welcome screen to the tabs. */
export async function signIn(phone: Phone, name: string) {
  await phone.press('Log In');
  await phone.type('Email', `${name}@korvanta.example`);
  await phone.type('Password', TEST_PASSWORD);
  await phone.press('Next');
  await phone.sees('My Stuff');
  await phone.passPrompts();
}

const summary = (fault: string) => fault.split('\n').slice(0, 4).join('\n').slice(0, 600);

/** A path without an ending for what belongs to a step: "failures/phones/first/ios-rates-a-title". */
function pathFor(folder: string, title: string) {
  const day = basename(expect.getState().testPath!, '.test.ts');
  return join(folder, day, `${PHONE}-${title.replace(/\W+/g, '-')}`);
}

/** Keeps a picture and the text of the screen, and returns a note that names them. */
async function keepScreen(phone: Phone, title: string) {
  const path = pathFor(join(ROOT, 'failures/phones'), title);
  const outline = phone.outline() || 'nothing';
  mkdirSync(join(path, '..'), { recursive: true });
  writeFileSync(`${path}.txt`, `${outline}\n\n${phone.logs.join('\n')}\n`);
  await takePicture(phone, `${path}.png`);
  return `${relative(ROOT, path)}.png and .txt show the screen:\n${outline}`;
}

/**
 * Spends a day with a phone, on a service of its own. The steps follow one another on the same phone. A step fails when
 * something can't be pressed or seen, when anything is thrown, or when a page gives up or stays blank.
 */
export function spendDay({ as }: { as?: string } = {}) {
  let phone: Phone | undefined;
  let service: RunningService | undefined;

  beforeAll(async () => {
    service = await startService({ test: true });
    phone = new Phone(PHONE, service.url);
    await phone.start();
    if (as) await signIn(phone, as);
  });
  afterAll(async () => {
    await phone?.end();
    await closePictures();
    await service?.stop();
  });

  let steps = 0;
  let isLost = false;
  /** Adds a step: what the user presses, and sees then. */
  const step = (title: string, act: (phone: Phone) => Promise<void>) => {
    const place = new Error();
    Error.captureStackTrace(place, step);
    const isFirst = !steps++;
    const number = steps;
    test(title, async () => {
      if (isLost) throw new Error('Not tried, since the first step failed.');
      const held = phone!;
      const problems = await problemsOf(held, act);
      const { PICTURES } = process.env;
      if (PICTURES) await takePicture(held, `${pathFor(PICTURES, `${number} ${title}`)}.png`);
      if (!problems.length) return;
      const failure = new Error(`${problems.join('\n')}\n\n${await keepScreen(held, title)}`);
      failure.stack = `${failure.message}\n${place.stack?.replace(/^.*\n/, '')}`;
      isLost = isFirst;
      // Like a user who is stuck, the next step begins with the app started again.
      if (!isFirst) await held.restart();
      held.faults.length = 0;
      throw failure;
    });
  };
  return { step };
}

async function problemsOf(phone: Phone, act: (phone: Phone) => Promise<void>) {
  const problems: string[] = [];
  await act(phone).catch((error: Error) => problems.push(error.message));
  await phone.settle();
  if (!phone.outline()) problems.push('The screen is blank');
  const givenUp = phone.texts().filter((text) => GIVEN_UP.test(text));
  return [...problems, ...givenUp, ...phone.faults.splice(0).map(summary)];
}
