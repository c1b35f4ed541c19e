// Loaded with the screen, because a press on "В корзину" needs it.
import '../batch/handlers';
import {hideOrderLoader} from '../shared/ordering';
import {comboCustomization} from './ids';
import {init, update} from './update';

export const moduleDefinition = comboCustomization.define({init, update, onDispose: hideOrderLoader});
