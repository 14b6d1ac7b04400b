import { networkInterfaces } from 'node:os';
import { Bonjour } from 'bonjour-service';
import { safely } from '../safely';

interface FoundService {
  name: string;
  host: string;
  port: number;
}

/** Some networks lose a question now and then. */
const ASK_AGAIN_MS = 3000;

/** This machine's own addresses, one for each network that it is in; programs of the same machine meet at the first. */
export const ownAddresses = () =>
  Object.values(networkInterfaces()).flatMap((all) =>
    (all ?? []).filter(({ family }) => family === 'IPv4').map(({ address }) => address),
  );

/**
 * Finds who offers a service of this type in the local network, until the function that it gives is called. A service
 * counts at the address from which it was announced, whatever address it names: nobody can lead us to somebody else.
 */
export function findServices(type: string, found: (service: FoundService) => void, lost: (name: string) => void) {
  const ends = ownAddresses().map((address) => {
    const ignore = () => {}; // a network without multicast finds nothing
    const bonjour = new Bonjour({ interface: address, bind: '0.0.0.0' } as object, ignore);
    bonjour['server']['mdns'].on('error', ignore);
    const tell = safely(
      'found service',
      ({ name, port, referer }: { name: string; port: number; referer?: Referer }) => {
        if (referer?.family === 'IPv4') found({ name, host: referer.address, port });
      },
    );
    const browser = bonjour.find({ type });
    browser.on('up', tell);
    browser.on('srv-update', tell); // it came back on another port
    browser.on('down', ({ name }) => lost(name));
    const timer = setInterval(() => browser.update(), ASK_AGAIN_MS).unref();
    return () => {
      clearInterval(timer);
      browser.stop();
      bonjour.destroy();
    };
  });
  return () => ends.forEach((end) => end());
}

interface Referer {
  address: string;
  family: string;
}
