import {game} from './ids';
import {init, update} from './update';

export const moduleDefinition = game.define({init, update});
