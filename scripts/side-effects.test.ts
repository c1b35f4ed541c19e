import {expect, it} from 'vitest';
import {findSideEffects} from './side-effects.mts';

it.each([
  ["import './src/env';\nexport {a} from './src/a';", ["import './src/env';"]],
  ["import {regEffect} from '@lmco/core-runtime';\nregEffect('a', () => {});", ["regEffect('a', () => {});"]],
  ["/**\n * Spelled so.\n */\nexport {\n  a,\n  b,\n} from './src/a';\n// import './src/env';", []],
  ["import {a} from './src/a';\nconst b = () => a();\nexport const api = {b};", []],
])('finds the side effects in %j', (text, sideEffects) => {
  expect(findSideEffects(text)).toEqual(sideEffects);
});
