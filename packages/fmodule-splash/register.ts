import {NativePackagesPlatform} from '@lmco/core-device';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {HIDE_INITIAL_SPLASH} from './src/effects';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);

regEffect(HIDE_INITIAL_SPLASH, () => NativePackagesPlatform.splashScreen?.module.hide());
