import {regModuleDefinition} from '@lmco/core-runtime';
import {setCopiedNotifier} from '@lmco/effects-share';
import {deprecatedSnackbarApi} from './src/api';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);
setCopiedNotifier(text => deprecatedSnackbarApi.showSnackbar({text}));
