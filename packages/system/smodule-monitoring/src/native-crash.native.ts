import {requireNativeModule} from 'expo';
import type {CrashNatively} from './native-crash.types';

export const crashNatively: CrashNatively = () => requireNativeModule<{crash(): void}>('NativeCrash').crash();
