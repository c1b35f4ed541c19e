import {expect, it} from 'vitest';
import {findUnreportedRequests} from './request-results';

const write = (more = '') => `publicHttpApi.post({path, data: {sum: round(1)}, invoker${more}})`;
const screen = "import {moduleDefinition} from '../module';\nconnectToRoute(moduleDefinition, View)";

it.each<[string, Record<string, string>, readonly string[]]>([
  [
    'ends with its screen',
    {'ids.ts': 'export const form = multiModule<Msg>("form")', 'module.ts': 'form.define({})'},
    ['a.ts'],
  ],
  ['is a class module', {'module.ts': 'class Form extends BaseModule {}'}, ['a.ts']],
  [
    'is started by its screen',
    {'ids.ts': 'form = lateModule()', 'module.ts': 'form.define({})', 'views/a.tsx': screen},
    ['a.ts'],
  ],
  ['is in another folder', {}, ['a.ts']],
  ['keeps running without a screen', {'ids.ts': 'form = lateModule()', 'module.ts': 'form.define({})'}, []],
])('checks whether the result of a saving request is reported if the module %s', (_, files, unreported) => {
  expect(findUnreportedRequests(new Map(Object.entries({...files, 'a.ts': write()})))).toEqual(unreported);
});

it('finds the module of a request in the parent folders', () => {
  const files = {
    'ids.ts': 'marks = lateModule()\nreader = multiModule()',
    'marks/module.ts': 'marks.define({})',
    'marks/inner/a.ts': write(),
    'reader/module.ts': 'reader.define({})',
    'reader/a.ts': write(),
  };
  expect(findUnreportedRequests(new Map(Object.entries(files)))).toEqual(['reader/a.ts']);
});

it('checks each saving request separately, and ignores those that load data', () => {
  const find = (text: string) => findUnreportedRequests(new Map([['a.ts', text]])).length;
  const reported = write(', ifScreenClosed: {failed}');
  expect([find(reported), find(`${reported}, ${write()}`), find(`${write()}, ${reported}`)]).toEqual([
    0, 1, 1,
  ]);
  expect([find(write(', isLowPriority: true')), find('publicHttpApi.get({path})')]).toEqual([0, 0]);
});
