import { product } from '@/platform/analytics';
import { plainRecord, toPlain } from './plain';

let started = false;

/** Makes the product-analytics client. Until this has worked, events are dropped. */
export async function startAnalytics(token: string): Promise<boolean> {
  if (!token || started) return started;
  await product.init(token);
  started = true;
  return started;
}

/** Whether the product-analytics client is there. */
export const analyticsStarted = () => started;

/** Sends one product-analytics event. Everything that the app reports about its use goes through here. */
export function track(name: string, props?: object | null) {
  if (!started) return;
  if (props) product.track(name, plainRecord(props));
  else product.track(name);
}

/** Properties that go with every later event of this device. */
export function setSuperProperties(props: object) {
  if (started) product.registerSuper(plainRecord(props));
}

/** What goes with the events of this device, whoever uses it. */
const OF_THE_DEVICE = [
  'Number of Lifetime Sessions',
  'Interface',
  'Update Version',
  'media_source',
  'campaign',
  'adset',
];

/** Lets later events say nothing of the user who has left. */
export async function forgetUser() {
  if (!started) return;
  const known = Object.entries(await product.getSuper());
  product.reset();
  product.registerSuper(Object.fromEntries(known.filter(([name]) => OF_THE_DEVICE.includes(name))));
}

/** Properties of the user's analytics profile. */
export function setPeopleProperties(props: object) {
  if (started) product.people.set(plainRecord(props));
}

/** Adds one value or several to a list of the user's analytics profile, each once. */
export function addToPeopleList(name: string, values: unknown) {
  if (!started) return;
  const plain = toPlain(values);
  product.people.union(name, Array.isArray(plain) ? plain : [plain]);
}
