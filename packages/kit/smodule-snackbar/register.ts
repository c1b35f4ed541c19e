import {regModuleDefinition} from '@lmco/core-runtime';
import {setCopiedTeller} from '@lmco/effects-share';
import {deprecatedSnackbarApi} from './src/api';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);
setCopiedTeller(text => deprecatedSnackbarApi.showSnackbar({text}));
