import {regEffect} from '@lmco/core-runtime';
import {openAppStore} from './deps';
import {effects, getErrorDataHandler} from './effects';

regEffect(effects.OPEN_APP_STORE, openAppStore);
regEffect(effects.GET_ERROR_DATA, ({data}, dispatch) => getErrorDataHandler(data, dispatch));
