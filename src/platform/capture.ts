import * as Sharing from 'expo-sharing';
import type { Component } from 'react';
import { PixelRatio, Platform, type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { within } from './settle';

/** Pictures of what is on the screen. */
export interface Capture {
  /** Draws a view into a PNG of this width. Gives an address that `formFile`, picture views and `shareImage` read. */
  png(view: Component | null, width: number): Promise<string>;
  /** Hands a picture to the system's sharing. Tells whether it could. */
  shareImage(address: string, title?: string): Promise<boolean>;
}

/** How high a view is at a width. */
const heightAt = (width: number, view: View) =>
  new Promise<number>((resolve) =>
    view.measure((_x, _y, ownWidth, ownHeight) => resolve(Math.round((width * ownHeight) / ownWidth))),
  );

export const capture: Capture = {
  async png(view, width) {
    if (!view) throw new Error('There is nothing to draw.');
    const height = await within(heightAt(width, view as View));
    // iOS counts in points; both ignore a width without a height.
    const dots = Platform.OS === 'ios' ? PixelRatio.get() : 1;
    const size = { width: width / dots, height: height / dots };
    return within(captureRef({ current: view }, { format: 'png', result: 'tmpfile', ...size }), 30_000);
  },
  async shareImage(address, title) {
    if (!(await within(Sharing.isAvailableAsync()))) return false;
    await Sharing.shareAsync(address, { mimeType: 'image/png', UTI: 'public.png', dialogTitle: title });
    return true;
  },
};
