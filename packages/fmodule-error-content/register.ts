/*
 * Binds the module's definition and its two effects to the runtime as a side effect of being
 * imported, texts included.
 */
import './src/texts';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {openAppStore} from './src/deps';
import {effects, getErrorDataHandler} from './src/effects';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);
regEffect(effects.OPEN_APP_STORE, openAppStore);
regEffect(effects.GET_ERROR_DATA, ({data}, dispatch) => getErrorDataHandler(data, dispatch));
