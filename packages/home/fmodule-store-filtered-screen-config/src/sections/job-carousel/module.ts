import {jobCarousel} from '../../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = jobCarousel.define({init, update, onDispose});
