import {NativePackagesPlatform} from '@lmco/core-device';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {HIDE_INITIAL_SPLASH} from './src/effects';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);

// The bundle is still loading, and nothing has rendered yet.
NativePackagesPlatform.splashScreen?.module.hold();

regEffect(HIDE_INITIAL_SPLASH, () => NativePackagesPlatform.splashScreen?.module.hide());
