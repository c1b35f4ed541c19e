import {existsSync} from 'node:fs';
import {mkdtemp, rename, rm, writeFile} from 'node:fs/promises';
import path from 'node:path';
import {type Browser, chromium, type LaunchOptions} from 'playwright-core';

/** In the folder of the package, so that a newer package brings a newer browser. */
const UNPACKED_BROWSER = path.resolve(__dirname, '../node_modules/@sparticuz/chromium/unpacked');
const BROWSER_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/**
 * Pages live only for seconds. Optimising their scripts, or compiling them all ahead in parallel, takes
 * longer than it saves.
 */
export const NO_OPTIMIZATION = '--js-flags=--no-maglev --no-turbofan --no-script-streaming';

const findOnPath = () =>
  (process.env.PATH ?? '')
    .split(path.delimiter)
    .flatMap((folder: string) => BROWSER_NAMES.map(name => path.join(folder, name)))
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

/**
 * Unpacks the packaged browser once, completely or not at all, because several runs may start at the same
 * time.
 */
const unpackBrowser = async () => {
  if (existsSync(UNPACKED_BROWSER)) return;
  const fresh = await mkdtemp(`${UNPACKED_BROWSER}-`);
  // The package unpacks into the temporary folder, and adds its system libraries only if it believes that it
  // runs on AWS. It reads both settings when it is imported.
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
  await rename(fresh, UNPACKED_BROWSER).catch(async error => {
    await rm(fresh, {recursive: true, force: true});
    if (!existsSync(UNPACKED_BROWSER)) throw error;
  });
};

const launchPackaged = async (options: LaunchOptions) => {
  await unpackBrowser();
  const env = {...process.env, FONTCONFIG_PATH: path.join(UNPACKED_BROWSER, 'fonts')} as Record<
    string,
    string
  >;
  const launch = (more: Record<string, string>) =>
    chromium.launch({
      ...options,
      executablePath: path.join(UNPACKED_BROWSER, 'chromium'),
      env: {...env, ...more},
    });
  try {
    return await launch({});
  } catch {
    return launch({LD_LIBRARY_PATH: path.join(UNPACKED_BROWSER, 'al2023/lib')});
  }
};

/**
 * Starts the browser from CHROMIUM_PATH, otherwise one from PATH. If there is none, starts the packaged
 * browser on Linux, and the installed Chrome elsewhere.
 */
export const launchBrowser = (options: LaunchOptions = {}): Promise<Browser> => {
  const executablePath = process.env.CHROMIUM_PATH || findOnPath();
  if (executablePath) return chromium.launch({...options, executablePath});
  if (process.platform === 'linux') return launchPackaged(options);
  return chromium.launch({...options, channel: 'chrome'});
};
