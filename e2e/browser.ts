import {existsSync} from 'node:fs';
import {mkdtemp, rename, rm, writeFile} from 'node:fs/promises';
import path from 'node:path';
import {type Browser, chromium, type LaunchOptions} from 'playwright-core';

/** In the package's own folder, so that a newer package brings a newer browser. */
const UNPACKED = path.resolve(__dirname, '../node_modules/@sparticuz/chromium/unpacked');
const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/**
 * For pages that live for seconds: to compile their scripts once more, for speed, takes longer than it saves, and so does
 * to compile all of each beforehand, beside the page.
 */
export const QUICK_PAGES = '--js-flags=--no-maglev --no-turbofan --no-script-streaming';

const findOnPath = () =>
  (process.env.PATH ?? '')
    .split(path.delimiter)
    .flatMap((folder: string) => NAMES.map(name => path.join(folder, name)))
    .find(existsSync);

const fontSettings = `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir prefix="relative">fonts</dir>
  <dir>/usr/share/fonts</dir>
  <cachedir prefix="xdg">fontconfig</cachedir>
  <alias><family>sans-serif</family><prefer><family>Open Sans</family></prefer></alias>
</fontconfig>
`;

/** Unpacks the packaged browser once, whole or not at all: several runs may start at the same time. */
const unpack = async () => {
  if (existsSync(UNPACKED)) return;
  const fresh = await mkdtemp(`${UNPACKED}-`);
  // The package unpacks into the temporary folder, and brings its system libraries along only where it
  // believes itself on such a host. It reads both settings here and now.
  const {TMPDIR, AWS_EXECUTION_ENV, LD_LIBRARY_PATH, FONTCONFIG_PATH} = process.env;
  try {
    Object.assign(process.env, {TMPDIR: fresh, AWS_EXECUTION_ENV: 'nodejs20.x'});
    const {default: packaged} = await import('@sparticuz/chromium');
    await packaged.executablePath();
  } finally {
    for (const [name, value] of Object.entries({
      TMPDIR,
      AWS_EXECUTION_ENV,
      LD_LIBRARY_PATH,
      FONTCONFIG_PATH,
    })) {
      if (value === undefined) delete process.env[name];
      else process.env[name] = value;
    }
  }
  await writeFile(path.join(fresh, 'fonts/fonts.conf'), fontSettings);
  await rename(fresh, UNPACKED).catch(async error => {
    await rm(fresh, {recursive: true, force: true});
    if (!existsSync(UNPACKED)) throw error;
  });
};

const launchPackaged = async (options: LaunchOptions) => {
  await unpack();
  const env = {...process.env, FONTCONFIG_PATH: path.join(UNPACKED, 'fonts')} as Record<string, string>;
  const launch = (more: Record<string, string>) =>
    chromium.launch({...options, executablePath: path.join(UNPACKED, 'chromium'), env: {...env, ...more}});
  try {
    return await launch({});
  } catch {
    return launch({LD_LIBRARY_PATH: path.join(UNPACKED, 'al2023/lib')});
  }
};

/**
 * The browser named by CHROMIUM_PATH, else one on PATH, else the packaged one, which runs on Linux; elsewhere
 * the Chrome that is installed in its usual place.
 */
export const launchBrowser = (options: LaunchOptions = {}): Promise<Browser> => {
  const executablePath = process.env.CHROMIUM_PATH || findOnPath();
  if (executablePath) return chromium.launch({...options, executablePath});
  if (process.platform === 'linux') return launchPackaged(options);
  return chromium.launch({...options, channel: 'chrome'});
};
