// Starts the app on a phone several times and prints how much work its JavaScript does until the first screen is
// complete, both for signed-out and for signed-in users. `phones.ts` runs it in a process that interprets the app the
// way phones do.
import { signIn } from '../phone/day';
import { MeteredEngine, type Work } from '../phone/engine/MeteredEngine';
import type { EngineData } from '../phone/engine/worker';
import type { Platform, Stored } from '../phone/messages';
import { Phone } from '../phone/Phone';
import { median } from './figure';

const ROUNDS = 9;
const WELCOME = ['Log In'];
const HOME = ['Home', 'Friends', 'Community', 'Asks', 'My Stuff', 'Rate'];

/** A phone that records the app's work until all of the awaited elements are on the screen. */
class MeteredPhone extends Phone {
  noted?: Work;

  constructor(
    platform: Platform,
    service: string,
    private readonly awaited: string[],
    private readonly countsModules: boolean,
  ) {
    super(platform, service);
  }

  protected override createEngine(data: EngineData) {
    const engine = new MeteredEngine(data, { countsModules: this.countsModules });
    // Subscribe after the phone has, so that the phone handles each message first.
    setImmediate(() => engine.on('message', () => this.note(engine.work)));
    return engine;
  }

  private note(work: Work) {
    if (!this.noted && this.awaited.every((name) => this.screen.find(name))) this.noted = work;
  }
}

async function main([platform, service]: string[]) {
  async function start(awaited: string[], stored?: Stored, countsModules = false) {
    const phone = new MeteredPhone(platform as Platform, service!, awaited, countsModules);
    await phone.start({ stored });
    if (!phone.noted) throw new Error(`Not on the first screen of ${platform}: ${awaited.join(', ')}`);
    return { phone, ...phone.noted };
  }

  async function measure(awaited: string[], stored?: Stored): Promise<Work> {
    // Counting the modules takes time, so don't measure the time of this start.
    const { phone, modules } = await start(awaited, stored, true);
    await phone.end();
    const times: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      const { phone, ms } = await start(awaited, stored);
      await phone.end();
      times.push(ms);
    }
    return { ms: median(times), modules };
  }

  const { phone } = await start(WELCOME);
  await signIn(phone, 'ann');
  const stored = await phone.stored();
  await phone.end();
  console.log(JSON.stringify({ welcome: await measure(WELCOME), home: await measure(HOME, stored) }));
  process.exit();
}

void main(process.argv.slice(2));
