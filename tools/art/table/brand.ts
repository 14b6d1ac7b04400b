import { badge, sparkles } from '../draw/badge';
import type { Tier } from '../draw/badge';
import { appTile, companion, lockup, mark, name } from '../draw/brand';
import type { Row } from './row';

const title = (tier: string) => tier.charAt(0).toUpperCase() + tier.slice(1);
const tiers: Tier[] = ['newcomer', 'enthusiast', 'expert', 'legend'];

export const brand: Row[] = [
  ['Logo', 'branding/icons/Icon.png', mark(64)],
  ['KorvantaOfficialIcon', 'branding/icons/Korvanta_official_icon.png', appTile(267, { round: 0 })],
  ['LogoWithOrangeBG', 'branding/logos/logo/logo.png', appTile(125)],
  ['StandardLogo', 'branding/logos/logo-text/standard_logo.png', lockup(200, 40)],
  ['SplashScreenLogoBlack', 'branding/logos/splash-logo-black/splash-screen-logo-black.png', lockup(140, 28, '#000')],
  ['VeskLogo', 'branding/logos/vesk/vesk_logo.png', companion(90)],
  ['WelcomeLogo', 'welcome/logo/logo.png', name(170, 24)],

  ...tiers.map((tier): Row => [
    `BadgeIcon${title(tier)}`,
    `images/badges/badge-icons-label/${tier}.png`,
    badge(tier, 32),
  ]),
  ['BadgeIconElite', 'images/badges/kv-elite/elite.png', badge('elite', 32)],
  ...tiers.flatMap((tier): Row[] => [
    [`BadgeArt${title(tier)}`, `images/badges/badge-modal/${tier}_art.png`, badge(tier, 180)],
    [`BadgeArt${title(tier)}Sparkles`, `images/badges/badge-modal/${tier}_sparkles.png`, sparkles(tier, 280, 180)],
    [`TodayBadge${title(tier)}`, `today/badges/${title(tier)}_On.png`, badge(tier, 64)],
    [`TodayBadge${title(tier)}Off`, `today/badges/${title(tier)}_Off.png`, badge(tier, 64, true)],
  ]),
  ['BadgeArtKorvantaElite', 'images/badges/kv-elite/elite_art.png', badge('elite', 180)],
  ['BadgeArtKorvantaEliteSparkles', 'images/badges/kv-elite/sparkles.png', sparkles('elite', 280, 180)],
];
