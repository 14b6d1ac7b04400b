import { track } from '@/core/analytics';
import { lan, type UdpSocket } from '@/platform/lan';

const GROUP = '239.255.255.250';
const PORT = 1900;
const KIND = 'roku:ecp';
const SEARCH = ['M-SEARCH * HTTP/1.1', `Host: ${GROUP}:${PORT}`, 'Man: "ssdp:discover"', `ST: ${KIND}`, ''].join('\n');

const complain = (error: unknown) =>
  track('Roku Socket Error', { Error: error instanceof Error ? error.message : String(error) });

function locationIn(text: string) {
  const line = text
    .toLowerCase()
    .split('\n')
    .find((one) => one.startsWith('location:'));
  return line?.split(': ')[1]?.trim();
}

/**
 * Returns the URL in a player's message. Returns undefined if the sender is another kind of device, or if the URL
 * belongs to a different device than the sender.
 */
function playerIn(text: string, sender: string) {
  const kind = /^(?:st|nt):\s*(\S+)/im.exec(text)?.[1]?.toLowerCase();
  const location = locationIn(text);
  const host = /^http:\/\/([^/:]+)(:\d+)?(\/|$)/.exec(location ?? '')?.[1];
  if (!location || (kind && kind !== KIND) || host !== sender) return undefined;
  return location.endsWith('/') ? location : `${location}/`;
}

/** Searches the local network for players and calls back with the URL of each, until the returned socket is closed. */
export async function findPlayer(found: (address: string) => void): Promise<UdpSocket | null> {
  const socket = await lan.openUdp(PORT).catch(() => null);
  if (!socket) {
    complain('Failed to create socket connection.');
    return null;
  }
  socket.onMessage((text, { host }) => {
    const address = playerIn(text, host);
    if (address) found(address);
  });
  socket.send(SEARCH, GROUP, PORT).catch(complain);
  return socket;
}
