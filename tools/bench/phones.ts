import { execFile } from 'node:child_process';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { startService } from '../../server/start';
import type { Work } from '../phone/engine/MeteredEngine';
import type { Figure } from './figure';

/** Makes Node interpret bytecode on a single thread, as phones do, instead of compiling it to machine code. */
const INTERPRETER_FLAGS = ['--single-threaded', '--no-opt', '--no-maglev', '--no-sparkplug', '--no-flush-bytecode'];

const run = promisify(execFile);

async function startsOn(platform: string, service: string) {
  const args = [...INTERPRETER_FLAGS, '--import', 'tsx', join(__dirname, 'phoneStarts.ts'), platform, service];
  const { stdout } = await run(process.execPath, args);
  return JSON.parse(stdout.trim().split('\n').at(-1)!) as Record<'welcome' | 'home', Work>;
}

/**
 * Measures how much work JavaScript does until the first screen is complete. Returns the larger of the values for iOS
 * and Android.
 */
export async function measurePhones(): Promise<Figure[]> {
  const service = await startService({ test: true });
  try {
    const phones = [await startsOn('ios', service.url), await startsOn('android', service.url)];
    const most = (screen: 'welcome' | 'home', unit: keyof Work) =>
      Math.max(...phones.map((phone) => phone[screen][unit]));
    return [
      {
        name: 'JavaScript at work until the welcome screen of a phone',
        value: most('welcome', 'ms'),
        unit: 'ms',
        goal: 30,
      },
      { name: 'JavaScript at work until Home on a phone, signed in', value: most('home', 'ms'), unit: 'ms', goal: 50 },
      {
        name: 'Set up until the welcome screen of a phone',
        value: most('welcome', 'modules'),
        unit: 'modules',
        goal: 645,
      },
      { name: 'Set up until Home on a phone, signed in', value: most('home', 'modules'), unit: 'modules', goal: 800 },
    ];
  } finally {
    await service.stop();
  }
}
