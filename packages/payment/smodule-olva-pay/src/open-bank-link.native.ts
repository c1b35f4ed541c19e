import {Linking} from 'react-native';
import type {OpenBankLink} from './open-bank-link.types';

export const openBankLink: OpenBankLink = url => Linking.openURL(url);
