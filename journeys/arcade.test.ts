import { answerOf } from '../server/arcade/dailyGame';
import { open, openBeside } from './support/open';

test('a game is begun in one browser and won in another, and its day stays won', async () => {
  const { page, service, context, complaints } = await open({ as: 'ann' });
  await page.goto(`${service.url}/games/framequip`);
  await page.getByRole('button', { name: 'Play', exact: true }).click();
  const game = page.frameLocator('iframe[title=Framequip]');
  await game.getByRole('button', { name: 'I don' }).click();
  await game.getByTitle('(skipped)').waitFor();
  expect(complaints).toEqual([]);

  const other = await openBeside({ context, service }, 'ann');
  await other.goto(`${service.url}/games/framequip`);
  await other.getByRole('button', { name: 'Resume' }).click();
  const resumed = other.frameLocator('iframe[title=Framequip]');
  const { title } = answerOf('framequip', new Date().toISOString().slice(0, 10));
  await resumed.getByRole('combobox', { name: 'Your guess' }).fill(title);
  await resumed.getByRole('button', { name: 'Guess' }).click();
  await other.getByRole('heading', { name: 'You got it in 2 guesses' }).waitFor();
  await other.reload();
  await other.getByText(`It was ${title}.`).waitFor();
});
