import {checkDoors} from './acting.mts';
import {checkLayers} from './layers';
import {checkLeaving} from './leaving';
import {checkOneWay} from './one-way';
import {main, run} from './run';
import {checkSaving} from './saving';

const checks = [
  {name: 'types for the browser', tool: 'tsc', args: ['--noEmit', '-p', 'tsconfig.json']},
  {name: 'types for the phones', tool: 'tsc', args: ['--noEmit', '-p', 'tsconfig.native.json']},
  {
    name: 'lint and format',
    tool: 'biome',
    args: ['ci', `--colors=${process.stdout.isTTY ? 'force' : 'off'}`, '.'],
  },
];

/**
 * Prints a single line if all checks pass. With `isBusy`, each tool uses only one core, because other work
 * needs the rest.
 */
export const check = async ({isBusy = false} = {}) => {
  const start = performance.now();
  const results = await Promise.all([
    ...checks.map(async ({name, tool, args}) => ({
      name,
      ...(await run(tool, isBusy && tool === 'tsc' ? [...args, '--singleThreaded'] : args)),
    })),
    checkLayers().then(result => ({name: 'imports point down the layers', ...result})),
    checkDoors().then(result => ({name: 'doors do nothing while they load', ...result})),
    checkOneWay().then(result => ({name: 'one way to do a thing', ...result})),
    checkSaving().then(result => ({name: 'what is being saved holds still', ...result})),
    checkLeaving().then(result => ({name: 'whoever leaves hears how it ended', ...result})),
  ]);
  const failed = results.filter(({ok}) => !ok);
  for (const {name, output} of failed) console.log(`${output.trimEnd()}\n\n✗ ${name}\n`);
  if (failed.length === 0) {
    console.log(`✓ types, lint and format, ${((performance.now() - start) / 1000).toFixed(1)} s`);
  }
  return failed.length === 0;
};

if (require.main === module) main(() => check());
