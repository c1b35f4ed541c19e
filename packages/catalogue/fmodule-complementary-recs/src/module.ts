import './handlers';
import {complementaryRecs} from './ids';
import {selectPublicState} from './state';
import {init, onDispose, update} from './update';

export const moduleDefinition = complementaryRecs.define({
  init,
  update,
  onDispose,
  selector: selectPublicState,
});
