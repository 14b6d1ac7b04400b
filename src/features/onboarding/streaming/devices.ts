import type { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';

export interface Device {
  /** Display name, which is also the value that the server stores. */
  name: string;
  color: string;
  logo: keyof typeof ZephrinImages;
  width: number;
  height: number;
}

const { BLACK } = DefaultColors;

const device = (name: string, color: string, logo: Device['logo'], width: number, height: number): Device => ({
  name,
  color,
  logo,
  width,
  height,
});

export const DEVICES: { title: string; devices: Device[] }[] = [
  {
    title: 'Streaming Device',
    devices: [
      device('Roku', '#672D91', 'RokuTVLogo', 52, 15),
      device('Apple TV', BLACK, 'AppleTVLogo', 49, 22),
      device('Fire TV', '#FC4C02', 'FireTVLogo', 43, 24),
      device('Chromecast', '#7A7A7E', 'ChromecastTVLogo', 80, 16),
    ],
  },
  {
    title: 'Smart TV',
    devices: [
      device('Sony', BLACK, 'SonyTVLogo', 67, 12),
      device('Bravia', BLACK, 'BraviaTVLogo', 75, 13),
      device('Philips', '#0B5ED7', 'PhilipsTVLogo', 76, 15),
      device('Sharp', '#E6002A', 'SharpTVLogo', 82, 12),
      device('LG', '#C3023B', 'LGTVLogo', 65, 31),
      device('Samsung', '#0E4094', 'SamsungTVLogo', 78, 23),
      device('Other Smart TV', DefaultColors['2C2C2E'], 'OtherTVLogo', 73, 36),
    ],
  },
  {
    title: 'Game Console',
    devices: [
      device('Playstation', '#003087', 'PlaystationTVLogo', 52, 29),
      device('Xbox', '#0F7C10', 'XboxTVLogo', 64, 23),
      device('Nintendo', '#E60012', 'NintendoTVLogo', 80, 11),
    ],
  },
];

const known = new Set(DEVICES.flatMap(({ devices }) => devices.map(({ name }) => name)));

/** Splits the saved names into known devices and those that the user typed. */
export const readDevices = (saved: readonly string[] = []) => ({
  chosen: saved.filter((name) => known.has(name)),
  typed: saved.filter((name) => !known.has(name)).join(','),
});

export const writeDevices = (chosen: readonly string[], typed: string) => [
  ...chosen,
  ...(typed ? typed.split(',').map((name) => name.trim()) : []),
];
