import { product } from '@/platform/analytics';
import { plainRecord, toPlain } from './plain';

let started = false;

/** Creates the product-analytics client. Events are discarded until this has succeeded. */
export async function startAnalytics(token: string): Promise<boolean> {
  if (!token || started) return started;
  await product.init(token);
  started = true;
  return started;
}

export const analyticsStarted = () => started;

export function track(name: string, props?: object | null) {
  if (!started) return;
  if (props) product.track(name, plainRecord(props));
  else product.track(name);
}

/** Sets properties that are sent with all later events. */
export function setSuperProperties(props: object) {
  if (started) product.registerSuper(plainRecord(props));
}

const DEVICE_PROPERTIES = [
  'Number of Lifetime Sessions',
  'Interface',
  'Update Version',
  'media_source',
  'campaign',
  'adset',
];

/** Call on sign-out. Later events get a new user id and keep only the properties that describe the installation. */
export async function forgetUser() {
  if (!started) return;
  const known = Object.entries(await product.getSuper());
  product.reset();
  product.registerSuper(Object.fromEntries(known.filter(([name]) => DEVICE_PROPERTIES.includes(name))));
}

export function setPeopleProperties(props: object) {
  if (started) product.people.set(plainRecord(props));
}

export function addToPeopleList(name: string, values: unknown) {
  if (!started) return;
  const plain = toPlain(values);
  product.people.union(name, Array.isArray(plain) ? plain : [plain]);
}
