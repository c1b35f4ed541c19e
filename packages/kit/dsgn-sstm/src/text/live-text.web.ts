import {Text} from 'react-native';
import type {GetTextComponent} from './live-text.types';

export const getTextComponent: GetTextComponent = () => Text;
