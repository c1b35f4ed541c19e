import {regNativePackages} from '@lmco/core-device';
import {expect, it} from 'vitest';
import {loadInput, writeInput} from './saved-input-store';

it('stores the latest input, and deletes it even if a write is in progress', async () => {
  const entries = new Map<string, {readonly password: string}>();
  const finishWrites: (() => void)[] = [];
  const writtenInputs: string[] = [];
  const module = {
    getCredentials: async (name: string) => entries.get(name),
    // Encrypting takes longer than deleting.
    setCredentials: async (name: string, _: string, password: string) => {
      await new Promise<void>(resolve => finishWrites.push(resolve));
      writtenInputs.push(password);
      entries.set(name, {password});
    },
    removeCredentials: async (name: string) => void entries.delete(name),
  };
  regNativePackages({keychain: {version: '1', module}});
  const saveComment = (comments: string) => writeInput({place: 'R1 3', fields: {comments}});
  const finish = async () => {
    while (finishWrites.length > 0) {
      finishWrites.shift()!();
      await new Promise(resolve => setTimeout(resolve));
    }
  };

  for (const text of ['К', 'Ко', 'Код 36']) saveComment(text);
  const read = loadInput();
  await finish();
  expect((await read)?.fields.comments).toBe('Код 36');
  // The first write starts without a debounce, but not every letter is written.
  expect(writtenInputs).toHaveLength(2);

  saveComment('Код 37');
  writeInput(null);
  await finish();
  expect(await loadInput()).toBeUndefined();
});
