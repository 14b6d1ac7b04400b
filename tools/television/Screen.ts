import { readFileSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';

/** The screen of a simulated device: a web page that receives each change immediately. */
export class Screen<State extends object> {
  private readonly watchers = new Set<ServerResponse>();
  private readonly server = createServer((request, response) => {
    if (request.url === '/changes') this.watch(response);
    else if (request.url === '/') response.setHeader('content-type', 'text/html; charset=utf-8').end(this.page);
    else response.writeHead(404).end();
  });

  constructor(
    private readonly page: string,
    readonly state: State,
  ) {}

  async start(port = 0) {
    await new Promise<void>((ready, failed) => {
      this.server.once('error', failed).listen(port, '127.0.0.1', ready);
    });
    return `http://127.0.0.1:${(this.server.address() as AddressInfo).port}`;
  }

  show(change: Partial<State>) {
    Object.assign(this.state, change);
    for (const watcher of this.watchers) this.tell(watcher);
  }

  stop() {
    this.server.close();
    this.server.closeAllConnections();
  }

  private tell = (watcher: ServerResponse) => watcher.write(`data: ${JSON.stringify(this.state)}\n\n`);

  private watch(response: ServerResponse) {
    response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
    this.watchers.add(response);
    response.on('close', () => this.watchers.delete(response));
    this.tell(response);
  }
}

export const pageFile = (name: string) => readFileSync(join(__dirname, name), 'utf8');
