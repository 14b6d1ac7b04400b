import { networkInterfaces } from 'node:os';
import { Bonjour } from 'bonjour-service';
import { safely } from '../safely';

interface FoundService {
  name: string;
  host: string;
  port: number;
}

/** Some networks lose packets, so repeat the query. */
const QUERY_INTERVAL_MS = 3000;

export const ownAddresses = () =>
  Object.values(networkInterfaces()).flatMap((all) =>
    (all ?? []).filter(({ family }) => family === 'IPv4').map(({ address }) => address),
  );

/**
 * Searches the local network for services of a type until the returned function is called. Uses the address that sent
 * the announcement, not the one in its text, which could be another device's.
 */
export function findServices(type: string, found: (service: FoundService) => void, lost: (name: string) => void) {
  const ends = ownAddresses().map((address) => {
    const ignore = () => {}; // if the port is taken, the search finds nothing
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
    browser.on('srv-update', tell); // the service is now on another port
    browser.on('down', ({ name }) => lost(name));
    const timer = setInterval(() => browser.update(), QUERY_INTERVAL_MS).unref();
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
