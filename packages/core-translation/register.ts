import {regEnvFields} from '@lmco/core-runtime';
import {translate} from './src/client';

regEnvFields({
  get t() {
    return translate;
  },
});
