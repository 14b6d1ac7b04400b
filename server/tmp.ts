import { enlarge } from './seed/enlarge';
import { seedWorld } from './seed/seedWorld';
async function main() {
  for (let i = 0; i < 3; i++) {
    let t = performance.now();
    const w = await seedWorld('x');
    console.log(
      'seed',
      performance.now() - t,
      w
        .tables()
        .map(([n, t]) => n + t.size)
        .join(' '),
    );
    t = performance.now();
    enlarge(w);
    console.log('large', performance.now() - t);
  }
}
void main();
