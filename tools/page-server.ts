import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, resolve, sep } from 'node:path';
import { pipeline } from 'node:stream';
import { createGzip } from 'node:zlib';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/mpeg',
};

/** File types that are already compressed. */
const PRESSED = new Set(['.png', '.jpg', '.mp3']);

/** Serves a folder to browsers on this machine. Port 0 picks any free port. */
export async function servePage(folder: string, port = 0): Promise<{ server: Server; address: string }> {
  const root = resolve(folder);
  const server = createServer((request, response) => {
    const file = join(root, pathIn(request.url ?? ''));
    if (!file.startsWith(root + sep) || !existsSync(file) || !statSync(file).isFile()) {
      response.writeHead(404).end();
      return;
    }
    const isPressed = PRESSED.has(extname(file)) || !request.headers['accept-encoding']?.includes('gzip');
    response.writeHead(200, {
      'content-type': types[extname(file)] ?? 'application/octet-stream',
      'cache-control': 'no-store',
      ...(isPressed ? {} : { 'content-encoding': 'gzip' }),
    });
    const steps = isPressed ? [] : [createGzip()];
    // A browser that closes the connection early is no error.
    pipeline([createReadStream(file), ...steps, response], () => {});
  });
  await new Promise<void>((listening, failed) => {
    server.once('error', failed);
    server.listen(port, '127.0.0.1', listening);
  });
  return { server, address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/` };
}

/** Path of the requested file; "" if the address can't be decoded. */
function pathIn(address: string): string {
  try {
    return decodeURIComponent(address.split('?')[0]).replace(/\/$/, '/index.html');
  } catch {
    return '';
  }
}
