import { knownIntros } from '../../journeys/support/prompts';
import { type RunningService, startService, TEST_PASSWORD } from '../../server/start';
import { keepScreen, takeStepPicture } from './keepScreen';
import type { Platform } from './messages';
import { Phone } from './Phone';
import { closePictures } from './screen/picture';

/** The simulated platform, set by the Jest project. Each test file runs once on iOS and once on Android. */
const { PHONE } = globalThis as unknown as { PHONE: Platform };

const ERROR_PAGE = /can’t be shown right now/;

/** Signs in, from the welcome screen to the tabs. */
export async function signIn(phone: Phone, name: string) {
  await phone.press('Log In');
  await phone.type('Email', `${name}@korvanta.example`);
  await phone.type('Password', TEST_PASSWORD);
  await phone.press('Next');
  await phone.sees('My Stuff');
  await phone.passPrompts();
}

const summary = (fault: string) => fault.split('\n').slice(0, 4).join('\n').slice(0, 600);

/** Returns the phone's problems: a blank screen, error pages and exceptions. Any of them fails the step. */
async function faultsOf(phone: Phone) {
  await phone.settle();
  const givenUp = phone.texts().filter((text) => ERROR_PAGE.test(text));
  const blank = phone.outline() ? [] : ['The screen is blank'];
  return [...blank, ...givenUp, ...phone.faults.splice(0).map(summary)];
}

/**
 * Defines a test scenario on a simulated phone with its own service. The steps run one after another on the same phone.
 * A step fails if an element can't be pressed or seen, if there is an exception, or if a page shows an error or stays
 * blank.
 */
export function spendDay({ as }: { as?: string } = {}) {
  const phones: Phone[] = [];
  let service: RunningService | undefined;

  /**
   * Turns on a phone. With `name`, signs in as this sample user, such as a friend whom the main user meets in a group.
   */
  async function turnOn(name?: string) {
    const phone = new Phone(PHONE, service!.url);
    phones.push(phone);
    if (!name) await phone.start();
    else {
      // Skip the splash and the introductions. `days/first.test.ts` covers them.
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

  /** Adds a step: what the user presses, and what they see afterward. */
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
      // After a failed step, the next one starts with a fresh app.
      if (!isLost) for (const phone of phones) await phone.restart().catch(() => (isLost = true));
      throw failure;
    });
  }
  return { step, turnOn };
}
