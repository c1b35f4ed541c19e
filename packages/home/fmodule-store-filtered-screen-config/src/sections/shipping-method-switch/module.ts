import {shippingMethodSwitch} from '../../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = shippingMethodSwitch.define({init, update, onDispose});
