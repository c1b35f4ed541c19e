import './handlers';
import {profileRemoval} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = profileRemoval.define({
  init,
  update,
  onDispose,
});
