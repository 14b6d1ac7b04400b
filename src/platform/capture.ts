import * as Sharing from 'expo-sharing';
import type { Component } from 'react';
import { PixelRatio, Platform, type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { within } from './settle';

export interface Capture {
  /** Renders a view to a PNG of this width. Returns a URL for `formFile`, image views and `shareImage`. */
  png(view: Component | null, width: number): Promise<string>;
  /**
   * Opens the system's share sheet with an image. Browsers without a share sheet download the image instead. Returns
   * false if a phone can't share or, in browsers, if the user closes the sheet.
   */
  shareImage(address: string, title?: string): Promise<boolean>;
}

const heightAt = (width: number, view: View) =>
  new Promise<number>((resolve) =>
    view.measure((_x, _y, ownWidth, ownHeight) => resolve(Math.round((width * ownHeight) / ownWidth))),
  );

export const capture: Capture = {
  async png(view, width) {
    if (!view) throw new Error('There is nothing to draw.');
    const height = await within(heightAt(width, view as View));
    // iOS measures in points. Both systems ignore a width without a height.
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
