import {expect, it} from 'vitest';
import {findExportedFields, findUnlockedForms, losesInput} from './form-safety';

const input = '<Input value={name} onChangeText={change} />';
const button = '<ButtonDefault title={t("save")} isLoading={isSaving} onPress={() => dispatch(save())} />';
const locked = (fields: string) => `<LockWhileSaving isSaving={isSaving}>${fields}</LockWhileSaving>`;
const from = (file: string) => `import {Fields} from './${file}';\n`;
const post = 'publicHttpApi.post({path, data: {mark}, invoker: {moduleId, resultMsg}})';

it.each<[string, Record<string, string>, readonly string[]]>([
  ['a form', {'form.tsx': input + button}, ['form.tsx']],
  ['a form that is locked', {'form.tsx': locked(input) + button}, []],
  [
    'a form in several files, and one that another component locks',
    {
      'page.tsx': from('fields') + button,
      'fields.tsx': input,
      'other.tsx': from('inner') + locked('<Inner />'),
      'inner.tsx': input + button,
    },
    ['page.tsx'],
  ],
  ['a list with a loader', {'list.tsx': `${input}<Rows isLoading={isLoading} />`}, []],
  ['a choice that is saved at once', {'row.tsx': '<Chip label="1" />', 'update.ts': post}, ['update.ts']],
  [
    'a choice whose request waits for the previous one',
    {'row.tsx': '<Chip label="1" />', 'update.ts': `${post} waitsForPrevious: true`},
    [],
  ],
])('finds only fields that can be changed while they are being saved: %s', (_, files, unlocked) => {
  expect(findUnlockedForms(new Map(Object.entries(files)))).toEqual(unlocked);
});

it('recognises fields from a component of another package', () => {
  const files = new Map([
    ['views.ts', "export {Cards} from './src/cards';\nexport {Sum} from './src/sum';"],
    ['src/cards.tsx', input],
    ['src/sum.tsx', '<Text />'],
  ]);
  const page = `import {Cards} from '@lmco/payments/views';\n<Cards />${button}`;
  const offered = findExportedFields('payments', files);
  expect(findUnlockedForms(new Map([['page.tsx', page]]), offered)).toEqual(['page.tsx']);
  expect(findUnlockedForms(new Map([['page.tsx', page.replace('Cards}', 'Sum}')]]), offered)).toEqual([]);
});

it.each([
  ['a form', input, true],
  ['a form that asks before it closes', `useUnsavedStateWarning<State>(id, isChanged);${input}`, false],
  ['a search field', '<SearchField value={text} onChangeText={find} />', false],
])('finds only input that is lost when the screen closes: %s', (_, page, expected) => {
  expect(losesInput(new Map([['page.tsx', page]]))).toBe(expected);
});
