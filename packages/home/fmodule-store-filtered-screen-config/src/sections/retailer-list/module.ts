import {retailerList} from '../../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = retailerList.define({init, update, onDispose});
