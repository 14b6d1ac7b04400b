import { knownIntros } from '../../journeys/support/prompts';
import { type RunningService, startService, TEST_PASSWORD } from '../../server/start';
import { keepScreen, takeStepPicture } from './keepScreen';
import type { Platform } from './messages';
import { Phone } from './Phone';
import { closePictures } from './screen/picture';

/** Set by Jest's project: each day is spent on an iPhone and on an Android phone. */
const { PHONE } = globalThis as unknown as { PHONE: Platform };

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

/** What is wrong with a phone, whatever the user wanted there. */
async function faultsOf(phone: Phone) {
  await phone.settle();
  const givenUp = phone.texts().filter((text) => GIVEN_UP.test(text));
  const blank = phone.outline() ? [] : ['The screen is blank'];
  return [...blank, ...givenUp, ...phone.faults.splice(0).map(summary)];
}

/**
 * Spends a day with a phone, on a service of its own. The steps follow one another on the same phone. A step fails when
 * something can't be pressed or seen, when anything is thrown, or when a page gives up or stays blank.
 */
export function spendDay({ as }: { as?: string } = {}) {
  const phones: Phone[] = [];
  let service: RunningService | undefined;

  /** Turns on a phone for a seeded person, such as a friend whom the user meets in a group. */
  async function turnOn(name?: string) {
    const phone = new Phone(PHONE, service!.url);
    phones.push(phone);
    if (!name) await phone.start();
    else {
      // Splash and introductions belong to a first day.
      phone.isMotionReduced = true;
      const { key, value } = knownIntros();
      await phone.start({ stored: { values: [[key, value]], secrets: [], files: [] } });
      await signIn(phone, name);
    }
    return phone;
  }

  beforeAll(async () => {
    service = await startService({ test: true });
    await turnOn(as).catch(async (error: Error) => {
      throw new Error(`${error.message}\n${await keepScreen(phones, 'begins')}`);
    });
  });
  afterAll(async () => {
    for (const phone of phones) await phone.end();
    await closePictures();
    await service?.stop();
  });

  let steps = 0;
  let isLost = false;

  /** Adds a step: what the user presses, and sees then. */
  function step(title: string, act: (phone: Phone, service: RunningService) => Promise<void>) {
    const number = ++steps;
    const place = new Error();
    Error.captureStackTrace(place, step);
    test(title, async () => {
      if (isLost) throw new Error('Not tried: an earlier step left nothing to go on with.');
      const problems: string[] = [];
      await act(phones[0]!, service!).catch((error: Error) => problems.push(error.message));
      for (const phone of phones) problems.push(...(await faultsOf(phone)));
      await takeStepPicture(phones[0]!, `${number} ${title}`);
      if (!problems.length) return;

      const failure = new Error([...problems, await keepScreen(phones, title)].join('\n'));
      failure.stack = `${failure.message}\n${place.stack?.replace(/^.*\n/, '')}`;
      isLost = number === 1 && !as;
      // Like a user who is stuck, the next step begins with the app started again.
      if (!isLost) for (const phone of phones) await phone.restart().catch(() => (isLost = true));
      throw failure;
    });
  }
  return { step, turnOn };
}
