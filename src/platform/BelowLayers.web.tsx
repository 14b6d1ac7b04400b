export { Fragment as BelowLayers } from 'react';
