/*
 * Collects the sample lists of this folder in one object, with a heading as the key of each list.
 */
import { device } from './device';
import { messages } from './messages';
import { network } from './network';
import { questions } from './questions';
import { reports } from './reports';
import { storage } from './storage';

export const DOORS = {
  Storage: storage,
  Device: device,
  Network: network,
  Reports: reports,
  Questions: questions,
  Messages: messages,
};
