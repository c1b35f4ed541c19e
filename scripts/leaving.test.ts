import {expect, it} from 'vitest';
import {findUntold} from './leaving';

const write = (more = '') => `publicHttpApi.post({path, data: {sum: round(1)}, invoker${more}})`;
const screen = "import {moduleDefinition} from '../module';\nconnectToRoute(moduleDefinition, View)";

it.each<[string, Record<string, string>, readonly string[]]>([
  [
    'ends with its page',
    {'ids.ts': 'export const form = multiModule<Msg>("form")', 'module.ts': 'form.define({})'},
    ['a.ts'],
  ],
  ['is a class', {'module.ts': 'class Form extends BaseModule {}'}, ['a.ts']],
  [
    'is begun by its page',
    {'ids.ts': 'form = lateModule()', 'module.ts': 'form.define({})', 'views/a.tsx': screen},
    ['a.ts'],
  ],
  ['lives elsewhere', {}, ['a.ts']],
  ['outlives all pages', {'ids.ts': 'form = lateModule()', 'module.ts': 'form.define({})'}, []],
])('checks the writing request of a module that %s', (_, files, untold) => {
  expect(findUntold(new Map(Object.entries({...files, 'a.ts': write()})))).toEqual(untold);
});

it('knows the module of each folder', () => {
  const files = {
    'ids.ts': 'marks = lateModule()\nreader = multiModule()',
    'marks/module.ts': 'marks.define({})',
    'marks/inner/a.ts': write(),
    'reader/module.ts': 'reader.define({})',
    'reader/a.ts': write(),
  };
  expect(findUntold(new Map(Object.entries(files)))).toEqual(['reader/a.ts']);
});

it('checks each writing request by itself, and ignores reading ones', () => {
  const find = (text: string) => findUntold(new Map([['a.ts', text]])).length;
  const told = write(', ifScreenClosed: {failed}');
  expect([find(told), find(`${told}, ${write()}`), find(`${write()}, ${told}`)]).toEqual([0, 1, 1]);
  expect([find(write(', isLowPriority: true')), find('publicHttpApi.get({path})')]).toEqual([0, 0]);
});
