import { device } from './device';
import { messages } from './messages';
import { network } from './network';
import { questions } from './questions';
import { reports } from './reports';
import { storage } from './storage';

/** Sample calls of all platform APIs except views, by area. */
export const DOORS = {
  Storage: storage,
  Device: device,
  Network: network,
  Reports: reports,
  Questions: questions,
  Messages: messages,
};
