import {netInfo} from './api';
import {getNetInfoState} from './state';
import {init, update} from './update';

export const moduleDefinition = netInfo.define({
  selector: state => ({netInfoState: getNetInfoState(state)}),
  init,
  update,
});
