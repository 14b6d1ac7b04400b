import { Path } from 'react-native-svg';
import { drawIcon, roundLine } from '@/ui/icons/drawIcon';
import { DefaultColors } from '@/ui/theme/palettes';

const sign = (name: string, { line, shape }: { line?: string; shape?: string }) =>
  drawIcon(name, {
    size: 25,
    paints: { color: DefaultColors.WHITE },
    view: [24, 24],
    shapes: ({ color }) => (
      <>
        {shape ? <Path d={shape} fill={color} /> : null}
        {line ? <Path d={line} {...roundLine(color)} fill="none" strokeWidth={2} /> : null}
      </>
    ),
  });

const SPEAKER = 'M3 9.5v5h3.5l5 4v-13l-5 4Z';

export const PlaySign = sign('PlaySign', { shape: 'M7 4.5v15l12.5-7.5Z' });
export const PauseSign = sign('PauseSign', { shape: 'M6.5 4.5h4v15h-4ZM13.5 4.5h4v15h-4Z' });
export const ReplaySign = sign('ReplaySign', { line: 'M5 5v4.5h4.5M5.4 9.2A7.5 7.5 0 1 1 4.6 14' });
export const LoudSign = sign('LoudSign', { shape: SPEAKER, line: 'M15 9a4.2 4.2 0 0 1 0 6M17.8 6.5a8 8 0 0 1 0 11' });
export const MutedSign = sign('MutedSign', { shape: SPEAKER, line: 'M15.5 9.5l5 5M20.5 9.5l-5 5' });
export const FlagSign = sign('FlagSign', { line: 'M5.5 21V4M5.5 4.5h12l-2.5 4 2.5 4h-12' });
