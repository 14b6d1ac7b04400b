import { networkInterfaces } from 'node:os';
import { Bonjour } from 'bonjour-service';

/** Announces a television on all networks of this machine. Returns a function that withdraws the announcement. */
export function announce(type: string, name: string, port: number) {
  const addresses = Object.values(networkInterfaces()).flatMap((all) => all ?? []);
  const all = addresses
    .filter(({ family }) => family === 'IPv4')
    .map(({ address }) => {
      const bonjour = new Bonjour({ interface: address, bind: '0.0.0.0' } as object, () => {});
      bonjour.publish({ name, type, port, probe: false, disableIPv6: true });
      return bonjour;
    });
  return () => Promise.all(all.map((one) => new Promise((done) => one.unpublishAll(() => one.destroy(done)))));
}
