import { createSocket } from 'node:dgram';
import { safely } from '../safely';
import { ownAddresses } from './findServices';

const SSDP_GROUP = '239.255.255.250';

interface PlayerAnswer {
  text: string;
  host: string;
  port: number;
}

/**
 * Searches all networks of this machine for players, and calls back with each response until the returned function is
 * called.
 */
export function searchPlayers(question: string, port: number, answered: (answer: PlayerAnswer) => void) {
  const sockets = ownAddresses().map((address) => {
    const socket = createSocket('udp4');
    socket.on('error', () => {}); // without a listener, errors would be thrown
    socket.on(
      'message',
      safely('player answer', (data: Buffer, from: { address: string; port: number }) =>
        answered({ text: data.toString('latin1'), host: from.address, port: from.port }),
      ),
    );
    socket.bind(
      0,
      safely('player search', () => {
        socket.setMulticastInterface(address);
        socket.send(question, port, SSDP_GROUP, () => {});
      }),
    );
    return socket;
  });
  return () => sockets.forEach((socket) => socket.close());
}
