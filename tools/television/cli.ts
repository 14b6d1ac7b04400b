import { rmSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { startPlayer } from './player';
import { startTelevision } from './television';

const HELP = `npm run tv -- [options]
  --player        a streaming player in place of a television
  --app ADDRESS   where the app and its service are (http://127.0.0.1:4100)
  --name NAME     what the device is called
  --new           signed out, as on its first day
  --port N        the port of its screen (a free one)`;

const { values } = parseArgs({
  options: {
    app: { type: 'string', default: 'http://127.0.0.1:4100' },
    name: { type: 'string' },
    new: { type: 'boolean' },
    player: { type: 'boolean' },
    port: { type: 'string', default: '0' },
    help: { type: 'boolean' },
  },
});

async function main() {
  if (values.help) return console.log(HELP);
  const { app, name, player } = values;
  const port = Number(values.port);
  const file = `.data/television-${encodeURIComponent(name ?? '')}.json`;
  if (values.new) rmSync(file, { force: true });
  const device = await (player
    ? startPlayer({ name, port })
    : startTelevision({ app: app.replace(/\/+$/, ''), name, port, file }));
  console.log(`${player ? 'Player' : 'Television'}: ${device.url}`);
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const)
    process.on(signal, () => void device.stop().then(() => process.exit(0)));
}

/** Keeps the television running after invalid network data. */
process.on('uncaughtException', (error) => console.error(error));

void main();
