import { networkInterfaces } from 'node:os';
import { Bonjour } from 'bonjour-service';

/** Tells every network of this machine that there is a television; gives a function that takes it back. */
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
