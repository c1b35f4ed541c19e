import {http} from './api';
import {init, update} from './update';

export const moduleDefinition = http.define({
  selector: state => state.shown,
  init,
  update,
});
