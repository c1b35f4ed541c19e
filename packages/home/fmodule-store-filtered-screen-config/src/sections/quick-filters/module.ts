import {quickFilters} from '../../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = quickFilters.define({init, update, onDispose});
