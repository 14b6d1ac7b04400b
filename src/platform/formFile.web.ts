/** A picked or drawn file, known by a "blob:" or "data:" address, as a form can carry it. */
export async function formFile(uri: string, type: string, _name: string): Promise<Blob> {
  const content = await (await fetch(uri)).blob();
  return content.slice(0, content.size, type);
}
