import { ProfanityUtil } from './ProfanityUtil';
import { SwearJar } from './SwearJar';

test.each([
  ['', ''],
  ['What a Damn good scene, damn!', 'What a **** good scene, ****!'],
  ['crap-shoot, crapé', '****-shoot, ****é'],
  ['scrap crap_ 2crap', 'scrap crap_ 2crap'],
  ['Moby Dick, with Dick Van Dyke', 'Moby Dick, with Dick Van Dyke'],
  ['Carrie Coon in Kick-Ass, my ass', 'Carrie Coon in Kick-Ass, my ***'],
  ['constructor __proto__', 'constructor __proto__'],
])('turns "%s" into "%s"', async (originalText, cleanText) => {
  expect(await ProfanityUtil.replaceProfaneWords(originalText)).toEqual({ originalText, cleanText });
});

test('counts a word in both of its categories, and stops scanning when the visitor returns false', () => {
  expect(SwearJar.scorecard('You wanker, damn')).toEqual({ sexual: 1, insult: 1, blasphemy: 1 });
  const visit = jest.fn(() => false);
  SwearJar.scan('damn crap', visit);
  expect(visit.mock.calls).toEqual([['damn', 0, ['blasphemy']]]);
});
