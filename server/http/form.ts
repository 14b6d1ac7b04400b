import { Problem } from './Problem';

export async function parseForm(raw: Buffer, type: string) {
  const form = await new Response(new Uint8Array(raw), { headers: { 'content-type': type } }).formData().catch(() => {
    throw new Problem('The upload could not be read.');
  });
  const fields: Record<string, string> = {};
  const files: Buffer[] = [];
  for (const [name, value] of form as unknown as Iterable<[string, string | Blob]>) {
    if (typeof value === 'string') fields[name] = value;
    else files.push(Buffer.from(await value.arrayBuffer()));
  }
  return { fields, files };
}
