// Loaded with the screen, because a press on "В корзину" needs it.
import '../batch/handlers';
import {hideOrderLoader} from '../shared/ordering';
import {comboSettings} from './ids';
import {init, update} from './update';

export const moduleDefinition = comboSettings.define({init, update, onDispose: hideOrderLoader});
