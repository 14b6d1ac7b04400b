import { print } from './figure';
import { measureItems } from './items';
import { measureStart } from './start';

async function main() {
  measureItems().forEach(print);
  for (const figure of await measureStart()) print(figure);
}

void main();
