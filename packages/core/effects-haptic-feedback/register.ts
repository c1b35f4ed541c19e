import {regEffect} from '@lmco/core-runtime';
import {effects} from './src/api';
import {playHaptic} from './src/haptics';

regEffect(effects.HAPTIC_FEEDBACK, ({data}) => playHaptic(data.type, data.options));
