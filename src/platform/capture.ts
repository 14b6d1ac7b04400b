import * as Sharing from 'expo-sharing';
import type { Component } from 'react';
import { captureRef } from 'react-native-view-shot';
import { within } from './settle';

/** Pictures of what is on the screen. */
export interface Capture {
  /** Draws a view into a PNG of this width. Gives an address that `formFile`, picture views and `shareImage` read. */
  png(view: Component | null, width: number): Promise<string>;
  /** Hands a picture to the system's sharing. Tells whether it could. */
  shareImage(address: string, title?: string): Promise<boolean>;
}

export const capture: Capture = {
  async png(view, width) {
    if (!view) throw new Error('There is nothing to draw.');
    return within(captureRef({ current: view }, { format: 'png', result: 'tmpfile', width }), 30_000);
  },
  async shareImage(address, title) {
    if (!(await within(Sharing.isAvailableAsync()))) return false;
    await Sharing.shareAsync(address, { mimeType: 'image/png', UTI: 'public.png', dialogTitle: title });
    return true;
  },
};
