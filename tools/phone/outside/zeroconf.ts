import { Bonjour } from 'bonjour-service';
import type { OutsideModule, Surroundings } from './Outside';
import { ownAddresses } from './sockets';

/** Networks may lose a query, so it is repeated. */
const QUERY_INTERVAL_MS = 3000;

interface Found {
  name: string;
  host: string;
  port: number;
  referer?: { address: string; family: string };
}

/** Simulates the native side of `react-native-zeroconf`. A new search ends the previous one. */
export function zeroconf({ isIOS, emit, house }: Surroundings): OutsideModule {
  let searches: (() => void)[] = [];
  const stop = () => {
    if (searches.length) emit('RNZeroconfStop');
    for (const end of searches.splice(0)) end();
  };
  return {
    scan(type: string) {
      stop();
      const ports = new Map<string, number>();
      const lose = (name: string) => void (ports.delete(name) && emit('RNZeroconfRemove', { name }));
      const show = ({ name, port, host, referer }: Found) => {
        if (referer?.family !== 'IPv4' || ports.get(name) === port) return;
        lose(name);
        ports.set(name, port);
        emit('RNZeroconfFound', { name });
        const addresses = isIOS ? ['fe80::1', referer.address] : [referer.address];
        emit('RNZeroconfResolved', { name, fullName: `${host}_${type}._tcp.`, host, addresses, port, txt: {} });
      };
      searches = ownAddresses().map((address) => {
        const ignore = () => {}; // if the port is taken, the search finds nothing
        const bonjour = new Bonjour({ interface: address, bind: '0.0.0.0' } as object, ignore);
        bonjour['server']['mdns'].on('error', ignore);
        const browser = bonjour.find({ type: house.tvChannel || type });
        browser.on('up', show);
        browser.on('srv-update', show);
        browser.on('down', ({ name }) => lose(name));
        const timer = setInterval(() => browser.update(), QUERY_INTERVAL_MS);
        return () => {
          clearInterval(timer);
          browser.stop();
          bonjour.destroy();
        };
      });
      emit('RNZeroconfStart');
    },
    stop,
  };
}
