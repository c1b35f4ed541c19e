import type {Effects} from '@lmco/core-runtime';
import {e, regEffect} from '@lmco/core-runtime';
import {Linking} from 'react-native';

const effects = e.effects({openAppSettings: e.payload('void')}, 'smodule-daas-select-address');

regEffect(effects.openAppSettings, () => void Linking.openSettings());

/** Where the phone says what the app may do. */
export const openAppSettings = (): Effects => effects.openAppSettings();
