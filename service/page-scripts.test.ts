// @vitest-environment node
import {mkdtemp, rm, writeFile} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {expect, it} from 'vitest';
import {run} from '../scripts/run';
import {makeChatPage} from './chat-page';
import {gamePage} from './game-page';

const FLAGS = ['--ignoreConfig', '--noEmit', '--checkJs', '--strict', 'false', '--lib', 'esnext,dom'];
const UNDECLARED = /error TS(2304|2552): .*/g;

// These scripts are texts, so neither the compiler nor tools that rename identifiers know them.
it.each([
  ['chat', makeChatPage(undefined)],
  ['game', gamePage],
])('declares all names that the script of the %s page uses', async (_, page) => {
  const folder = await mkdtemp(path.join(tmpdir(), 'page-script-'));
  const file = path.join(folder, 'script.js');
  try {
    const [, script = ''] = /<script>(.+)<\/script>/s.exec(page) ?? [];
    // The compiler must also find a name that can't exist, or the test would check nothing.
    await writeFile(file, `${script}\nundeclaredName();`);
    const {output} = await run('tsc', [...FLAGS, file]);
    expect(output.match(UNDECLARED)).toEqual(["error TS2304: Cannot find name 'undeclaredName'."]);
  } finally {
    await rm(folder, {recursive: true});
  }
});
