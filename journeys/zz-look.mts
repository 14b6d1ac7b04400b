import { open, closeAll } from './support/open';
const scheme = (process.argv[2] ?? 'light') as 'light' | 'dark';
const { page, service, complaints } = await open({ as: 'ann', colorScheme: scheme });
const shot = async (name: string) => {
  await page.waitForTimeout(500);
  await page.screenshot({ path: `/tmp/t3-${scheme}-${name}.png` });
};
const button = (name: string | RegExp) => page.getByRole('button', { name }).last();
const back = () => page.goBack();
try {
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByText('Private account').waitFor();
  await shot('menu');
  for (const [row, name] of [
    ['Notifications', 'push'],
    ['Content preferences', 'content'],
    ['About Korvanta', 'about'],
    ['Dark Mode', 'theme'],
    ['Delete account', 'delete'],
    [/^EMAIL/, 'email'],
    [/^PASSWORD/, 'password'],
  ] as const) {
    await button(row).click();
    await shot(name);
    await back();
    await page.waitForTimeout(300);
  }
  await button('Content preferences').click();
  for (const [row, name] of [
    ['Muted users', 'muted'],
    ['Muted categories', 'mutedcat'],
    ['Muted users by category', 'mutedpairs'],
    ['Manage Today Picks', 'picks'],
  ] as const) {
    await page.getByRole('button', { name: row, exact: true }).last().click();
    await shot(name);
    await back();
    await page.waitForTimeout(300);
  }
} catch (e) {
  console.log(String(e).slice(0, 600));
  await shot('error');
}
console.log(complaints);
await closeAll();
