import {expect, it} from 'vitest';
import {findUpwardImports} from './layers';

it.each([
  ['smodule-auth', "import {Cart} from '@lmco/fmodule-cart';", 'fmodule-cart'],
  ['dsgn-sstm', "import {\n  type Store,\n} from '@lmco/smodule-stores/views';", 'smodule-stores'],
  ['core-utils', "const load = () => import('@lmco/utils-views');", 'utils-views'],
  ['fmodule-cart', "import {beginning} from '../../../src/app/begin';", 'src/app'],
  [
    'fmodule-cart',
    "import {spawn} from '@lmco/smodule-auth';\nimport {a} from '@lmco/fmodule-profile';",
    undefined,
  ],
  ['smodule-snackbar', "import {say} from '@lmco/fmodule-accessibility-utils';", undefined],
  ['effects-share', "import '@lmco/dsgn-sstm';\nexport * from '@lmco/core-runtime';", undefined],
])('%s with the code %j imports from a higher layer: %s', (owner, text, refused) => {
  const found = findUpwardImports(owner, 'a.ts', text);
  expect(found).toHaveLength(refused ? 1 : 0);
  if (refused) expect(found[0]).toContain(`imports ${refused} `);
});

it("rejects a package name that doesn't show the layer", () => {
  expect(() => findUpwardImports('cart', 'a.ts', "import '@lmco/core-utils';")).toThrow(
    `The name "cart" doesn't show the package's layer`,
  );
});
