import { print } from './figure';
import { measureFrames } from './frames';
import { measureItems } from './items';
import { measurePhones } from './phones';
import { measureStart } from './start';

async function main() {
  measureItems().forEach(print);
  for (const figure of [...(await measureStart()), ...(await measurePhones()), ...(await measureFrames())])
    print(figure);
}

void main();
