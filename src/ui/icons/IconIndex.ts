// All icons by name: `import * as IconIndex from '@/ui/icons/IconIndex'`.
export * from './ListMarks';
export * from './Bullets';
export * from './Chevrons';
export * from './StarIcon';
export * from './CloseXIcon';
export * from './CheckBoxes';
export * from './InfoIcon';
export * from './CheckCircle';
export * from './CheckMark';
export * from './Triangles';
export * from './CheckIcon';
export * from './SearchIcon';
export * from './PlusIcon';
export * from './VeskLogo';
export * from './SparkleIcon';
