import {Text} from 'react-native';
import type {GetTextComponent, UseHintAnnounce} from './live-text.types';

export const getTextComponent: GetTextComponent = () => Text;

export const useHintAnnounce: UseHintAnnounce = () => {};
