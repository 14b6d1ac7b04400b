/** Converts a file with a "blob:" or "data:" URL for use in `FormData`. */
export async function formFile(uri: string, type: string, _name: string): Promise<Blob> {
  const content = await (await fetch(uri)).blob();
  return content.slice(0, content.size, type);
}
