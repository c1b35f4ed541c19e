import {regEnvFields} from '@lmco/core-runtime';
import {Config} from './config';

regEnvFields({config: Config});
