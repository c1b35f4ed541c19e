import {readFileSync} from 'node:fs';
import path from 'node:path';
import {expect, it} from 'vitest';
import {root} from './run';

const read = (file: string) => readFileSync(path.join(root, file), 'utf8');

const snippets = [...read('CONTRIBUTING.md').matchAll(/^```tsx?\n\/\/ (\S+)\n([\s\S]*?)^```/gm)];

it.each(snippets.map(([, file = '', text = '']) => [file, text]))(
  'CONTRIBUTING.md shows the current code of %s',
  (file, text) => {
    for (const part of text.split(/^ *\/\/ …\n/m))
      expect(read(file), `Copy the current code of ${file} to CONTRIBUTING.md`).toContain(part.trimEnd());
  },
);
