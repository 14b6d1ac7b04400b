import { shareToTwitter, shareWhatsApp } from './chats';
import { copyLinkToClipboard } from './copyLink';
import { shareToFacebook, shareToFacebookMessenger, shareToFacebookStories } from './facebook';
import { shareToInstagram, shareToInstagramStories } from './instagram';
import { shareToPinterest } from './pinterest';
import { triggerGroupShareImageGeneration } from './routine';
import { shareTextToSMS, shareToSMS } from './sms';
import { shareToTikTok } from './tiktok';

export const routines = {
  copyLinkToClipboard,
  shareTextToSMS,
  shareToFacebook,
  shareToFacebookMessenger,
  shareToFacebookStories,
  shareToInstagram,
  shareToInstagramStories,
  shareToPinterest,
  shareToSMS,
  shareToTikTok,
  shareToTwitter,
  shareWhatsApp,
  triggerGroupShareImageGeneration,
};
