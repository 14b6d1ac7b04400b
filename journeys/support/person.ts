import type { Page } from 'playwright-core';
import { calls } from './device';

type Name = string | RegExp;

/** Returns functions that use the page as a person does: they find buttons and fields by their labels. */
export function person(page: Page) {
  const called = (name: Name) => {
    const exactly = { name, exact: true };
    return page
      .getByRole('button', exactly)
      .or(page.getByRole('tab', exactly))
      .or(page.getByRole('link', exactly))
      .or(page.getByRole('switch', exactly))
      .or(page.getByRole('radio', exactly))
      .first();
  };
  return {
    page,
    async taps(...names: Name[]) {
      for (const name of names) await called(name).click();
    },
    sees: (words: Name) => page.getByText(words).filter({ visible: true }).first().waitFor(),
    writes: (field: string, words: string) => page.getByRole('textbox', { name: field, exact: true }).fill(words),
    async searches(words: string) {
      const field = page.getByRole('textbox', { name: /^Search/ });
      await field.fill(words);
      await field.press('Enter');
    },
    copiedLink: async () => /http\S+$/.exec(String((await calls(page, 'clipboard', 'copy')).at(-1)))![0],
  };
}
