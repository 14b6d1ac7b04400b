/** A file on the device as a form can carry it: the network layer reads it while it sends. */
export const formFile = async (uri: string, type: string, name: string): Promise<Blob> =>
  ({ uri, type, name }) as unknown as Blob;
