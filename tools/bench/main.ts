import { measureEvening } from './evening';
import { print } from './figure';
import { measureFrames } from './frames';
import { measureItems } from './items';
import { measureManyTitles } from './manyTitles';
import { measureRows } from './phoneRows';
import { measurePhones } from './phones';
import { measureStart } from './start';

async function main() {
  measureItems().forEach(print);
  for (const measure of [measureEvening, measureStart, measureManyTitles, measurePhones, measureRows, measureFrames])
    (await measure()).forEach(print);
}

void main();
