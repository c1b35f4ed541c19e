import {expect, it} from 'vitest';
import {findLoose, findOfferedFields, isForgetful} from './saving';

const input = '<Input value={name} onChangeText={change} />';
const button = '<ButtonDefault title={t("save")} isLoading={isSaving} onPress={() => dispatch(save())} />';
const held = (fields: string) => `<LockWhileSaving isSaving={isSaving}>${fields}</LockWhileSaving>`;
const from = (file: string) => `import {Fields} from './${file}';\n`;
const post = 'publicHttpApi.post({path, data: {mark}, invoker: {moduleId, resultMsg}})';

it.each<[string, Record<string, string>, readonly string[]]>([
  ['a form', {'form.tsx': input + button}, ['form.tsx']],
  ['a form that is held still', {'form.tsx': held(input) + button}, []],
  [
    'a form of several files, and one that is held from outside',
    {
      'page.tsx': from('fields') + button,
      'fields.tsx': input,
      'other.tsx': from('inner') + held('<Inner />'),
      'inner.tsx': input + button,
    },
    ['page.tsx'],
  ],
  ['a list that loads', {'list.tsx': `${input}<Rows isLoading={isLoading} />`}, []],
  ['a choice that saves by itself', {'row.tsx': '<Chip label="1" />', 'update.ts': post}, ['update.ts']],
  [
    'one that does it in turn',
    {'row.tsx': '<Chip label="1" />', 'update.ts': `${post} waitsForPrevious: true`},
    [],
  ],
])('finds only fields that can be changed while they are being saved: %s', (_, files, loose) => {
  expect(findLoose(new Map(Object.entries(files)))).toEqual(loose);
});

it('recognises fields from a component of another package', () => {
  const lent = new Map([
    ['views.ts', "export {Cards} from './src/cards';\nexport {Sum} from './src/sum';"],
    ['src/cards.tsx', input],
    ['src/sum.tsx', '<Text />'],
  ]);
  const page = `import {Cards} from '@lmco/payments/views';\n<Cards />${button}`;
  const offered = findOfferedFields('payments', lent);
  expect(findLoose(new Map([['page.tsx', page]]), offered)).toEqual(['page.tsx']);
  expect(findLoose(new Map([['page.tsx', page.replace('Cards}', 'Sum}')]]), offered)).toEqual([]);
});

it.each([
  ['a form', input, true],
  ['one that asks', `useUnsavedStateWarning<State>(id, isChanged);${input}`, false],
  ['a search', '<SearchField value={text} onChangeText={find} />', false],
])('finds only input that is lost when the screen closes: %s', (_, page, expected) => {
  expect(isForgetful(new Map([['page.tsx', page]]))).toBe(expected);
});
