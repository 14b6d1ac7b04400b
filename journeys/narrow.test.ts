import { deliver } from './support/device';
import { open } from './support/open';

const PAGES = ['today', 'asks/Books', 'saves/Books', 'mystuff/Books/bookmarked', 'profiledetail/owner'];

/**
 * Returns the labels of visible controls whose text is cut off or that extend past the sides of the window. Skips those
 * in rows that scroll sideways.
 */
const CUT_OFF = `(() => {
  const isShown = (element) => element.checkVisibility() && !element.closest('[inert], [aria-hidden=true]');
  const scrollsSideways = (element) => {
    for (let one = element; one; one = one.parentElement) if (one.scrollWidth > one.clientWidth + 1 && /auto|scroll/.test(getComputedStyle(one).overflowX)) return true;
    return false;
  };
  const isCut = (element) =>
    [element, ...element.querySelectorAll('*')].some(
      (part) => getComputedStyle(part).textOverflow === 'ellipsis' && part.scrollWidth > part.clientWidth,
    );
  const isOutside = (element) => {
    const { left, right } = element.getBoundingClientRect();
    return left < 0 || right > innerWidth;
  };
  return [...document.querySelectorAll('button, [role=button], [role=tab], [role=link], [role=switch]')]
    .filter((element) => isShown(element) && !scrollsSideways(element) && (isCut(element) || isOutside(element)))
    .map((element) => element.ariaLabel ?? element.innerText);
})()`;

test('fits tabs and buttons on the narrowest phones', async () => {
  const { page, complaints } = await open({ as: 'ann', viewport: { width: 320, height: 568 } });
  const cut: Record<string, unknown> = {};
  const look = async (name: string) => {
    await page.waitForTimeout(1000);
    cut[name] = await page.evaluate(CUT_OFF);
  };
  for (const address of PAGES) {
    await deliver(page, 'link', `korvanta://${address}`);
    await look(address);
  }
  await deliver(page, 'link', 'korvanta://saves/Books');
  await page
    .getByRole('button', { name: /^Piranesi, open details/ })
    .first()
    .click();
  await page
    .getByRole('button', { name: /^Share/ })
    .last()
    .click();
  await page.getByRole('switch', { name: 'Share with review' }).waitFor();
  await look('Share Book');

  expect(cut).toEqual(Object.fromEntries(Object.keys(cut).map((name) => [name, []])));
  expect(complaints).toEqual([]);
});
