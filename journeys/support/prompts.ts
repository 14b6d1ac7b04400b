import type { BrowserContext, Page } from 'playwright-core';
import { defaultStages } from '../../src/session/stages/defaultStages';

const INTROS = ['onboarding.searchIntro', 'onboarding.homeIntro.new.screen', 'onboarding.homeIntro.arcade.screen'];

/** Returns the storage entry that marks all introductions as seen, so that they don't open. */
export function knownIntros() {
  const stages = defaultStages().map((stage) => (INTROS.includes(stage.id) ? { ...stage, complete: true } : stage));
  return { key: 'user.onboarding_status_26', value: JSON.stringify(stages) };
}

export async function knowIntros(context: BrowserContext) {
  const { key, value } = knownIntros();
  // In sandboxed frames, `localStorage` throws.
  const content = `if (self === top) localStorage['${key}'] ??= ${JSON.stringify(value)};`;
  await context.addInitScript({ content });
}

/** Closes introductions and tips whenever they appear. */
export async function passPrompts(page: Page) {
  const intro = page.getByRole('dialog', { name: /^(Tips for Home|Introducing Arcade|A tip for the search)$/ });
  await page.addLocatorHandler(intro, async (shown) => {
    const next = shown.getByRole('button', { name: /^(Next|Got it|Maybe later|Swipe up for more)$/i });
    while (await shown.isVisible()) await next.press('Enter').catch(() => {});
  });
  // Leave the tip about attachments open, because the journeys about events close it.
  const tip = page.getByRole('dialog', { name: 'Tip', exact: true }).filter({ hasNotText: 'featured attachments' });
  await page.addLocatorHandler(tip, (shown) => shown.getByRole('button', { name: 'Close this tip' }).press('Enter'));
}
