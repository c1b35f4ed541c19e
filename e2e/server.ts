import {readdir, readFile} from 'node:fs/promises';
import {createServer, type RequestListener, type Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import path from 'node:path';
import {buildService} from '../service/app';
import {hostsAt} from '../service/hosts';
import {createControl, type ServiceControl} from './control';

export const WEB_BUILD = path.resolve(__dirname, '../build/web');

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** Reads all files of a build into memory, so that a new build doesn't affect pages that are still open. */
export const loadBuild = async (folder = WEB_BUILD) => {
  // If the folder is missing, `serveBuild` says so.
  const entries = await readdir(folder, {recursive: true, withFileTypes: true}).catch(() => []);
  const files = entries.filter(entry => entry.isFile()).map(entry => path.join(entry.parentPath, entry.name));
  return new Map(
    await Promise.all(
      files.map(async file => {
        const address = `/${path.relative(folder, file).split(path.sep).join('/')}`;
        return [address, await readFile(file)] as const;
      }),
    ),
  );
};

export type Build = Awaited<ReturnType<typeof loadBuild>>;

/** The configuration of the server that the page was loaded from. */
export const CONFIG_PATH = '/config.js';

const listen = async (server: Server, port = 0) => {
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, '127.0.0.1', resolve);
  });
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close: () => {
      server.closeAllConnections();
      server.close();
    },
  };
};

/** Serves the app. `config` overrides the configuration of the build, so one build works with any server. */
export const serveBuild = async (build: Build, config: object = {}, port = 0) => {
  const page = build
    .get('/index.html')
    ?.toString()
    .replace('<script', () => `<script src="${CONFIG_PATH}"></script><script`);
  if (!page) throw new Error('There is no web build. Create it with "npx tsx scripts/web-build.ts"');
  const files = new Map(build);
  files.set(CONFIG_PATH, Buffer.from(`window.__TORVEN_CONFIG__=${JSON.stringify(config)}`));

  const server = createServer((request, response) => {
    const address = decodeURI(request.url!.replace(/[?#].*/, ''));
    const file = address === '/index.html' ? undefined : files.get(address);
    const extension = path.extname(address);
    if (file) {
      response
        .writeHead(200, {
          'content-type': types[extension] ?? 'application/octet-stream',
          // Their names contain a hash of the content.
          'cache-control': address.startsWith('/assets/')
            ? 'public, max-age=31536000, immutable'
            : 'no-store',
        })
        .end(file);
    } else if (extension in types && extension !== '.html') {
      // Browsers request an icon by themselves.
      response.writeHead(address === '/favicon.ico' ? 204 : 404).end();
    } else {
      // Any other URL is a page of the app.
      response
        .writeHead(200, {
          'content-type': types['.html'],
          'cache-control': 'no-store',
          'content-security-policy': "frame-ancestors 'none'",
        })
        .end(page);
    }
  });
  return listen(server, port);
};

/** Keeps the same URL while the server behind it is replaced, so that the browser can use its cache. */
export const openReusableServers = async (build: Build) => {
  let handleRequest: RequestListener;
  const service = await listen(createServer((request, response) => handleRequest(request, response)));
  const app = await serveBuild(build, hostsAt(service.address));
  return {
    address: app.address,
    serviceAddress: service.address,
    setService: (listener: RequestListener) => {
      handleRequest = listener;
    },
    close: () => {
      app.close();
      service.close();
    },
  };
};

export type ReusableServers = Awaited<ReturnType<typeof openReusableServers>>;

export interface RunningApp {
  address: string;
  service: ServiceControl;
  /** The output of the server, including SMS codes. */
  output: string[];
  close: () => Promise<void>;
}

/** Serves the app together with its own server, at an existing URL if one is given. */
export const serveApp = async (build: Build, reused?: ReusableServers): Promise<RunningApp> => {
  const output: string[] = [];
  const service = await buildService({now: Date.now, print: line => output.push(line)});
  await service.ready();
  const servers = reused ?? (await openReusableServers(build));
  servers.setService(service.routing);
  return {
    address: servers.address,
    service: createControl(servers.serviceAddress),
    output,
    close: async () => {
      if (!reused) servers.close();
      await service.close();
    },
  };
};
