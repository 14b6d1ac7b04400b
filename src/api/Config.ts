import { joinTables } from '@/core/joinTables';
import { settings } from '@/platform/settings';
import { elfRoutes } from './routes/elf';
import { routeTables } from './routes/sharedRoutes';

const secret = `secret=${encodeURIComponent(settings.ELF_SECRET ?? '')}`;
const environments: Record<string, string> = { prod: 'production', dev: 'int' };
const environment = settings.ENVIRONMENT ?? '';
const access = `${secret}&env=${environments[environment] ?? environment}`;

const withAccess = (template: string) =>
  `${template}${template.includes('?') ? '&' : '?'}${template.includes('/share/') ? access : secret}`;

let elf: Record<keyof typeof elfRoutes, string> | undefined;
const elfWithAccess = () =>
  (elf ??= Object.fromEntries(
    Object.entries(elfRoutes).map(([key, template]) => [key, withAccess(template)]),
  ) as typeof elf & object);

/** URL templates of all endpoints. Fill them in with `route`. */
export const routes = joinTables(...routeTables, elfWithAccess);

export type RouteKey = keyof typeof routes;

const host = settings.HOST ?? '';

const WORDS = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const LOCAL_PART = String.raw`${WORDS}(\.${WORDS})*|".+"`;
const DOMAIN = String.raw`\[\d{1,3}(\.\d{1,3}){3}\]|([a-zA-Z\d-]+\.)+[a-zA-Z]{2,}`;

const fixed = {
  host,
  webHost: settings.WEB_HOST || host,
  jumpHost: settings.GLOBAL_JUMP || host,
  askSocketHost: settings.ASK_SOCKET_HOST || host,
  facebookAppId: settings.FACEBOOK_APP_ID ?? '',
  mixpanelToken: settings.MIXPANEL_TOKEN ?? '',
  environment,
  defaultHeaders: { Accept: 'application/json', 'Content-Type': 'application/json' },
  emailValidationRegEx: new RegExp(`^(${LOCAL_PART})@(${DOMAIN})$`),
  terms: '/pages/terms.html',
} as const;

export const Config: typeof fixed & typeof routes = Object.setPrototypeOf(fixed, routes);
