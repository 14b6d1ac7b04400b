import { byHex, invertColors, ramp } from './rgba';

const pitchBlack = ramp(
  'PITCH_BLACK',
  [0, 0, 0],
  ...(['90', '85', '80', '70', '60', '50', '40', '30', '25', '20', '15', '08', '06', '02', '0'] as const),
);

const glassBlack = ramp(
  'GLASS_BLACK',
  [28, 28, 30],
  ...(['95', '90', '80', '66', '60', '40', '25', '12', '08', '04', '02', '0'] as const),
);

const textSteps = [
  '90',
  '80',
  '70',
  '65',
  '60',
  '50',
  '40',
  '30',
  '20',
  '15',
  '12',
  '10',
  '08',
  '05',
  '04',
  '0',
] as const;
const groundSteps = ['95', '90', '80', '75', '70', '65', '60', '50', '40', '30', '25', '20', '15', '08', '0'] as const;

const greys = {
  ...byHex('D1D1D6', 'C7C7CC', 'C7C7CC_50', 'C4C4C4_60', 'C4C4C4_70', '888888', 'E5E5EA', 'E5E5E5', 'BDBEC1'),
  ...byHex('A8A5A5', 'AEAEB2', '8E8E93', 'CCCCCC', '636366', '64B1FF', '4F4A4A', '4A4A4A', '6E5163', '999999'),
  ...byHex('555555', '1C1C1E_12', '1C1C1E_32', '1C1C1E_40', '1C1C1E'),
  ...ramp('GLASS_GREY', [114, 114, 119], '70'),
  ...ramp('GREY', [220, 220, 220]),
  ...ramp('MEDIUM_GREY', [163, 163, 163]),
  ...ramp('SEMI_DARK_GREY', [142, 142, 147]),
  ...ramp('DARK_GREY', [133, 133, 133]),
  ...ramp('EXTRA_DARK_GREY', [61, 61, 62]),
  ...ramp('BUTTON_GREY', [44, 44, 46]),
  ...ramp('HEX_GREY', [142, 142, 147]),
};

const lightTones = {
  ...byHex('EEEEEE', 'F6F6F6', 'FFF6F5', 'F9F9F9', 'DEDFE0', 'E3E3E3', 'E1E0E0', 'FF7FC9', 'F5F5F5CC', 'FF5164'),
  ...byHex('F0F0F1', 'FAFAF8'),
};

export const lightNeutrals = {
  ...pitchBlack,
  ...ramp('BLACK', [38, 40, 51], ...textSteps),
  ...glassBlack,
  ...ramp('WHITE', [255, 255, 255], ...groundSteps),
  ...greys,
  ...lightTones,
};

/** The colors for text (`BLACK`) and backgrounds (`WHITE`) have their own dark values. All others are inverted. */
export const darkNeutrals = {
  ...invertColors(pitchBlack),
  ...ramp('BLACK', [229, 229, 234], ...textSteps),
  ...invertColors(glassBlack),
  ...ramp('WHITE', [28, 28, 30], ...groundSteps),
  ...invertColors(greys),
  ...invertColors(lightTones),
};
