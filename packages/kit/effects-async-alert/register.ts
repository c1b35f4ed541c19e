import {regEffect} from '@lmco/core-runtime';
import {effects} from './src/api';
import {showAlert} from './src/show-alert';

regEffect(effects.ALERT, ({data}, dispatch) =>
  showAlert(data, ({resultMsgType: type, payload}) => {
    if (type) dispatch(payload === undefined ? {type} : {type, data: payload});
  }),
);
