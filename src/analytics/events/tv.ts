import { setPeopleProperties } from '@/core/analytics';
import { Device } from '@/core/Device';
import { peer } from '@/session/tv/peer';
import { event, inSequence, members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import { fields, origin, others, user } from '../parts';
import { telemetry } from '../telemetry';

export const tvProps = () => ({
  'TV Platform': peer.getTVDisplayPlatform(),
  'Phone Platform': Device.isAndroid() ? 'Android' : 'iOS',
});

const info = fields({ 'Additional Info': 'additionalInfo' });
const failure = fields({ Error: 'error', 'Additional Info': 'additionalInfo' });

interface Launch {
  thirdPartyData: { id?: string | number; title?: string; categories?: string | readonly string[] };
  serviceName?: string;
  platformName?: string;
}

export const tvEvents = members({
  tvConnectionSuccessful: event('TV Connection Successful', tvProps, info),
  tvConnectionError: event('TV Auth Error', tvProps, failure),
  tvSocketError: event('TV Socket Error', tvProps, failure),
  launchedTVContent: event(
    'Launched TV Content',
    ({ thirdPartyData: { id, title, categories }, serviceName, platformName }: Launch) => ({
      'Item Id': id,
      Title: title,
      Category: categoryValue(categories),
      Service: serviceName,
      Platform: platformName,
    }),
    origin,
  ),
  trackConnectTV: event(({ event }: { event: string }) => event, user, origin, others('event', 'origin')),
  trackTVSelections: inSequence(
    event('Selected Streaming Devices', user, origin, fields({ 'Streaming Devices': 'streamingDevices' })),
    ({ streamingDevices }: { streamingDevices: readonly string[] }) => {
      const property = { 'Streaming Devices': streamingDevices };
      setPeopleProperties(property);
      telemetry.setBrazeUserProperties(property);
    },
  ),
});
